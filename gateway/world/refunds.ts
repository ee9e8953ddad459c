import { creditCashback, inTenths } from './cashback'
import { forSampleMembers } from './members'
import { sum } from './numbers'
import { amount } from './order-records'
import {
  isDomestic,
  ordersOf,
  type Order,
  type OrderedFlight,
  type OrderedPassenger,
  type OrderStatus,
} from './orders'
import type { Name } from './places'

export type RefundStatus =
  'PENDING' | 'WAITUSERCONFIRM' | 'TICKETREFUNDING' | 'REFUNDING' | 'REFUNDED' | 'REFUNDFAILED' | 'CANCEL'

export interface RefundReason {
  key: string
  name: Name
  mustRefundReason?: boolean
  mustAttachments?: boolean
  /** The airline's fee is due. */
  isVoluntary?: boolean
}

/** Legs that are refunded together. */
export interface SubOrder {
  id: string
  legs: OrderedFlight[][]
}

export interface Application {
  order: Order
  subOrder: SubOrder
  passengers: OrderedPassenger[]
  reason: RefundReason
  description: string
  attachments: string[]
}

export interface Refund extends Application {
  number: string
  /** Oldest first; the last entry is where the refund stands. */
  log: { workingStatus: RefundStatus; time: number }[]
  unread: boolean
  /** Yuan. */
  fee: number
  nextStep?: ReturnType<typeof setTimeout>
}

const HOUR = 3_600_000
const DAY = 24 * HOUR
const CONFIRMATION_TIME = DAY
/** So short that one can watch a refund to its end. */
export const STEP_TIME = 20_000

export const reasons: RefundReason[] = [
  { key: 'VOLUNTARY', name: { ZH: '行程有变，自愿退票', EN: 'My plans have changed' }, isVoluntary: true },
  {
    key: 'MISTAKE',
    name: { ZH: '填错姓名、日期或航班', EN: 'Wrong name, date or flight' },
    isVoluntary: true,
    mustRefundReason: true,
  },
  {
    key: 'SCHEDULE',
    name: { ZH: '航班延误或取消', EN: 'Flight delayed or cancelled' },
    mustRefundReason: true,
  },
  { key: 'SICK', name: { ZH: '病退', EN: 'sick refund' }, mustAttachments: true },
]

/** What the supplier does by itself, and after how long. */
const nextSteps: Partial<Record<RefundStatus, [RefundStatus, milliseconds: number]>> = {
  PENDING: ['WAITUSERCONFIRM', STEP_TIME],
  WAITUSERCONFIRM: ['CANCEL', CONFIRMATION_TIME],
  TICKETREFUNDING: ['REFUNDING', STEP_TIME],
  REFUNDING: ['REFUNDED', STEP_TIME],
}

const refunds: Refund[] = []
/** What an order returns to when no refund of it is under way. */
const statusesBefore = new WeakMap<Order, OrderStatus>()

export const statusOf = ({ log }: Refund) => log.at(-1)!.workingStatus

const isVoid = (refund: Refund) => ['CANCEL', 'REFUNDFAILED'].includes(statusOf(refund))

/** Newest first. */
export const refundsOf = (comboOrderId: unknown) =>
  refunds.filter(({ order }) => order.comboOrderId === comboOrderId).reverse()

export const standingRefundsOf = ({ comboOrderId }: Order) =>
  refundsOf(comboOrderId).filter((refund) => !isVoid(refund))

export const latestRefundOf = (guid: string) =>
  refunds
    .filter(({ order }) => order.guid === guid)
    .toSorted((one, other) => one.log[0]!.time - other.log[0]!.time)
    .at(-1)

export const findRefund = (number: unknown) => refunds.find((refund) => refund.number === number)

/** This airline names its fee at once; the others look at each application first. */
export const isAutomatic = ({ supplier }: Order) => supplier === 'MU'

/** Flights at home and self-connected ones have a ticket for each leg. */
export function subOrdersOf(order: Order): SubOrder[] {
  const groups = isDomestic(order) || !order.supplier ? order.legs.map((leg) => [leg]) : [order.legs]
  return groups.map((legs, index) => ({ id: `${order.comboOrderId}-${index + 1}`, legs }))
}

