const ZH = {
  zyvra_company_name: '霞帆旅行科技有限公司',
  zyvra_information: '预订须知',
  zyvra_and: ' 以及 ',
  zyvra_mu_notice_new: '东航国际客票退票须知',
  zyvra_mu_segment_notice: '关于调整东航特殊旅客服务标准通知',
  zyvra_mu_notice: '东航国际客票退',
  zyvra_mu_notice2: '票须知',
  zyvra_mu_name: '东上航国际运输总条件',
  zyvra_9c_name: '春秋航空国际运输总条件',
  zyvra_9c_segment_name: '乘机风险提示',
  zyvra_comma: '，',
}

const EN = {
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

export default { ZH, EN }
