/*
 * Builds the insurances on sale with a trip, in yuan. `insurancesFor` starts from terms that the
 * products share and adds an accident cover sold by the flight and a delay cover with a choice of
 * variants. Trips that are not domestic also get a travel cover, whose variants follow from the
 * trip's days in the home time zone. Where there are variants, the price of the selected one
 * becomes the price of the insurance.
 */
import { DAY_MINUTES, dayOf, HOME_ZONE, localTime, timeText } from './clock'
import { endOf, startOf } from './itineraries'
import type { Name } from './places'
import { flightsOf, isDomestic, tripTypeOf } from './products'
import type { Trip } from './trips'

interface Variant {
  subProductId: string
  /** Yuan for one person; 0 where it is not offered. */
  price: number
  selected: boolean
  priceDetails: { flightNo: string; price: number }[]
}

export interface Insurance {
  insuranceCode: string
  insuranceType: string
  name: Name
  coverage: Name
  /** Its terms, below the gateway. */
  page: string
  /** Yuan for one of the `pieces` that each person needs. */
  price: number
  /**
   * The number of flights for the accident cover. It is 1 where there are variants, because their
   * prices already cover the whole trip.
   */
  pieces: number
  /** Days of cover. */
  duration: number
  /** In days. */
  youngest: number
  nationalities: string[]
  variants?: Variant[]
}

/** Yuan for one flight: from 30, 60 and 120 minutes of delay, each for 100, 500 and 1000 yuan. */
const DELAY_PRICES = [25, 0, 0, 12, 58, 0, 5, 20, 39]
/**
 * An index into `DELAY_PRICES`, counted from 0: 7 is the middle price of the third row, 20 yuan
 * for 500 yuan after 120 minutes.
 */
const USUAL_DELAY = 7

/** Days of cover that a one-way traveller can choose from. */
const PERIODS = [
  [1, 3],
  [4, 7],
  [8, 14],
  [15, 30],
] as const

/**
 * Both the first and the last day count, so leaving on day 100 and landing on day 104 makes 5.
 */
function daysOf({ itineraries }: Trip) {
  const day = (moment: number) => dayOf(localTime(moment, HOME_ZONE))
  const first = day(startOf(itineraries[0]!))
  return { first, duration: day(endOf(itineraries.at(-1)!)) - first + 1 }
}

function travelVariants(trip: Trip) {
  const { first, duration } = daysOf(trip)
  // A one-way trip shows no return, so the traveller picks a period; otherwise the trip's own
  // length is the one choice.
  const periods = tripTypeOf(trip) === 'OW' ? PERIODS : [[duration, duration] as const]
  // The longest day of a period sets price and end: [4, 7] costs 33 + 4 * 7 = 61 yuan. The end is
  // one minute before midnight, so 3 days from day 100 run out in the last minute of day 102.
  return periods.map(([beginDays, endDays], index) => ({
    subProductId: `TRAVEL-${endDays}`,
    price: 33 + 4 * endDays,
    selected: index === 0,
    priceDetails: [],
    beginDays,
    endDays,
    effectiveBeginDateTime: timeText(first * DAY_MINUTES),
    effectiveEndDateTime: timeText((first + endDays) * DAY_MINUTES - 1),
  }))
}

/**
 * Needs a selected variant, or reading its price throws. It is spread last into a product so that
 * its price and pieces hold.
 */
const withVariants = (variants: Variant[]) => ({
  variants,
  price: variants.find(({ selected }) => selected)!.price,
  pieces: 1,
})

/** Every supplier sells the same ones with a trip. */
export function insurancesFor(trip: Trip): Insurance[] {
  const flights = flightsOf(trip)
  const common = { duration: daysOf(trip).duration, youngest: 60, nationalities: [] }
  const accident = {
    ...common,
    insuranceCode: '10002156889_51270344',
    insuranceType: isDomestic(trip) ? 'DOMESTIC_FLIGHT_ACCIDENT' : 'INTER_FLIGHT_ACCIDENT',
    name: { ZH: '航空意外险', EN: 'Flight accident insurance' },
    coverage: { ZH: '航空意外最高赔付200万元', EN: 'Pays up to ¥2,000,000 after an air accident' },
    page: 'static/insurance/LegalNotices_YW001.html',
    price: 30,
    pieces: flights.length,
    youngest: 30,
  }
  const delay = {
    ...common,
    insuranceCode: '10002156889_51270346',
    insuranceType: 'DYNAMIC_FLIGHT_DELAY',
    name: { ZH: '航班延误险', EN: 'Flight delay insurance' },
    coverage: { ZH: '自选延误时长，最高赔付1000元', EN: 'Choose the delay; pays up to ¥1,000' },
    page: 'static/insurance/LegalNotices_YW002.html',
    ...withVariants(
      DELAY_PRICES.map((price, index) => ({
        subProductId: `DELAY-${index + 1}`,
        price: price * flights.length,
        selected: index === USUAL_DELAY,
        priceDetails: flights.map(({ no }) => ({ flightNo: no, price })),
      })),
    ),
  }
  if (isDomestic(trip)) return [delay, accident]
  const travel = {
    ...common,
    insuranceCode: '10002156889_51270348',
    insuranceType: 'INTER_TRAVEL',
    name: { ZH: '境外旅行险', EN: 'Travel insurance' },
    coverage: { ZH: '境外医疗、紧急救援与行李丢失', EN: 'Medical care, rescue and lost baggage abroad' },
    page: 'static/insurance/travel.html',
    nationalities: ['CN'],
    ...withVariants(travelVariants(trip)),
  }
  return [delay, accident, travel]
}
