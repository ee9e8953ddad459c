import type { PassengerCounts } from '@flight/services/localstorage'

const passengerConfig = { ticketMaximum: 9, passengerAdult_Child_Rule: 2 }

/** Who can be added and taken away. Infants have no seat of their own and count towards no limit. */
export function passengerLimits({ Adult, Child }: PassengerCounts) {
  const hasRoom = Adult + Child < passengerConfig.ticketMaximum
  return {
    canAddAdult: hasRoom,
    canReduceAdult: Adult > 1,
    canAddChild: hasRoom && Child < Adult * passengerConfig.passengerAdult_Child_Rule,
    canReduceChild: Child > 0,
  }
}

/** One more or one less of a kind. Children that no adult is left for go as well. */
export function changePassengers(counts: PassengerCounts, kind: 'Adult' | 'Child', step: 1 | -1) {
  const changed = { ...counts, [kind]: counts[kind] + step }
  const mostChildren = changed.Adult * passengerConfig.passengerAdult_Child_Rule
  return { ...changed, Child: Math.min(changed.Child, mostChildren) }
}
