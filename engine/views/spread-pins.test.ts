/*
 * Checks the spreading of prices on a crowded street, using spots in pixels and no map.
 */
import { expect, it } from 'vitest'
import { spreadPins } from './spread-pins'

it('spreads twenty hotels of one street within the map, and leaves a lone one where it is', () => {
  // One pixel apart, these overlap heavily. The lone spot at 230 is 130 from the first, just
  // beyond the 124 that a price takes.
  const street = Array.from({ length: 20 }, (_, index) => ({ x: 100 + index, y: 600 }))
  const spots = [...street, { x: 230, y: 600 }]
  const shifts = spreadPins(spots, 750)
  const prices = spots.map(({ x, y }, index) => ({ x: x + shifts[index]!.x, y: y + shifts[index]!.y }))

  const covered = prices.filter((one) =>
    prices.some(
      (other) => other !== one && Math.abs(one.x - other.x) < 120 && Math.abs(one.y - other.y) < 60,
    ),
  )
  expect(covered).toEqual([])
  expect(Math.min(...prices.map(({ x }) => x))).toBeGreaterThan(60)
  expect(prices.at(-1)).toEqual(spots.at(-1))
})
