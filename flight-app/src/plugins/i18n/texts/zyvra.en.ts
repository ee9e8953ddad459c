export default {
  zyvra_company_name: 'Zyvra Travel Technology Co., Ltd.',
  zyvra_information: 'Terms',
  zyvra_and: ' and the ',
  zyvra_mu_notice_new: 'Refund Information for International Tickets',
  zyvra_mu_segment_notice: '关于调整东航特殊旅客服务标准通知',
  zyvra_mu_notice: ' ',
  zyvra_mu_notice2: 'Refund Information for International Tickets',
  zyvra_mu_name: 'Passenger and Baggage Transportation Conditions',
  zyvra_9c_name: 'General Conditions of Carriage for International Passengers and Baggage',
  zyvra_9c_segment_name: 'Fly risk warning',
  zyvra_comma: ',',
}
