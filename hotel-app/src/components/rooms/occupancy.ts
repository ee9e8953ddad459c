import type { ChildAge, Occupancy } from '@hotel/services/hotel-data'

export type Count = 'room' | 'adult' | 'child'
export type Step = 1 | -1

const FEWEST = { room: 1, adult: 1, child: 0 }
const MOST_ROOMS = 9
const MOST_GUESTS = 9
const BABY = '<1'

export const AGES: readonly ChildAge[] = [BABY, ...Array.from({ length: 17 }, (_, index) => index + 1)]

/** Only the direction is judged, so that counts beyond the limits can be brought back. */
export function canStep(occupancy: Occupancy, count: Count, step: Step) {
  if (step < 0) return occupancy[count] > FEWEST[count]
  return count === 'room' ? occupancy.room < MOST_ROOMS : occupancy.adult + occupancy.child < MOST_GUESTS
}

/** A new child is a baby; the child that goes is the last one. */
export function stepped<Rooms extends Occupancy>(occupancy: Rooms, count: Count, step: Step): Rooms {
  if (!canStep(occupancy, count, step)) return occupancy
  const changed = { ...occupancy, [count]: occupancy[count] + step }
  if (count !== 'child') return changed
  return { ...changed, childAge: step > 0 ? [...occupancy.childAge, BABY] : occupancy.childAge.slice(0, -1) }
}

export const withAge = <Rooms extends Occupancy>(occupancy: Rooms, child: number, age: ChildAge): Rooms => ({
  ...occupancy,
  childAge: occupancy.childAge.map((old, index) => (index === child ? age : old)),
})

const asText = ({ room, adult, child, childAge }: Occupancy) => [room, adult, child, ...childAge].join()

/** An age equals its text. */
export const isSameOccupancy = (one: Occupancy, other: Occupancy) => asText(one) === asText(other)
