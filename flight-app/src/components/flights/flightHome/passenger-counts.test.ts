/*
 * Checks who may be added or removed, and how children follow when an adult leaves.
 */
import { expect, it } from 'vitest'
import { changePassengers, passengerLimits } from './passenger-counts'

const counts = (Adult: number, Child: number) => ({ Adult, Child, Infant: 0 })

// The names must stand in the order of the keys that `passengerLimits` returns. Three adults and
// six children fill all nine seats.
it.each([
  [1, 0, ['canAddAdult', 'canAddChild']],
  [1, 2, ['canAddAdult', 'canReduceChild']],
  [2, 1, ['canAddAdult', 'canReduceAdult', 'canAddChild', 'canReduceChild']],
  [3, 6, ['canReduceAdult', 'canReduceChild']],
  [9, 0, ['canReduceAdult']],
])('with %i adults and %i children', (adults, children, allowed) => {
  const limits = Object.entries(passengerLimits(counts(adults, children)))
  expect(limits.filter(([, isAllowed]) => isAllowed).map(([limit]) => limit)).toEqual(allowed)
})

// Two adults left allow 2 * 2 = 4 children, so six shrink to four while two stay.
it('no adult leaves with more than two children behind', () => {
  expect(changePassengers(counts(3, 6), 'Adult', -1)).toEqual(counts(2, 4))
  expect(changePassengers(counts(3, 2), 'Adult', -1)).toEqual(counts(2, 2))
})
