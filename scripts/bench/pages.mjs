import { offerRecords, summaryQuery } from './booking.mjs'

const city = (c, d, i) => ({ c, t: 'C', d, ct: d, i })
const dateIn = (days) => new Date(Date.now() + days * 86_400_000).toISOString().slice(0, 10)
const tomorrow = dateIn(1)

/** As the flight home stores it. */
export const searchCondition = {
  type: '1',
  lang: 'ZH',
  currency: 'CNY',
  tripType: 'OW',
  cabinType: 'Economy',
  isDomesticCabinType: 0,
  depCity: city('BJS', '北京', false),
  arrCity: city('SIN', '新加坡', true),
  depDate: tomorrow,
  returnDate: tomorrow,
  segments: [],
  adultCount: 1,
  childCount: 0,
  sorters: [],
  filters: [],
  pageNumber: 1,
  pageSize: 15,
}

/** As the hotel detail stores them for the booking form. */
const hotelBookingRecords = {
  hotelDetail: { code: 200, data: { hotelID: '32873461001', nameChn: '云澜大酒店' } },
  hotelBooking: {
    message: JSON.stringify({
      hotelId: '32873461001',
      checkInDate: '2030-05-10',
      checkOutDate: '2030-05-12',
      totalAmount: 900,
      ratePlan: { bedType: '大床', totalAmount: 900 },
    }),
  },
}

/** As the host's start screen stores it; without it the member's home gives way to the visitor's. */
const lentLogin = {
  guid: 'G-100001',
  token: 'host-session-G-100001-1',
  expires_in: Date.now() + 86_400_000,
  memberLogined: 'true',
}

/**
 * The measured pages by their keys, each with what it needs to draw: a `query`, and records for the `storage`.
 * A function first has the app write them. The host's member is logged in.
 */
export const pages = {
  flights: {},
  city: {},
  calendar: {},
  member: { storage: lentLogin },
  memberEditPassengers: {},
  timelineStepOne: { query: { from: 'scriptFlightsIndex' }, storage: { searchCondition } },
  'hotel/hotel': {},
  'hotel/hotelResult': {},
  timelineC: {
    query: { from: 'scriptFlightsIndex' },
    storage: { searchCondition: { ...searchCondition, tripType: 'RT', returnDate: dateIn(7) } },
  },
  summary: async (browser, address) => ({ query: await summaryQuery(browser, address, searchCondition) }),
  passengers: {},
  reimbursementVoucher: {
    query: { nativeQueryData: { fromPage: 'nativeOrderDetail', orderId: '30010006', insuranceCodes: [] } },
  },
  orderDetails: { query: { comboOrderId: '30010006' }, storage: lentLogin },
  refundTickets: { query: { orderNo: '30010006' }, storage: lentLogin },
  memberCoupon: { storage: lentLogin },
  riceAwardList: { storage: lentLogin },
  booking: async (browser, address) => ({ storage: await offerRecords(browser, address, searchCondition) }),
  webview: {
    query: { url: '/gateway/static/article/fare-guarantee-zh.html', showTitle: 'true' },
    mostKilobytes: 90,
  },
  'hotel/hotelResultDetail': {
    query: { hotelId: '31571001', cityId: '3157', checkin: dateIn(7), checkout: dateIn(9) },
  },
  'hotel/hotelBooking': { query: { otaCode: 'ean' }, storage: hotelBookingRecords },
}
