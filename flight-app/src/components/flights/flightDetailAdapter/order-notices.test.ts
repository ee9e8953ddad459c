/*
 * Checks the order's notices on legs that pass through the real `stepsAdapter`, so the stops and
 * their `changeAirport` come from there and not from the test.
 */
import type { OrderLeg, OrderSegment } from '@flight/services/order/records'
import { stepsAdapter } from '@flight/services/order/services'
import { expect, it } from 'vitest'
import { changeAirportTips, hasTransfer } from './order-notices'

/** Flights as "airport.country-airport.country". */
function leg(...flights: string[]) {
  const segments = flights.map((flight) => {
    // `PEK.CN-SHA.CN` splits at dots and hyphens into PEK, CN, SHA, CN.
    const [from, orgCountryName, to, dstCountryName] = flight.split(/[.-]/)
    const times = { departTime: '2031-05-10 08:00', reachTime: '2031-05-10 10:00' }
    return { from, fromName: from, orgCountryName, to, toName: to, dstCountryName, ...times } as OrderSegment
  })
  return stepsAdapter([{ segments } as OrderLeg])![0]!.segments
}

it('names every change of airport in one tip', () => {
  const legs = [leg('PEK.CN-SHA.CN', 'PVG.CN-SIN.SG'), leg('SIN.SG-NRT.JP', 'HND.JP-PEK.CN')]
  expect(changeAirportTips(legs)).toBe(
    '此行需要从SHA换乘PVG，从NRT换乘HND，行李需在中转机场重新托运，请合理安排您的时间和行程。',
  )
  expect(changeAirportTips([leg('PEK.CN-SHA.CN', 'SHA.CN-SIN.SG')])).toBe('')
})

// Countries count here, not cities: a stop in SHA stays within CN and one in NRT within JP, while
// QA is neither CN nor GB.
it.each([
  [['PEK.CN-SIN.SG'], false],
  [['PEK.CN-SHA.CN', 'SHA.CN-SIN.SG'], false],
  [['PEK.CN-NRT.JP', 'NRT.JP-CTS.JP'], false],
  [['PEK.CN-DOH.QA', 'DOH.QA-LHR.GB'], true],
])('%j leads through a third country: %s', (flights, expected) => {
  expect(hasTransfer([leg(...flights)])).toBe(expected)
})
