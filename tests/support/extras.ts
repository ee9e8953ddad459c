/** Records around the extras of a booking, as the booking form hands them on. */

export const traveller = (guid: string, givenName: string, birthday: string) => ({
  guid,
  familyName: 'ZHANG',
  givenName,
  birthday,
  nationality: 'CN',
  credential: { category: 'PP', number: `E${guid}` },
})

export const wei = traveller('1', 'WEI', '1985-05-20')
export const na = traveller('2', 'NA', '1988-09-12')
/**
 * Born in 1930 and so past the 80 years that `insurance` sets as the end of the insured age, while
 * the other two are well within it.
 */
export const grandfather = traveller('3', 'SHOU', '1930-01-01')

/**
 * Adults and children cost the same here, so these records can't show a mix-up of the two prices.
 */
const prices = (price: number) => ({ price, childPrice: price, totalPrice: price, totalChildPrice: price })

/**
 * `usual` is an index into `subProducts`. It decides the price of the whole insurance, the default
 * index and which product is selected.
 */
function insurance(
  insuranceType: string,
  insuranceName: string,
  subProducts: { price: number }[],
  usual: number,
) {
  // An index outside the list throws here, and since the insurances below are built on import, it
  // would break every test file that imports them.
  const { price } = subProducts[usual]!
  return {
    insuranceType,
    insuranceName,
    coverage: '最高赔付1000元',
    url: 'https://example.com/terms',
    duration: 6,
    insured: { start: { year: 0, month: 0, day: 60 }, end: { year: 80, month: 0, day: 0 } },
    ...prices(price),
    origin: prices(price),
    passenger: [] as object[],
    defaultBookingSubProductsIndex: usual,
    bookingSubProducts: subProducts.map((subProduct, index) => ({
      ...subProduct,
      subProductId: `S${index}`,
      childPrice: subProduct.price,
      selected: index === usual,
    })),
  }
}

/**
 * The prices are neither sorted nor unique, so position and price can't stand in for each other.
 * Index 7 makes S7 the selected product and 20 the price.
 */
export const delayInsurance = insurance(
  'DYNAMIC_FLIGHT_DELAY',
  '航班延误险',
  [0, 0, 0, 12, 0, 58, 5, 20, 39].map((price) => ({ price, priceDetails: [{ flightNo: 'CA975', price }] })),
  7,
)

/**
 * Each entry covers three day counts and costs 40 plus the first: 4 gives a price of 44 for 4 to 6
 * days. The next starts at 8, so 7 days fall into a gap. The first entry, at 41, is selected.
 */
export const travelInsurance = insurance(
  'INTER_TRAVEL',
  '境外旅行险',
  [1, 4, 8, 15, 22, 30, 60].map((days) => ({ price: 40 + days, beginDays: days, endDays: days + 2 })),
  0,
)

/**
 * `fields` comes last and wins over the defaults, but defaults it doesn't name remain: the
 * percentage coupon below still carries a `discountValue` of 50.
 */
export const coupon = (id: string, displayName: string, fields: object = {}) => ({
  couponId: id,
  couponAssignmentId: `A-${id}`,
  displayName,
  discountType: 'CASH_COUPON',
  discountValue: 50,
  businessType: 'ANY',
  effectiveDate: '2030-01-01T00:00:00Z',
  effectiveEnd: '2030-03-31T23:59:59Z',
  ...fields,
})

/**
 * The counts are written by hand, so they must change together with the two lists.
 */
export const coupons = {
  totalCount: 3,
  usableNumber: 2,
  unusableNumber: 1,
  couponList: [
    coupon('1', '机票立减券', { minimalPurchase: 500 }),
    coupon('2', '会员折扣券', {
      discountType: 'PERCENTAGE_COUPON',
      discountPercentage: 8.5,
      limitedDiscount: true,
      highestDiscountValue: 100,
    }),
  ],
  couponListUnusable: [
    coupon('3', '酒店立减券', { businessType: 'HOTEL', reasonOutput: { reasons: ['仅限酒店', '金额不足'] } }),
  ],
}

/**
 * CA981 flies two legs under one flight number and CA982 flies back in one. Both start with the
 * free option selected.
 */
export const baggageFlights = [['北京-东京', '东京-纽约'], ['纽约-北京']].map((langCities, place) => ({
  flightNo: `CA${981 + place}`,
  baggageType: 'SEGMENT',
  langCities,
  baggageOptions: [
    { code: 'NONE', pieces: 0, weight: 0, fee: 0, selected: true },
    { code: 'B20', pieces: 1, weight: 20, fee: 150, selected: false },
    { code: 'B40', pieces: 2, weight: 40, fee: 280, selected: false },
  ],
}))

export const parcels = [
  {
    type: 'LOUNGE',
    extra: 'L1',
    airport: 'PEK',
    title: '贵宾休息室',
    condition: '起飞前可用',
    salePrice: 80,
    originPrice: 200,
  },
  {
    type: 'COUPON',
    parcelId: 'P1',
    title: '酒店礼包',
    condition: '30天内有效',
    salePrice: 9.9,
    originPrice: 120,
  },
]

/**
 * Each document becomes one invoice item. The cast lets a test pass any transport type, though the
 * record's type admits only one.
 */
export const receiptOffer = (transportType: string, documents = ['ElectronicInvoice']) => ({
  supplierInvoiceMsg: {
    name: '发票',
    transportType: transportType as 'Express',
    noticeMsgs: ['行程结束后寄出。'],
    invoiceMsg: { invoiceItems: documents.map((invoiceType) => ({ invoiceType })) },
  },
  insuranceInvoiceMsgs: [
    { type: 'DELAY', name: '延误险发票' },
    { type: 'ACCIDENT', name: '意外险发票' },
  ],
  invoiceExpressFee: 20,
  insuranceInvoiceExpressFee: 10,
})

/** Every value as JSON text, as pages put records into a query. */
export const asQuery = (values: Record<string, unknown>) =>
  Object.fromEntries(Object.entries(values).map(([key, value]) => [key, JSON.stringify(value)]))
