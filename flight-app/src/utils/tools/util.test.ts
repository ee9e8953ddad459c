/*
 * Checks the list helpers, which change the list they are given, the lookup along a path of names,
 * and the two ways to hold back calls. The timing tests run on a fake clock, with a call every 100
 * ms that passes its own time as the argument, so the recorded arguments show which call got
 * through.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { debounce, getProps, insertArray, removeArrayItem, throttle } from './util'

/**
 * One entry for each letter, marked as not new, so that the inserted X can be told from one
 * already there.
 */
const entries = (keys: string) => [...keys].map((key) => ({ key, isNew: false }))

it.each([
  ['', 5, 'X'],
  ['abc', 5, 'Xabc'],
  ['abcde', 5, 'Xabcd'],
  ['abcXe', 5, 'Xabce'],
  ['abcdefghijkl', 10, 'Xabcdefghijk'],
  ['abcdef', undefined, 'Xabcdef'],
])('puts X first in "%s" of at most %s', (before, maximum, after) => {
  const list = entries(before)
  // With "abcXe" the old X is taken out first, so the list is back at 5 and loses nothing; "abcde"
  // grows to 6 and loses its e.
  insertArray(list, { key: 'X', isNew: true }, ({ key }) => key === 'X', maximum)
  expect(list.map(({ key }) => key).join('')).toBe(after)
  expect(list[0]?.isNew).toBe(true)
})

it('leaves an equal entry that is first already as it is', () => {
  const list = entries('Xab')
  // The list of three is not cut to the maximum of 2 either, as nothing is inserted.
  insertArray(list, { key: 'X', isNew: true }, ({ key }) => key === 'X', 2)
  expect(list).toEqual(entries('Xab'))
})

it('removes the first match only', () => {
  const list = ['a', 'b', 'b']
  // The value 'a' is passed on purpose although 'b' is the match: the predicate alone decides.
  removeArrayItem(list, 'a', (entry) => entry === 'b')
  removeArrayItem(list, 'a', (entry) => entry === 'z')
  expect(list).toEqual(['a', 'b'])
})

it('follows names to a value, and to null for anything that tests false', () => {
  const record = { credential: { category: 'PP', number: '' } }
  expect(getProps(['credential', 'category'], record)).toBe('PP')
  expect(getProps(['credential', 'number'], record)).toBeNull()
  expect(getProps(['contact', 'name'], record)).toBeNull()
  expect(getProps(['credential'], undefined)).toBeNull()
})

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/**
 * For 2000 ms the last call comes at 1900, and the clock stands at 2000 afterwards.
 */
function typeFor(milliseconds: number, type: (text: number) => void) {
  for (let time = 0; time < milliseconds; time += 100) {
    type(time)
    vi.advanceTimersByTime(100)
  }
}

it('runs once with the latest text when the typing pauses', () => {
  const search = vi.fn()
  typeFor(2000, debounce(search, 400))
  expect(search).not.toHaveBeenCalled()
  // The last call at 1900 is due at 2300, so the clock has to go on to 2400.
  vi.advanceTimersByTime(400)
  expect(search.mock.calls).toEqual([[1900]])
})

it('runs in between when the calls never pause', () => {
  const ask = vi.fn()
  // The wait that begins at 0 may last until 1000, so the call at 900 gets 100 ms instead of 500.
  // The same happens at 1900. The call at 2400 has 600 ms left of its longest wait, so the pause
  // of 500 decides and it runs at 2900.
  typeFor(2500, throttle(ask, 500, 1000))
  vi.advanceTimersByTime(500)
  expect(ask.mock.calls).toEqual([[900], [1900], [2400]])
})
