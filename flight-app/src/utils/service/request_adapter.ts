/*
 * Turns the stored search condition into the bodies of the session, supplier, polling and price
 * requests. City pairs are worked out first and feed both the leg items and the domestic flag, so
 * the two describe the same flights. The polling requests share one base and add their own fields
 * to it. The functions only read the condition and call no service themselves.
 */
import { CabinTypeEnum, TripTypeEnum } from '@flight/constants/enum_types_constant'
import type {
  City,
  OffersRequest,
  PollingRequest,
  SearchSessionRequest,
} from '@flight/services/flight/records'
import type { SearchCondition } from '@flight/services/localstorage'

/** The bodies of the search requests, built from the search condition. */

type LegItem = SearchSessionRequest['queryObj']['item'][number]
type Pair = [departure: City, arrival: City]

/** The first leg of a search over several airports runs between each of them and the one at the other end. */
function firstLegPairs({ depCity, arrCity, multiple }: SearchCondition): Pair[] {
  const { depCity: departures = [], arrCity: arrivals = [] } = multiple ?? {}
  // A list counts from two cities on; with one or none the condition's own city is used. Several
  // departures go before several arrivals, and the other end is then the single city of the
  // condition.
  if (departures.length > 1) return departures.map((city) => [city, arrCity])
  if (arrivals.length > 1) return arrivals.map((city) => [depCity, city])
  return [[depCity, arrCity]]
}

const segmentPairs = ({ segments }: SearchCondition) =>
  segments.map(({ depCity, arrCity }): Pair => [depCity as City, arrCity as City])

const placeOf = ({ c, t }: City) => ({ c, t })

function legItems(condition: SearchCondition, withDescriptions: boolean): LegItem[] {
  const { tripType, depDate, returnDate, segments } = condition
  // Legs of a multi-city trip are built without the third argument and so carry codes even when
  // descriptions are asked for. The date loses its dashes, "2031-05-10" becoming "20310510".
  const item = ([from, to]: Pair, date: string, describe = placeOf): LegItem => ({
    from: describe(from),
    to: describe(to),
    date: date.replaceAll('-', ''),
  })
  if (tripType === TripTypeEnum.MultiCity)
    return segmentPairs(condition).map((pair, index) => item(pair, segments[index]!.date))

  const describe = withDescriptions ? (city: City) => city : placeOf
  // A round trip from two airports gives four items: out and back for the first, then out and back
  // for the second.
  return firstLegPairs(condition).flatMap(([from, to]) => {
    const outward = item([from, to], depDate, describe)
    return tripType === TripTypeEnum.RoundTrip ? [outward, item([to, from], returnDate, describe)] : [outward]
  })
}

/** Whether any of the flights asked for stays on the mainland. */
function domesticFlag(condition: SearchCondition): 0 | 1 {
  // Return legs are not looked at, since swapping the two cities can't change the answer.
  const pairs = condition.tripType === TripTypeEnum.MultiCity ? segmentPairs : firstLegPairs
  return pairs(condition).some(([from, to]) => !from.i && !to.i) ? 1 : 0
}

/** `withDescriptions` puts the whole records of the cities in place of their codes. */
export function getCreateSessionRequest(
  condition: SearchCondition,
  withDescriptions = false,
): SearchSessionRequest {
  const { lang = '', tripType, adultCount, childCount } = condition
  const isDomesticCabinType = domesticFlag(condition)
  const cabinType =
    condition.cabinType === CabinTypeEnum.BusinessAndFirst
      ? CabinTypeEnum.BusinessAndFirstForSearch
      : condition.cabinType
  // With `||` a count of 0 is treated like a missing one, so a request asks for at least one adult
  // when no count is set. The alert compares the cabin after its translation, which leaves Economy
  // untouched.
  return {
    lang,
    enableMagic: true,
    magicEnabled: true,
    queryObj: {
      tripType,
      item: legItems(condition, withDescriptions),
      passengerInfo: [],
      cabinType,
      isDomesticCabinType,
      cabinAlert:
        isDomesticCabinType === 1 && cabinType === CabinTypeEnum.Economy && tripType === TripTypeEnum.OneWay,
    },
    supplier: [],
    partnerId: null,
    adultAmount: adultCount || 1,
    childAmount: childCount || 0,
  }
}

/** The search as a supplier's own site takes it. */
export function getFindFlightRequest(condition: SearchCondition, withDescriptions = false) {
  // The cabin goes out untranslated here, unlike in a new session.
  const { lang = '', timestamp, currency, tripType, cabinType } = condition
  return {
    lang,
    timestamp,
    currency,
    queryObj: {
      tripType,
      item: legItems(condition, withDescriptions),
      passengerInfo: [],
      cabinType,
      isDomesticCabinType: domesticFlag(condition),
    },
  }
}

export function getPackagedFlightsRequest(condition: SearchCondition): PollingRequest {
  const { currency, lang = '', sorters, filters, pageNumber, pageSize, sessionId = '' } = condition
  return { currency, lang, sorters, filters, pageNumber, pageSize, sessionId }
}

/** A recommended order without any restriction lets the gateway hold the poorer flights back. */
const needsHiding = ({ tripType, filters, sorters }: SearchCondition) =>
  tripType === TripTypeEnum.OneWay &&
  filters.every(({ values }) => !values.length) &&
  sorters[0]?.sortType === 'score'

/**
 * Only the first sorter decides about hiding, and an empty filter list counts as no restriction.
 * The spread comes first, so the fields below it are added to the shared base.
 */
export const getSingleFlightsRequest = (condition: SearchCondition): PollingRequest => ({
  ...getPackagedFlightsRequest(condition),
  voyage: condition.voyage,
  needHiding: needsHiding(condition),
})

/** `picks` are the flights picked on the earlier legs. */
export const getSingleFlightsByFukRequest = (
  condition: SearchCondition,
  picks: { fuk: string; voyage: number }[],
): PollingRequest => ({
  ...getPackagedFlightsRequest(condition),
  voyage: condition.voyage,
  voyageInfo: picks,
})

/**
 * The first key is sent a second time on its own; an empty list gives an empty text there.
 */
export const getPriceRequest = (
  { lang = '', currency }: Pick<SearchCondition, 'lang' | 'currency'>,
  fskList: string[],
): OffersRequest => ({
  lang,
  currency,
  fsk: fskList[0] ?? '',
  enableMagic: true,
  magicEnabled: true,
  fskList,
})
