// @vitest-environment happy-dom
import { startHost } from '@engine/testing'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'

interface Sent {
  url: string
  method: string
  headers: Record<string, string>
  body?: string
}

const phone = {
  'nativeModule.getHeaderInfo': { 'Device-Id': 'D1', 'version-name': '9' },
  'nativeModule.getWToken': (text: string) => `over ${text}`,
  'memberModule.isLogin': { guid: 'G1' },
  'memberModule.refreshToken': { token: 'new' },
}

/** A page whose requests get these answers, each a status and a body, one after the other. */
async function startPage(
  host: Record<string, unknown>,
  answers: [number, unknown][] = [],
  platform: 'android' | 'Web' = 'android',
) {
  const calls = startHost(host, { platform })
  const sent: Sent[] = []
  vi.stubGlobal('fetch', async (url: string, request: Sent) => {
    sent.push({ ...request, url: url.replace(/^.*\/gateway/, '') })
    const [status, body] = answers.shift() ?? [200, {}]
    return new Response(JSON.stringify(body), { status })
  })
  vi.resetModules()
  const { hotelData } = await import('.')
  return { hotelData, sent, calls }
}

beforeEach(() => localStorage.clear())
afterEach(() => {
  vi.unstubAllGlobals()
  vi.useRealTimers()
})

describe('a request', () => {
  it('has a token over the very text that is sent, and names member and visit', async () => {
    const { hotelData, sent } = await startPage(phone, [[200, { code: 200, data: [{}] }]])
    hotelData.setUuid('visit')
    await hotelData.findHotelData({ keyword: '' }, 'G2')
    await hotelData.getFlightsX()
    expect(JSON.parse(sent[0]!.body!).extraOtaCodes).toHaveLength(3)
    expect(sent[0]!.headers).toMatchObject({
      'Device-Id': 'D1',
      wToken: `over ${sent[0]!.body}`,
      guid: 'G2',
      trackingId: 'visit',
      'zyvra-client': 'android_vue',
    })
    expect(sent[1]!.url).toBe('/api-xsell/hotel/guide?userId=G2')
  })

  it('goes without a stored identifier, but for the statistics', async () => {
    const { hotelData, sent } = await startPage(phone)
    await hotelData.dataStatistics({ topic: 'hotel-list' })
    await hotelData.verifyPrice({})
    expect(sent.map(({ url }) => url)).toEqual(['/api-combo-selling-public/booking/priceVerification'])
    expect(sent[0]!.headers).not.toHaveProperty('wToken')
  })

  it('encodes every value in its address once', async () => {
    const { hotelData, sent } = await startPage(phone)
    await hotelData.findHotelDetail('', '1&city=2')
    await hotelData.getTypeHead('3 4', 'a%20b')
    await hotelData.deleteContact('../G', 'a/b', 'token')
    expect(sent.map(({ url }) => url)).toEqual([
      '/api-hotel/detail?hotelId=1%26city%3D2&city=6064259',
      '/api-hotel-static/typeahead?city=3%204&q=a%20b&lang=ZH',
      '/api-member-service-auth-v2/api/v1/member/..%2FG/contact/a%2Fb',
    ])
  })

  it('for an order knows its success by a code that is a text, too', async () => {
    const answer = { resultCode: '200', result: { comboOrderId: 'O1' } }
    const { hotelData } = await startPage(phone, [[200, answer]])
    expect(await hotelData.createOrder({}, 'token')).toEqual({ ...answer, resultCode: 200 })
  })

  it('for a deletion counts its success also without a code, but not a page of a proxy', async () => {
    const { hotelData } = await startPage(phone, [
      [200, {}],
      [200, undefined],
      [204, undefined],
      [200, '<html>'],
    ])
    const deleteContact = () => hotelData.deleteContact('G', 'C', 'token')
    for (let successes = 0; successes < 3; successes++)
      expect(await deleteContact()).toEqual({ resultCode: 200 })
    await expect(deleteContact()).rejects.toBe('<html>')
  })

  it('is repeated once after a 401, with nothing changed but the token', async () => {
    const expired: [number, unknown] = [401, { error: 'invalid_token' }]
    const { hotelData, sent } = await startPage(phone, [expired, expired])
    await expect(hotelData.getHotelCoupon({ price: 1 }, 'old')).rejects.toEqual(expired[1])
    const [first, second, third] = sent
    expect(first!.headers).toMatchObject({ authorization: 'token old', 'Version-Name': '4.1' })
    expect(first!.headers).not.toHaveProperty('version-name')
    expect([second!.headers, second!.body, third]).toEqual([
      { ...first!.headers, authorization: 'token new' },
      first!.body,
      undefined,
    ])
  })

  it.each<[string, [number, unknown], string]>([
    ['', [200, { code: 200, data: [] }], 'noroom'],
    ['塔', [200, { code: 200, subCode: 'E70002', data: [{}] }], 'noresult'],
    ['', [200, { code: 500 }], 'timeout'],
    ['', [200, null], 'timeout'],
    ['', [200, { code: 200 }], 'timeout'],
    ['', [200, { code: 200, total: null, data: null }], 'timeout'],
    ['塔', [200, { code: 200, total: 0, data: null }], 'noresult'],
    ['', [200, { code: 200, subCode: 'E70002' }], 'noroom'],
    ['', [503, {}], 'timeout'],
  ])('for the list with "%s" and the answer %j fails as %s', async (keyword, answer, failure) => {
    const { hotelData } = await startPage(phone, [answer])
    await expect(hotelData.findHotelData({ keyword })).rejects.toBe(failure)
  })
})

