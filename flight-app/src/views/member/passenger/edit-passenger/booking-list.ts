/*
 * Carries an edit or a removal of a passenger over to the stored booking list. Both exports go
 * through `change`, which reads the list, exchanges the entries with the given guid and writes it
 * back. Without a stored list nothing is written.
 */
import type { Passenger } from '@flight/services/booking/records'
import { getFlightPassengers, parseStored, setFlightPassengers } from '@flight/services/localstorage'
import { recordsOf } from '@flight/utils/records'
import { findDocument } from '@flight/utils/service/passengers'

interface Marks {
  canSelected?: boolean
  selected?: boolean
  msg?: string
}

function withMarks<Item>(item: Item, old: object | undefined): Item {
  // A document that the booking has not seen yet has no marks to take over.
  if (!old) return item
  const { canSelected, selected, msg } = old as Marks
  return { ...item, canSelected, selected, msg }
}

/** No screen begins this list; a host may. */
async function change(guid: string, replacements: (old: Passenger) => Passenger[]) {
  const list = parseStored(await getFlightPassengers())
  if (!Array.isArray(list)) return
  // `flatMap` lets one callback serve both uses: an array with one passenger replaces the entry,
  // an empty array drops it.
  setFlightPassengers(recordsOf(list).flatMap((old) => (old.guid === guid ? replacements(old) : old)))
}

/** The passenger and their documents keep what the booking has noted about them. */
export const replaceInBooking = (passenger: Passenger) =>
  change(passenger.guid, (old) => {
    const credentials = passenger.credentials.map((document) =>
      withMarks(document, findDocument(recordsOf(old.credentials), document)),
    )
    return [withMarks({ ...passenger, credentials }, old)]
  })

export const removeFromBooking = (guid: string) => change(guid, () => [])
