/*
 * Pins how a baggage option's routes shorten to first origin and last destination, unless the type
 * is ALL.
 */
import { expect, it } from 'vitest'
import { routeTitle } from './baggage-choice'

it.each([
  [[], 'ALL', ''],
  [['上海-东京'], 'SEGMENT', '上海-东京'],
  [['上海-东京', '东京-纽约'], 'SEGMENT', '上海-纽约'],
  [['上海-东京', '东京-纽约'], 'ALL', '上海-东京 东京-纽约'],
])('the routes %j of type %s are titled "%s"', (langCities, baggageType, title) => {
  expect(routeTitle({ langCities, baggageType })).toBe(title)
})
