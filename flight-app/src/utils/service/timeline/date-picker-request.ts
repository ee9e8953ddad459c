/*
 * Reduces a stored search to its trip type, dates and legs, with each city cut down to its code
 * and type. One way and round trip derive their legs from the two ends, while multi-city takes at
 * most three from the stored segments.
 */
import { TripTypeEnum } from '@flight/constants/enum_types_constant'
import type { City } from '@flight/services/flight/records'
import type { SearchCondition } from '@flight/services/localstorage'

const placeOf = (city: City | '') => (city ? { c: city.c, t: city.t } : city)

/** The search as the host's date picker takes it. */
export function datePickerReqAdapter(condition: SearchCondition) {
  const { type, tripType, cabinType, depDate, returnDate, voyage } = condition
  const [depCity, arrCity] = [placeOf(condition.depCity), placeOf(condition.arrCity)]
  const outward = { depCity, arrCity, date: depDate }
  const legs = {
    [TripTypeEnum.OneWay]: () => [outward],
    // The way back swaps the two ends and takes the return date.
    [TripTypeEnum.RoundTrip]: () => [outward, { depCity: arrCity, arrCity: depCity, date: returnDate }],
    [TripTypeEnum.MultiCity]: () =>
      condition.segments.slice(0, 3).map((segment) => ({
        depCity: placeOf(segment.depCity),
        arrCity: placeOf(segment.arrCity),
        date: segment.date,
      })),
  }
  return {
    type,
    tripType,
    cabinType,
    depCity,
    arrCity,
    depDate,
    returnDate,
    segments: legs[tripType](),
    voyage,
  }
}
