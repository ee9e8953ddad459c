/*
 * Turns an answer with offers into the picked steps, search condition and prices of a fare
 * summary, and prepares the hand-over to a supplier. genSummaryRequest builds the steps first,
 * because endsOf takes the trip's cities and dates from them and falls back on the searched legs
 * when there are none. thirdBooking2 needs only a condition and one offer, and thirdPartAdapter
 * only steps, so the calls share no state.
 */
import { encodeBase64 } from '@engine/base64'
import { cdn_apiGatewayHost } from '@flight/constants/constants'
import { adaptDate, dateToWeek2 } from '@flight/filters'
import type { City, FlightSegment, ItineraryComment, Offer, Offers } from '@flight/services/flight/records'
import type { PickedStep, SearchCondition } from '@flight/services/localstorage'
import { recordsOf } from '@flight/utils/records'
import { getFindFlightRequest } from './request_adapter'
import { segmentsHandle } from './timeline/stops'

/** What the fare summary makes of the offers for one itinerary. */
export interface Summary {
  stepList: PickedStep[]
  query: SearchCondition
  symbol: string
  bookingItems: Offer[]
  comments: ItineraryComment[]
}

export interface HandOverLine {
  cities: string
  date: string
}

const MOST_LEGS = 3

function pickedStep(step: Offers['steps'][number], fsk: string, price: number): PickedStep {
  // The list begins and ends with a flight, as stops are only put between two of them, so both
  // ends can be read as flights. An empty list has no ends, and reading the city names below
  // throws.
  const segments = segmentsHandle(step.segments)
  const [first, last] = [segments[0], segments.at(-1)] as [FlightSegment, FlightSegment]
  return {
    departCity: first.orgCityName,
    departCityC: first.orgCityCode,
    arrivalCity: last.dstCityName,
    arrivalCityC: last.dstCityCode,
    date: step.departTime.split(' ')[0]!,
    selectedItem: { ...step, segments, cheapestPrices: [{ fsk, price }] },
  }
}

/** Only the search tells whether its cities lie abroad. */
const cityOf = (c: string, d: string, searched?: City) => ({ c, d, t: 'C', i: searched?.i }) as City

/** The flights know their cities and dates better than the search, which may name airports. */
function endsOf(stepList: PickedStep[], legs: Offers['queryObj']['item']) {
  const [first] = stepList
  if (!first) {
    const [out, last] = [legs[0]!, legs.at(-1)!]
    return { depCity: out.from, arrCity: last.to, depDate: out.date, returnDate: last.date }
  }
  // The arrival is that of the first step, not the last, because on a trip there and back the last
  // step ends where the first began. With a single step, returnDate equals depDate.
  return {
    depCity: cityOf(first.departCityC, first.departCity, legs[0]?.from),
    arrCity: cityOf(first.arrivalCityC, first.arrivalCity, legs[0]?.to),
    depDate: first.date,
    returnDate: stepList.at(-1)!.date,
  }
}

/** Throws for an answer without its search, or with a leg without flights. */
export function genSummaryRequest(
  answer: Partial<Offers>,
  fsk: string,
  currency: string,
  lang: string,
  adultCount: number,
  childCount: number,
  sessionId: string,
  entrance: string,
): Summary {
  const { tripType, cabinType, domesticCabinType, item } = answer.queryObj!
  const legs = recordsOf(item)
  const bookingItems = recordsOf(answer.items)
  // A price that is not a number would turn the minimum into NaN, so it is dropped: "820", "n/a"
  // and "760" give 760. With no price left, Math.min would give Infinity, hence the 0.
  const prices = bookingItems.map(({ price }) => Number(price)).filter(Number.isFinite)
  const cheapest = prices.length ? Math.min(...prices) : 0
  const stepList = recordsOf(answer.steps).map((step) => pickedStep(step, fsk, cheapest))
  const query: SearchCondition = {
    type: '1',
    currency,
    tripType,
    cabinType,
    timestamp: Date.now(),
    ...endsOf(stepList, legs),
    lang,
    sorters: [],
    filters: [],
    pageNumber: 1,
    pageSize: 15,
    tryAgainFindFlight: true,
    isDomesticCabinType: domesticCabinType ? 1 : 0,
    adultCount,
    childCount,
    infantCount: 0,
    // These dates stay "YYYYMMDD", as the booking form reads them.
    segments: Array.from({ length: MOST_LEGS }, (_, index) => {
      // A single leg fills the first entry and leaves empty strings in the other two; a fourth leg
      // would be left out.
      const leg = legs[index]
      return { depCity: leg?.from ?? '', arrCity: leg?.to ?? '', date: leg?.date ?? '' }
    }),
    id: '',
    voyage: 0,
    sessionId,
    entrance,
  }
  return { stepList, query, symbol: answer.symbol ?? '', bookingItems, comments: recordsOf(answer.comments) }
}

/**
 * getTimezoneOffset is UTC minus local time in minutes: at UTC+8 it is -480, so the result lies
 * 28,800,000 ms before the current instant.
 */
export const getGreenwichTimeStamp = () => Date.now() + new Date().getTimezoneOffset() * 60_000

export const ibase64 = () => ({ encode: encodeBase64 })

const asAirport = ({ c }: City) => ({ c, t: 'A' }) as City

/** The address at which an offer is booked on its supplier's own site. */
export function thirdBooking2(condition: SearchCondition, offer: Pick<Offer, 'otaCode' | 'productId'>) {
  // The replaced keys stand after the spread so that they win over the condition's own, and the
  // caller's condition stays unchanged.
  const search = getFindFlightRequest({
    ...condition,
    timestamp: getGreenwichTimeStamp(),
    multiple: { depCity: [], arrCity: [] },
    depCity: asAirport(condition.depCity),
    arrCity: asAirport(condition.arrCity),
  })
  const request = ibase64().encode(
    JSON.stringify({ ...search, targeCode: offer.otaCode, fid: offer.productId }),
  )
  // The service takes the Base64 text as it is, without a further encoding.
  return `${cdn_apiGatewayHost}/api-meta-booker-open/redirectBooking?jsonFlightsRequest=${request}`
}

export const thirdPartAdapter = (
  stepList: Pick<PickedStep, 'departCity' | 'arrivalCity' | 'date'>[],
  lang: string,
): HandOverLine[] =>
  stepList.map(({ departCity, arrivalCity, date }) => ({
    cities: `${departCity}-${arrivalCity}`,
    date: `${adaptDate(date, 'ymd', lang)} ${dateToWeek2(date, lang)}`,
  }))
