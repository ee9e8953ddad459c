import { homeToday, localTime, momentOf, timeText, DAY_MINUTES } from './clock'
import { forSampleMembers } from './members'
import { findAirport, isMainland } from './places'
import { travellersOf, type Contact, type Passenger, type TravelDocument } from './travellers'

export type OrderStatus =
  'NOT_PAID' | 'PAID' | 'BOOKING' | 'PENDING' | 'SUCCESS' | 'CANCELLED' | 'EXPIRED' | 'REFUNDING' | 'REFUNDED'

export type Cabin = 'Economy' | 'PremiumEconomy' | 'Business' | 'First'

/** A flight of an order. Times are local to the airports, "YYYY-MM-DD HH:MM". */
export interface OrderedFlight {
  flightNo: string
  /** Airport codes. */
  from: string
  to: string
  departTime: string
  reachTime: string
  minutes: number
  /** The code of the airline that flies it for another one. */
  operator?: string
}

export type OrderedPassenger = Pick<
  Passenger,
  'guid' | 'familyName' | 'givenName' | 'middleName' | 'birthday' | 'gender' | 'nationality'
> & {
  document: Pick<TravelDocument, 'category' | 'number' | 'expiredAt'>
  /** Yuan for the tickets alone, and with tax and baggage. Those of the sample orders have all paid the same. */
  paid?: { fare: number; total: number }
}

export interface Order {
  comboOrderId: string
  /** The member. */
  guid: string
  status: OrderStatus
  tripType: 'OW' | 'RT' | 'CT'
  /** In milliseconds, as `payUntil`. */
  orderedAt: number
  /** The example of an unpaid order has none, so that there is always one. */
  payUntil?: number
  cabin: Cabin
  legs: OrderedFlight[][]
  passengers: OrderedPassenger[]
  contact: Pick<Contact, 'lastName' | 'firstName' | 'mobile' | 'email'>
  /** Without one the member bought self-connected flights from us. */
  supplier?: string
  /** Yuan for all passengers, as the other amounts. */
  fare: number
  tax: number
  insurance?: number
  insuranceRefunded?: boolean
  /** The places of the passengers whom each insurance is for, by its code. */
  insured?: Record<string, number[]>
  baggageFee?: number
  /** Gift packages, and the tax and postage of receipts. */
  extrasFee?: number
  /** The receipts that were asked for with the order. */
  invoiceInfo?: { invoiceChosen: string[] }
  couponDiscount?: number
  cashBackUsed?: number
  expectedCashBack?: number
  expectedPoints?: number
  /** When the cashback and the points were credited, in milliseconds. */
  rewardedAt?: number
  /** A refund waits for the member to pay its fee. */
  refundUnpaid?: boolean
  /** One of the orders that a sample member has from the start. */
  isExample?: boolean
}

const MINUTE = 60_000
const DAY = DAY_MINUTES * MINUTE
export const PAYMENT_TIME = 30 * MINUTE

const orders: Order[] = []

/** Newest first. */
export function ordersOf(guid: string) {
  return orders
    .filter((order) => order.guid === guid)
    .map(upToDate)
    .sort((one, other) => other.orderedAt - one.orderedAt)
}

export function findOrder(comboOrderId: unknown) {
  const order = orders.find((order) => order.comboOrderId === comboOrderId)
  return order && upToDate(order)
}

function upToDate(order: Order) {
  if (order.status === 'NOT_PAID' && order.payUntil && order.payUntil < Date.now()) order.status = 'EXPIRED'
  return order
}

export const isDomestic = ({ legs }: Pick<Order, 'legs'>) =>
  legs.flat().every(({ from, to }) => [from, to].every((code) => isMainland(findAirport(code)!.city)))

/** In milliseconds. */
export function timeToPay({ status, payUntil }: Order) {
  if (status !== 'NOT_PAID') return 0
  return payUntil ? payUntil - Date.now() : PAYMENT_TIME - (Date.now() % PAYMENT_TIME)
}

/** What the payment page reports. */
export function payOrder(comboOrderId: unknown) {
  const order = findOrder(comboOrderId)
  if (order?.status !== 'NOT_PAID') return false
  order.status = 'PAID'
  return true
}

/** Takes in a new order, which then waits for its payment. */
export function placeOrder(fields: Omit<Order, 'comboOrderId' | 'status' | 'orderedAt' | 'payUntil'>) {
  const orderedAt = Date.now()
  const comboOrderId = String(30010001 + orders.length)
  const order: Order = {
    ...fields,
    comboOrderId,
    status: 'NOT_PAID',
    orderedAt,
    payUntil: orderedAt + PAYMENT_TIME,
  }
  orders.push(order)
  return order
}

/** Departs so many days from today. */
function flight(
  flightNo: string,
  from: string,
  to: string,
  day: number,
  time: string,
  minutes: number,
  operator?: string,
): OrderedFlight {
  const [hour, minute] = time.split(':').map(Number) as [number, number]
  const zone = findAirport(from)!.city.timeZone
  const departure = (homeToday() + day) * DAY_MINUTES + hour * 60 + minute
  const arrival = localTime(momentOf(departure, zone) + minutes, findAirport(to)!.city.timeZone)
  return {
    flightNo,
    from,
    to,
    departTime: timeText(departure),
    reachTime: timeText(arrival),
    minutes,
    operator,
  }
}

/** Places among the sample travellers. */
const [zhangWei, liNa, child, taylor] = [0, 1, 2, 4]

