/*
 * Puts refunds and the orders behind them into the form of the answers. `refundableOrder` serves
 * the time before an application and tells who can be refunded and for which reasons.
 * `refundEntry` and `refundDetail` describe an application already made, in short and in full.
 * Nothing is kept or changed here: status, amounts and hindrances are asked from the refund's own
 * functions each time.
 */
import { airlineName, compact, dateOf, documentNames, nameOf } from './order-records'
import type { Order, OrderedFlight, OrderedPassenger } from './orders'
import { findAirport, type Language, type Name } from './places'
import {
  amountsOf,
  hindrance,
  isAutomatic,
  reasons,
  statusOf,
  subOrdersOf,
  timeToConfirm,
  type Refund,
  type RefundStatus,
} from './refunds'

/**
 * The type demands an entry for each status, so a new one doesn't compile until it has its texts.
 * The description of REFUNDFAILED also serves as the reason for the failure in `refundDetail`.
 */
const statusTexts: Record<RefundStatus, [name: Name, description: Name]> = {
  PENDING: [
    { ZH: '待审核', EN: 'In review' },
    { ZH: '申请已提交，供应商正在审核', EN: 'The supplier is looking at your application.' },
  ],
  WAITUSERCONFIRM: [
    { ZH: '待确认费用', EN: 'To be confirmed' },
    { ZH: '审核通过，请确认退票费用', EN: 'Approved. Please confirm the fee.' },
  ],
  TICKETREFUNDING: [
    { ZH: '退票中', EN: 'Returning tickets' },
    { ZH: '费用已确认，正在为您退票', EN: 'Your tickets are being returned to the airline.' },
  ],
  REFUNDING: [
    { ZH: '退款中', EN: 'Refunding' },
    { ZH: '退票成功，退款正在处理', EN: 'Your money is on its way.' },
  ],
  REFUNDED: [
    { ZH: '已退款', EN: 'Refunded' },
    { ZH: '退款已原路退回', EN: 'The money went back the way it came.' },
  ],
  REFUNDFAILED: [
    { ZH: '退票失败', EN: 'Refund failed' },
    { ZH: '航空公司未查到该航班的变动记录', EN: 'The airline has no record of a change to this flight.' },
  ],
  CANCEL: [
    { ZH: '已取消', EN: 'Cancelled' },
    {
      ZH: '退票申请已取消，机票仍然有效',
      EN: 'The application was cancelled. Your tickets are still valid.',
    },
  ],
}

/**
 * Shown only where the order has insurance or a fee for extras.
 */
const REMARK: Name = {
  ZH: '保险及附加产品不在本次退款范围内。',
  EN: 'Insurance and extras are not part of this refund.',
}

const ADULT_AGE = 12

function routeOf(leg: OrderedFlight[], language: Language) {
  // Takes the start of the first flight and the end of the last, so stops for changing planes
  // don't appear. Both codes must belong to known airports.
  const [from, to] = [findAirport(leg[0]!.from)!, findAirport(leg.at(-1)!.to)!]
  return {
    departureCity: from.city.name[language],
    departureAirport: from.name[language],
    departureAirportCode: from.code,
    arrivalCity: to.city.name[language],
    arrivalAirport: to.name[language],
    arrivalAirportCode: to.code,
  }
}

/**
 * Relies on the shape of the order's texts: the airline's code is the first two characters of the
 * flight number, and the time of day begins after the ten characters of the date and one
 * separator.
 */
const segmentOf = ({ flightNo, departTime, reachTime }: OrderedFlight, language: Language) => ({
  carrierCode: flightNo.slice(0, 2),
  carrierName: airlineName(flightNo.slice(0, 2), language),
  flightNumber: flightNo,
  departureDate: compact(dateOf(departTime)),
  arrivalDate: compact(dateOf(reachTime)),
  departureTime: departTime.slice(11),
  arrivalTime: reachTime.slice(11),
})

/**
 * Compares dates as numbers of the form YYYYMMDD, where twelve years are a difference of 120000.
 * For a first departure on 20250610, a birthday on 20130610 gives exactly 120000 and an adult,
 * while 20130611 gives 119999 and a child. Age counts on the day of the first departure, even for
 * later legs.
 */
