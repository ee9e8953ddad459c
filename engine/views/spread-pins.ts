export interface Spot {
  x: number
  y: number
}

/** The room that one price takes, with its gap. */
const PIN = { width: 124, height: 66 }
const FARTHEST_STEP = 8

const STEPS = Array.from({ length: 2 * FARTHEST_STEP + 1 }, (_, index) => index - FARTHEST_STEP)
/** The nearest first, and of two that are equally near the upper one. */
const SHIFTS = STEPS.flatMap((row) =>
  STEPS.map((column) => ({ x: (column * PIN.width) / 2, y: (row * PIN.height) / 2 })),
).sort((one, other) => Math.hypot(one.x, one.y) - Math.hypot(other.x, other.y))

const overlap = (one: Spot, other: Spot) =>
  Math.abs(one.x - other.x) < PIN.width && Math.abs(one.y - other.y) < PIN.height

/** How far each price must move from its spot to cover no other one, and nothing that is `taken` already. */
export function spreadPins(spots: Spot[], mapWidth: number, taken: Spot[] = []): Spot[] {
  const placed = [...taken]
  const isInSight = (x: number) => x >= PIN.width / 2 && x <= mapWidth - PIN.width / 2
  const isFree = (spot: Spot) => !placed.some((other) => overlap(spot, other))

  // Those that can stay do so before any other one takes their room.
  const stays = spots.map((spot) => isFree(spot) && placed.push(spot) > 0)
  return spots.map((spot, index) => {
    const movedBy = ({ x, y }: Spot) => ({ x: spot.x + x, y: spot.y + y })
    const fits = (moved: Spot) => isFree(moved) && (isInSight(moved.x) || !isInSight(spot.x))
    const shift = stays[index] ? undefined : SHIFTS.find((shift) => fits(movedBy(shift)))
    if (shift) placed.push(movedBy(shift))
    return shift ?? { x: 0, y: 0 }
  })
}
