/*
 * Combines small predicates into checks for the cities, price calendars, searches and trip steps
 * read back from storage. The full search check builds on the city and leg checks, while
 * `isPartOfSearch` accepts the same record with gaps. Both step checks spread `legFields`, so a
 * change there reaches each of them.
 */
import { isDay, isPlain, isRecord, isText, listOf, optional, recordWith, type Shape } from '@toolkit/shapes'

const text = optional(isText)
const records = listOf(isRecord)

/**
 * The code must not be empty, as search ids and the city history tell cities apart by it. The
 * arrow in `s` puts off the use of `isCity`, which has no value yet while `recordWith` runs.
 */
export const isCity: Shape = recordWith({
  c: (code) => isText(code) && code !== '',
  d: text,
  ct: text,
  cy: text,
  s: optional(listOf((airport) => isCity(airport))),
})

const isDayPrice = recordWith({ price: optional(isPlain), note: text })

export const isPriceCalendar = recordWith({
  symbol: text,
  months: optional(listOf(recordWith({ days: optional(listOf(optional(isDayPrice))) }))),
})

/** The fare summary stores the days of its legs as "YYYYMMDD". */
export const withDashes = (day: string) => day.replace(/^(\d{4})(\d{2})(\d{2})$/, '$1-$2-$3')

/**
 * Takes both forms: "20190501" is tested as "2019-05-01", and a day with dashes passes through
 * `withDashes` unchanged.
 */
const isLegDay: Shape = (day) => isText(day) && isDay(withDashes(day))

const legs = listOf(
  recordWith({ depCity: optional(isCity), arrCity: optional(isCity), date: optional(isLegDay) }),
)

const hasSearchFields = recordWith({
  tripType: (type) => type === 'OW' || type === 'RT' || type === 'CT',
  depCity: isCity,
  arrCity: isCity,
  depDate: isDay,
  returnDate: optional(isDay),
  cabinType: text,
  currency: text,
  segments: optional(legs),
  sorters: optional(records),
  filters: optional(records),
  multiple: optional(recordWith({ depCity: optional(listOf(isCity)), arrCity: optional(listOf(isCity)) })),
})

/**
 * `segments` is optional among the fields, so a "CT" search has its legs tested again, this time
 * as required.
 */
export const isSearch: Shape = (search) =>
  isRecord(search) && hasSearchFields(search) && (search.tripType !== 'CT' || legs(search.segments))

const place = optional(recordWith({ c: text, d: text }))

export const isPartOfSearch = recordWith({
  depCity: place,
  arrCity: place,
  depDate: text,
  returnDate: text,
  currency: text,
  segments: optional(listOf(recordWith({ depCity: place, arrCity: place, date: text }))),
})

const legFields = {
  departCity: text,
  arrivalCity: text,
  date: text,
  selectedItem: optional(recordWith({ segments: records })),
}

export const isPickedStep = recordWith(legFields)

export const isStep = recordWith({
  ...legFields,
  sortType: listOf(recordWith({ sorter: isRecord })),
  directType: records,
  filterType: isRecord,
})
