/*
 * Turns products and trips of the search into the records that the pages show. `offerRecord`
 * gathers an offer from its product, with the cabins, the notices and the figures about the
 * supplier worked out by helpers of their own. `commentsOn` adds hints about the trip itself, and
 * `queryRecord` turns a trip back into a search. Texts follow the language asked for, except for
 * fields that are written in Chinese only.
 */
import { dateText } from './clock'
import { layoversOf, type Itinerary } from './itineraries'
import { inLanguage } from './order-rules'
import { airportRecord, airportsOf, cityRecord, type Language, type PlaceCode } from './places'
import { flightsOf, isDomestic, ticketLimitOf, tripTypeOf, type Product } from './products'
import { between } from './random'
import { toCurrency, type Telling } from './records'
import type { Trip } from './trips'

function cabinFields(trip: Trip, language: Language) {
  // Flattened leg by leg. `cabins[index]` below belongs to the right flight only as long as
  // `flightsOf` lists them in the same order.
  const cabins = trip.itineraries.flatMap(({ cabins }) => cabins)
  const kinds = [...new Set(cabins)]
  // One cabin throughout is told as it is, even if another was searched for. Only a mixture needs
  // the list by flight, and then `cabinType` is the cabin of the search.
  if (kinds.length === 1) return { cabinType: kinds[0] }
  return {
    cabinType: trip.cabin,
    multiCabinTypes: kinds,
    multiCabinList: flightsOf(trip).map(({ no, from, to }, index) => ({
      flightNo: no,
      orgCityName: from.city.name[language],
      dstCityName: to.city.name[language],
      cabinType: cabins[index],
    })),
  }
}

function statisticsOf({ supplier: { code }, isDirect }: Product) {
  // Airlines that sell directly take 5 minutes; for others a drawn 3 becomes 15 minutes, which
  // still earns 5 stars. The supplier's code goes into each draw.
  const minutes = isDirect ? 5 : between(2, 12, 'issue', code) * 5
  // Fewer days earn more stars: 1 day gives 5 and 4 days give 3.5.
  const days = between(1, 5, 'refund', code)
  return {
    ticketNode: {
      star: minutes <= 15 ? 5 : between(7, 9, 'star', code) / 2,
      descZH: `${minutes}分钟内出票`,
      detailDescZH: `近30天，95%的订单在${minutes}分钟内出票`,
      detailDescEN: `In the last 30 days, 95% of tickets were issued within ${minutes} minutes`,
    },
    refundTicketNode: { star: 5.5 - days / 2, detailDescZH: `平均${days}个工作日完成退票审核` },
    refunded: { detailDescZH: `审核通过后，平均${days + 2}个工作日退款到账` },
  }
}

function noticeOf(product: Product) {
  const limit = ticketLimitOf(product)
  // The percentage or the sum to pay for a change, then the kilograms of free baggage.
  const [rule, baggage] = isDomestic(product.trip) ? ['退改票面价10%起', 20] : ['退改¥500起', 23]
  return {
    ruleZh: { description: rule, specialColor: 'normal' },
    baggageZh: { description: `免费托运行李${baggage}公斤`, specialColor: 'normal' },
    passengerLimitZh: limit && { description: limit.note.ZH },
  }
}

/**
 * `changeTickets` has one entry for each flight of the trip and tells whether a new ticket starts
 * after it: three self-connected flights give true, true, false. The last flight of a leg is
 * false, as nothing follows it there.
 */
export function offerRecord(product: Product, { language, currency }: Telling) {
  const { productId, supplier, trip, isDirect, isMagic } = product
  const isOverseas = supplier.code === 'gotravel'
  return {
    productId,
    otaCode: supplier.code,
    supplierNames: [supplier.name[language]],
    icons: [supplier.code === 'mu' ? 'muapi' : supplier.code],
    price: toCurrency(product.price, currency),
    // In yuan, unlike the price: the booking form converts it with the verified rate.
    cashback: product.cashback,
    enableBooking: product.isInApp,
    magic: isMagic,
    seats: product.seats,
    airline: isDirect,
    overseaOTA: isOverseas,
    freeBaggage: false,
    label: isDirect ? inLanguage(language)('航司直营', 'Airline') : undefined,
    ...cabinFields(trip, language),
    notice: noticeOf(product),
    statistics: statisticsOf(product),
    invoiceMsg: isOverseas || isMagic ? '仅提供境外Invoice' : isDirect ? '提供行程单' : '提供电子发票',
    changeTickets: trip.itineraries.flatMap(({ flights, isSelfConnected }) =>
      flights.map((_, index) => isSelfConnected && index < flights.length - 1),
    ),
  }
}

/**
 * Minutes. A change of 70 is tight, one of exactly 90 is not.
 */
const TIGHT_CONNECTION = 90

const isTight = (itinerary: Itinerary) => layoversOf(itinerary).some((minutes) => minutes < TIGHT_CONNECTION)

export function commentsOn(trip: Trip, language: Language) {
  const say = inLanguage(language)
  // A condition that fails leaves `false` in the list, which the filter at the end removes.
  return [
    flightsOf(trip).some(({ airline }) => airline.isBudget) && {
      id: 'budget',
      title: say('廉价航空提示', 'Low-cost airline'),
      description: say('机上餐食和选座需另行付费。', 'Meals on board and the choice of seats cost extra.'),
    },
    trip.itineraries.some(isTight) && {
      id: 'tight',
      title: say('中转时间较短', 'Short connection'),
      description: say(
        '落地后请直接前往下一航班的登机口。',
        'After landing, please go straight to your next gate.',
      ),
    },
  ].filter(Boolean)
}

function placeRecord(place: PlaceCode, language: Language) {
  // For a city any of its airports would do, since it only leads to the city. The place must have
  // at least one airport.
  const airport = airportsOf(place)[0]!
  return place.t === 'A' ? airportRecord(airport, language) : cityRecord(airport.city, language)
}

/** The search that finds this trip. */
export const queryRecord = (trip: Trip, language: Language) => ({
  tripType: tripTypeOf(trip),
  cabinType: trip.cabin,
  domesticCabinType: isDomestic(trip),
  item: trip.itineraries.map(({ leg }) => ({
    from: placeRecord(leg.from, language),
    to: placeRecord(leg.to, language),
    date: dateText(leg.day).replaceAll('-', ''),
  })),
})
