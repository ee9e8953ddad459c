import type { OrderEntry } from '@flight/services/order/records'
import { expect, it } from 'vitest'
import { legsOf } from './order-card'

const flight = (flightsNo: string) => ({
  departTime: '2030-05-01 08:30',
  airline: 'Air',
  flightsNo,
  cabin: 'First',
})
const steps = [
  { fromCity: 'A', toCity: 'B', segments: [flight('X1'), flight('X2')] },
  { fromCity: 'B', toCity: 'C', segments: [flight('X3')] },
  null,
]

it.each([
  ['OW', ['|Air X1 First']],
  ['RT', ['|Air X1 First', '|Air X3 First']],
  ['CT', ['A-B|Air X1 First', 'B-C|Air X3 First', '|']],
  ['other', []],
])('shows the first flight of each leg of a trip of the type %s', (tripType, lines) => {
  const legs = legsOf({ tripType, steps } as OrderEntry['majorProduct'])
  expect(legs.map(({ places, flight }) => `${places}|${flight}`)).toEqual(lines)
})
