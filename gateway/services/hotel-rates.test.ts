/*
 * Checks that the list, the rate plans and the price verification agree on prices and on what can
 * still be sold. Some tests compare the sample world with itself; the others post to a running
 * gateway, take a rate from sampleStay and verify it. The gateway and its world are shared by all
 * tests, so those that change something use their own tracking ids or a new member.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { sampleStay } from '../sample-stays'
import { startGateway } from '../testing'
import { dateText, homeToday } from '../world/clock'
import { hotelCities } from '../world/hotel-cities'
import { ratesOf } from '../world/hotel-rates'
import { hotelsOf, isSoldOut, stayPrice } from '../world/hotels'
import { addSampleMember } from '../world/members'
import { ordersOf, payOrder, placeOrder } from '../world/orders'

let gateway: Awaited<ReturnType<typeof startGateway>>
// The void makes the hook resolve to nothing instead of the gateway.
beforeAll(async () => void (gateway = await startGateway()))
afterAll(() => gateway.stop())

async function post(path: string, body: object, headers = {}) {
  const request = { method: 'POST', body: JSON.stringify(body), headers }
  return (await fetch(`${gateway.origin}/gateway${path}`, request)).json()
}

const verify = (request: object, headers = {}) =>
  post('/api-combo-selling-public/booking/priceVerification', request, headers)

/**
 * The rates come grouped by room name, and this puts those of the zyvra channel in one flat list.
 */
async function ownRates(request: object, headers = {}) {
  const { data } = await post('/api-hotel-polling-datahub/api/ratePlan', request, headers)
  return Object.values(data.rateplans.zyvra.rooms).flat() as Record<string, unknown>[]
}

it('sells every hotel at the price of the list, unless the list calls it sold out', () => {
  const { stay } = sampleStay({ nights: 3 })
  const disagreeing = hotelCities.flatMap(hotelsOf).filter((hotel) => {
    // Sold out rates become empty lists, which flatMap removes. A hotel without open rates then
    // gives Infinity, just what the other side expects when the list calls it sold out.
    const prices = ratesOf({ ...stay, hotel }).flatMap((rate) => (rate.isSoldOut ? [] : rate.price))
    return Math.min(...prices) !== (isSoldOut(hotel, stay.nights) ? Infinity : stayPrice(hotel, stay.nights))
  })
  expect(disagreeing).toEqual([])
})

it('verifies a rate at the total that it was offered for, which its nights and taxes add up to', async () => {
  const { request } = sampleStay({ hotelId: '31681001', rooms: 2, nights: 3 })
  const [offered] = await ownRates(request)
  // The order detail travels as JSON text inside the JSON reply, so it is parsed a second time.
  const { totalAmount, ratePlan } = JSON.parse((await verify(request)).message)
  const nights = ratePlan.nightlyRates.reduce((sum: number, { price }: { price: number }) => sum + price, 0)
  // The nightly prices are for one room and are doubled for the two, while salesTax already covers
  // both. Both sums must equal the total first offered.
  expect([totalAmount, nights * 2 + ratePlan.salesTax]).toEqual([offered!.totalAmount, offered!.totalAmount])
})

it('shows a refused rate as sold out for the rest of that visit only', async () => {
  // Picks a rate that is listed as open but refused when someone tries to verify it.
  const { request } = sampleStay({
    rate: ({ room, supplier }) => room.trouble === 'taken' && supplier === 'zyvra',
  })
  const isGone = async (trackingId: string) =>
    (await ownRates(request, { trackingId })).find(({ rateCode }) => rateCode === request.rateCode)!.soldOut
  // Has to come first, as this refusal is what closes the rate for visit 'one'. Visit 'other'
  // never asked and must still see it open.
  expect((await verify(request, { trackingId: 'one' })).resultCode).toBe(409)
  expect([await isGone('one'), await isGone('other')]).toEqual([true, false])
})

it('keeps the prices for flyers to members who have just paid a flight there', async () => {
  const { guid } = addSampleMember()
  const { request } = sampleStay({ hotelId: '31681001', rate: ({ isForFlyers }) => isForFlyers })
  // The rate list knows the member by the guid header, while the verification reads userId from
  // the body, so each call passes the guid its own way.
  const isOffered = async () => (await ownRates(request, { guid })).some((rate) => rate.specialOfferLabel)
  // Without a flight the rate is missing from the list, and asking for it by its code gives 420.
  expect([await isOffered(), (await verify({ ...request, userId: guid })).resultCode]).toEqual([false, 420])

  const times = { departTime: '2099-03-05 08:00', reachTime: '2099-03-05 12:00', minutes: 240 }
  const legs = [[{ flightNo: 'CZ1', from: 'CAN', to: 'SIN', ...times }]]
  // One of the new member's orders serves as the pattern, with other legs and no longer marked as
  // an example.
  const { comboOrderId } = placeOrder({ ...ordersOf(guid)[0]!, isExample: false, legs })
  // The order must be paid before the rates are asked for again, since it is the paid flight that
  // opens the price.
  payOrder(comboOrderId)
  expect(await isOffered()).toBe(true)
  expect(await verify({ ...request, userId: guid })).toMatchObject({ flightOrderNumber: comboOrderId })
})

it('sells no night that has passed', async () => {
  const { request } = sampleStay({ daysAhead: 0 })
  // Tonight can still be booked, but moving the check-in back to yesterday makes the same request
  // fail with 400.
  const past = { ...request, checkInDate: dateText(homeToday() - 1) }
  expect([(await verify(request)).resultCode, (await verify(past)).resultCode]).toEqual([200, 400])
})
