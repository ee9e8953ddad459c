/*
 * Builds the web addresses of the backend calls, grouped by subject, and sends nothing itself.
 * `below` turns a base into a template tag: the fixed text is kept as written, and each inserted
 * value is percent-encoded before the two are joined to the base. Entries without values are
 * strings made once, when the module loads, so both hosts must be settled by then. Entries that
 * depend on a value are functions, and the caller builds the address at the time of the request.
 * The HTTP method and the body are not part of an entry.
 */
import { apiGatewayHost, cdn_apiGatewayHost } from './constants/constants'

/**
 * Numbers are allowed because `encodeURIComponent` turns them into text: 42 becomes `42`.
 */
type Value = string | number

/** Addresses below a base. Ids come from outside, so each one stays within its own piece of the path. */
const below =
  (base: string) =>
  (texts: TemplateStringsArray, ...values: Value[]) =>
    base + String.raw({ raw: texts }, ...values.map(encodeURIComponent))

/**
 * Used for creating an order and for the two price verifications alone. The address test names
 * these three in order, so moving a call between the hosts means changing it as well.
 */
const gateway = below(apiGatewayHost)
const front = below(cdn_apiGatewayHost)
/**
 * The member's root serves as the base of a second tag, so the guid is encoded here and not again.
 * Inserted as a value instead, the whole root would be encoded and its slashes lost. For guid
 * `G/1` the root ends in `/member/G%2F1`, and a tag of `/contacts` is simply added to it.
 */
const ofMember = (guid: Value) => below(front`/api-member-service-auth-v2/api/v1/member/${guid}`)

/**
 * The address test walks through the exported groups without naming them, so a new group is
 * checked as well. It should hold only texts and functions that take ids and return a text.
 */
export const flight = {
  getHotCitys: front`/api-data-service/data/find-hot`,
  getHotFlights: front`/api-data-service/data/find-airport`,
  findNearest: front`/api-data-service/data/find-nearest`,
  findLangAirport: front`/api-data-service/find-lang-airport`,
  createSession: front`/api-flight-polling-data-hub/create-session`,
  separatedPolling: front`/api-flight-polling-data-hub/separatedPolling`,
  singlePolling: front`/api-flight-polling-data-hub/singlePolling`,
  singlePollingByFuk: front`/api-flight-polling-data-hub/singleByFuk`,
  packagedPolling: front`/api-flight-polling-data-hub/packagedPolling`,
  findFlightsPrice: front`/api-flight-polling-data-hub/find-flights-price`,
  getTicketNotification: front`/api-flight-data-store/ticket-notification/get`,
  // The language is a piece of the path, so a slash within it can't add another piece.
  getSliderContent: (language: string) => front`/api-cms/v3/app-banner/${language}`,
  listCountries: front`/api-data-service/simple/countries`,
  getCalendarMessage: front`/api-flight-inspire-data-hub/calendar`,
  textBanner: (language: string) => front`/api-cms/hybrid-app/v1/text-banner/${language}`,
  summaryCompare: front`/api-flight-recommendation-data-hub/flight/compare`,
  summaryDetails: front`/api-flight-recommendation-data-hub/flight/details`,
  summaryDetailsAI: front`/api-flight-polling-data-hub/flights-detail`,
}

/**
 * Two patterns meet here: the order calls are fixed texts, while the member's own records hang
 * below `ofMember` and need the guid first.
 */
