/*
 * Checks single steps of the room and guest counts, at the limits, beyond them, and with the ages
 * that must follow the children.
 */
import { expect, it } from 'vitest'
import { stepped } from './occupancy'

const family = { room: 1, adult: 2, child: 3, childAge: [5, '<1', 12] }

it.each([
  [{}, 'room', -1, {}],
  [{ room: 9 }, 'room', 1, {}],
  [{ room: 12 }, 'room', -1, { room: 11 }],
  [{ adult: 1 }, 'adult', -1, {}],
  [{ adult: 6 }, 'adult', 1, {}],
  [{ adult: 6 }, 'child', 1, {}],
  [{}, 'child', -1, { child: 2, childAge: [5, '<1'] }],
  [{}, 'child', 1, { child: 4, childAge: [5, '<1', 12, '<1'] }],
] as const)('from %j, %s by %i changes %j', (start, count, step, change) => {
  // The change is laid over the start, so `{}` demands that nothing moved.
  expect(stepped({ ...family, ...start }, count, step)).toEqual({ ...family, ...start, ...change })
})
