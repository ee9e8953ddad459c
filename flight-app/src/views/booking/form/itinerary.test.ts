/*
 * Checks the texts, codes and marks that describe a trip: timeline mode, departure times, cities,
 * cabins, ticket changes and links to airline terms. Two steps of two flights each serve as the
 * shared trip, and the remaining input is written in place. Casts let a test give just the fields
 * that matter to it.
 */
import { flightsOf } from '@flight/components/flights/segments'
import type { Offer } from '@flight/services/flight/records'
import { tripCodes } from '@flight/utils/service/booking-road'
import { expect, it } from 'vitest'
import { step } from '../../../../../tests/support/booking-records'
import { cabinText, shareDesc, stepsOfOffer, timelineModeOf, tripTimes, type Search } from './itinerary'
import { airlineArticle, termsLine } from './terms'

/**
 * The letters are flight numbers, A to D in the order of travel.
 */
const steps = [step('2031-03-21', 'A', 'B'), step('2031-03-28', 'C', 'D')]

it.each([
  ['OW', 'timelineC', '', 'OW'],
  ['RT', 'timelineC', 'favor', 'C'],
  ['RT', 'normal', '', 'B'],
  ['RT', null, '', ''],
  ['CT', null, 'ai', 'AI'],
  ['OW', null, 'ai1.5', 'AI 1.5'],
] as const)('%s shown as %s from "%s" has the mode "%s"', (tripType, shown, fromPage, mode) => {
  expect(timelineModeOf(tripType, shown, fromPage)).toBe(mode)
})

it('takes the times of the first and the very last departure', () => {
  expect(tripTimes(steps)).toEqual({ firstTripTime: '2031/03/21 09:00', lastTripTime: '2031/03/28 11:00' })
  expect(tripTimes([])).toEqual({ firstTripTime: '', lastTripTime: '' })
})

it('names the cities of the legs that there are', () => {
  const leg = (from: string, to: string) => ({ depCity: from && { c: from }, arrCity: to && { c: to } })
  // Each leg gives its arrival before its departure: A to B yields BA, B to C yields CB, and the
  // empty leg adds nothing.
  expect(tripCodes({ tripType: 'RT', ...leg('A', 'B') } as Search)).toEqual(['B', 'A'])
  expect(
    tripCodes({ tripType: 'CT', segments: [leg('A', 'B'), leg('B', 'C'), leg('', '')] } as Search).join(''),
  ).toBe('BACB')
  expect(shareDesc(steps, 'ZH')).toBe('03月21日，北京-新加坡；\n03月28日，北京-新加坡')
  expect(shareDesc(steps, 'EN')).toBe('Mar 21, 北京 - 新加坡; \nMar 28, 北京 - 新加坡')
})

it('marks cabins and new tickets, counting flights over the whole trip', () => {
  const fare = {
    multiCabinTypes: ['Economy', 'Business'],
    multiCabinList: [{ flightNo: 'C', cabinType: 'Business' }],
  } as Offer
  const segments = stepsOfOffer(steps, [true, false, false, true], fare).flatMap(({ selectedItem }) =>
    selectedItem ? selectedItem.segments : [],
  )
  // The flags run over all four flights. The stops take those at 0 and 2; counting afresh in each
  // step would give true twice.
  expect(segments.flatMap((one) => (one.type === 'stop' ? one.isChangeTickets : []))).toEqual([true, false])
  expect(flightsOf(segments).map(({ cabinType }) => cabinType)).toEqual([
    'Economy',
    'Economy',
    'Business',
    'Economy',
  ])
  expect(cabinText(fare)).toBe('经济舱 + 商务舱 ')
})

it('links the terms of the airlines that sell or fly', () => {
  const links = (icons: string[], airlines: string[], lang: string) =>
    termsLine({ icons, airlines }, lang).flatMap(({ event }) => event ?? [])
  // The airlines are given with 9C first, yet MU's links lead, so that order doesn't carry over.
  expect(links(['MU', '9C', 'muapi'], ['9C', 'MU'], 'ZH')).toEqual([
    'info',
    'mu',
    '9c',
    'mu_notice',
    'mu_seg',
    '9c_seg',
  ])
  expect(links([], ['MU'], 'EN')).toEqual(['info'])
  expect(airlineArticle('9c_seg', 'EN')?.url).toMatch(/risks-en/)
})
