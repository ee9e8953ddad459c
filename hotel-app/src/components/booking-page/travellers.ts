import { recordsOf } from '@hotel/services/hotel-data/booking-readers'
import { textOf } from '@toolkit/shapes'
import type { NameType } from './guests'

export interface Traveller {
  lastName: string
  firstName: string
  primary: boolean
  isChecked: boolean
  /** Ticked for another room than the one that is being filled. */
  disabled: boolean
  /** The room that it was last ticked for; -1 before that. */
  roomType: number
}

/** The member's saved passengers who have a name that the stay takes, each name once. */
export function guestNameFilter(passengers: unknown, nameType: NameType): Traveller[] {
  return recordsOf(passengers)
    .map((passenger) => {
      const isChinese = nameType === 'zh' && textOf(passenger.familyNameZh) !== ''
      return {
        lastName: textOf(isChinese ? passenger.familyNameZh : passenger.familyName),
        firstName: textOf(isChinese ? passenger.givenNameZh : passenger.givenName),
        primary: passenger.primary === true,
        isChecked: false,
        disabled: false,
        roomType: -1,
      }
    })
    .filter(
      ({ lastName, firstName }, place, all) =>
        lastName &&
        place === all.findIndex((other) => other.lastName === lastName && other.firstName === firstName),
    )
}
