const ZH = {
  address_name: '姓名',
  address_mobile: '手机号码',
  address_postcode: '邮政编码',
  address_district: '所在地区',
  address_address: '详细地址',
  address_name_placeholder: '请输入收件人姓名',
  address_mobile_placeholder: '请输入中国大陆手机号码',
  address_postcode_placeholder: '请输入邮政编码',
  address_address_placeholder: '不需要填写省／市／区',
  address_default_address: '默认地址',
  address_default_address_tips: '设置默认地址可在预定时自动添加该地址',
  address_exists: '该地址已存在',
}

const EN = {
  address_name: 'Name',
  address_mobile: 'Phone No.',
  address_postcode: 'Postcode',
  address_district: 'District',
  address_address: 'Address',
  address_name_placeholder: "Recipient's Name.",
  address_mobile_placeholder: 'Phone No.(+86).',
  address_postcode_placeholder: 'Postcode.',
  address_address_placeholder: 'No need for District above.',
  address_default_address: 'Default Addresses',
  address_default_address_tips: 'The default address is added automatically when you book.',
  address_exists: 'A same address exists',
}

export default { ZH, EN }
