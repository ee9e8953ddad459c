/*
 * Repairs, changes and words the choices that narrow a list of rates. `readFilter` cleans stored
 * data, the changing functions return copies, and `filterChips` labels what is set, which means
 * truthy. Price travels as the text "lowest-highest": typed bounds go through `priceRange` and
 * `inRisingOrder` before `adaptPrice` words them.
 */
import { t } from '@hotel/plugins/i18n'
import { FILTER_INIT, type RatePlanFilter } from '@hotel/services/hotel-data'

export type FilterField = Exclude<keyof RatePlanFilter, 'isChange'>

export const ANY_BREAKFAST = 3

const CHOICES = [1, 2, 3]

const FIELDS: FilterField[] = [
  'breakfast',
  'bedType',
  'price',
  'cancelable',
  'discountDiscount',
  'bookable',
  'discountCashback',
]

/** A stored filter with nothing in it that the screens can't show. */
export function readFilter(stored: Partial<RatePlanFilter>): RatePlanFilter {
  // The comparison is strict, so a stored "2" in text form becomes null just as 7 does.
  const choice = (value: unknown) => CHOICES.find((choice) => choice === value) ?? null
  return {
    ...FILTER_INIT,
    ...stored,
    breakfast: choice(stored.breakfast),
    bedType: choice(stored.bedType),
    price: (typeof stored.price === 'string' && stored.price) || null,
  }
}

export const checkFilter = (filter: RatePlanFilter) => FIELDS.some((field) => filter[field])

export const isSameFilter = (one: RatePlanFilter, other: RatePlanFilter) =>
  FIELDS.every((field) => one[field] === other[field])

/**
 * The initial values are spread last so that they win over the ones being cleared.
 */
export const withoutFields = (filter: RatePlanFilter, fields: FilterField[]): RatePlanFilter => ({
  ...filter,
  ...Object.fromEntries(fields.map((field) => [field, FILTER_INIT[field]])),
})

/** Sets a value, or takes it away when it is set already. */
export const toggled = (filter: RatePlanFilter, field: FilterField, value: number | string | true) =>
  filter[field] === value ? withoutFields(filter, [field]) : { ...filter, [field]: value }

export function priceBounds(price: string | null) {
  const [lowest = '', highest = ''] = (price ?? '').split('-')
  return { lowest, highest }
}

/** The range between two typed bounds, of which only the digits count. */
export function priceRange(lowestText: string, highestText: string) {
  const [lowest, highest] = [lowestText.replace(/\D/g, ''), highestText.replace(/\D/g, '')]
  // A missing lower bound is written as 0, a missing upper one stays empty: "" and "200" give
  // "0-200", "2,000" and "" give "2000-".
  return { lowest, highest, price: lowest || highest ? `${lowest || 0}-${highest}` : null }
}

export function inRisingOrder(price: string | null) {
  const { lowest, highest } = priceBounds(price)
  // Compared as numbers, because as text "800" would come after "1000". A range with an open end
  // stays as it is.
  return lowest && highest && Number(lowest) > Number(highest) ? `${highest}-${lowest}` : price
}

export function adaptPrice(price: string | null) {
  const { lowest, highest } = priceBounds(price)
  if (!highest) return `¥ ${lowest}以上`
  return Number(lowest) === 0 ? `¥ ${highest}以下` : `¥ ${lowest} ~ ${highest}`
}

/** One for each value that the user can have set. */
export function filterChips(filter: RatePlanFilter) {
  const chips: { field: FilterField; text: string }[] = [
    { field: 'breakfast', text: t(`filter_breakfast_${filter.breakfast}`) },
    { field: 'bedType', text: t(`filter_bed_${filter.bedType}`) },
    { field: 'price', text: adaptPrice(filter.price) },
    { field: 'cancelable', text: t('policy_can_cancel') },
    { field: 'discountDiscount', text: t('have_coupon') },
    { field: 'bookable', text: t('bookable') },
  ]
  // The list above also holds texts for unset fields, such as a price of null; they are dropped
  // here.
  return chips.filter(({ field }) => filter[field])
}
