import type { FilterOption, FilterOptions } from '@flight/services/localstorage'

/** What can be chosen: a fixed option, an airline or an airport. */
export type Choice =
  FilterOption | FilterOptions['airlines'][number] | FilterOptions['airports']['org'][number]

export interface ChoiceList {
  /** Of the filter in the request. */
  key: string
  title?: string
  /** Counts each tap on a choice. */
  event?: string
  /** Its filter says "false" when it is off, and is never empty. */
  isSwitch?: boolean
  /** Its choices don't name their lowest prices. */
  isUnpriced?: boolean
  choices: (options: FilterOptions) => Choice[]
}

/** Titles are catalogue keys. */
export interface FilterGroup {
  /** Tells whether the group restricts nothing. */
  flag: Extract<keyof FilterOptions, `${string}NoLimit`>
  title: string
  /** Counts each look at the group. */
  event: string
  /** Its choice "Any" doesn't name the lowest price. */
  isAnyUnpriced?: boolean
  /** Each look at the group begins at its choice "Any". */
  opensAtTop?: boolean
  /** Count each tap on an alliance. */
  allianceEvents?: Record<string, string>
  lists: ChoiceList[]
}

const blockSwitch = (index: number, key: string, event?: string): ChoiceList => ({
  key,
  event,
  isSwitch: true,
  choices: ({ other }) => other.slice(index, index + 1),
})

/** The filters of one leg, in the order of the panel and of the request. */
export const legGroups: FilterGroup[] = [
  {
    flag: 'filterTimeNoLimit',
    title: 'filter_landing_time',
    event: 'timeline_filter_time',
    lists: [
      {
        key: 'depTime',
        title: 'filter_departure_time',
        choices: ({ filterTime }) => filterTime?.departureTime ?? [],
      },
      {
        key: 'arrTime',
        title: 'filter_arrive_time',
        choices: ({ filterTime }) => filterTime?.arriveTime ?? [],
      },
    ],
  },
  {
    flag: 'airlinesNoLimit',
    title: 'filter_airline',
    event: 'timeline_filter_airline',
    opensAtTop: true,
    allianceEvents: {
      skyteam: 'timeline_filter_skyteam',
      'star alliance': 'timeline_filter_star',
      oneworld: 'timeline_filter_oneworld',
    },
    lists: [{ key: 'airline', choices: ({ airlines }) => airlines }],
  },
  {
    flag: 'airportsNoLimit',
    title: 'filter_airport',
    event: 'timeline_filter_airport',
    opensAtTop: true,
    lists: [
      { key: 'departureAirport', title: 'filter_departure_airport', choices: ({ airports }) => airports.org },
      { key: 'arrivalAirport', title: 'filter_arrive_airport', choices: ({ airports }) => airports.dst },
      {
        key: 'transferAirport',
        title: 'filter_transfer_airport',
        choices: ({ airports }) => airports.transfer,
      },
    ],
  },
  {
    flag: 'transferTimeNoLimit',
    title: 'filter_time_length',
    event: 'timeline_filter_transittime',
    lists: [{ key: 'transferTime', choices: ({ transferTime }) => transferTime ?? [] }],
  },
  {
    flag: 'planeSizeNoLimit',
    title: 'filter_plane_size',
    event: 'timeline_filter_planeSize',
    lists: [{ key: 'planeSize', choices: ({ planeSize }) => planeSize }],
  },
  {
    flag: 'otherNoLimit',
    title: 'filter_other',
    event: 'timeline_filter_individuation',
    lists: [
      blockSwitch(0, 'blockBudgetAir', 'timeline_filter_nocheap'),
      blockSwitch(1, 'blockCodeShare', 'timeline_filter_nomultiple'),
      blockSwitch(2, 'blockMultiCabin'),
    ],
  },
]

const wayTimes = (way: 'outbound' | 'inbound', event: string): FilterGroup => ({
  flag: `${way}FilterTimeNoLimit`,
  title: `timelineC_filter_${way}_time`,
  event,
  lists: [
    {
      key: `${way}DepTime`,
      title: 'filter_departure_time',
      choices: (options) => options[`${way}FilterTime`]?.departureTime ?? [],
    },
    {
      key: `${way}ArrTime`,
      title: 'filter_arrive_time',
      choices: (options) => options[`${way}FilterTime`]?.arriveTime ?? [],
    },
  ],
})

/** The filters of whole round trips. Unlike in the results, `outbound` is here the way out. */
export const combinationGroups = (cabinType: string): FilterGroup[] => [
  wayTimes('outbound', 'timelinec_filter_departtime'),
  wayTimes('inbound', 'timelinec_filter_returntime'),
  {
    flag: 'airlinesNoLimit',
    title: 'filter_airline',
    event: 'timelinec_filter_airline',
    opensAtTop: true,
    isAnyUnpriced: true,
    lists: [{ key: 'airline', choices: ({ airlines }) => airlines }],
  },
  {
    flag: 'airportsNoLimit',
    title: 'filter_transfer_airport',
    event: 'timelinec_filter_transitariport',
    opensAtTop: true,
    isAnyUnpriced: true,
    lists: [{ key: 'transferAirport', isUnpriced: true, choices: ({ airports }) => airports.transfer }],
  },
  {
    flag: 'planeSizeNoLimit',
    title: 'filter_plane_size',
    event: 'timelinec_filter_planeSize',
    isAnyUnpriced: true,
    lists: [{ key: 'planeSize', choices: ({ planeSize }) => planeSize }],
  },
  {
    flag: 'otherNoLimit',
    title: 'filter_other',
    event: 'timeline_filter_individuation',
    lists: [
      blockSwitch(0, 'blockBudgetAir'),
      blockSwitch(1, 'blockCodeShare'),
      // No flight has a lower cabin to mix in.
      { ...blockSwitch(2, 'blockMultiCabin'), ...(cabinType === 'Economy' && { choices: () => [] }) },
    ],
  },
]