export const booking = {
  findSinglePrice: front`/api-flight-polling-data-hub/find-single-price`,
  createOrder: gateway`/api-combo-selling-auth/booking/createOrder`,
  abandonOrder: front`/api-meta-booker-auth/order/abandon`,
  topay: front`/api-meta-booker-auth/order/topay`,
  generateForm: front`/api-combo-selling-public/booking/generateForm`,
  verifyPrice: gateway`/api-combo-selling-public/booking/priceVerification`,
  priceVerificationExpress: gateway`/api-combo-selling-public/booking/priceVerificationExpress`,

  // The plural names the whole list, the singular below it a single record. Passengers, addresses
  // and invoices follow the same pattern.
  getContacts: (guid: Value) => ofMember(guid)`/contacts`,
  addContact: (guid: Value) => ofMember(guid)`/contact`,
  getContact: (guid: Value, id: Value) => ofMember(guid)`/contact/${id}`,
  setPrimaryContact: (guid: Value, id: Value) => ofMember(guid)`/contact/${id}/primary`,
  cancelPrimaryContact: (guid: Value, id: Value) => ofMember(guid)`/contact/${id}/cancel`,
  // The same address as `getContact`: nothing in it tells deleting from reading, so the request
  // has to. The same holds for the other records that can be both read and deleted.
  deleteContact: (guid: Value, id: Value) => ofMember(guid)`/contact/${id}`,
  verifyContact: (guid: Value) => ofMember(guid)`/verifyContact`,

  // No passenger id goes into this address, unlike those for reading or deleting one.
  savePassenger: (guid: Value) => ofMember(guid)`/passenger`,
  getPassenger: (guid: Value, id: Value) => ofMember(guid)`/passenger/${id}`,
  setPrimaryPassenger: (guid: Value, id: Value) => ofMember(guid)`/passenger/${id}/primary`,
  cancelPrimaryPassenger: (guid: Value, id: Value) => ofMember(guid)`/passenger/${id}/cancel`,
  getAllPassenger: (guid: Value) => ofMember(guid)`/passengers`,
  // Asks for the primary record by a fixed word below the plural, whereas setting it puts
  // `primary` after an id below the singular.
  getPrimaryPassengerInAll: (guid: Value) => ofMember(guid)`/passengers/primary`,
  deletePassenger: (guid: Value, id: Value) => ofMember(guid)`/passenger/${id}`,

  saveCredential: (guid: Value, id: Value) => ofMember(guid)`/passenger/${id}/credential`,
  getAllCredential: (guid: Value, id: Value) => ofMember(guid)`/passenger/${id}/credentials`,
  // The three ids share one type, so the compiler won't notice a swap. The order is member,
  // passenger, document: `G-1`, `p1` and `d1` end in `/member/G-1/passenger/p1/credential/d1`.
  getCredential: (guid: Value, id: Value, document: Value) =>
    ofMember(guid)`/passenger/${id}/credential/${document}`,
  deleteCredential: (guid: Value, id: Value, document: Value) =>
    ofMember(guid)`/passenger/${id}/credential/${document}`,

  // These four take no value and yet are functions, so they must be called; the function itself is
  // no address.
  getListParcels: () => front`/api-combo-selling-auth/booking/listParcels`,
  getParcelDetail: () => front`/api-combo-selling-auth/booking/parcelDetail`,
  getListCoupons: () => front`/api-combo-selling-auth/booking/listCoupons`,
  // Gives the same address as `getMemberCoupons` in `member`, which is a plain text there.
  listAllCoupon: () => front`/api-coupon-system/member/list`,

  getAddresses: (guid: Value) => ofMember(guid)`/addresses`,
  addAddress: (guid: Value) => ofMember(guid)`/address`,
  getAddress: (guid: Value, id: Value) => ofMember(guid)`/address/${id}`,
  setPrimaryAddress: (guid: Value, id: Value) => ofMember(guid)`/address/${id}/primary`,
  cancelPrimaryAddress: (guid: Value, id: Value) => ofMember(guid)`/address/${id}/cancel`,
  deleteAddress: (guid: Value, id: Value) => ofMember(guid)`/address/${id}`,
  getPrimaryAddress: (guid: Value) => ofMember(guid)`/addresses/primary`,

  getInvoices: (guid: Value) => ofMember(guid)`/invoices`,
  addInvoice: (guid: Value) => ofMember(guid)`/invoice`,
  getInvoice: (guid: Value, id: Value) => ofMember(guid)`/invoice/${id}`,
  setPrimaryInvoice: (guid: Value, id: Value) => ofMember(guid)`/invoice/${id}/primary`,
  cancelPrimaryInvoice: (guid: Value, id: Value) => ofMember(guid)`/invoice/${id}/cancel`,
  deleteInvoice: (guid: Value, id: Value) => ofMember(guid)`/invoice/${id}`,
  getPrimaryInvoice: (guid: Value) => ofMember(guid)`/invoices/primary`,

  getProvince: front`/api-data-service/administration/province`,
  // The encoding suits a query value too: `a&b` becomes `provinceId=a%26b` and can't start a
  // second parameter.
  getCity: (province: Value) => front`/api-data-service/administration/city?provinceId=${province}`,
  getCounty: (city: Value) => front`/api-data-service/administration/county?cityId=${city}`,

  getPassengerShareKey: front`/api-appapi-new-auth/V4/passenger/share`,
  getPassengerShareList: front`/api-appapi-new-auth/V4/passenger/share/list`,
  queryInvoice: front`/api-invoice-service/invoice/queryInvoice`,
  reopenInvoice: front`/api-invoice-service/invoice/reopenInvoice`,
}

/**
 * Signing in, signing up and resetting a password go without a guid; the calls built by `ofMember`
 * can't be addressed before it is known.
 */
