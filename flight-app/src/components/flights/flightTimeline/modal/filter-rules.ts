import type { Filter } from '@flight/services/flight/records'
import type { FilterOptions } from '@flight/services/localstorage'
import type { Choice, FilterGroup } from './filter-groups'

/** The options of a leg are changed in place, because answers keep bringing them up to date. */

type Alliance = FilterOptions['allianceInfo'][number]

const valueOf = (choice: Choice) => ('filter' in choice ? choice.filter.value : choice.code)
const isChosen = ({ isSelected }: { isSelected?: boolean }) => Boolean(isSelected)

export const hasLimits = (options: FilterOptions, groups: FilterGroup[]) =>
  groups.some(({ flag }) => !options[flag])

/** The filters that a request needs for what is chosen. */
export const chosenFilters = (options: FilterOptions, groups: FilterGroup[]) =>
  groups
    .flatMap(({ lists }) => lists)
    .map(({ key, isSwitch, choices }): Filter => {
      const chosen = choices(options).filter(isChosen)
      return { key, values: isSwitch ? [String(chosen.length > 0)] : chosen.map(valueOf) }
    })

/** Chooses what these filters ask for, and nothing else. A filter counts also when nothing is left of its kind. */
export function chooseFilters(options: FilterOptions, groups: FilterGroup[], filters: readonly Filter[]) {
  for (const { flag, lists } of groups) {
    options[flag] = true
    for (const { key, choices } of lists) {
      const values = filters
        .filter((filter) => filter.key === key)
        .flatMap((filter) => filter.values.map(String))
      if (values.some((value) => value !== 'false')) options[flag] = false
      for (const choice of choices(options)) choice.isSelected = values.includes(String(valueOf(choice)))
    }
  }
}

export function toggleChoice(options: FilterOptions, { flag, lists }: FilterGroup, choice: Choice) {
  choice.isSelected = !choice.isSelected
  options[flag] = !lists.some(({ choices }) => choices(options).some(isChosen))
  if (flag !== 'airlinesNoLimit') return
  // An alliance stands for all of its airlines.
  for (const alliance of options.allianceInfo)
    if (options.airlines.some((airline) => airline.alliance === alliance.alliance && !airline.isSelected))
      alliance.isSelected = false
}

export function toggleAlliance(options: FilterOptions, alliance: Alliance) {
  alliance.isSelected = !alliance.isSelected
  for (const airline of options.airlines)
    if (airline.alliance === alliance.alliance) airline.isSelected = alliance.isSelected
  options.airlinesNoLimit = !options.airlines.some(isChosen)
}

export const chosenAlliances = ({ allianceInfo }: FilterOptions) =>
  allianceInfo.filter(isChosen).map(({ alliance }) => alliance)

export function chooseAlliances({ allianceInfo }: FilterOptions, chosen: readonly string[]) {
  for (const entry of allianceInfo) entry.isSelected = chosen.includes(entry.alliance)
}

export function clearGroups(options: FilterOptions, groups: FilterGroup[]) {
  chooseFilters(options, groups, [])
  if (groups.some(({ flag }) => flag === 'airlinesNoLimit')) chooseAlliances(options, [])
}
