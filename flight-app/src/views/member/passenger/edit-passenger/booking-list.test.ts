// @vitest-environment happy-dom
import { startHost } from '@engine/testing'
import type { Passenger } from '@flight/services/booking/records'
import { getFlightPassengers, parseStored, setFlightPassengers } from '@flight/services/localstorage'
import { expect, it } from 'vitest'
import { replaceInBooking } from './booking-list'

// Both documents have the category PP and differ in guid and number. The edited passenger arrives
// without marks, so the `selected` values in the stored list, false for "old" and true for "new",
// can only come from the matching old entries.
it('keeps the marks of two passports apart', async () => {
  startHost({})
  const credentials = ['old', 'new'].map((guid) => ({ guid, category: 'PP', number: guid }))
  const booked = credentials.map((passport) => ({ ...passport, selected: passport.guid === 'new' }))
  setFlightPassengers([{ guid: 'ann', credentials: booked } as unknown as Passenger])
  await replaceInBooking({ guid: 'ann', credentials } as Passenger)
  expect(parseStored(await getFlightPassengers())).toMatchObject([{ credentials: booked }])
})
