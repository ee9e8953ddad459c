/*
 * Checks how choices in the filter panel turn into request filters and back. The rules share one
 * `options` record and change it in place, so each step of a test builds on the ones before it. A
 * group's flag has to agree with its choices, except where a filter asks for something that the
 * options don't know.
 */
import type { FilterOptions } from '@flight/services/localstorage'
import { legFilters } from '@flight/utils/service/timeline/step-options'
import { beforeEach, expect, it } from 'vitest'
import { legGroups, type FilterGroup } from './filter-groups'
import {
  chooseFilters,
  chosenAlliances,
  chosenFilters,
  clearGroups,
  hasLimits,
  toggleAlliance,
  toggleChoice,
} from './filter-rules'

/**
 * Taken by position: time and airlines are the first two groups of the panel.
 */
const [timeGroup, airlineGroup] = legGroups as [FilterGroup, FilterGroup]
const airline = (code: string, alliance: string) => ({
  code,
  alliance,
  name: code,
  isBudgetAir: false,
  lowestPrice: 1,
})

let options: FilterOptions
const chosenAirlines = () => chosenFilters(options, legGroups).find(({ key }) => key === 'airline')!.values

beforeEach(() => {
  options = {
    ...legFilters(),
    airlines: [airline('CA', 'star'), airline('MU', ''), airline('SQ', 'star')],
    allianceInfo: [{ alliance: 'star', allianceName: 'Star', airlines: ['CA', 'SQ'] }],
  }
})

it('an alliance chooses its airlines, and ends with the first that is taken out', () => {
  toggleAlliance(options, options.allianceInfo[0]!)
  expect(chosenAirlines()).toEqual(['CA', 'SQ'])
  // A later answer brings another one of its airlines.
  options.airlines.push(airline('NH', 'star'))
  // NH isn't selected, but a tap in another group doesn't check the alliances, so 'star' stays
  // chosen.
  toggleChoice(options, timeGroup, options.filterTime!.departureTime[0]!)
  expect(chosenAlliances(options)).toEqual(['star'])
  toggleChoice(options, airlineGroup, options.airlines[0]!)
  expect([chosenAirlines(), chosenAlliances(options), options.airlinesNoLimit]).toEqual([['SQ'], [], false])
  // Choosing CA again doesn't bring the alliance back; that takes a tap on the alliance itself.
  toggleChoice(options, airlineGroup, options.airlines[0]!)
  expect([chosenAirlines(), chosenAlliances(options)]).toEqual([['CA', 'SQ'], []])

  toggleAlliance(options, options.allianceInfo[0]!)
  clearGroups(options, [airlineGroup])
  expect([chosenAirlines(), chosenAlliances(options), options.airlinesNoLimit]).toEqual([[], [], true])
})

it('choices can be read back from a request', () => {
  const filters = [
    { key: 'stops', values: [0] },
    { key: 'transferTime', values: [0, '3'] },
    { key: 'blockBudgetAir', values: ['false'] },
    { key: 'blockCodeShare', values: ['true'] },
  ]
  // No list has the key 'stops', so it is passed over. Values are compared as strings, and '3'
  // comes back as the option's own number 3.
  chooseFilters(options, legGroups, filters)
  expect(chosenFilters(options, legGroups).filter(({ values }) => values.length)).toEqual([
    { key: 'transferTime', values: [0, 3] },
    { key: 'blockBudgetAir', values: ['false'] },
    { key: 'blockCodeShare', values: ['true'] },
    { key: 'blockMultiCabin', values: ['false'] },
  ])
  // A switch that says 'false' restricts nothing; `blockCodeShare` alone lifts the flag of its
  // group.
  expect(legGroups.filter(({ flag }) => !options[flag]).map(({ title }) => title)).toEqual([
    'filter_time_length',
    'filter_other',
  ])
})

it('a filter counts also while no answer knows its airline', () => {
  // No option can be marked for 'XX', so the flag alone keeps the limit.
  chooseFilters(options, legGroups, [{ key: 'airline', values: ['XX'] }])
  expect(hasLimits(options, legGroups)).toBe(true)
  clearGroups(options, legGroups)
  expect(hasLimits(options, legGroups)).toBe(false)
})
