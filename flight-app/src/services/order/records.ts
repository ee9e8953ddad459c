/** What the gateway tells about the member's flight orders. Times are local to their airports. */

export type OrderStatus =
  'NOT_PAID' | 'PAID' | 'BOOKING' | 'PENDING' | 'SUCCESS' | 'CANCELLED' | 'EXPIRED' | 'REFUNDING' | 'REFUNDED'

export type OrderTripType = 'OW' | 'RT' | 'CT'

/**
 * `getOrderList` sends the whole record as its JSON body and repeats `token` in the authorization
 * header.
 */
export interface OrderListRequest {
  token: string
  lang: string
  memberId: string
  filter: 'ALL' | 'CAN_PAY' | 'NOT_SERVICED_YET' | 'REFUNDED_OR_CHANGED'
  /**
   * With true, the sample gateway counts 12 orders and sets `hasBeforeOneYear`; with false it
   * counts more and clears that flag.
   */
  excludeOlderThanOneYear?: boolean
  /** From 1. */
  page: number
  /**
   * Orders on one page: with 12 orders and a size of 5, page 3 holds the last 2.
   */
  size: number
  comboCodes: string[]
}

/** An order in a list. */
export interface OrderEntry {
  /**
   * The key for `getOrderDetails`, and an entry of `orderIdList` in `getchangeTicketInfo`.
   */
  comboOrderId: string
  comboOrderStatus: OrderStatus
  priceToPay: number
  refundUnpaid: boolean
  majorProduct: {
    tripType: OrderTripType
    origin: string
    dst: string
    currency: string
    passengers: unknown[]
    steps: {
      fromCity: string
      toCity: string
      segments: Pick<OrderSegment, 'departTime' | 'airline' | 'flightsNo' | 'cabin'>[]
    }[]
  }
}

export interface OrderList {
  /**
   * Counts the orders on all pages, so it stays 12 while `result` holds 5.
   */
  totalRows: number
  result: OrderEntry[]
  hasBeforeOneYear: boolean
}

export interface OrderSegment {
  /** Airport codes. */
  from: string
  to: string
  fromName: string
  toName: string
  orgTerminal: string
  dstTerminal: string
  fromCity: string
  toCity: string
  orgCountryName: string
  dstCountryName: string
  /** "YYYY-MM-DD HH:mm", as `reachTime`. */
  departTime: string
  reachTime: string
  depCrossDay: boolean
  arrCrossDay: boolean
  /** "HH:mm". */
  duration: string
  /**
   * The stop before this flight takes its own flag from here, not from the flight that arrives.
   */
  isOvernight: boolean
  al: string
  airline: string
  flightsNo: string
  cabin: string
  /**
   * A text such as "true", not a boolean, so compare it with the text: "false" would also count as
   * true in a condition.
   */
  codeShare: string
  carAl?: string
  carAlN?: string
}

/**
 * `type` tells a flight from a stop once both stand in the same list of segments.
 */
export interface FlightItem extends OrderSegment {
  type: 'flight'
}

/** The time between two flights. Where the second leaves from another place, texts name both, with "/" between. */
export interface StopItem {
  type: 'stop'
  name: string
  ctName: string
  code: string
  /**
   * Decided by the airport codes alone; equal names or cities do not matter.
   */
  changeAirport: boolean
  /** In minutes. */
  ft: number
  country: string
  isOvernight: boolean
}

/**
 * The gateway sends plain segments, hence the default. After `stepsAdapter` the same leg holds
 * flights with stops between them, which the caller states through `Item`.
 */
export interface OrderLeg<Item = OrderSegment> {
  deptime: string
  flyTime: string
  segments: Item[]
}

export interface OrderInsurances {
  summaryStatus: 'WAITING_PAY' | 'CANCELLED' | 'REFUND_FAIL' | 'REFUNDED' | 'INSURING' | 'INSURED' | 'NONE'
  insuranceTotalPaymentFee: number
  /** By insurance, then by group. */
  insuranceOrderItemMap: Record<
    string,
    Record<string, { id: string; proposalNo: string; orderStatus: string }[]>
  >
}

export interface OrderPassenger {
  pid: string
  name: string
  lastName: string
  firstName: string
  middleName: string
  /** "YYYYMMDD", as `cardExpired`. */
  birthday: string
  gender: string
  nationalityName: string
  cardType: string
  cardTypeCode: string
  cardNum: string
  cardExpired: string
  /** Several are joined by commas. */
  ticketNo?: string
}

/** The flights of an order. */
export interface FlightOrder {
  orderNo: string
  orderDate: string
  tripType: OrderTripType
  magic: boolean
  currency: string
  totalFare: number
  totalTax: number
  totalBaggageFee: string
  passengerInfos: OrderPassenger[]
  contactInfo: { name: string; mobileNum: string; email: string }
  suppliers: { code: string; name: string; icons: string[] }[]
  supplierOrderDetails: { pnr?: string }[]
  internationalRule: { domestic: boolean; rules: unknown[] }
  domesticRule?: { rules?: unknown }
  supplierRule?: { rules?: unknown }
  /**
   * `stepsAdapter` rewrites these legs in place, so pass them through it once: a second run would
   * take the stops for flights.
   */
  steps: OrderLeg[]
}

export interface Order {
  comboOrderStatus: OrderStatus
  /** The time left to pay. */
  remainSeconds: number
  priceToPay: number
  couponDiscount: string
  cashBackUsed: string
  discount: string
  expectedCashBack?: number
  expectedCashBackDate?: string
  cashBackToast?: string
  minorProducts?: { insurances?: OrderInsurances }
  majorProduct: FlightOrder
}

/** A change of flights that the member has asked for. */
export interface ChangeTicket {
  id: string
  /**
   * This number, not `id`, is what `cancleFhangeTicket` sends to call the change off.
   */
  changeSupportTicketNo: string
  /**
   * Calling off a change that is "PAYING" turns it into "CANCEL" when the member who asked for it
   * does so.
   */
  workingStatus: 'CHANGING' | 'CHANGED' | 'CANCEL' | 'REFUNDING' | 'PAYING'
  changeFee: string
  upgradeFee: string
  updateAt: number
  remainTime: string
  volunteer: boolean
  rejectReason: string
  rejectReasonDesc: string
  paymentRecords: {
    id: string
    chargeType: 'CHANGE_SUPPORT_TICKET' | 'DIFFERENCE' | 'HAS_PAY'
    payAmount: string
    payTime: number
    changeFeeStr: string
    upgradeFeeStr: string
  }[]
  changedSegments: {
    /** The leg, from 0. */
    serialNumber: number
    depDate: string
    arrDate: string
    depTime: string
    arrTime: string
    orgCityName: string
    dstCityName: string
    flightNo: string
    cabinClass: string
  }[]
  passengers: string[]
}
