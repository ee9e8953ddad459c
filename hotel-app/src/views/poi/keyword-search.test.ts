// @vitest-environment happy-dom
import { modal } from '@engine/modal'
import { hotelData } from '@hotel/services/hotel-data'
import { afterEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { layChips, textWidth } from './chip-layout'
import { keywordEvents } from './keyword-events'
import { blocksOf } from './place-blocks'
import { markEnglishName, markName, stripscript, suggestedKeyword } from './suggestions'
import { useCityPlaces } from './use-city-places'
import { useTypeAhead } from './use-type-ahead'

// Fake timers and spies on the shared `hotelData` and `modal` would otherwise reach the next test.
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

// Four chips fill a line of 80, so 12 take three lines. A thirteenth still gets a fourth line
// (320), but with 14 the height falls back to 240 and `hasMore` is set, while 13 chips are drawn.
it.each([
  { count: 4, drawn: 4, height: 80, hasMore: false },
  { count: 12, drawn: 12, height: 240, hasMore: false },
  { count: 13, drawn: 13, height: 320, hasMore: false },
  { count: 14, drawn: 13, height: 240, hasMore: true },
])('lays out $count chips, four to a line', ({ count, drawn, ...block }) => {
  expect(layChips(Array(count).fill('珠江新城'))).toEqual({ widths: Array(drawn).fill(152), ...block })
})

it('estimates letters, and cuts a chip that is wider than a line', () => {
  expect(textWidth('A1-b')).toBeCloseTo(51.47)
  // Thirty ideographs would need more than a line, so the width stops at 690.
  expect(layChips(['长'.repeat(30)]).widths).toEqual([690])
})

// `casino` belongs to no group here and vanishes. The station and the airport share one block, in
// the order of the group and not of the input.
it('gathers landmarks in groups, stations before airports', () => {
  const landmarks = Object.fromEntries(
    ['school', 'casino', 'shopping', 'airport', 'Train Station'].map((name) => [name, [{ name }]]),
  )
  expect(
    blocksOf({ brands: [], landmarks }).map(({ title, places }) => [
      title,
      ...places.map(({ name }) => name),
    ]),
  ).toEqual([
    ['airport', 'Train Station', 'airport'],
    ['landmark', 'shopping'],
    ['school', 'school'],
  ])
})

it('cleans typed text, and marks it in the names', () => {
  expect(stripscript('（上海）, 😀a·b')).toBe('上海 a·b')
  expect(markEnglishName('The Bund', 'bun')).toEqual(['The ', 'Bun', 'd'])
  // Unlike the English name, this one is compared with its case, so `ifc` finds nothing in `IFC`.
  expect(markName('上海IFC', 'ifc')).toEqual(['上海IFC', '', ''])
  expect(markName('楼'.repeat(17), '塔')[0]).toBe('楼'.repeat(17))
  // Of the 20 signs 16 are shown: the mark takes one, and 15 are left before the dots.
  expect(markName(`塔${'楼'.repeat(19)}`, '塔')).toEqual(['', '塔', `${'楼'.repeat(15)}...`])
})

it.each([
  ['集团', 'Brand', '甲::brands', ''],
  ['其他', 'Other', '甲::9::landMarks', { lat: 1, lng: 2 }],
  ['行政商圈', 'Zones', '甲::9::Zones', ''],
  ['行政商圈', 'District', '甲::9::District', { lat: 1, lng: 2 }],
])('makes a keyword of a suggestion of the type %s, %s', (type, typeEn, keyword, coordinate) => {
  expect(suggestedKeyword({ name: '甲', qname: '9', lat: 1, lng: 2, type, typeEn })).toEqual({
    keyword,
    coordinate,
  })
})

// `a` is replaced within the pause, so `ab` is the first text sent, at 500 ms, and its answer
// comes at 2500. `ab c`, typed at 600, is asked at 1100 and answered at 1110, so the late answer
// must not replace its row.
it('asks once for quick typing, and drops the answer to an older text', async () => {
  vi.useFakeTimers()
  const ask = vi
    .spyOn(hotelData, 'getTypeHead')
    .mockImplementation(
      (_, text) =>
        new Promise((resolve) =>
          setTimeout(resolve, text === 'ab' ? 2000 : 10, { code: 200, data: [{ name: text }] }),
        ),
    )
  const { onInput, rows } = effectScope().run(() => useTypeAhead(() => '1', keywordEvents(true)))!
  onInput('a')
  onInput('ab')
  await vi.advanceTimersByTimeAsync(600)
  onInput('ab c')
  await vi.advanceTimersByTimeAsync(3000)
  expect(ask.mock.calls.map(([, text]) => text)).toEqual(['ab', 'ab%20c'])
  expect(rows.value.map(({ name }) => name)).toEqual(['ab%20c'])
})

// A rejected request keeps the loading state until the 30 seconds are over; an answer ends it at
// once, whatever its code.
it.each([
  { outcome: 'are lost', ask: () => Promise.reject('timeout'), waits: true },
  { outcome: 'are refused', ask: async () => ({ code: 500 }), waits: false },
  { outcome: 'come', ask: async () => ({ code: 200, data: {} }), waits: false },
])("ends its wait without a word when the city's places $outcome", async ({ ask, waits }) => {
  vi.useFakeTimers()
  const toast = vi.spyOn(modal, 'toast')
  vi.spyOn(hotelData, 'getCityDetail').mockRejectedValue('timeout')
  vi.spyOn(hotelData, 'getPOI').mockImplementation(ask)
  const { load, isLoading } = effectScope().run(useCityPlaces)!
  await load('1')
  expect(toast).not.toHaveBeenCalled()
  expect(isLoading.value).toBe(waits)
  await vi.advanceTimersByTimeAsync(30_000)
  expect(isLoading.value).toBe(false)
})
