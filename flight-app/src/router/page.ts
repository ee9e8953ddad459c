/** One page that a script can open. `path` is its route in the web build, `jsPath` its bundle without the file extension. */
export interface RoutePage {
  readonly title: string
  readonly path: string
  readonly jsPath: string
}

const pages = {
  nativeAPITest: { title: 'Test', path: '/nativeapitest', jsPath: 'views/flights/nativeAPITest' },
  home: { title: '引导页', path: '/home', jsPath: 'views/home' },
  flights: { title: '机票首页', path: '/flights', jsPath: 'views/flights/flightsIndex' },
  timelineStepOne: {
    title: 'timelineStepOne',
    path: '/timelineStepOne',
    jsPath: 'views/flights/timelineStepOne',
  },
  timelineStepTwo: {
    title: 'timelineStepTwo',
    path: '/timelineStepTwo',
    jsPath: 'views/flights/timelineStepTwo',
  },
  timelineStepThree: {
    title: 'timelineStepThree',
    path: '/timelineStepThree',
    jsPath: 'views/flights/timelineStepThree',
  },
  timelineC: { title: 'timelineC', path: '/timelineC', jsPath: 'views/flights/timelineC' },
  timelineAI: { title: 'timelineAI', path: '/timelineAI', jsPath: 'views/flights/timelineAI' },
  summary: { title: '比价与订购', path: '/summary', jsPath: 'views/flights/summary' },
  member: { title: '用户中心', path: '/member', jsPath: 'views/member/memberHome' },
  memberHomeNoLogin: {
    title: '用户中心',
    path: '/memberHomeNoLogin',
    jsPath: 'views/member/memberHomeNoLogin',
  },
  memberLogin: { title: '登录', path: '/memberLogin', jsPath: 'views/member/memberLogin' },
  memberRegister: { title: '注册', path: '/memberRegister', jsPath: 'views/member/memberRegister' },
  memberSetPwd: { title: '设置密码', path: '/memberSetPwd', jsPath: 'views/member/memberSetPwd' },
  memberResetPwd: { title: '重置密码', path: '/memberResetPwd', jsPath: 'views/member/memberResetPwd' },
  memberWebTerms: { title: '服务条款', path: '/memberWebTerms', jsPath: 'views/member/memberWebTerms' },
  orderDetails: { title: '订单详情', path: '/orderDetails', jsPath: 'views/member/order/orderDetails' },
  insurancesDetails: {
    title: '订单详情',
    path: '/insurancesDetails',
    jsPath: 'views/member/order/insurancesDetails',
  },
  passengerDetails: {
    title: '旅客详情',
    path: '/passengerDetails',
    jsPath: 'views/member/order/passengerDetails',
  },
  changeTickets: { title: '改签记录', path: '/changeTickets', jsPath: 'views/member/order/changeTickets' },
  memberProfile: { title: '个人资料', path: '/memberProfile', jsPath: 'views/member/memberProfile' },
  memberSetNickname: {
    title: '设置昵称',
    path: '/memberSetNickname',
    jsPath: 'views/member/profile/memberSetNickname',
  },
  memberChangePwd: {
    title: '设置新密码',
    path: '/memberChangePwd',
    jsPath: 'views/member/profile/memberChangePwd',
  },
  memberProfileSetPwd: {
    title: '设置密码',
    path: '/memberProfileSetPwd',
    jsPath: 'views/member/profile/memberProfileSetPwd',
  },
  memberCoupon: { title: '优惠券', path: '/memberCoupon', jsPath: 'views/member/coupon/memberCoupon' },
  memberCashback: {
    title: '我的返现',
    path: '/memberCashback',
    jsPath: 'views/member/cashback/memberCashback',
  },
  cashbackDetail: {
    title: '返现明细',
    path: '/cashbackDetail',
    jsPath: 'views/member/cashback/cashbackDetail',
  },
  memberChangePhone: {
    title: '绑定手机',
    path: '/memberChangePhone',
    jsPath: 'views/member/profile/memberChangePhone',
  },
  memberMore: { title: '更多', path: '/memberMore', jsPath: 'views/member/memberMore' },
  memberAboutUs: { title: '关于我们', path: '/memberAboutUs', jsPath: 'views/member/memberAboutUs' },
  calendar: { title: '日历', path: '/calendar', jsPath: 'views/flights/flightCalendar' },
  city: { title: '城市', path: '/city', jsPath: 'views/flights/flightCity' },
  booking: { title: '预订', path: '/booking', jsPath: 'views/booking/flightBooking' },
  editContacts: { title: '编辑联系人', path: '/editcontacts', jsPath: 'views/booking/editContacts' },
  editPassengers: { title: '编辑旅客', path: '/editpassengers', jsPath: 'views/booking/editPassengers' },
  passengers: { title: '选择旅客', path: '/passengers', jsPath: 'views/booking/passengers' },
  webview: { title: '网页', path: '/webview', jsPath: 'views/flights/webview' },
  contacts: { title: '选择联系人', path: '/contacts', jsPath: 'views/booking/contacts' },
  availablecoupons: { title: '可用优惠券', path: '/availablecoupons', jsPath: 'views/booking/coupons' },
  paymentSuccess: { title: '支付成功', path: '/paymentSuccess', jsPath: 'views/payment/paymentSuccess' },
  insurancesIntroduce: {
    title: '保险介绍',
    path: '/insurancesIntroduce',
    jsPath: 'views/booking/insurancesIntroduce',
  },
  insurancesSelection: {
    title: '选择保险',
    path: '/insurancesSelection',
    jsPath: 'views/booking/insurancesSelection',
  },
  bookingNotice: { title: '预订须知', path: '/bookingNotice', jsPath: 'views/booking/bookingNotice' },
  bookingInvoice: { title: '发票', path: '/bookingInvoice', jsPath: 'views/booking/invoice' },
  memberEditPassengers: {
    title: '编辑旅客',
    path: '/memberEditPassengers',
    jsPath: 'views/member/passenger/memberEditPassengers',
  },
  memberPassengers: {
    title: '旅客',
    path: '/memberPassengers',
    jsPath: 'views/member/passenger/memberPassengers',
  },
  receiptSelect: {
    title: '发票选择',
    path: '/receiptSelect',
    jsPath: 'views/member/passenger/receiptSelect',
  },
  memberEditContacts: {
    title: '编辑联系人',
    path: '/memberEditContacts',
    jsPath: 'views/member/passenger/memberEditContacts',
  },
  flightOtaRule: { title: '退改签规则', path: '/flightOtaRule', jsPath: 'views/common/flightOtaRule' },
  flightOtaRuleNew: {
    title: '退改签规则',
    path: '/flightOtaRuleNew',
    jsPath: 'views/common/flightOtaRuleNew',
  },
  baggage: { title: '托运行李', path: '/baggage', jsPath: 'views/booking/baggage' },
  areaCode: { title: '选择区号', path: '/areacode', jsPath: 'views/common/areaCode' },
  riceAwardList: { title: '我的奖品', path: '/riceAwardList', jsPath: 'views/member/riceCarnival/awardList' },
  riceExchange: { title: '航豆兑豪礼', path: '/riceExchange', jsPath: 'views/member/riceCarnival/exchange' },
  flyExchangeLounge: {
    title: '航豆兑休息室',
    path: '/flyExchangeLounge',
    jsPath: 'views/member/riceCarnival/flyExchangeLounge',
  },
  exchangeLounge: {
    title: '填写个人信息',
    path: '/exchangeLounge',
    jsPath: 'views/member/riceCarnival/exchangeLounge',
  },
  comfirmOrder: {
    title: '确认订单',
    path: '/comfirmOrder',
    jsPath: 'views/member/riceCarnival/comfirmOrder',
  },
  exchangeSucess: {
    title: '确认订单',
    path: '/exchangeSucess',
    jsPath: 'views/member/riceCarnival/exchangeSucess',
  },
  loungeDetails: {
    title: '休息室详情',
    path: '/loungeDetails',
    jsPath: 'views/member/riceCarnival/loungeDetail',
  },
  loungePass: { title: '休息室凭证', path: '/loungePass', jsPath: 'views/member/riceCarnival/loungePass' },
  exchangeLoungeDetails: {
    title: '航豆兑休息室详情',
    path: '/exchangeLoungeDetails',
    jsPath: 'views/member/riceCarnival/exchangeLoungeDetails',
  },
  exchangeLoungePass: {
    title: '航豆兑休息室凭据',
    path: '/exchangeLoungePass',
    jsPath: 'views/member/riceCarnival/exchangeLoungePass',
  },
  exchangeNotice: {
    title: '兑换须知',
    path: '/exchangeNotice',
    jsPath: 'views/member/riceCarnival/exchangeNotice',
  },
  riceRecordList: {
    title: '交易明细',
    path: '/riceRecordList',
    jsPath: 'views/member/riceCarnival/recordList',
  },
  refundList: { title: '退票列表', path: '/refundList', jsPath: 'views/member/refund/refundList' },
  refundTickets: { title: '退票申请', path: '/refundTickets', jsPath: 'views/member/refund/refundTickets' },
  refundDetails: { title: '退票详情', path: '/refundDetails', jsPath: 'views/member/refund/refundDetails' },
  refundTicketsSuccess: {
    title: '提交成功',
    path: '/refundTicketsSuccess',
    jsPath: 'views/member/refund/refundTicketsSuccess',
  },
  memberEditReceipts: {
    title: '编辑发票抬头',
    path: '/memberEditReceipts',
    jsPath: 'views/member/passenger/memberEditReceipts',
  },
  memberEditAddresses: {
    title: '编辑地址',
    path: '/memberEditAddresses',
    jsPath: 'views/member/passenger/memberEditAddresses',
  },
  flightToHotelCoupon: {
    title: '机酒导流优惠券',
    path: '/flightToHotelCoupon',
    jsPath: 'views/booking/flightToHotelCoupon',
  },
  flightBookingDetail: {
    title: '航班详情',
    path: '/flightBookingDetail',
    jsPath: 'views/booking/flightBookingDetail',
  },
  reimbursementVoucher: {
    title: '报销凭证详情',
    path: '/reimbursementVoucher',
    jsPath: 'views/booking/reimbursementVoucher',
  },
  reimbursementVoucherForHotel: {
    title: '酒店报销凭证补开页',
    path: '/reimbursementVoucherForHotel',
    jsPath: 'views/booking/reimbursementVoucherForHotel',
  },
  similarAiTimeline: {
    title: 'AI相似航班',
    path: '/similarAiTimeline',
    jsPath: 'views/flights/similarAiTimeline',
  },
  memberWechatGuide: {
    title: '微信关注引导页',
    path: '/memberWechatGuide',
    jsPath: 'views/member/memberWechatGuide',
  },
  memberWechatMainPage: {
    title: '微信主页',
    path: '/memberWechatMainPage',
    jsPath: 'views/member/memberWechatMainPage',
  },
} as const satisfies Record<string, RoutePage>

export type PageKey = keyof typeof pages

export const routerPage: Readonly<Record<PageKey, RoutePage>> = pages
