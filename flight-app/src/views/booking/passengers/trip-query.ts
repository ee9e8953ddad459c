import { parseStored } from '@flight/services/localstorage'
import type { TripRules } from '@flight/utils/service/passengers'

const ALL_CARDS = ['ID', 'PP', 'HX', 'TW', 'GA', 'TB', 'HM']

/** `remainSeat` is negative when the fare gives no count. */
export type Trip = TripRules & { remainSeat: number }

/** What the booking form tells the passenger screens about its trip. */
export function readTrip(getQuery: (key: string) => string): Trip {
  const cards = parseStored<unknown>(getQuery('supportCards'))
  return {
    supportCards: Array.isArray(cards) ? cards : ALL_CARDS,
    domestic: getQuery('domestic') === 'true',
    supportChild: getQuery('supportChild') === 'true',
    supportInfant: getQuery('supportInfant') === 'true',
    firstTripTime: getQuery('firstTripTime') || '',
    lastTripTime: getQuery('lastTripTime') || '',
    remainSeat: Number(getQuery('remainSeat')) || 0,
  }
}