const isAdult = ({ birthday }: OrderedPassenger, { legs }: Order) =>
  Number(compact(dateOf(legs[0]![0]!.departTime))) - Number(compact(birthday)) >= ADULT_AGE * 10_000

/** By the place in the order, since not every passenger is one of the member's saved ones. */
export const passengerId = (order: Order, passenger: OrderedPassenger) =>
  `${order.comboOrderId}-P${order.passengers.indexOf(passenger) + 1}`

export function refundableOrder(order: Order, language: Language) {
  // Permission is worked out from the bottom up: a passenger can be refunded when nothing hinders
  // it, a part of the order when at least one passenger can, and the order when at least one part
  // can.
  const subOrderList = subOrdersOf(order).map((subOrder) => {
    const passengerVoList = order.passengers.map((passenger) => {
      // Without a hindrance the reason is an empty text, and `canRefund` follows from that, so the
      // two can't disagree.
      const reason = hindrance(order, subOrder, passenger)?.[language] ?? ''
      return {
        passengerId: passengerId(order, passenger),
        passengerName: nameOf(passenger),
        type: isAdult(passenger, order) ? 'Adult' : 'Child',
        certType: documentNames[passenger.document.category]![language],
        certNumber: passenger.document.number,
        canRefund: !reason,
        reason,
      }
    })
    return {
      subOrderId: subOrder.id,
      canRefund: passengerVoList.some(({ canRefund }) => canRefund),
      displayAirline: {
        queries: subOrder.legs.map((leg) => routeOf(leg, language)),
        voyages: subOrder.legs.map((leg) => ({ segments: leg.map((flight) => segmentOf(flight, language)) })),
      },
      passengerVoList,
      refundReasonList: reasons.map(({ key, name, mustRefundReason = false, mustAttachments = false }) => ({
        key,
        des: name[language],
        mustRefundReason,
        mustAttachments,
      })),
    }
  })
  // An order that names no supplier is given a fixed code, the same one as in `refundDetail`, so
  // that both answers agree.
  return {
    canRefund: subOrderList.some(({ canRefund }) => canRefund),
    supplierCode: order.supplier ?? 'zyvra',
    supplierType: isAutomatic(order) ? 'api' : 'al',
    subOrderList,
  }
}

const namesOf = ({ passengers }: Refund) =>
  passengers.map((passenger) => ({ passengerName: nameOf(passenger) }))

/**
 * A part with a single leg is one way even if the whole order is a round trip; only a part with
 * several legs takes over the order's type.
 */
const displayAirline = ({ order, subOrder: { legs } }: Refund, language: Language) => ({
  flightType: legs.length > 1 ? order.tripType : 'OW',
  queries: legs.map((leg) => routeOf(leg, language)),
})

/** A refund as a row of its order's list. */
export const refundEntry = (refund: Refund, language: Language) => ({
  supportTicketNo: refund.number,
  orderNo: refund.order.comboOrderId,
  workingStatusCode: statusOf(refund),
  workingStatus: statusTexts[statusOf(refund)][0][language],
  unread: refund.unread,
  passengerVOList: namesOf(refund),
  displayAirline: displayAirline(refund, language),
})

export function refundDetail(refund: Refund, language: Language) {
  // Read once, so that the code, its texts and `failReason` in one answer all speak of the same
  // status.
  const status = statusOf(refund)
  const [name, description] = statusTexts[status]
  return {
    refundStatusCode: status,
    refundStatus: name[language],
    refundStatusDes: description[language],
    failReason: status === 'REFUNDFAILED' ? description[language] : '',
    expired: timeToConfirm(refund),
    irrevocableTips: isAutomatic(refund.order),
    supplierCode: refund.order.supplier ?? 'zyvra',
    refundReason: refund.reason.name[language],
    attachmentList: refund.attachments,
    log: refund.log,
    displayAirline: displayAirline(refund, language),
    ticketDetailResponse: {
      supportTicketNo: refund.number,
      passengerList: namesOf(refund),
      reasonDesc: refund.description,
      remark: refund.order.insurance || refund.order.extrasFee ? REMARK[language] : '',
      ...amountsOf(refund),
      currencyCode: 'CNY',
      payCurrencyEn: 'CNY',
      payCurrencyCn: '人民币',
      payCurrencyCode: 'CNY',
    },
  }
}
