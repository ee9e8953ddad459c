import { TripTypeEnum } from '@flight/constants/enum_types_constant'
import type { City } from '@flight/services/flight/records'
import type { PassengerCounts, SearchCondition, SearchSegment } from '@flight/services/localstorage'
import { cabinOf, cabinOnMainland, hasMainlandCabins } from './cabins'
import { isComplete, MULTI_CITY, ROUND_TRIP, shownLegs, tripTypes, type EditedSearch } from './edited-search'

/** Two places can share a name, and a city its code with an airport. */
const leadsBack = ([first, second]: SearchSegment[]) =>
  isSamePlace(first!.depCity, second!.arrCity) && isSamePlace(first!.arrCity, second!.depCity)

const isSamePlace = (one: City | '', other: City | '') =>
  !!one && !!other && one.c === other.c && one.t === other.t

interface Launch {
  lang: string
  timestamp: number
  passengers: PassengerCounts
}

/** What the results screens read. There and back again is a round trip, however it was entered. */
export function searchCondition(
  search: EditedSearch,
  { lang, timestamp, passengers }: Launch,
): SearchCondition {
  const { index, origin, returnDate, segments } = search
  const isMultiCity = index === MULTI_CITY
  const legs = isMultiCity ? shownLegs(search).filter(isComplete) : segments
  const isRoundTrip = isMultiCity && legs.length === 2 && leadsBack(legs)
  const isOnMainland = hasMainlandCabins(isRoundTrip ? { ...search, index: ROUND_TRIP } : search)
  const [first] = segments
  const isOriginalRoute = first.depCity === origin.depCity && first.arrCity === origin.arrCity
  return {
    type: '1',
    cabinAlert: false,
    pageNumber: 1,
    pageSize: 15,
    tryAgainFindFlight: true,
    ...origin,
    // The host can search over several cities. They belong to the route that they came with.
    multiple: isOriginalRoute ? origin.multiple : undefined,
    currency: search.currency,
    tripType: isRoundTrip ? TripTypeEnum.RoundTrip : tripTypes[index]!,
    cabinType: isOnMainland ? cabinOnMainland(cabinOf(search)) : cabinOf(search),
    isDomesticCabinType: isOnMainland ? 1 : 0,
    depCity: first.depCity,
    arrCity: first.arrCity,
    depDate: first.date,
    returnDate: isRoundTrip ? legs[1]!.date : returnDate,
    segments: legs,
    timestamp,
    lang,
    sorters: [],
    filters: [],
    adultCount: passengers.Adult,
    childCount: passengers.Child,
    infantCount: passengers.Infant,
  }
}
