/*
 * Turns stored orders into the rows of a list and into the full detail page. Both go through
 * `stepsOf`, which makes a step of each leg and a segment of each flight, and both take the amount
 * to pay from `totalOf`. The detail adds passengers, tickets, insurances, cashback and rules, most
 * of which depend on the order's status. Times of flights are local texts without a zone, so days
 * are compared as text.
 */
import { airlineByCode } from './airlines'
import { homeTimeText, hoursText } from './clock'
import { countryName } from './countries'
import { domesticRules, internationalRules } from './order-rules'
import {
  isDomestic,
  timeToPay,
  type Cabin,
  type Order,
  type OrderedFlight,
  type OrderedPassenger,
} from './orders'
import { findAirport, type Language, type Name } from './places'
import { terminalOf } from './terminals'
import { findAgency } from './trips'

const cabinNames: Record<Cabin, Name> = {
  Economy: { ZH: '经济舱', EN: 'Economy' },
  PremiumEconomy: { ZH: '超级经济舱', EN: 'Premium economy' },
  Business: { ZH: '公务舱', EN: 'Business' },
  First: { ZH: '头等舱', EN: 'First' },
}

/**
 * `passengerOf` looks up the category without a fallback, so a new kind of document needs its name
 * here first.
 */
export const documentNames: Record<string, Name> = {
  ID: { ZH: '身份证', EN: 'ID card' },
  PP: { ZH: '护照', EN: 'Passport' },
  GA: { ZH: '港澳通行证', EN: 'Permit for Hong Kong and Macau' },
  HX: { ZH: '回乡证', EN: 'Home return permit' },
  TW: { ZH: '台湾通行证', EN: 'Permit for Taiwan' },
  TB: { ZH: '台胞证', EN: 'Permit for Taiwan residents' },
  HM: { ZH: '港澳台居民居住证', EN: 'Residence permit' },
}

const genderNames: Record<string, Name> = {
  MALE: { ZH: '男', EN: 'Male' },
  FEMALE: { ZH: '女', EN: 'Female' },
}

/**
 * '2030-05-01' becomes '20300501'.
 */
export const compact = (date: string) => date.replaceAll('-', '')
/**
 * A fee that is missing reads '0.00'.
 */
export const amount = (yuan = 0) => yuan.toFixed(2)

export const airlineName = (code: string, language: Language) =>
  airlineByCode.get(code)?.name[language] ?? code

/**
 * The first ten characters are the date, year first, so that two of them compare correctly as
 * text.
 */
export const dateOf = (time: string) => time.slice(0, 10)

function flightOf(flight: OrderedFlight, leg: OrderedFlight[], cabin: Cabin, language: Language) {
  const { flightNo, from, to, departTime, reachTime, minutes, operator } = flight
  const origin = findAirport(from)!
  const destination = findAirport(to)!
  // The airline that sells the flight, from the first two characters of its number. The one that
  // flies it can be another: `operator` decides the terminals.
  const al = flightNo.slice(0, 2)
  const airline = airlineByCode.get(operator ?? al)!
  // `flight` must be the very object in `leg`, as `indexOf` compares identity. For the first
  // flight the index is -1 and there is no previous one.
  const previous = leg[leg.indexOf(flight) - 1]
  // The days are counted against the first departure of the leg. Leaving at 23:30 and landing at
  // 02:00 sets `arrCrossDay` but not `depCrossDay`. `isOvernight` looks at the wait alone: it is
  // true when the date changes between the last landing and this departure.
  return {
    from,
    fromName: origin.name[language],
    orgTerminal: terminalOf(origin, airline, destination),
    fromCity: origin.city.name[language],
    orgCountryName: origin.city.countryName[language],
    to,
    toName: destination.name[language],
    dstTerminal: terminalOf(destination, airline, origin),
    toCity: destination.city.name[language],
    dstCountryName: destination.city.countryName[language],
    departTime,
    reachTime,
    depCrossDay: dateOf(departTime) > dateOf(leg[0]!.departTime),
    arrCrossDay: dateOf(reachTime) > dateOf(leg[0]!.departTime),
    duration: hoursText(minutes),
    isOvernight: !!previous && dateOf(departTime) > dateOf(previous.reachTime),
    al,
    airline: airlineName(al, language),
    flightsNo: flightNo,
    cabin: cabinNames[cabin][language],
    codeShare: String(!!operator),
    ...(operator && { carAl: operator, carAlN: airline.name[language] }),
  }
}

export function totalOf(order: Order) {
  const { fare, tax, baggageFee = 0, insurance = 0, extrasFee = 0 } = order
  const { couponDiscount = 0, cashBackUsed = 0 } = order
  // Rounding to cents and back removes the remainders of floating point, such as 0.1 + 0.2.
  return Number(amount(fare + tax + baggageFee + insurance + extrasFee - couponDiscount - cashBackUsed))
}

/**
 * The same "Z" on both makes the result independent of the server's time zone. It holds for two
 * times in one zone, as with a landing and the next departure: 23:30 to 01:00 gives 90.
 */
