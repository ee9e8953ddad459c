/*
 * Checks how a search from the history and the route of a banner are carried into a fresh home
 * search. Each case starts from a new search at one fixed day, so the expected dates can be
 * written out. The history cases lay their own fields over one complete entry, while the banner
 * cases call the takeover directly.
 */
import { beijing, singapore } from '@flight/constants/default-cities'
import type { SearchCondition } from '@flight/services/localstorage'
import { expect, it } from 'vitest'
import { newSearch } from './edited-search'
import { renewSearch, takeAdvert } from './taken-searches'

const today = new Date('2030-05-10T09:00')

const entry = (fields: Partial<SearchCondition>): SearchCondition => ({
  currency: 'CNY',
  tripType: 'RT',
  cabinType: 'Economy',
  depCity: beijing,
  arrCity: singapore,
  depDate: '2030-05-20',
  returnDate: '2030-05-25',
  segments: [],
  sorters: [],
  filters: [],
  pageNumber: 1,
  pageSize: 15,
  ...fields,
})

const legs = (...dates: string[]) => dates.map((date) => ({ depCity: beijing, arrCity: singapore, date }))

const renewed = (fields: Partial<SearchCondition>) => {
  const search = newSearch(today)
  renewSearch(search, entry(fields), today)
  return search
}

// The expected days are the departure, the return, then the later legs that have a date. A gap of
// three days stands in for a lost one: a return on the 18th lies before the departure on the 20th
// and becomes the 23rd.
it.each<[string, Partial<SearchCondition>, string[]]>([
  ['that lies ahead keeps its dates', {}, ['2030-05-20', '2030-05-25']],
  [
    'that was moved past its return gets a new one',
    { returnDate: '2030-05-18' },
    ['2030-05-20', '2030-05-23'],
  ],
  ['of today gets a new way back', { depDate: '2030-05-10' }, ['2030-05-10', '2030-05-13']],
  ['of yesterday departs today', { depDate: '2030-05-09' }, ['2030-05-10', '2030-05-13']],
  [
    'to several cities moves all its legs',
    { tripType: 'CT', depDate: '2030-05-09', segments: legs('2030-05-09', '2030-05-11', '2030-06-20') },
    ['2030-05-10', '2030-05-13', '2030-05-13', '2030-05-16'],
  ],
])('a search of the history %s', (_, fields, expected) => {
  const { segments, returnDate } = renewed(fields)
  const [first, ...others] = segments.map(({ date }) => date)
  expect([first, returnDate, ...others.filter(Boolean)]).toEqual(expected)
})

// Missing zeros are filled in, so 2030/6/1 reads as 2030-06-01. An unreadable day falls back to
// the one the search already had, and a return that would then precede the departure moves three
// days behind it.
it.each([
  ['2030-05-20 00:00:00', '2030/05/22', ['2030-05-20', '2030-05-22']],
  ['20300520', '2030/6/1', ['2030-05-20', '2030-06-01']],
  ['2030-05-20', '', ['2030-05-20', '2030-05-23']],
  ['soon', null, ['2030-05-10', '2030-05-13']],
])('a banner from %s to %s takes %j', (departureDate, returnDate, expected) => {
  const search = newSearch(today)
  const advert = { departureDate, returnDate, tripType: 'RT', seatType: 'Economy' }
  takeAdvert(search, advert as Parameters<typeof takeAdvert>[1], beijing, singapore)
  expect([search.segments[0].date, search.returnDate]).toEqual(expected)
})

it('brings an international cabin to the mainland, and keeps that of several cities apart', () => {
  for (const cabinType of ['Business', 'Business/First'])
    expect(renewed({ cabinType, isDomesticCabinType: 1 }).cabinType).toBe('BusinessAndFirst')

  // Two legs leave the third step hidden.
  const fields = { tripType: 'CT', cabinType: 'First', segments: legs('2030-05-20', '2030-05-22') } as const
  expect(renewed(fields)).toMatchObject({
    index: 2,
    cabinType: 'Economy',
    multipleCabinType: 'First',
    showStepThree: false,
  })
})
