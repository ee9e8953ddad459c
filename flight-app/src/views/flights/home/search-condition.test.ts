/*
 * Checks what `searchCondition` makes of an edited search: the trip type, the cabin, the mainland
 * mark and the further cities carried over from the host. The cases start from `newSearch`, whose
 * default route runs from Beijing to Singapore, and change only what they are about. Language,
 * timestamp and passengers are fixed in `conditionOf`, so differences come from the search alone.
 */
import { beijing, singapore, singaporeEN } from '@flight/constants/default-cities'
import type { City } from '@flight/services/flight/records'
import { describe, expect, it } from 'vitest'
import { exchangeCities, MULTI_CITY, newSearch, type EditedSearch } from './edited-search'
import { searchCondition } from './search-condition'

const passengers = { Adult: 2, Child: 1, Infant: 0 }

/** From Beijing to Singapore on the first of May, and on from there on the fifth. */
const tripOn = (depCity: City, arrCity: City) => {
  const search = newSearch(new Date('2030-05-01T12:00'))
  search.index = MULTI_CITY
  // Differs from the Economy that `newSearch` sets for both cabins, so a 'First' in the result
  // shows that the cabin for several cities was used.
  search.multipleCabinType = 'First'
  search.segments[1] = { depCity, arrCity, date: '2030-05-05' }
  return search
}

const conditionOf = (search: ReturnType<typeof tripOn>) =>
  searchCondition(search, { lang: 'ZH', timestamp: 1, passengers })

describe('a trip of two legs', () => {
  it('is a round trip when the codes of its cities say so, whatever their names', () => {
    // The way back uses the English record of Singapore and another name for Beijing, and still
    // counts as a return.
    expect(conditionOf(tripOn(singaporeEN, { ...beijing, d: 'Peking' }))).toMatchObject({
      tripType: 'RT',
      returnDate: '2030-05-05',
      cabinType: 'First',
      segments: [{ date: '2030-05-01' }, { date: '2030-05-05' }],
    })
    // The opposite case: the name stays and the code differs, which makes it a trip to several
    // cities.
    const namesake = { ...beijing, c: 'XYZ' }
    expect(conditionOf(tripOn(singapore, namesake)).tripType).toBe('CT')
    // The same code is not enough either when one end is marked as an airport.
    const airport = { ...singapore, t: 'A' } as const
    expect(conditionOf(tripOn(airport, beijing)).tripType).toBe('CT')
  })

  it('is none with a third leg', () => {
    const search = tripOn(singapore, beijing)
    // The first two legs still form a return; showing the third is what rules the round trip out.
    search.showStepThree = true
    search.segments[2] = { depCity: beijing, arrCity: singapore, date: '2030-05-09' }
    const { tripType, segments } = conditionOf(search)
    expect([tripType, segments.length]).toEqual(['CT', 3])
  })
})

it('tells mainland searches apart, also a round trip that was entered as one to several cities', () => {
  const search = newSearch(new Date())
  expect(conditionOf(search).isDomesticCabinType).toBe(0)
  const shanghai = { ...singapore, c: 'SHA', i: false }
  search.segments[0].arrCity = shanghai
  expect(conditionOf(search).isDomesticCabinType).toBe(1)

  search.index = MULTI_CITY
  search.multipleCabinType = 'First'
  // The trip now ends in a city other than its start. It stays a trip to several cities, without
  // the mainland mark although none of its cities is international, and 'First' is kept.
  search.segments[1] = { depCity: shanghai, arrCity: { ...beijing, c: 'CAN' }, date: '2040-05-05' }
  expect(conditionOf(search)).toMatchObject({ tripType: 'CT', isDomesticCabinType: 0, cabinType: 'First' })
  // Ending where it began makes it a round trip on the mainland, where 'First' gives way to the
  // joint cabin.
  search.segments[1].arrCity = beijing
  expect(conditionOf(search)).toMatchObject({
    tripType: 'RT',
    isDomesticCabinType: 1,
    cabinType: 'BusinessAndFirst',
  })
})

// Each row changes the route after the origin is set; the flag tells whether the host's further
// cities survive that.
it.each<[string, boolean, (search: EditedSearch) => void]>([
  ['its route', true, () => {}],
  ['another arrival', false, ({ segments: [leg] }) => (leg.arrCity = { ...singapore, c: 'TYO' })],
  ['the airport of its city', false, ({ segments: [leg] }) => (leg.arrCity = { ...singapore, t: 'A' })],
  ['its cities exchanged', false, (search) => exchangeCities(search, 0)],
])('runs over the further cities of the host’s search with %s: %s', (_, isKept, change) => {
  const search = newSearch(new Date())
  // The second arrival is what the form cannot show, so it can reach the condition only by way of
  // `origin`.
  const multiple = { depCity: [beijing], arrCity: [singapore, { ...singapore, c: 'KUL' }] }
  search.origin = { depCity: beijing, arrCity: singapore, multiple }
  change(search)
  expect(conditionOf(search).multiple).toEqual(isKept ? multiple : undefined)
})