export const member = {
  mobileAuthenticate: () => front`/api-appapi-new-open/V4/mobile/authenticate/code`,
  mobileVerifyAuthenticatePost: front`/api-appapi-new-open/V4/mobile/authenticate/code/verify`,
  authenticatePost: front`/api-appapi-new-open/V4/authenticate/basic`,
  // `kind` lies in the middle of the path, so an empty one would leave two slashes in a row.
  thirdPartyLogin: (kind: string) => front`/api-appapi-new-open/V3/thirdParty/${kind}/signin`,
  sendRegCodeByPhone: () => front`/api-appapi-new-open/V4/signup/mobile/verifycode`,
  sendRegCodeByEmail: () => front`/api-appapi-new-open/V4/signup/email/verifycode`,
  verifyRegCodeByPhone: front`/api-appapi-new-open/V4/signup/mobile/validate`,
  resetPwdByMobile: front`/api-appapi-new-open/V4/mobile/resetPassword`,
  resetPwdByEmail: front`/api-appapi-new-open/V4/email/resetPassword`,
  sendResetCode: () => front`/api-appapi-new-open/V4/resetpassword/code`,
  verifyResetCode: () => front`/api-appapi-new-open/V4/resetpassword/code/verify`,
  getBasicMemberInfo: (guid: Value) => ofMember(guid)`/info`,
  updateProfile: (guid: Value) => ofMember(guid)`/updateProfile`,
  changePassword: (guid: Value) => ofMember(guid)`/changePassword`,
  sendGeneralCode: () => front`/api-appapi-new-open/V3/generalverify`,
  generalVerifyCode: () => front`/api-appapi-new-open/V3/generalverifycode`,
  updateAccount: front`/api-appapi-new-open/V3/profile`,
  setNewPassword: (guid: Value) => ofMember(guid)`/setNewPassword`,
  getMemberCoupons: front`/api-coupon-system/member/list`,
  refreshToken: front`/api-appapi-new-open/V4/refreshtoken`,
  // The guid stands in the path of another service here, so `ofMember` doesn't fit.
  uploadImg: (guid: Value) => front`/api-appapi-new-open/V3/avatar/${guid}/upload`,
  getQrcode: front`/api-appapi-new-auth/V4/wechat/qrcode/url`,
  getUserPageInfo: front`/api-data-cache/user/page`,
}

export const order = {
  getOrderList: front`/api-meta-booker-auth/order/orderList`,
  getOrderDetails: front`/api-meta-booker-auth/order/orderDetail`,
  getchangeTicketInfo: front`/api-flight-change-service/change/orderChangeDetail`,
  cancleFhangeTicket: front`/api-flight-change-service/change/cancel`,
}

export const cashback = {
  balance: front`/api-cashback/balance`,
  // The member is told by a query parameter here, not by a piece of the path.
  listcash: (guid: Value) => front`/api-cashback/listcash?memberId=${guid}`,
}

export const otaRule = {
  getRule: front`/api-flight-data-store/rule/get`,
}

export const favorFlight = {
  addFavor: front`/api-member-favorites/flight/add`,
  removeFavor: front`/api-member-favorites/flight/remove`,
  getFavorList: front`/api-member-favorites/flight/query`,
}

/**
 * `queryAward` has the same address as `LOUNGE_DETAIL_LIST` in `loungeApi`, so a change of that
 * path concerns both.
 */
export const riceCarnival = {
  queryRecord: front`/api-bookkeeper-auth/transactions`,
  queryAward: front`/api-rice-carnival-auth/join/queryRecord`,
  exchangeAward: front`/api-rice-carnival-auth/game/join`,
  exchangeConfirm: front`/api-rice-carnival-auth/game/confirm`,
}

/**
 * Fixed texts throughout: no order or ticket id is part of these addresses.
 */
export const refund = {
  queryRefundSubOrder: front`/api-flight-order-refund/refund/querySubOrder`,
  submitTicket: front`/api-flight-order-refund/refund/submitTicket`,
  refundList: front`/api-flight-order-refund/refund/queryTicketList`,
  comfirm: front`/api-flight-order-refund/refund/confirmFee`,
  cancel: front`/api-flight-order-refund/refund/cancelTicket`,
  details: front`/api-flight-order-refund/refund/queryTicketDetail`,
}

/**
 * The last entry goes to the polling service, not to the one that serves the other two.
 */
export const aiHelperApi = {
  getAISubjects: front`/api-flight-intelligent-data-hub-open/ai-recommend/get-subjects`,
  getAIFlights: front`/api-flight-intelligent-data-hub-open/ai-recommend/get-flights`,
  getSimilarSmart: front`/api-flight-polling-data-hub/smart-similar`,
}

export const otherApi = {
  getAreaCode: front`/api-data-service/byAlphabet/countries`,
}

export const flightToHotelCoupon = {
  getSummaryShow: front`/api-coupon-system/coupon/payment/summaryShow`,
  getBookingShow: front`/api-coupon-system/coupon/payment/bookingShow`,
  getCouponPacketDetail: front`/api-coupon-system/coupon/payment/couponPacketDetail`,
}

export const loungeApi = {
  GET_EXCHANGE_LOUNGE_INFO: front`/api-rice-carnival-auth/exchange/lounge/info`,
  EXCHANGE_LOUNGE_JOIN: front`/api-rice-carnival-auth/exchange/lounge/join`,
  LOUNGE_DETAIL: front`/api-rice-carnival-auth/exchange/lounge/record`,
  LOUNGE_DETAIL_LIST: front`/api-rice-carnival-auth/join/queryRecord`,
}

export const logger = {
  EVENTLOG: front`/api-event-tracker/event/log/submit`,
}
