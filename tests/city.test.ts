/*
 * Checks the city picker: its search, its history and where a picked city goes. One fake gateway
 * answers all the data calls from a few given cities, and a test can take over the search to delay
 * an answer or record the texts. A pick is stored under the slot named in the query, or handed to
 * the native host when that opened the picker, and it moves to the front of the history either
 * way.
 */
import type { City } from '@flight/services/flight/records'
import type { Page, Route } from 'playwright-core'
import { describe, expect, it } from 'vitest'
import { openPhone } from './support/phone'

const SCREEN = 'flightCity'

/**
 * One name serves as the display name, the ct field and the district, so compared objects differ
 * only in what a test changes.
 */
const city = (c: string, d: string, i: boolean): City => ({ c, t: 'C', d, ct: d, i, district: d })
const beijing = {
  ...city('BJS', '北京', false),
  s: [{ ...city('PEK', '首都国际机场', false), t: 'A' as const, cy: '中国' }],
}
const singapore = city('SIN', '新加坡', true)
const tokyo = city('TYO', '东京', true)

/**
 * The search text travels base64-encoded in the address and is decoded here, so tests can compare
 * plain words.
 */
const textOf = (route: Route) =>
  Buffer.from(/text=([^&]*)/.exec(route.request().url())![1]!, 'base64').toString()

interface Answers {
  hot?: City[]
  /** The city next to the phone. */
  here?: City
  /**
   * The search gets the answer as a function, so a test may call it at once, later or not at all.
   */
  search?: (text: string, answer: (hits: City[]) => Promise<void>) => unknown
}

const gateway =
  ({ hot = [], here, search = (_, answer) => answer([]) }: Answers) =>
  (page: Page) =>
    page.route('**/api-data-service/**', (route) => {
      const path = new URL(route.request().url()).pathname
      const answer = (result: unknown) => route.fulfill({ json: { resultCode: 200, result } })
      if (path.endsWith('/find-hot')) return answer({ hot })
      if (path.endsWith('/find-airport')) return search(textOf(route), answer)
      // The nearest city comes as a bare code without the usual result wrapper. With no city
      // given, the code drops out of the JSON.
      if (path.endsWith('/find-nearest')) return route.fulfill({ json: { code: here?.c } })
      // Any other path ends in a code and a language. For BJS/EN the name becomes 北京 EN, which
      // shows the language that was asked for.
      const [code, language] = path.split('/').slice(-2)
      return answer(here && here.c === code ? [{ ...here, d: `${here.d} ${language}` }] : [])
    })

describe('the search', () => {
  it('shows the hits of the last text, even when the answer to an earlier one comes later', async () => {
    let answerFirst: (() => Promise<void>) | undefined
    const phone = await openPhone({
      page: 'city',
      prepare: gateway({
        search: (text, answer) => {
          if (text === '东') answerFirst = () => answer([tokyo])
          else return answer([beijing])
        },
      }),
    })
    const frame = await phone.shows(SCREEN)
    await frame.locator('input').fill('东')
    // The first request must have left before the next text is typed, or the pause in typing would
    // swallow it and no late answer could exist.
    await expect.poll(() => answerFirst).toBeDefined()
    await frame.locator('input').fill('北')
    await frame.getByText('首都国际机场').first().waitFor()
    await answerFirst!()
    await phone.settled()
    expect(await frame.getByText('东京').count()).toBe(0)
    expect(await frame.getByText('首都国际机场').count()).toBe(2)
  })

  it('waits for a pause, grows with the scrolling, and ends with the back key', async () => {
    const texts: string[] = []
    const hits = Array.from({ length: 45 }, (_, index) => city(`X${index}`, `城市${index}号`, true))
    const phone = await openPhone({
      page: 'city',
      prepare: gateway({
        search: (text, answer) => {
          texts.push(text)
          return answer(text === ' ' ? [] : hits)
        },
      }),
    })
    const frame = await phone.shows(SCREEN)
    // Three input events in one go leave no pause between them, so only the last text, abc, may be
    // sent.
    await frame.locator('input').evaluate((input: HTMLInputElement) => {
      for (const text of ['a', 'ab', 'abc']) {
        input.value = text
        input.dispatchEvent(new Event('input'))
      }
    })
    const rows = frame.getByText(/^城市\d+号$/)
    await expect.poll(() => rows.count()).toBe(20)
    // The list grows by 20 rows at the end of each scroll: 20, then 40, then the 5 that are left
    // of 45.
    for (const count of [40, 45]) {
      await frame.locator('.scroll-view').evaluate((list) => list.scrollTo(0, list.scrollHeight))
      await expect.poll(() => rows.count()).toBe(count)
    }

    await frame.getByText('清除').click()
    await frame.getByText('我们没有找到任何结果').waitFor()
    // Clearing the field searches for a single space, which this gateway answers with no hits.
    expect(texts).toEqual(['abc', ' '])

    // The first back key only ends the search and brings the hot cities back. The second closes
    // the page.
    await phone.back()
    await frame.getByText('热门城市').waitFor()
    expect(await frame.locator('input').inputValue()).toBe('')
    await phone.back()
    await expect.poll(() => phone.stack()).toEqual([])
  })
})

describe('a pick', () => {
  it('lands in its slot and in the history, and closes one page', async () => {
    const phone = await openPhone({
      page: 'city',
      query: { depOrArr: 'dep' },
      storage: { internationalCityHistory: [tokyo] },
      prepare: gateway({ hot: [beijing, singapore] }),
      hasClock: true,
    })
    await phone.shows(SCREEN)
    // A second picker opens above the first, so a pick that closes too much would take the lower
    // one along.
    await phone.open('city', { depOrArr: 'sarr' })
    const frame = await phone.shows('depOrArr=sarr')
    await frame.getByText('东京').waitFor()
    // The double tap and the back key right after it all ask for closing, yet only the upper page
    // may go.
    await frame.getByText('新加坡').first().dblclick()
    await phone.back()
    await expect.poll(() => phone.pages()).toEqual(['views/flights/flightCity?depOrArr=dep'])
    // A close that was put off by a timer would show within this time.
    await phone.pass(400)
    expect(await phone.pages()).toHaveLength(1)

    const chosen = { ...singapore, needUpdate: true }
    expect(await phone.stored('sarrCity')).toEqual(chosen)
    expect(await phone.stored('arrCity')).toBeNull()
    expect(await phone.stored('internationalCityHistory')).toEqual([chosen, tokyo])
  })

  it('goes to the host that opened the picker', async () => {
    const phone = await openPhone({
      page: 'city',
      lang: 'EN',
      query: { isFromNative: '1' },
      storage: { mainlandCityHistory: [beijing, city('CAN', '广州', false)] },
      prepare: gateway({ here: beijing }),
    })
    const frame = await phone.shows(SCREEN)
    // The city next to the phone stands first, once, and in the language of the host.
    const chips = frame.locator('.chip-name')
    // Beijing is both the nearest city and in the history, but it must appear once, under the name
    // the gateway gave.
    await expect.poll(() => chips.allInnerTexts()).toEqual(['北京 EN', '广州'])
    await chips.last().click()
    await expect.poll(() => phone.stack()).toEqual([])

    const [[text] = []] = await phone.calls('nativeModule', 'onCitySelected')
    expect(JSON.parse(String(text))).toEqual(city('CAN', '广州', false))
    // The pick moves to the front without a second entry, and Beijing keeps its stored name, not
    // the one shown on the chip.
    expect(await phone.stored('mainlandCityHistory')).toEqual([city('CAN', '广州', false), beijing])
    expect(await phone.stored('depCity')).toBeNull()
  })
})
