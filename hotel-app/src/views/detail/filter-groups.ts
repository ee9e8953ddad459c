/*
 * Lists the choices of the rate filter as plain data, each group tied to the one filter field that
 * its options set. A new choice needs a catalogue key and a value that the filter understands for
 * that field.
 */
import type { FilterField } from '@hotel/utils/rate-filter'

interface FilterGroup {
  /** Catalogue keys, as the options' texts. */
  title: string
  field: FilterField
  /**
   * Ranges are written as `from-to`, and `2000-` has no upper end. Numbers don't follow the
   * position: the first breakfast option stands for 3.
   */
  options: [text: string, value: number | string | true][]
}

export const filterGroups: FilterGroup[] = [
  {
    title: 'price',
    field: 'price',
    options: [
      ['price_below_200', '0-200'],
      ['price_200_to_400', '200-400'],
      ['price_400_to_600', '400-600'],
      ['price_600_to_800', '600-800'],
      ['price_800_to_1000', '800-1000'],
      ['price_1000_to_1300', '1000-1300'],
      ['price_1300_to_1600', '1300-1600'],
      ['price_1600_to_2000', '1600-2000'],
      ['price_over_2000', '2000-'],
    ],
  },
  { title: 'hotel_cancel', field: 'cancelable', options: [['policy_free_cancel', true]] },
  {
    title: 'bed_type',
    field: 'bedType',
    options: [
      ['single_bed', 1],
      ['double_bed', 2],
      ['multiple_bed', 3],
    ],
  },
  {
    title: 'meal',
    field: 'breakfast',
    options: [
      ['offer_breakfast', 3],
      ['single_breakfast', 1],
      ['double_breakfast', 2],
    ],
  },
  { title: 'other_service', field: 'bookable', options: [['bookable', true]] },
  { title: 'have_coupon', field: 'discountDiscount', options: [['have_coupon', true]] },
]
