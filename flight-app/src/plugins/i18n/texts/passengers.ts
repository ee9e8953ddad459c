const ZH = {
  passengers_set_primary_text: '将旅客“{name}”设置为本人？',
  passengers_I: '我',
  passengers_I_msg: '关联我的信息，订票更方便',
  passengers_btn_link: '关联',
  passengers_btn_link_tips: '请关联或手动添加1位旅客，设置为我的信息。',
  passengers_onlyChild_tips: '暂不支持儿童单独购票，请至少添加一个成人。',
  passengers_tooManyChild_tips: '一个成人最多携带两个儿童购票，请确认。',
  passengers_sameCard_tips: '不能提交相同的旅客，请确认。',
  passengers_choose_zero_passenger_err: '请至少添加1个旅客',
  passengers_info_confirm_title: '请确认旅客信息',
  passengers_info_chinese_name: '中文姓名',
  passengers_info_english_name: '英文姓名',
  passengers_info_btn_edit: '去修改',
}

const EN = {
  passengers_set_primary_text: 'Set“{name}”as“me”',
  passengers_I: 'Me',
  passengers_I_msg: 'Set "Me" tag to enjoy more convinience',
  passengers_btn_link: 'Link',
  passengers_btn_link_tips: 'Please assign "ME" tag to one passenger',
  passengers_onlyChild_tips: 'Child can not buy tickets separately',
  passengers_tooManyChild_tips: 'Up to two children can be brought by one adult',
  passengers_sameCard_tips: 'Can not submit the same passengers.',
  passengers_choose_zero_passenger_err: 'Please assign on passenger at least',
  passengers_info_confirm_title: 'Please check information',
  passengers_info_chinese_name: 'Chinese full name',
  passengers_info_english_name: 'English full name',
  passengers_info_btn_edit: 'Edit',
}

export default { ZH, EN }
