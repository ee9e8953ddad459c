import { localTime, timeText } from './clock'
import type { Flight } from './schedule'
import { isMainland, type Language } from './places'
import type { DocumentCategory } from './travellers'
import { findTrip, isSelfConnected, offersOf, productKey, type Offer, type Trip } from './trips'

/** What goes wrong for somebody who books an offer. */
export type Trouble = 'sold out' | 'dearer when verified' | 'dearer when ordered'

/** An offer with all that its booking needs. */
export interface Product extends Offer {
  productId: string
  trip: Trip
  /** The airline sells it itself. */
  isDirect: boolean
  isMagic: boolean
  /** Otherwise it is booked on the supplier's own site. */
  isInApp: boolean
  trouble?: Trouble
}

const OWN_SITES = ['skybridge', 'gotravel']

const troubles: Record<string, Trouble> = {
  bluefare: 'sold out',
  kumotrip: 'dearer when verified',
  meridian: 'dearer when ordered',
}

export const flightsOf = ({ itineraries }: Trip) => itineraries.flatMap(({ flights }) => flights)

const citiesOf = (trip: Trip) => flightsOf(trip).flatMap(({ from, to }) => [from.city, to.city])

export const isDomestic = (trip: Trip) => citiesOf(trip).every(isMainland)

/** The cheapest first. The first one that can be booked in the app never gives trouble. */
export function productsOf(trip: Trip): Product[] {
  const offers = offersOf(trip)
  const isInApp = ({ supplier }: Offer) => !OWN_SITES.includes(supplier.code)
  const firstInApp = offers.find(isInApp)
  return offers.map((offer, index) => ({
    ...offer,
    productId: productKey(trip, index),
    trip,
    isDirect: flightsOf(trip).some(({ airline }) => airline.code.toLowerCase() === offer.supplier.code),
    isMagic: isSelfConnected(trip),
    isInApp: isInApp(offer),
    trouble: offer === firstInApp ? undefined : troubles[offer.supplier.code],
  }))
}

/** The trip of a key, as long as it has not begun. */
export function findOpenTrip(key: unknown) {
  const trip = findTrip(key)?.trip
  return trip && trip.itineraries[0]!.starts[0]! * 60_000 > Date.now() ? trip : undefined
}

export function findProduct(productId: unknown) {
  const trip = findOpenTrip(productId)
  return trip && productsOf(trip).find((product) => product.productId === productId)
}

export function tripTypeOf({ itineraries: [out, back, third] }: Trip) {
  if (!back) return 'OW'
  return !third && out!.leg.from.c === back.leg.to.c && out!.leg.to.c === back.leg.from.c ? 'RT' : 'CT'
}

/** From the first city of these flights to their last one. */
export const routeText = (flights: Flight[], language: Language, between = '-') =>
  [flights[0]!.from, flights.at(-1)!.to].map(({ city }) => city.name[language]).join(between)

/** The flights of each leg in the form that orders keep. */
export const orderedLegs = ({ itineraries }: Trip) =>
  itineraries.map(({ flights, starts, ends }) =>
    flights.map(({ no, from, to, takes, operator }, index) => ({
      flightNo: no,
      from: from.code,
      to: to.code,
      departTime: timeText(localTime(starts[index]!, from.city.timeZone)),
      reachTime: timeText(localTime(ends[index]!, to.city.timeZone)),
      minutes: takes,
      operator: operator?.airline.code,
    })),
  )

/** The documents with which the whole trip can be made. */
export function documentsFor(trip: Trip): DocumentCategory[] {
  const staysIn = (...countries: string[]) =>
    citiesOf(trip).every(({ country }) => countries.includes(country))
  if (staysIn('CN')) return ['ID', 'PP', 'HX', 'TB', 'HM']
  if (staysIn('CN', 'HK', 'MO')) return ['PP', 'GA', 'HX', 'TB']
  return staysIn('CN', 'TW') ? ['PP', 'TW', 'TB'] : ['PP']
}

export const takesInfants = ({ isDirect, supplier }: Product) => isDirect || supplier.code === 'tailwind'

/** The low fares of this airline are not for everybody. */
export const ticketLimitOf = ({ supplier }: Product) =>
  supplier.code === '9c'
    ? {
        type: { ZH: '会员专享', EN: 'Members only' },
        note: {
          ZH: '购买此票价即成为航空公司会员，值机时请出示预订所用证件。',
          EN: 'This fare makes you a member of the airline. At check-in, show the document that you booked with.',
        },
      }
    : undefined
