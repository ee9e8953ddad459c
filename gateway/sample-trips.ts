import { dateText, homeToday } from './world/clock'
import type { RequestedPassenger } from './world/ordering'
import { productsOf, type Product } from './world/products'
import { legResults, readSearch } from './world/searches'
import { fareKey } from './world/trips'

/** Fares of the sample world for tests, found without the wait of a search, and who flies at them. */

const DAYS_AHEAD = 30
const DAYS_BETWEEN_LEGS = 5

interface Wish {
  cabinType?: string
  /** Without it: no change of planes, and an offer of every kind. */
  where?: (products: Product[]) => boolean
}

const isPlain = (products: Product[]) =>
  products[0]!.trip.itineraries.every(
    ({ flights }) => flights.length === 1 && !flights[0]!.airline.isBudget,
  ) && products.filter(({ trouble }) => trouble).length === 3

/** The route names cities: "BJS-SIN" is one way, "BJS-SIN-BJS" a round trip, "BJS-HKG-SIN" has two legs. */
export function sampleFare(route: string, { cabinType = 'Economy', where = isPlain }: Wish = {}) {
  const cities = route.split('-').map((c) => ({ c, t: 'C' }))
  const returns = cities.length === 3 && cities[0]!.c === cities[2]!.c
  const tripType = cities.length === 2 ? 'OW' : returns ? 'RT' : 'CT'
  const firstDay = homeToday() + DAYS_AHEAD
  for (let day = firstDay; day < firstDay + 60; day++) {
    const item = cities
      .slice(1)
      .map((to, index) => ({ from: cities[index], to, date: dateText(day + index * DAYS_BETWEEN_LEGS) }))
    const search = readSearch({ tripType, cabinType, item })!
    const results = search.legs.slice(1).reduce(
      (earlier, _, index) =>
        earlier
          .toSorted((one, other) => one.minutes - other.minutes)
          .slice(0, 3)
          .flatMap(({ trip }) => {
            const picked = trip.itineraries.slice(0, index + 1).map(({ key }) => key)
            return legResults(search, index + 1, picked)
          }),
      legResults(search, 0, []),
    )
    const products = results.map(({ trip }) => productsOf(trip)).find(where)
    if (!products) continue
    /** The in-app offer with this trouble; without one, an offer that goes through. */
    const product = (trouble?: Product['trouble']) =>
      products.find((product) => product.isInApp && product.trouble === trouble)!
    return { fsk: fareKey(products[0]!.trip), products, product }
  }
  throw new Error(`The sample world has no such fare for ${route}`)
}

/** As an order names one. */
export const passenger = (cardNum: string, fields: Partial<RequestedPassenger> = {}): RequestedPassenger => ({
  type: 0,
  lastName: 'LIN',
  firstName: cardNum,
  birthday: '19900131',
  cardType: 'PP',
  cardNum,
  ...fields,
})