const timeToDeparture = ({ legs }: SubOrder) => Date.parse(`${legs[0]![0]!.departTime}+08:00`) - Date.now()

/** Why a passenger's ticket can't be refunded, or nothing when it can. */
export function hindrance(order: Order, subOrder: SubOrder, passenger: OrderedPassenger): Name | undefined {
  if (['NOT_PAID', 'CANCELLED', 'EXPIRED'].includes(order.status))
    return { ZH: '该订单未出票', EN: 'No ticket was issued.' }
  if (
    standingRefundsOf(order).some(
      (refund) => refund.subOrder.id === subOrder.id && refund.passengers.includes(passenger),
    )
  )
    return { ZH: '该旅客已申请退票', EN: 'A refund has already been applied for.' }
  if (timeToDeparture(subOrder) < 0) return { ZH: '航班已起飞', EN: 'The flight has left.' }
  return undefined
}

/**
 * The part of an order's amount that falls to the tickets of an application, as their passengers have paid. The cents
 * are dealt out ticket by ticket, so that the parts of all tickets add up to the amount.
 */
function shareOf({ order, subOrder, passengers }: Application, yuan = 0, part: 'fare' | 'total' = 'total') {
  const paidBy = ({ paid }: OrderedPassenger) => paid?.[part] ?? 1
  const paidByAll = sum(order.passengers.map(paidBy)) * order.legs.length
  let [paid, dealt, share] = [0, 0, 0]
  for (const passenger of order.passengers) {
    for (const { id, legs } of subOrdersOf(order)) {
      paid += paidBy(passenger) * legs.length
      const cents = Math.round((yuan * 100 * paid) / paidByAll) - dealt
      if (id === subOrder.id && passengers.includes(passenger)) share += cents
      dealt += cents
    }
  }
  return share / 100
}

/** What an application gives back before its fee, and how much of that a coupon and cashback have paid. */
function partsOf(application: Application) {
  const { fare, tax, baggageFee = 0, couponDiscount, cashBackUsed = 0 } = application.order
  return {
    price: shareOf(application, fare + tax + baggageFee),
    coupon: shareOf(application, couponDiscount),
    // Dealt out in tenths of a yuan, as it moves.
    cashback: Number(amount(10 * shareOf(application, cashBackUsed / 10))),
  }
}

/** As the rules of the order say, for each passenger, and never from the cashback. */
function feeFor(application: Application) {
  const { order, subOrder, passengers, reason } = application
  if (!reason.isVoluntary) return 0
  const rate = timeToDeparture(subOrder) < 7 * DAY ? 0.4 : 0.1
  const fees = passengers.map((passenger) => {
    const ticket = { ...application, passengers: [passenger] }
    const fee = isDomestic(order) ? shareOf(ticket, order.fare * rate, 'fare') : 800
    const { price, coupon, cashback } = partsOf(ticket)
    return Math.min(fee, shareOf(ticket, order.fare, 'fare'), Math.max(0, price - coupon - cashback))
  })
  return Number(amount(sum(fees)))
}

const UNKNOWN = { price: 0, coupon: 0, cashback: 0, fee: 0 }

/** All are 0 until the supplier has named its fee. */
export function amountsOf(refund: Refund) {
  const isPriced = refund.log[1]?.workingStatus === 'WAITUSERCONFIRM'
  const { price, coupon, cashback, fee } = isPriced ? { ...partsOf(refund), fee: refund.fee } : UNKNOWN
  const refundTotal = Math.max(0, Number(amount(price - fee - coupon)))
  const cashbackRefund = inTenths(Math.min(refundTotal, cashback))
  const transAmount = Number(amount(refundTotal - cashbackRefund))
  return {
    customerRefundPrice: price,
    customerRefundFee: fee,
    couponDiscount: coupon,
    refundTotal,
    transAmount,
    cashbackRefund,
    transformAmount: transAmount,
  }
}

