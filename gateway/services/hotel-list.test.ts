/*
 * Runs the hotel list through a real gateway and compares its answers with each other and with the
 * rates of the sample world. Because a new search grows over its first requests, the tracking id
 * 'settled' is asked six times before the tests, and the later tests use it to get the full list.
 * A test that watches the growth needs a tracking id of its own.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { startGateway } from '../testing'
import { hotelCities } from '../world/hotel-cities'
import { placesOf } from '../world/hotel-places'
import { ratesOf } from '../world/hotel-rates'
import { findHotel, nightsOf } from '../world/hotels'

interface Row {
  hotelID: string
  nameChn: string
  star: number
  score: number
  distance: number
  refPriceWithoutTax: number
  status: string
  specialOfferLabel?: string
  lat: number
  lng: number
}

let gateway: Awaited<ReturnType<typeof startGateway>>

/**
 * The size of 999 puts the whole city on one page, so data and total can be compared directly.
 * Conditions are spread last and can replace any of the defaults.
 */
async function ask(conditions: object, trackingId = 'settled') {
  const search = {
    city: '3287346',
    checkInDate: '2090-03-05',
    checkOutDate: '2090-03-07',
    pag: { from: 0, size: 999 },
  }
  const response = await fetch(
    `${gateway.origin}/gateway/web-gateway/api-hotel-polling-datahub/api/referPrice`,
    {
      method: 'POST',
      headers: { trackingId },
      body: JSON.stringify({ ...search, ...conditions }),
    },
  )
  return (await response.json()) as { subCode?: string; total: number; data: Row[] }
}

async function askSixTimes(trackingId: string) {
  const answers = []
  // Each request waits for the one before, because the gateway counts them and the answers must
  // keep their order.
  while (answers.length < 6) answers.push(await ask({}, trackingId))
  return answers
}

beforeAll(async () => {
  gateway = await startGateway()
  // Uses up the growing answers; without it the filter tests would compare lists of different
  // lengths.
  await askSixTimes('settled')
})
afterAll(() => gateway.stop())

it('a new search grows over six requests, at its end, and after the third only on its last page', async () => {
  const answers = await askSixTimes('new')
  expect(answers.map(({ total }) => total)).toEqual([12, 145, 241, 248, 254, 260])
  for (const { data, total } of answers) {
    expect(data).toHaveLength(total)
    // Each earlier answer must be the beginning of the last one, which shows that hotels join at
    // the end and none changes place.
    expect(data).toEqual(answers[5]!.data.slice(0, total))
  }
})

// Each case pairs the conditions sent with a test on a row that says the same thing, so the
// gateway's filter is checked against the fields it returns.
it.each<[object, (row: Row) => unknown]>([
  [{ filter: { price: '200-400' } }, (row) => row.refPriceWithoutTax >= 200 && row.refPriceWithoutTax <= 400],
  [{ filter: { star: '5:1:2' } }, ({ star }) => star === 5 || star < 3],
  [{ filter: { score: '90-100' } }, ({ score }) => score >= 90],
  [{ filter: { brand: '珀悦酒店:Gleam' } }, ({ nameChn }) => /^(珀悦|拾光)酒店/.test(nameChn)],
  [{ filter: { label: '101' } }, ({ hotelID }) => findHotel(hotelID)!.themes.some(({ id }) => id === '101')],
  [{ limiter: { bookable: true } }, ({ status }) => status !== 'SELLOUT'],
  [{ limiter: { xsell: true } }, (row) => row.specialOfferLabel],
  [{ keyword: '珀悦酒店::brands' }, ({ nameChn }) => nameChn.startsWith('珀悦酒店')],
  [{ keyword: '梧桐' }, ({ nameChn }) => nameChn.includes('梧桐')],
  [
    { geo: { topLeft: { lat: 23.13, lon: 113.3 }, bottomRight: { lat: 23.1, lon: 113.34 } } },
    ({ lat, lng }) => lat <= 23.13 && lat >= 23.1 && lng >= 113.3 && lng <= 113.34,
  ],
])('%j finds just the hotels that meet it', async (conditions, meets) => {
  const [all, found] = [await ask({}), await ask(conditions)]
  // Filtering the full list proves that nothing is missing, nothing is extra and the order is
  // kept. The two bounds below rule out a filter that finds nothing or lets everything through.
  expect(found.data).toEqual(all.data.filter(meets))
  expect(found.total).toBeGreaterThan(0)
  expect(found.total).toBeLessThan(all.total)
})

it('measures from a landmark, nearest first, as far as the radius', async () => {
  const { name, id } = placesOf(hotelCities[0]!, 'museums')[0]!
  const around = { keyword: `${name}::${id}::landmarks`, sort: { by: 'distance', order: 'asc' } }
  const distances = async (distance: number) =>
    (await ask({ ...around, geo: { distance } })).data.map((row) => row.distance)
  const all = await distances(50)
  expect(all).toEqual(all.toSorted((one, other) => one - other))
  const near = await distances(3)
  // The radius is sent in kilometres while rows give metres, so 3 becomes 3000.
  expect(near).toEqual(all.filter((metres) => metres <= 3000))
  expect(near).not.toHaveLength(0)
})

it("a hotel's price is that of its cheapest rate", async () => {
  const nights = nightsOf('2090-03-05', '2090-03-07')
  const { data } = await ask({})
  expect(data).toHaveLength(260)
  for (const { hotelID, status, refPriceWithoutTax } of data) {
    // One room and two adults are what the list itself uses when it looks up rates.
    const rates = ratesOf({ hotel: findHotel(hotelID)!, nights, roomCount: 1, adult: 2 })
    const prices = rates.filter(({ isSoldOut }) => !isSoldOut).map(({ price }) => price)
    // With every rate sold out there are no prices, and Math.min of nothing is Infinity, the value
    // expected for a SELLOUT row.
    expect(Math.min(...prices)).toBe(status === 'SELLOUT' ? Infinity : refPriceWithoutTax)
  }
})
