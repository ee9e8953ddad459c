/*
 * Reads each text once in Chinese and once in English and compares the pair. The rows go from full
 * records to empty ones, to show that an unknown fact leaves no gap or separator behind.
 */
import { i18n } from '@flight/plugins/i18n'
import type { Stop } from '@flight/services/localstorage'
import { expect, it } from 'vitest'
import type { FlightEntry } from '../segments'
import { connectionWarnings, planeStatus, stopoverTexts } from './detail-texts'

const flight = (fields: object) => ({ type: 'flight', ...fields }) as FlightEntry

/**
 * The locale has to be set as well as passed on: catalogue texts follow `i18n.locale`, the
 * built-in words follow `lang`. It stays at "EN" afterwards.
 */
function inBoth<T>(read: (lang: string) => T) {
  return ['ZH', 'EN'].map((lang) => {
    i18n.locale = lang
    return read(lang)
  })
}

it.each([
  [
    { planeSize: 'M', planeStyle: '738', flightYear: 3, onTimeRate: '85%' },
    '中机型 738 | 机龄 3年 | 准点率 85%',
    'Type 738 | Age 3 | 85% On-time',
  ],
  [{ planeSize: '', planeStyle: '738', flightYear: '', onTimeRate: '' }, '机型 738', 'Type 738'],
  [{}, '', ''],
])('tells what is known of the plane %j', (facts, chinese, english) => {
  expect(inBoth((lang) => planeStatus(flight(facts), lang))).toEqual([chinese, english])
})

it.each<[string, object, string[], string[]]>([
  ['none', { stopUnits: [{ cityName: '西安', duration: 45 }] }, [], []],
  ['an unknown place', { stop: true }, ['经停'], ['Stopover']],
  [
    'three places',
    { stop: true, stopUnits: [{ cityName: '西安', duration: 45 }, { cityName: '兰州' }, { duration: 60 }] },
    ['经停 西安 停留45m', '经停 兰州', '经停'],
    ['45m Stopover in 西安', 'Stopover in 兰州', 'Stopover'],
  ],
])('tells where the plane lands on the way: %s', (_, fields, chinese, english) => {
  expect(inBoth((lang) => stopoverTexts(flight(fields), lang))).toEqual([chinese, english])
})

it('warns of whatever makes a connection harder', () => {
  const stop = { changeAirport: true, isOvernight: true, isChangeTickets: true } as Stop
  // The night warning exists in Chinese only, so the same stop gives three texts there and two in
  // English.
  expect(inBoth((lang) => connectionWarnings(stop, lang))).toEqual([
    ['更换机场', '中转过夜', '换票换乘'],
    ['Change Airport', 'Change Ticket'],
  ])
  expect(connectionWarnings({} as Stop, 'ZH')).toEqual([])
})
