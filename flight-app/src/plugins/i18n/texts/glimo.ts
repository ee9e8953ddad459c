const ZH = {
  glimo_per_visit: '航粒/人次',
  glimo_left: '剩余航粒：',
  glimo_user_info: '使用人信息',
  glimo_user_info_tip: '（验票二维码将以短信的形式发送给以下用户）',
  glimo_user_lastname: '姓（拼音）',
  glimo_user_lastname_need: '请输入使用人姓（拼音）',
  glimo_user_lastname_invalid: '只能填写英文的姓(不能包含特殊字符)',
  glimo_user_firstname: '名（拼音）',
  glimo_user_firstname_need: '请输入使用人名（拼音）',
  glimo_user_firstname_invalid: '只能填写英文的名(不能包含特殊字符)',
  glimo_user_name_placeholder: '请确保与护照保持一致',
  glimo_user_areacode: '国家代码',
  glimo_user_phone: '手机',
  glimo_user_phone_need: '请输入使用人的手机号码',
  glimo_user_phone_invalid: '请输入正确的手机号',
  glimo_user_phone_placeholder: '请输入手机号码',
}

const EN = {
  glimo_per_visit: 'Glimo per visit',
  glimo_left: 'Glimo left:',
  glimo_user_info: 'Passenger Information',
  glimo_user_info_tip: '(Lounge pass will be sent to the below user by SMS)',
  glimo_user_lastname: 'Last Name',
  glimo_user_lastname_need: 'Please enter the last name.',
  glimo_user_lastname_invalid: 'Please enter your last name in English.',
  glimo_user_firstname: 'First Name',
  glimo_user_firstname_need: 'Please enter the first name.',
  glimo_user_firstname_invalid: 'Please enter your first name in English.',
  glimo_user_name_placeholder: 'Enter name in passport',
  glimo_user_areacode: 'Country Code',
  glimo_user_phone: 'Phone No.',
  glimo_user_phone_need: 'Please enter the phone No.',
  glimo_user_phone_invalid: 'Please enter the correct phone No.',
  glimo_user_phone_placeholder: 'Enter your phone number',
}

export default { ZH, EN }
