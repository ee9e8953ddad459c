// @vitest-environment happy-dom
import type { Offers } from '@flight/services/flight/records'
import { expect, it } from 'vitest'
import { BEIJING, flight, SHANGHAI, SINGAPORE } from '../../../../tests/support/searches'
import { genSummaryRequest, thirdBooking2, thirdPartAdapter } from './summary_handle'

const OUT = { from: BEIJING, to: SINGAPORE, date: '20190105' }

/**
 * The number of legs in `item` decides how many of the two steps are kept. The lowest default
 * price stands in the middle, so taking the first or the last one would fail.
 */
function summaryOf(tripType: string, item: object[], prices = [1200, 980, 1500]) {
  const steps = [flight(0, { date: '2019-01-05', hasStop: true }), flight(0, { date: '2019-01-09' })]
  // Gateways leave names out.
  Object.assign(steps[0]!.segments[0]!, { orgCityName: null })
  const answer = {
    items: prices.map((price) => ({ price })),
    queryObj: { tripType, cabinType: 'Economy', item },
    steps: steps.slice(0, item.length),
  }
  return genSummaryRequest(answer as unknown as Offers, 'FSK', 'CNY', 'ZH', 2, 1, 'S-1', 'ai')
}

/**
 * Reads the request back out of the address. atob accepts neither percent escapes nor the URL-safe
 * alphabet, so the text must be plain base64; the runs of ">" and "?" in the product id bring "+"
 * and "/" into it. Without the expected path the text is empty and JSON.parse throws.
 */
function redirectOf(tripType: string, item: object[]) {
  const address = thirdBooking2(summaryOf(tripType, item).query, { otaCode: 'sky', productId: '>>>???>>>' })
  const [, text = ''] = address.split('/api-meta-booker-open/redirectBooking?jsonFlightsRequest=')
  return JSON.parse(atob(text))
}

it('makes a round trip from the cities and dates of its flights, at the cheapest price', () => {
  const { query, stepList, bookingItems } = summaryOf('RT', [
    OUT,
    { from: SINGAPORE, to: BEIJING, date: '20190109' },
  ])
  expect(query).toMatchObject({
    depCity: { c: 'PEK', t: 'C' },
    arrCity: { c: 'SIN', t: 'C', i: true },
    depDate: '2019-01-05',
    returnDate: '2019-01-09',
    segments: [{ date: '20190105' }, { date: '20190109' }, { depCity: '', arrCity: '', date: '' }],
    adultCount: 2,
    childCount: 1,
  })
  // The first flight was made with `hasStop`, which shows up as an entry of its own between two
  // flights.
  expect(stepList[0]!.selectedItem.segments.map(({ type }) => type)).toEqual(['flight', 'stop', 'flight'])
  expect(stepList[1]!.selectedItem.cheapestPrices).toEqual([{ fsk: 'FSK', price: 980 }])
  expect(bookingItems.map(({ price }) => price)).toEqual([1200, 980, 1500])
})

it('hands a one-way trip over as a domestic one between airports', () => {
  expect(redirectOf('OW', [OUT])).toMatchObject({
    queryObj: {
      item: [{ from: { c: 'PEK', t: 'A' }, to: { c: 'SIN', t: 'A' }, date: '20190105' }],
      isDomesticCabinType: 1,
    },
    targeCode: 'sky',
    fid: '>>>???>>>',
  })
})

// Leaving out the first leg and expecting exactly two more also fixes the length at three. Places
// have type "C" here, where the one-way trip has "A".
it('hands two legs over with an empty third one', () => {
  const { queryObj } = redirectOf('CT', [OUT, { from: SINGAPORE, to: SHANGHAI, date: '20190109' }])
  expect(queryObj.item.slice(1)).toEqual([
    { from: { c: 'SIN', t: 'C' }, to: { c: 'SHA', t: 'C' }, date: '20190109' },
    { from: {}, to: {}, date: '' },
  ])
})

// Only the date follows the language; the cities read the same in both, even though the first
// segment has no `orgCityName`.
it.each([
  ['ZH', '2019年01月05日 星期六'],
  ['EN', '2019-01-05 Sat'],
])('names the legs in %s', (lang, date) => {
  expect(thirdPartAdapter(summaryOf('OW', [OUT]).stepList, lang)).toEqual([{ cities: 'PEK-SIN', date }])
})