/** With the passport abroad, and at home with the first document. */
const travelling = (passengers: Passenger[], needsPassport: boolean): OrderedPassenger[] =>
  passengers.map(({ credentials, ...passenger }) => ({
    ...passenger,
    document: (needsPassport && credentials.find(({ category }) => category === 'PP')) || credentials[0]!,
  }))

const ACCIDENT_INSURANCE = '10002156889_51270344'
const DELAY_INSURANCE = '10002156889_51270346'

const TRIP_TYPES = ['OW', 'RT', 'CT'] as const

const sample = (
  status: OrderStatus,
  daysAgo: number,
  who: number[],
  sale: Pick<Order, 'fare' | 'tax'> & Partial<Order>,
  ...legs: OrderedFlight[][]
) => ({ status, daysAgo, who, tripType: TRIP_TYPES[legs.length - 1]!, legs, ...sale })

/** One or more in every status. */
// prettier-ignore
const samples = [
  sample('NOT_PAID', 0, [zhangWei, liNa],
    { supplier: 'CA', fare: 3160, tax: 842, insurance: 60, insured: { [ACCIDENT_INSURANCE]: [0, 1] }, couponDiscount: 50 },
    [flight('CA975', 'PEK', 'SIN', 35, '15:25', 375)]),
  sample('PAID', 0, [zhangWei], { supplier: 'MU', fare: 1980, tax: 536 },
    [flight('MU523', 'PVG', 'NRT', 21, '09:10', 170)],
    [flight('MU524', 'NRT', 'PVG', 27, '13:55', 195)]),
  sample('BOOKING', 1, [liNa], { supplier: 'ZH', fare: 760, tax: 100 },
    [flight('ZH9403', 'SZX', 'CTU', 12, '20:40', 155)]),
  sample('PENDING', 2, [zhangWei, liNa], { fare: 7420, tax: 1316 },
    [flight('CX331', 'PEK', 'HKG', 40, '08:00', 225)],
    [flight('SQ893', 'HKG', 'SIN', 44, '14:35', 235)],
    [flight('SQ800', 'SIN', 'PEK', 50, '01:10', 365)]),
  sample('SUCCESS', 6, [taylor],
    { supplier: 'tailwind', fare: 16880, tax: 1450, insurance: 30, insured: { [ACCIDENT_INSURANCE]: [0] },
      expectedCashBack: 120, cabin: 'Business' },
    [flight('QR895', 'PEK', 'DOH', 18, '00:20', 520), flight('BA7002', 'DOH', 'LHR', 18, '07:45', 435, 'QR')]),
  sample('SUCCESS', 9, [zhangWei, liNa, child],
    { supplier: 'HU', fare: 5640, tax: 360, insurance: 90, cashBackUsed: 20, expectedCashBack: 36,
      insured: { [ACCIDENT_INSURANCE]: [0, 1, 2], [DELAY_INSURANCE]: [0, 1, 2] } },
    [flight('HU7281', 'PEK', 'HAK', 9, '07:35', 235)],
    [flight('HU7082', 'HAK', 'PEK', 15, '21:15', 225)]),
  sample('SUCCESS', 62, [zhangWei], { supplier: 'CZ', fare: 1120, tax: 100 },
    [flight('CZ3112', 'PEK', 'CAN', -48, '18:00', 200)]),
  sample('CANCELLED', 75, [liNa], { supplier: 'MF', fare: 980, tax: 100 },
    [flight('MF8101', 'XMN', 'PEK', -60, '08:05', 180)]),
  sample('EXPIRED', 90, [zhangWei, liNa], { supplier: 'meridian', fare: 4860, tax: 920 },
    [flight('TG615', 'PEK', 'BKK', -70, '17:05', 305)],
    [flight('TG614', 'BKK', 'PEK', -63, '10:10', 285)]),
  sample('REFUNDING', 20, [zhangWei], { supplier: 'CA', fare: 1240, tax: 100, refundUnpaid: true },
    [flight('CA1501', 'PEK', 'SHA', 5, '08:30', 135)]),
  sample('REFUNDED', 130, [liNa, child],
    { supplier: 'KE', fare: 2350, tax: 610, insurance: 60, insured: { [ACCIDENT_INSURANCE]: [0, 1] },
      insuranceRefunded: true },
    [flight('KE856', 'PEK', 'ICN', -100, '13:10', 120)]),
  sample('SUCCESS', 210, [zhangWei], { supplier: 'MU', fare: 1860, tax: 200 },
    [flight('MU5138', 'PEK', 'SHA', -190, '07:00', 130)],
    [flight('MU5117', 'SHA', 'PEK', -188, '19:00', 140)]),
  sample('SUCCESS', 410, [zhangWei], { supplier: '3U', fare: 890, tax: 100 },
    [flight('3U8888', 'PEK', 'TFU', -395, '10:00', 190)]),
  sample('SUCCESS', 500, [zhangWei, liNa], { supplier: 'JL', fare: 5120, tax: 1040 },
    [flight('JL860', 'DLC', 'NRT', -470, '12:50', 170)],
    [flight('JL869', 'NRT', 'PEK', -463, '18:20', 245)]),
]

forSampleMembers((guid) => {
  const { passengers: saved, contacts } = travellersOf(guid)
  for (const [index, { daysAgo, who, status, ...fields }] of structuredClone(samples).entries()) {
    const travellers = who.map((place) => saved[place]!)
    const passengers = travelling(travellers, !isDomestic(fields))
    const order = placeOrder({ guid, cabin: 'Economy', contact: contacts[0]!, passengers, ...fields })
    order.status = status
    order.orderedAt -= daysAgo * DAY + (index + 1) * MINUTE
    order.isExample = true
    delete order.payUntil
  }
})
