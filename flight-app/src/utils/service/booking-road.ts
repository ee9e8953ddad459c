import { environment } from '@engine/environment'
import type { SearchCondition } from '@flight/services/localstorage'
import { recordsOf } from '@flight/utils/records'

/** What the fare summary and the booking form both make of a search. */

type Search = Partial<SearchCondition>

/** Tells the gateway who asks and from which search; what is not known is left out. */
export function headerData({ sessionId, entrance, lang }: Search, guid: string, appVersion: string) {
  const headers = {
    'Session-Id': sessionId,
    'Device-Id': environment().deviceID,
    'User-Id': guid,
    Entrance: entrance || 'find-flights',
    Language: lang,
    'Version-Name': appVersion,
  }
  return Object.fromEntries(Object.entries(headers).filter(([, value]) => value))
}

/** The codes of the cities, each arrival before its departure. */
export function tripCodes({ tripType, depCity, arrCity, segments }: Search) {
  if (tripType !== 'OW' && tripType !== 'RT' && tripType !== 'CT') return []
  const legs = tripType === 'CT' ? recordsOf(segments) : [{ depCity, arrCity }]
  return legs.flatMap((leg) => [leg.arrCity, leg.depCity]).flatMap((city) => (city && city.c ? [city.c] : []))
}

/** All times are Chinese times for a Chinese reader, which needs no note. */
export const isBelongChina = ({ isDomesticCabinType }: Search, lang: string) =>
  lang !== 'EN' && Boolean(isDomesticCabinType)