const minutesBetween = (earlier: string, later: string) =>
  (Date.parse(`${later}Z`) - Date.parse(`${earlier}Z`)) / 60_000

/** Flights and the waits between them. */
const travelTime = (leg: OrderedFlight[]) =>
  leg.reduce((total, { departTime, minutes }, index) => {
    // Flying time is taken from the minutes, not from the clock times, which may be in different
    // zones. Flights of 120 and 180 minutes with a wait of 90 make 390.
    const previous = leg[index - 1]
    return total + minutes + (previous ? minutesBetween(previous.reachTime, departTime) : 0)
  }, 0)

const stepsOf = ({ legs, cabin }: Order, language: Language) =>
  legs.map((leg) => {
    const segments = leg.map((flight) => flightOf(flight, leg, cabin, language))
    return {
      fromCity: segments[0]!.fromCity,
      toCity: segments.at(-1)!.toCity,
      deptime: dateOf(leg[0]!.departTime),
      flyTime: hoursText(travelTime(leg)),
      segments,
    }
  })

/** An order as a row of a list. */
export function orderEntry(order: Order, language: Language) {
  const steps = stepsOf(order, language)
  // The last leg of a round trip ends where the first began, so the destination is where the first
  // leg ends.
  const isRoundTrip = order.tripType === 'RT'
  return {
    comboOrderId: order.comboOrderId,
    comboOrderStatus: order.status,
    priceToPay: totalOf(order),
    refundUnpaid: !!order.refundUnpaid,
    majorProduct: {
      tripType: order.tripType,
      origin: steps[0]!.fromCity,
      dst: (isRoundTrip ? steps[0] : steps.at(-1))!.toCity,
      currency: 'CNY',
      passengers: order.passengers.map(({ guid }) => ({ pid: guid })),
      steps,
    },
  }
}

/**
 * Family name, a slash, then given and middle names; without a middle name no space is left over.
 */
export const nameOf = ({ familyName, givenName, middleName }: OrderedPassenger) =>
  [familyName, [givenName, middleName].filter(Boolean).join(' ')].join('/')

function passengerOf(passenger: OrderedPassenger, ticketNo: string | undefined, language: Language) {
  const { guid, familyName, givenName, middleName, birthday, gender, nationality, document } = passenger
  return {
    pid: guid,
    name: nameOf(passenger),
    lastName: familyName,
    firstName: givenName,
    middleName,
    birthday: compact(birthday),
    gender: genderNames[gender]?.[language] ?? '',
    nationalityName: countryName(nationality)[language],
    cardType: documentNames[document.category]![language],
    cardTypeCode: document.category,
    cardNum: document.number,
    cardExpired: compact(document.expiredAt),
    ticketNo,
  }
}

/**
 * A status that is not listed counts as INSURING.
 */
const insuranceStatus: Partial<Record<Order['status'], string>> = {
  NOT_PAID: 'WAITING_PAY',
  CANCELLED: 'CANCELLED',
  EXPIRED: 'CANCELLED',
  SUCCESS: 'INSURED',
  // A refund of the tickets leaves the insurances alone.
  REFUNDING: 'INSURED',
  REFUNDED: 'INSURED',
}

/**
 * A refund of the insurance goes before whatever the order's status says.
 */
const insuranceStatusOf = ({ status, insuranceRefunded }: Order) =>
  insuranceRefunded ? 'REFUNDED' : (insuranceStatus[status] ?? 'INSURING')

/**
 * The keys must match the codes in `insurancesFor`; a code without a name is shown as it is.
 */
const insuranceNames: Record<string, Name> = {
  '10002156889_51270344': { ZH: '航空意外险', EN: 'Flight accident insurance' },
  '10002156889_51270346': { ZH: '航班延误险', EN: 'Flight delay insurance' },
  '10002156889_51270348': { ZH: '境外旅行险', EN: 'Travel insurance' },
}

function insurancesOf(order: Order, language: Language) {
  const { comboOrderId, insurance, insured = {} } = order
  // Covers an amount of 0 as well as a missing one.
  if (!insurance) return undefined
  const summaryStatus = insuranceStatusOf(order)
  // `product` and `place` count from 0 in the id and from 1 in the proposal number: the second
  // product for the first passenger has the id '1-0' and a number that ends in '21'. The status
  // 'null' is a text.
  const policies = (product: number, places: number[]) =>
    places.map((place) => ({
      id: `${product}-${place}`,
      proposalNo: `P${comboOrderId}${product + 1}${place + 1}`,
      orderStatus: summaryStatus === 'INSURED' ? 'INSURED' : 'null',
    }))
  return {
    summaryStatus,
    insuranceTotalPaymentFee: insurance,
    insuranceOrderItemMap: Object.fromEntries(
      Object.entries(insured).map(([code, places], index) => [
        code,
        { [insuranceNames[code]?.[language] ?? code]: policies(index, places) },
      ]),
    ),
  }
}

