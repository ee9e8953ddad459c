/*
 * Opens the pages of both routers one after another, on one phone for each of four settings.
 * Failed responses and visible flaws gather in one list that must be empty at the end, so a single
 * run names them together. The notice of a page that did not start ends the run at once.
 */
import { routerPage as flightPages } from '@flight/router/page'
import { routerPage as hotelPages } from '@hotel/router/page'
import { existsSync } from 'node:fs'
import { expect, it } from 'vitest'
import { openPhone } from './support/phone'

/**
 * Routes without a Vue file are left out. The paths are relative to the working directory.
 */
const built = [
  ...Object.entries(flightPages).map(([key, { jsPath }]) => ({ key, file: `flight-app/src/${jsPath}.vue` })),
  ...Object.entries(hotelPages).map(([key, { jsPath }]) => ({
    key: `hotel/${key}`,
    file: `hotel-app/src/${jsPath}.vue`,
  })),
].filter(({ file }) => existsSync(file))

/** What nobody should ever see on a screen. */
function findFlaws() {
  const pictures = [...document.images]
    .filter((image) => image.src && image.complete && !image.naturalWidth)
    .map((image) => `broken picture ${image.src}`)
  const texts = document.body.innerText.match(/.*(\bundefined\b|\bNaN\b|\[object Object\]).*/g) ?? []
  const overflow = document.documentElement.scrollWidth > innerWidth ? ['wider than the screen'] : []
  return [...pictures, ...texts, ...overflow]
}

it.each([
  { app: 'zyvra', platform: 'android', lang: 'ZH', member: '1' },
  { app: 'vumi', platform: 'ios', device: 'iPhone X', lang: 'EN' },
  { app: 'zyvra', platform: 'ios', lang: 'ZH' },
  { app: 'vumi', platform: 'web', lang: 'EN' },
])(
  'every page opens without a query: $app, $platform, $lang',
  async (settings) => {
    const flaws: string[] = []
    // The response listener reads this when an answer arrives, so a late one counts against the
    // page open by then.
    let page = ''
    const phone = await openPhone({
      ...settings,
      prepare: async (browserPage) => {
        // `prepare` runs before the phone loads, so failures of that first load are caught too,
        // under an empty page name.
        browserPage.on('response', (response) => {
          if (response.status() >= 400) flaws.push(`${page}: ${response.status()} ${response.url()}`)
        })
      },
    })
    for (const { key } of built) {
      page = key
      await phone.start(key)
      const frame = await phone.top()
      await frame.waitForLoadState('networkidle')
      expect(
        await frame.locator('main code').count(),
        `${key} shows the notice of a page that did not start`,
      ).toBe(0)
      flaws.push(...(await frame.evaluate(findFlaws)).map((flaw) => `${key}: ${flaw}`))
    }
    expect(flaws).toEqual([])
  },
  240_000,
)
