/*
 * Resets the filter when the screen is set up, then offers three ways to change it. Each one
 * writes the new filter to the store before calling getRatePlans, because the poll builds its
 * request from the store.
 */
import { hotelData } from '@hotel/services/hotel-data'
import { umengService } from '@hotel/services/umeng'
import { useDetailStore } from '@hotel/store/hotel-detail'
import { ANY_BREAKFAST, toggled, withoutFields, type FilterField } from '@hotel/utils/rate-filter'
import { getQueryStringByName as getQuery } from '@toolkit/addresses'
import type { RatePoll } from './use-rate-poll'
import type { DetailVariant } from './variants'

/** Each hotel starts with a clean filter, and each change of it starts a poll. */
export function useRateFilter(rates: RatePoll, variant: DetailVariant) {
  const store = useDetailStore()

  store.setFilterMutation({ ...hotelData.clearAndInitFilter(), bookable: getQuery('bookable') === '1' })
  if (store.ratePlanFilter.bookable) hotelData.setRatePlanFilter(store.ratePlanFilter)

  function changeFilter(field: FilterField, value?: number) {
    if (field === 'breakfast') umengService.mobEventClick('hotel_detail_bf_click')
    if (field === 'cancelable') umengService.mobEventClick('hotel_detail_cancel_click')
    // Breakfast is toggled with ANY_BREAKFAST whatever value is passed; another field without a
    // value is toggled with true.
    store.setFilterMutation(
      toggled(store.ratePlanFilter, field, field === 'breakfast' ? ANY_BREAKFAST : (value ?? true)),
    )
    // Takes the rates for the old filter off the list at once, rather than when new ones arrive.
    if (variant.filterEmptiesList) store.setRatePlanListMutation([])
    rates.endFirstLoading()
    rates.getRatePlans()
  }

  function deleteFilters(fields: FilterField[]) {
    store.setFilterMutation(withoutFields(store.ratePlanFilter, fields))
    // Ending the first loading hands the wait over from the progress bar to the wait sign;
    // variants that remove filters at once skip this.
    if (!variant.removesFiltersAtOnce) rates.endFirstLoading()
    rates.getRatePlans()
  }

  function clearFilter() {
    store.setFilterMutation(hotelData.clearAndInitFilter())
    rates.endFirstLoading()
    rates.getRatePlans()
  }

  return { changeFilter, deleteFilters, clearFilter }
}
