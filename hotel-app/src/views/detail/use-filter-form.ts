/*
 * Lets a filter be edited without touching the stored one until store is called. Toggles act at
 * once, while typed price bounds wait in their own fields until commitBounds turns them into a
 * price.
 */
import { FILTER_INIT, hotelData, type RatePlanFilter } from '@hotel/services/hotel-data'
import {
  inRisingOrder,
  isSameFilter,
  priceBounds,
  priceRange,
  readFilter,
  toggled,
  type FilterField,
} from '@hotel/utils/rate-filter'
import { reactive, readonly, shallowRef } from 'vue'

/** A working copy of the stored filter. The two bounds of the price are free text until they are committed. */
export function useFilterForm() {
  const filter = shallowRef<RatePlanFilter>({ ...FILTER_INIT })
  const bounds = reactive(priceBounds(null))
  // What store compares with to set isChange, which useStay reads to decide whether to ask for
  // rates again.
  let previousFilter = filter.value
  let isTyping = false

  function show(next: RatePlanFilter) {
    filter.value = next
    isTyping = false
    Object.assign(bounds, priceBounds(next.price))
  }

  function toggle(field: FilterField, value: number | string | true) {
    const next = toggled(filter.value, field, value)
    // Choosing a price rewrites both bounds and drops uncommitted typing; other fields leave a
    // half-typed bound alone.
    if (field === 'price') show(next)
    else filter.value = next
  }

  function type(bound: keyof typeof bounds, text: string) {
    bounds[bound] = text
    isTyping = true
  }

  function commitBounds() {
    if (!isTyping) return
    isTyping = false
    const { price, ...digits } = priceRange(bounds.lowest, bounds.highest)
    Object.assign(bounds, digits)
    filter.value = { ...filter.value, price }
  }

  function store() {
    // Text still being typed has to enter the filter before the comparison, or the change would be
    // missed.
    commitBounds()
    const isChange = !isSameFilter(filter.value, previousFilter)
    hotelData.setRatePlanFilter({ ...filter.value, price: inRisingOrder(filter.value.price), isChange })
  }

  void hotelData.getRatePlanFilter((stored) => show((previousFilter = readFilter(stored))))

  return {
    filter: readonly(filter),
    bounds: readonly(bounds),
    toggle,
    type,
    commitBounds,
    // The comparison value stays, so clearing a filter that was set still counts as a change.
    reset: () => show({ ...FILTER_INIT }),
    store,
  }
}
