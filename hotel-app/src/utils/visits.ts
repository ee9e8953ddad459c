import type { HotelSummary, Visit } from '@hotel/services/hotel-data'

const MOST_VISITS = 20

/** The browsing history with this hotel in front, and only there. */
export const withVisit = (visits: Visit[], hotel: HotelSummary, guid = ''): Visit[] =>
  [
    { hotel, date: Date.now(), guid },
    ...visits.filter((visit) => visit.hotel.hotelID !== hotel.hotelID),
  ].slice(0, MOST_VISITS)

/** The browsing history as this member's own. Nothing, when it holds what another member has looked at. */
export function claimVisits(visits: Visit[], guid: string): Visit[] | undefined {
  if (visits.some((visit) => visit.guid && visit.guid !== guid)) return undefined
  return visits.map((visit) => ({ ...visit, guid }))
}