/** In milliseconds. A sample refund is given a new day whenever its day is over. */
export const timeToConfirm = (refund: Refund) =>
  statusOf(refund) === 'WAITUSERCONFIRM'
    ? CONFIRMATION_TIME - ((Date.now() - refund.log.at(-1)!.time) % CONFIRMATION_TIME)
    : 0

function file(application: Application, log: Refund['log']) {
  const { comboOrderId } = application.order
  const number = `TP${comboOrderId}${refundsOf(comboOrderId).length + 1}`
  const refund: Refund = { ...application, number, log, unread: false, fee: feeFor(application) }
  refunds.push(refund)
  return refund
}

function updateOrder(order: Order) {
  const standing = standingRefundsOf(order)
  const statuses = standing.map(statusOf)
  const tickets = standing.flatMap(({ passengers }) => passengers).length
  if (statuses.some((status) => status !== 'REFUNDED')) order.status = 'REFUNDING'
  else if (tickets === subOrdersOf(order).length * order.passengers.length) order.status = 'REFUNDED'
  else order.status = statusesBefore.get(order) ?? 'SUCCESS'
  order.refundUnpaid = statuses.includes('WAITUSERCONFIRM')
}

function reach(refund: Refund, workingStatus: RefundStatus) {
  clearTimeout(refund.nextStep)
  refund.log.push({ workingStatus, time: Date.now() })
  const { order } = refund
  updateOrder(order)
  if (workingStatus === 'REFUNDED')
    creditCashback(order.guid, 'REFUND', amountsOf(refund).cashbackRefund, {
      orderId: order.comboOrderId,
      source: 'flights',
    })
  const [next, milliseconds] = nextSteps[workingStatus] ?? []
  if (!next) return
  refund.nextStep = setTimeout(() => {
    refund.unread = true
    reach(refund, next)
  }, milliseconds).unref()
}

/** The caller has made sure that nothing hinders it. */
export function applyForRefund(application: Application) {
  const { order } = application
  if (order.status !== 'REFUNDING') statusesBefore.set(order, order.status)
  const refund = file(application, [])
  reach(refund, 'PENDING')
  if (isAutomatic(order)) reach(refund, 'WAITUSERCONFIRM')
  return refund
}

/** Only the member who applied decides, and only until the fee is confirmed. */
export function decide(number: unknown, guid: unknown, decision: 'CANCEL' | 'TICKETREFUNDING') {
  const refund = findRefund(number)
  const open = decision === 'CANCEL' ? ['PENDING', 'WAITUSERCONFIRM'] : ['WAITUSERCONFIRM']
  if (!refund || refund.order.guid !== guid || !open.includes(statusOf(refund))) return false
  reach(refund, decision)
  return true
}

function sample(order: Order, reasonKey: string, hoursAgo: number, statuses: RefundStatus[]) {
  const log = statuses.map((workingStatus, index) => ({
    workingStatus,
    time: Date.now() - (hoursAgo - index) * HOUR,
  }))
  const reason = reasons.find(({ key }) => key === reasonKey)!
  const subOrder = subOrdersOf(order)[0]!
  return file(
    { order, subOrder, passengers: order.passengers, reason, description: '', attachments: [] },
    log,
  )
}

// One order's refund waits for the member after two earlier attempts; another one's is through.
forSampleMembers((guid) => {
  const waiting = ordersOf(guid).find(({ status }) => status === 'REFUNDING')!
  const refunded = ordersOf(guid).find(({ status }) => status === 'REFUNDED')!
  sample(waiting, 'VOLUNTARY', 200, ['PENDING', 'CANCEL'])
  sample(waiting, 'SCHEDULE', 100, ['PENDING', 'REFUNDFAILED'])
  sample(waiting, 'VOLUNTARY', 3, ['PENDING', 'WAITUSERCONFIRM']).unread = true
  sample(refunded, 'VOLUNTARY', 110 * 24, [
    'PENDING',
    'WAITUSERCONFIRM',
    'TICKETREFUNDING',
    'REFUNDING',
    'REFUNDED',
  ])
})
