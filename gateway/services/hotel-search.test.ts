/*
 * Checks the hotel search answers over HTTP, against one gateway that starts before the tests and
 * stops after them. Several checks also read the world modules directly, to hold the answers
 * against the data behind them. The last test adds its own member and order, then watches one
 * answer change once the order is paid.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { startGateway } from '../testing'
import { hotelCities } from '../world/hotel-cities'
import { metresBetween } from '../world/hotel-places'
import { findHotel, hotelsIn, hotelsOf } from '../world/hotels'
import { addSampleMember } from '../world/members'
import { ordersOf, payOrder, placeOrder } from '../world/orders'

let gateway: Awaited<ReturnType<typeof startGateway>>
beforeAll(async () => void (gateway = await startGateway()))
afterAll(() => gateway.stop())

const get = async (path: string) => (await fetch(`${gateway.origin}/gateway${path}`)).json()

it.each(hotelCities)('$nameEn has hotels of their own names, and places to search by', async (city) => {
  const hotels = hotelsOf(city)
  // A Set drops repeats, so two hotels of one name would leave it smaller than the hotel count.
  expect(new Set(hotels.map(({ name }) => name)).size).toBe(city.hotelCount)
  // Collects the offenders, so that a failure shows which hotels have an id that leads elsewhere
  // or lie over 40,000 metres from the city's point.
  expect(
    hotels.filter((hotel) => findHotel(hotel.id) !== hotel || metresBetween(hotel, city) > 40_000),
  ).toEqual([])

  const { data } = await get(`/api-hotel-static/geo/pois?city=${city.code}&lan=ZH`)
  expect(data.landmarks.airport).not.toHaveLength(0)
  const inDistricts = data.district.map(({ qname }: { qname: string }) => hotelsIn(qname).length)
  expect(inDistricts).not.toContain(0)
  // With no starting value, reduce throws on an empty list, so a city without districts fails too.
  expect(inDistricts.reduce((sum: number, count: number) => sum + count)).toBe(city.hotelCount)
})

it('suggests places, brands and hotels in either language, and a district stands for a city', async () => {
  const suggest = (text: string) =>
    get(`/api-hotel-static/typeahead?city=3287346&q=${encodeURIComponent(text)}`)
  expect((await suggest('canton')).data).toMatchObject([{ name: '广州塔', type: '地标' }])
  expect((await suggest('珀悦')).data.slice(0, 2)).toMatchObject([{ type: '集团' }, { type: '酒店' }])
  // The Bund is in Shanghai, so a search within Guangzhou must not find it.
  expect((await suggest('外滩')).code).toBe(404)

  const [district] = (await suggest('天河区')).data
  expect(await get(`/api-hotel-management/getCityByCode?code=${district.qname}`)).toMatchObject({
    i: false,
    fullNameZh: '天河区, 广州, 广东, 中国',
  })
})

it('offers a stay only after a flight that was just paid', async () => {
  const { guid } = addSampleMember()
  const guide = async () => (await get(`/api-xsell/hotel/guide?userId=${guid}`)).guide
  const flight = (from: string, to: string, date: string) => [
    { flightNo: 'CZ1', from, to, departTime: `${date} 08:00`, reachTime: `${date} 12:00`, minutes: 240 },
  ]
  const legs = [flight('CAN', 'SIN', '2099-03-05'), flight('SIN', 'CAN', '2099-03-08')]
  // The member's sample order serves as a template; only its legs and example flag change.
  const { comboOrderId } = placeOrder({ ...ordersOf(guid)[0]!, isExample: false, legs })
  expect(await guide()).toEqual([])

  payOrder(comboOrderId)
  expect(await guide()).toMatchObject([
    { cityName: '新加坡', checkinDate: '2099-03-05', checkoutDate: '2099-03-08' },
  ])
})
