import type { RefundableSubOrder, RefundRoute, RefundTicket } from '@flight/services/refund/records'
import { expect, it } from 'vitest'
import { flightSummary, passengerSummary, routeLabels, routeSummary } from './refund-texts'

const routes = (text: string) =>
  text.split(' ').map(([departureCity, arrivalCity]) => ({ departureCity, arrivalCity }) as RefundRoute)

it.each([
  ['AB', ['one_way']],
  ['AB BA', ['departure', 'return']],
  ['AB BC', ['first_step', 'second_step']],
  ['AB BA AC', ['first_step', 'second_step', 'third_step']],
  ['AB BC CD DA', []],
])('labels the routes %s', (text, labels) => {
  expect(routeLabels(routes(text))).toEqual(labels)
})

it('names flight numbers for two flights, and only their airlines for more', () => {
  const times = {
    departureDate: '20300305',
    departureTime: '08:30',
    arrivalDate: '20300306',
    arrivalTime: '12:50',
  }
  function summary(...flightNumbers: string[]) {
    const voyages = flightNumbers.map((flightNumber) => {
      const carrierCode = flightNumber.slice(0, 2)
      return { segments: [{ ...times, flightNumber, carrierCode, carrierName: carrierCode.toLowerCase() }] }
    })
    return flightSummary({ displayAirline: { voyages } } as RefundableSubOrder)
  }
  expect(summary('MU1', 'CA2')).toMatchObject({
    times: '2030.03.05 08:30 - 2030.03.06 12:50',
    airlines: 'mu MU1 / ca CA2',
  })
  expect(summary('MU1', 'CA2', 'MU3')).toMatchObject({ carriers: ['MU', 'CA'], airlines: 'mu / ca / mu' })
})

it.each([
  ['甲', 'AB', '甲', 'A - B'],
  ['甲乙', 'AB BA', '甲、乙', 'A - B 等2个航段'],
  ['甲乙丙', 'AB BC CA', '甲、乙 等3人', 'A - B 等3个航段'],
])('sums up %s on %s for a card', (names, legs, who, where) => {
  const refund = {
    passengerVOList: [...names].map((passengerName) => ({ passengerName })),
    displayAirline: { queries: routes(legs) },
  } as RefundTicket
  expect([passengerSummary(refund, 'ZH').trim(), routeSummary(refund).trim()]).toEqual([who, where])
})
