/*
 * Checks the search for cities and airports over HTTP, on one gateway shared by the tests. ask
 * picks the method from whether there is a body, and search wraps it for the find-airport route,
 * whose texts travel as Base64. The tests read state and change none, so their order does not
 * matter.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { startGateway } from '../testing'
import { checkMultipliers } from '../world/check-value'
import type { PlaceRecord } from '../world/places'

let gateway: Awaited<ReturnType<typeof startGateway>>

beforeAll(async () => {
  gateway = await startGateway()
})

afterAll(() => gateway.stop())

async function ask<Answer>(path: string, body?: object): Promise<Answer> {
  const response = await fetch(`${gateway.origin}/gateway/api-data-service${path}`, {
    method: body ? 'POST' : 'GET',
    body: body && JSON.stringify(body),
  })
  return response.json()
}

const base64 = (text: string) => Buffer.from(text).toString('base64')

async function search(text: string, lang = 'ZH') {
  // The Base64 goes into the address without escaping, so a plus sign in it arrives as a blank.
  // That is deliberate: the route has to restore it.
  const query = `lang=${base64(lang)}&text=${base64(text)}&timestamp=${Date.now()}`
  return (await ask<{ result: PlaceRecord[] }>(`/data/find-airport?${query}`)).result
}

// The first hit must be a city even when an airport was typed: PVG and hongqiao both lead to SHA.
// Parts of names, initials and an apostrophe have to work too.
it.each([
  ['上海', 'SHA'],
  ['shangh', 'SHA'],
  ['xinjiapo', 'SIN'],
  ['bj', 'BJS'],
  ['PVG', 'SHA'],
  ['hongqiao', 'SHA'],
  ['希思罗', 'LON'],
  ['Heathr', 'LON'],
  ['york', 'NYC'],
  ["xi'an", 'SIA'],
  ['zurich', 'ZRH'],
  ['台北', 'TPE'], // Its Base64 text holds a plus sign.
])('finds %s', async (typed, code) => {
  expect((await search(typed))[0]).toMatchObject({ c: code, t: 'C' })
})

it('finds nothing for a blank and for what no city is called', async () => {
  expect(await search(' ')).toEqual([])
  expect(await search('qqq')).toEqual([])
})

it('tells of a city with its airports in either language', async () => {
  // The lists inside must match in length, so Beijing has exactly these two airports, although the
  // second is checked by its code alone.
  expect((await search('BJS'))[0]).toMatchObject({
    d: '北京',
    cy: '中国',
    i: false,
    s: [{ c: 'PEK', t: 'A', d: '首都机场', ct: '北京' }, { c: 'PKX' }],
  })
  expect((await search('香港', 'en'))[0]).toMatchObject({ d: 'Hong Kong', i: true, s: [{ c: 'HKG' }] })
})

it('names the large city nearest to a position', async () => {
  // The position yields a bare code, which the second request turns into a name.
  const request = { lgt: 113.2644, lat: 23.1291, lang: 'ZH', type: 'AIRPORT', largeCityOnly: true }
  expect(await ask('/data/find-nearest', request)).toEqual({ code: 'CAN' })
  const names = await ask<{ result: PlaceRecord[] }>('/find-lang-airport/CAN/EN')
  expect(names.result[0]).toMatchObject({ c: 'CAN', t: 'C', d: 'Guangzhou' })
})

it('gives hot cities of both kinds to whoever has a right check value', async () => {
  const seconds = Math.floor(Date.now() / 1000)
  const askWith = (timestamp: number) =>
    ask<{ resultCode: number; result?: { hot: PlaceRecord[] } }>('/data/find-hot', { lang: 'ZH', timestamp })

  for (const multiplier of Object.values(checkMultipliers)) {
    // The last three digits of the timestamp prove it right: they are the seconds times a
    // multiplier, modulo 1000. Seconds ending in 123 with a multiplier of 7 need 861.
    const { result } = await askWith(seconds * 1000 + ((seconds * multiplier) % 1000))
    expect(result!.hot.filter(({ i }) => i).length).toBeGreaterThanOrEqual(15)
    expect(result!.hot.filter(({ i }) => !i).length).toBeGreaterThanOrEqual(15)
  }
  // The seconds end in 000, so a whole multiplier gives 000 and the 123 cannot fit.
  expect(await askWith(1700000000123)).toMatchObject({ resultCode: 403 })
})
