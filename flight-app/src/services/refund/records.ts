/**
 * Describes what the refund calls take and answer. A refundable order splits into sub-orders, each
 * with its own routes, passengers and reasons; an application then picks one sub-order, some of
 * its passengers and one reason. The answer carries a ticket number, by which the refund is looked
 * up, cancelled or confirmed from then on. These are types alone, so nothing here checks at run
 * time what the gateway sends.
 */
export type RefundStatus =
  'PENDING' | 'WAITUSERCONFIRM' | 'TICKETREFUNDING' | 'REFUNDING' | 'REFUNDED' | 'REFUNDFAILED' | 'CANCEL'

export interface RefundRoute {
  departureCity: string
  departureAirport: string
  departureAirportCode: string
  arrivalCity: string
  arrivalAirport: string
  arrivalAirportCode: string
}

/** Dates are "YYYYMMDD". */
export interface RefundSegment {
  carrierCode: string
  carrierName: string
  flightNumber: string
  departureDate: string
  arrivalDate: string
  departureTime: string
  arrivalTime: string
}

export interface RefundPassenger {
  passengerId: string
  passengerName: string
  type: 'Adult' | 'Child'
  certType: string
  certNumber: string
  canRefund: boolean
  /** Why not. */
  reason: string
}

export interface RefundReason {
  key: string
  des: string
  mustRefundReason: boolean
  mustAttachments: boolean
}

export interface RefundableSubOrder {
  subOrderId: string
  /**
   * Stands at three levels, the order, the sub-order and the passenger, and just the passenger's
   * comes with a `reason`.
   */
  canRefund: boolean
  displayAirline: { queries: RefundRoute[]; voyages: { segments: RefundSegment[] }[] }
  passengerVoList: RefundPassenger[]
  refundReasonList: RefundReason[]
}

export interface RefundableOrder {
  canRefund: boolean
  supplierCode: string
  supplierType: 'api' | 'al'
  subOrderList: RefundableSubOrder[]
  channel: string
}

export interface RefundApplication {
  orderId: string
  subOrderId: string
  /**
   * Plain texts here, although the field of the same name in `RefundableSubOrder` holds whole
   * passenger records.
   */
  passengerVoList: string[]
  refundReasonTypeCode: string
  refundReasonDes: string
  /** The addresses of the pictures by their keys. */
  attachmentUrlList: Record<string, string>
  currency: string
  lang: string
  userId: string
  token: string
}

export interface RefundSubmission {
  channel: 'NORMAL' | 'AUTO'
  canConfirmFee: boolean
  /**
   * Pass it to `refundDetails`, `cancelRefund` or `comfirmRefund` to go on with this refund.
   */
  refundTicketNo: string
}

export interface RefundTicket {
  /** The other calls know it as `refundTicketNo`. */
  supportTicketNo: string
  orderNo: string
  workingStatusCode: RefundStatus
  workingStatus: string
  unread: boolean
  passengerVOList: { passengerName: string }[]
  displayAirline: { queries: RefundRoute[] }
}

export interface RefundDetails {
  /**
   * Compare this code in conditions; `refundStatus` beside it is typed as free text.
   */
  refundStatusCode: RefundStatus
  refundStatus: string
  refundStatusDes: string
  failReason: string
  /** Milliseconds left to confirm the fee. */
  expired: number
  irrevocableTips: boolean
  supplierCode: string
  refundReason: string
  attachmentList: string[]
  /** The steps so far, the oldest first. */
  log: { workingStatus: RefundStatus; time: number }[]
  displayAirline: { flightType: string; queries: RefundRoute[] }
  ticketDetailResponse: {
    supportTicketNo: string
    passengerList: { passengerName: string }[]
    reasonDesc: string
    remark: string
    customerRefundPrice: number
    customerRefundFee: number
    couponDiscount: number
    refundTotal: number
    transAmount: number
    cashbackRefund: number
    currencyCode: string
    payCurrencyEn: string
    payCurrencyCn: string
    payCurrencyCode: string
    transformAmount: number
  }
}
