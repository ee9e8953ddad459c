// @vitest-environment happy-dom
import { startHost } from '@engine/testing'
import { expect, it } from 'vitest'
import * as utils from '.'

/**
 * Starts a fresh host for the test, so the utilities see another platform or screen from then on.
 */
function runOn(platform: 'android' | 'iOS', [deviceWidth, deviceHeight] = [1080, 1920]) {
  startHost({}, { platform, deviceWidth, deviceHeight })
}

// A name must split into syllables without a rest: RONGA is RONG and A, while CEX leaves an X. The
// empty name passes, and small letters don't.
it.each([
  ['XIAOMING', true],
  ['ZHIAN', true],
  ['RONGA', true],
  ['A', true],
  ['', true],
  ['B', false],
  ['CEX', false],
  ['XYZ', false],
  ['zhang', false],
])('tells whether "%s" is made of syllables', (name, isName) => {
  expect(utils.checkPinyJustifiable(name)).toBe(isName)
})

it('merges records and replaces lists', () => {
  const target = { a: { b: 1, c: 2 }, d: [1, 2], e: 5 }
  // Lists are replaced whole, so d ends as [9] and not as [9, 2]. The 5 in e stays although the
  // second source has a record there.
  const merged = utils.mergeDeep(target, { a: { b: 3 }, d: [9] }, { e: { f: 1 }, g: { h: null } })
  expect(merged).toBe(target)
  expect(merged).toEqual({ a: { b: 3, c: 2 }, d: [9], e: 5, g: { h: null } })
})

it('merges into no record but its target', () => {
  // JSON.parse makes __proto__ an ordinary key of the record; written in an object literal, it
  // would set the prototype and the merge would not see it.
  utils.mergeDeep({}, JSON.parse('{"__proto__": {"stray": 1}, "constructor": {"prototype": {"stray": 1}}}'))
  expect({}).not.toHaveProperty('stray')
})

it('tells empty records from empty lists', () => {
  expect([{}, { a: 1 }, []].map(utils.isEmptyObject)).toEqual([true, false, false])
})

it('finds emoji in texts only', () => {
  // 128512 is the code point of the first emoji, but as a number it is not a text.
  expect(['早安😀', '🚗', '早安', 128512].map((text) => utils.verifityString(text))).toEqual([
    true,
    true,
    false,
    false,
  ])
})

it('measures what a page can use of the screen', () => {
  // Heights are scaled to a screen width of 750: 2436 * 750 / 1125 = 1624. The page gets 228 less
  // on this phone, and on the Android one 88 less than 1333.33.
  runOn('iOS', [1125, 2436])
  expect(utils.env.isIPhoneX()).toBe(true)
  expect(utils.env.getScreenHeight()).toBe(1624)
  expect(utils.env.getPageHeight()).toBe(1396)
  runOn('android', [1080, 1920])
  expect(utils.env.getPageHeight()).toBeCloseTo(1245.33, 2)
})

it('finds the animated pictures of each platform', () => {
  const addresses = () => ['/images/wait.gif', 'https://example.com/wait.gif'].map(utils.gifPath)
  const absolute = 'https://example.com/wait.gif'
  // The page needs a place below /flight-app/pages, since the Android address is expected to begin
  // there. On iOS the path stays as given, and a full address is left alone on both.
  window.history.replaceState(null, '', '/flight-app/pages/views/flights/flights.html')

  runOn('iOS')
  expect(addresses()).toEqual(['/images/wait.gif', absolute])
  runOn('android')
  expect(addresses()).toEqual([`${location.origin}/flight-app/pages/images/wait.gif`, absolute])
})