describe('the start form', () => {
  const city = { code: '1', name: '甲', international: true }

  it.each([
    [undefined, { city: { name: '广州' }, adult: 2, poiData: { keyword: '', coordinate: 'null' } }],
    ['{', { city: { name: '广州' } }],
    [
      { city, adult: '3', child: 3, childAge: '0,5', hotelId: '7' },
      { city, adult: 3, childAge: ['<1', '5', '<1'], hotelId: '7', poiData: { keyword: '' } },
    ],
    [
      JSON.stringify({ city: JSON.stringify(city), poiData: '{"keyword":"塔"}' }),
      { city, poiData: { keyword: '塔' } },
    ],
  ])('is complete when the host holds %j', async (stored, form) => {
    const { hotelData } = await startPage({ 'nativeModule.loadStorageData': stored })
    expect(await hotelData.getFormDataInit()).toMatchObject(form)
  })

  it("begins after Beijing's today, and on the web moves dates that have passed", async () => {
    vi.useFakeTimers({ toFake: ['Date'], now: new Date('2030-03-04T16:30Z') })
    const { hotelData } = await startPage({}, [], 'Web')
    const first = await hotelData.getFormDataInit()
    expect(first).toMatchObject({ checkInDate: '2030-03-06', checkOutDate: '2030-03-07' })

    hotelData.addHotelHistory({ ...first, city, checkInDate: '2030-03-01', checkOutDate: '2030-03-09' })
    expect(await hotelData.getFormDataInit()).toMatchObject({
      city,
      checkInDate: '2030-03-06',
      checkOutDate: '2030-03-09',
    })
    hotelData.addHotelHistory({ ...first, checkInDate: '2030-03-03', checkOutDate: '2030-03-06' })
    expect(await hotelData.getFormDataInit()).toMatchObject({
      checkInDate: '2030-03-06',
      checkOutDate: '2030-03-07',
    })
  })
})

it('takes a damaged record for a missing one', async () => {
  const { hotelData } = await startPage({})
  Object.entries({
    roomData: '{',
    historical: '[null,{"hotel":1}]',
    timeOut: '"x"',
    couponlist: '{',
  }).forEach(([key, text]) => localStorage.setItem(key, text))
  expect(await hotelData.getRoomData()).toMatchObject({ room: 1, adult: 2 })
  expect(JSON.parse(localStorage.getItem('roomData')!)).toMatchObject({ room: 1 })
  expect([
    await hotelData.getHistorical(),
    await hotelData.getTime(),
    await hotelData.getCouponList(),
  ]).toEqual([[], 0, null])
})

it('keeps no hotel and no room of an earlier booking when the storage is full', async () => {
  const { hotelData } = await startPage({})
  hotelData.setHotelDetail({ data: { nameChn: '白鹭酒店' } })
  hotelData.setHotelBooking({ sessionId: 'earlier' })
  const setItem = () => {
    throw new DOMException('full', 'QuotaExceededError')
  }
  vi.stubGlobal(
    'localStorage',
    new Proxy(localStorage, {
      get: (own, name) => (name === 'setItem' ? setItem : Reflect.get(own, name, own)),
    }),
  )
  hotelData.setHotelDetail({ data: { nameChn: '珀悦酒店' } })
  hotelData.setHotelBooking({ sessionId: 'later' })
  expect([await hotelData.getHotelDetail(), await hotelData.getHotelBooking()]).toEqual([{ data: {} }, {}])
})
