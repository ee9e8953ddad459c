import type { DirectOption, FilterOption, FilterOptions, SortOption } from '@flight/services/localstorage'

/** The choices that a list of results offers for one leg. */

type Labels = readonly [chinese: string, english: string]
type Sort = readonly [...Labels, sortType: string, sortOrder: 'asc' | 'des']

const CHEAPEST: Sort = ['最便宜', 'Price(Lowest)', 'price', 'asc']
const BEST: Sort = ['性价比最高', 'Cost-Effective', 'score', 'des']
const FASTEST: Sort = ['最快', 'Duration(shortest)', 'flightTime', 'asc']
const EARLIEST: Sort = ['最早出发', 'Departure(Earliest)', 'departureTime', 'asc']
const LATEST: Sort = ['最晚出发', 'Departure(Lastest)', 'departureTime', 'des']

export const legSorts = [CHEAPEST, BEST, FASTEST, EARLIEST, LATEST]
export const oneWaySorts = [BEST, CHEAPEST, FASTEST, EARLIEST, LATEST]
export const combinationSorts = [CHEAPEST, FASTEST, BEST]

const STOPS: readonly (readonly [...Labels, values: number[]])[] = [
  ['任意中转', 'Any', []],
  ['只看直飞', 'Direct', [0]],
  ['最多一次中转', 'Max.1 stop', [0, 1]],
]

const inLanguage = ([chinese, english]: readonly [...Labels, ...unknown[]], lang?: string) =>
  lang?.toUpperCase() === 'ZH' ? chinese : english

export const sortOptions = (sorts: readonly Sort[], lang?: string): SortOption[] =>
  sorts.map((sort, index) => ({
    content: inLanguage(sort, lang),
    selected: index === 0,
    sorter: { sortType: sort[2], sortOrder: sort[3], voyage: 1 },
  }))

/** `allowed` are the numbers of stops that the search allows, if it says so. */
export function directOptions(lang?: string, allowed: readonly unknown[] = []): DirectOption[] {
  const options = STOPS.map((stops) => ({
    content: inLanguage(stops, lang),
    selected: false,
    values: [...stops[2]],
  }))
  selectDirect(options, allowed)
  return options
}

/** Each choice allows one number of stops more than the one before it, and the first allows any. */
export function selectDirect(options: DirectOption[], allowed: readonly unknown[]) {
  const chosen = allowed.length < options.length ? allowed.length : 0
  options.forEach((option, index) => (option.selected = index === chosen))
}

const option = (code: string, key: string, value: FilterOption['filter']['value']): FilterOption => ({
  code,
  filter: { key, value },
  isSelected: false,
})

const WINDOWS = ['00:00-06:00', '06:00-12:00', '12:00-18:00', '18:00-24:00']

const times = (departureKey: string, arrivalKey: string) => ({
  departureTime: WINDOWS.map((window, index) => option(`dt${index + 1}`, departureKey, window)),
  arriveTime: WINDOWS.map((window, index) => option(`at${index + 1}`, arrivalKey, window)),
})

const BLOCKS = ['blockBudgetAir', 'blockCodeShare', 'blockMultiCabin']
/** These choices are on or off, which the type of the stored options does not provide for. */
const ON = true as unknown as string

/** What a single leg and a combination have in common; the answers fill the empty lists. */
const sharedFilters = (): FilterOptions => ({
  planeSize: ['L', 'M', 'S'].map((size, index) => option(`ps${index + 1}`, 'planeSize', size)),
  other: BLOCKS.map((key, index) => ({
    code: `ot${index}`,
    filter: { key, value: ON, lowestPrice: 0 },
    isSelected: false,
  })),
  airlines: [],
  allianceInfo: [],
  airports: { org: [], dst: [], transfer: [] },
  airlinesNoLimit: true,
  airportsNoLimit: true,
  planeSizeNoLimit: true,
  otherNoLimit: true,
  lowestPrice: 0,
})

export const legFilters = (): FilterOptions => ({
  filterTime: times('depTime', 'arrTime'),
  transferTime: [0, 1, 2, 3].map((hours) => option(`tt${hours}`, 'transferTime', hours)),
  ...sharedFilters(),
  filterTimeNoLimit: true,
  transferTimeNoLimit: true,
})

export const combinationFilters = (): FilterOptions => ({
  outboundFilterTime: times('outboundDepTime', 'outboundArrTime'),
  inboundFilterTime: times('inboundDepTime', 'inboundArrTime'),
  ...sharedFilters(),
  outboundFilterTimeNoLimit: true,
  inboundFilterTimeNoLimit: true,
})
