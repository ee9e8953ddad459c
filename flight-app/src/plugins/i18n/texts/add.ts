const ZH = {
  add_a_step: '添加一程',
  add_passenger_text: '添加',
  add_passengers: '乘机人',
  add_Contacts: '新增联系人',
  add_new_invoice_fail_title: '新增发票抬头信息失败',
  add_new_invoice_fail_msg: '最多只能添加15个发票抬头信息',
  add_new_address_fail_title: '新增地址信息失败',
  add_new_address_fail_msg: '最多只能添加10个地址信息',
  add_addresses: '新增地址',
  add_receipts: '新增发票抬头',
}

const EN = {
  add_a_step: 'Add',
  add_passenger_text: 'Add',
  add_passengers: 'Passengers',
  add_Contacts: 'Add Contacts',
  add_new_invoice_fail_title: 'Add Receipt Payee Title Failed',
  add_new_invoice_fail_msg: 'Only can add 15 receipt titles at most',
  add_new_address_fail_title: 'Add Address Failed',
  add_new_address_fail_msg: 'Only can add 10 addresses at most',
}

export default { ZH, EN }
