/*
 * Builds the ready-made city records of Beijing and Singapore, each in Chinese and in English. The
 * name handed in fills `d` and `district`, and for Beijing also `ct` and `district` of both
 * airports; the airports' own `d` stays Chinese even in `beijingEN`.
 */
import type { City } from '@flight/services/flight/records'

const beijingAirport = (c: string, d: string, city: string): City => ({
  c,
  d,
  t: 'A',
  a: 'TC3',
  dt: 20170912,
  i: false,
  cy: '中国',
  ct: city,
  district: city,
})

const beijingNamed = (name: string): City => ({
  c: 'BJS',
  t: 'C',
  i: false,
  d: name,
  district: name,
  a: 'TC3',
  dt: '20170912',
  s: [beijingAirport('PEK', '首都机场', name), beijingAirport('NAY', '南苑机场', name)],
})

const singaporeNamed = (name: string): City => ({
  c: 'SIN',
  t: 'C',
  i: true,
  d: name,
  district: name,
  a: 'TC3',
  dt: '20170912',
  lat: 1.3520829677581787,
  lon: 103.81983947753906,
})

export const beijing = beijingNamed('北京')
export const beijingEN = beijingNamed('Beijing')
export const singapore = singaporeNamed('新加坡')
export const singaporeEN = singaporeNamed('Singapore')