const cashbackNotes = {
  afterTrip: { ZH: '返现将在行程结束后到账', EN: 'You get it after your last flight' },
  withTickets: { ZH: '出票后提前到账', EN: 'Paid early, with your tickets' },
  credited: { ZH: '已到账', EN: 'Already in your wallet' },
} satisfies Record<string, Name>

function cashbackOf({ expectedCashBack, isExample, legs, rewardedAt }: Order, language: Language) {
  // An example order promises the money after its last landing. Others are credited once
  // `rewardedAt` is set, and until then show today's date.
  const note = isExample ? 'afterTrip' : rewardedAt ? 'credited' : 'withTickets'
  const time = isExample ? legs.at(-1)!.at(-1)!.reachTime : homeTimeText(rewardedAt ?? Date.now())
  return {
    expectedCashBack,
    expectedCashBackDate: dateOf(time),
    cashBackToast: cashbackNotes[note][language],
  }
}

/** The price detail has no row for the extras, nor for an insurance that was called off or refunded. */
function ticketPrice(order: Order) {
  const { fare, extrasFee = 0, insurance = 0 } = order
  // `totalOf` still contains the insurance, so without a row of its own it moves into the fare.
  // With a fare of 1000, extras of 50 and an insurance of 60, this gives 1050 while the row is
  // there and 1110 once it is gone.
  const hasInsuranceRow = !['CANCELLED', 'REFUNDED'].includes(insuranceStatusOf(order))
  return Number(amount(fare + extrasFee + (hasInsuranceRow ? 0 : insurance)))
}

/**
 * Milliseconds. Added to the moment of the order, it makes `toISOString` print the clock of
 * Beijing, and the "Z" is then replaced by the matching offset: midnight in UTC reads
 * 08:00:00+08:00.
 */
const BEIJING_OFFSET = 8 * 3_600_000

/**
 * Tickets and the booking code are shown in these; a refunded order keeps them.
 */
const issued = ['SUCCESS', 'REFUNDING', 'REFUNDED']
const over = ['CANCELLED', 'EXPIRED', 'REFUNDED']

export function orderDetail(order: Order, language: Language) {
  const { comboOrderId, status, contact, supplier, passengers } = order
  const steps = stepsOf(order, language)
  const domestic = isDomestic(order)
  const isIssued = issued.includes(status)
  // An order that is over earns nothing more, but cashback that was already paid out stays
  // visible.
  const earnsCashback = order.expectedCashBack && (order.rewardedAt || !over.includes(status))
  // One number for each flight of all legs, with the passenger counted from 1 and the flight from
  // 0. Passenger 2 of order 5001 with two flights has '999-500120,999-500121'.
  const ticketsOf = (passenger: number) =>
    order.legs
      .flat()
      .map((_, flight) => `999-${comboOrderId}${passenger}${flight}`)
      .join(',')
  return {
    comboOrderStatus: status,
    remainSeconds: Math.floor(timeToPay(order) / 1000),
    priceToPay: totalOf(order),
    couponDiscount: amount(order.couponDiscount),
    cashBackUsed: String(order.cashBackUsed ?? 0),
    discount: amount(),
    ...(earnsCashback && cashbackOf(order, language)),
    minorProducts: { insurances: insurancesOf(order, language) },
    majorProduct: {
      orderNo: comboOrderId,
      orderDate: new Date(order.orderedAt + BEIJING_OFFSET).toISOString().replace(/\.\d+Z$/, '+08:00'),
      tripType: order.tripType,
      magic: !supplier,
      currency: 'CNY',
      totalFare: ticketPrice(order),
      totalTax: order.tax,
      totalBaggageFee: amount(order.baggageFee),
      passengerInfos: passengers.map((passenger, index) =>
        passengerOf(passenger, isIssued ? ticketsOf(index + 1) : undefined, language),
      ),
      contactInfo: {
        name: `${contact.lastName}/${contact.firstName}`,
        mobileNum: contact.mobile,
        email: contact.email,
      },
      suppliers: supplier
        ? [
            {
              code: supplier,
              name: findAgency(supplier)?.name[language] ?? airlineName(supplier, language),
              icons: [supplier],
            },
          ]
        : [],
      supplierOrderDetails: isIssued ? [{ pnr: pnrOf(comboOrderId) }] : [{}],
      internationalRule: {
        domestic,
        rules: internationalRules(
          language,
          steps.map(({ fromCity, toCity }) => `${fromCity} - ${toCity}`),
        ),
      },
      domesticRule: domestic ? domesticRules(language, steps.length) : undefined,
      steps,
    },
  }
}

const LETTERS = 'ABCDEFGHJKLMNPQRSTUVWXYZ'

/** Six letters, as airlines file a booking. */
const pnrOf = (comboOrderId: string) =>
  Array.from(
    { length: 6 },
    (_, index) => LETTERS[(Number(comboOrderId) * (index * 7 + 3)) % LETTERS.length],
  ).join('')
