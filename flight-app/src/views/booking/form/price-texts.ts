import { currencyInt, keepTwoNumber } from '@flight/filters'
import { t } from '@flight/plugins/i18n'
import type { VerifiedPrice } from '@flight/services/booking/records'
import type { Mix } from './party'

export type Rate = Pick<VerifiedPrice, 'symbol' | 'currencyRate'>

/** Orders can be paid in these; in any other currency a price is an estimate. */
const SETTLED_CURRENCIES = ['CNY', 'USD', 'AUD', 'UZD', 'EUR', 'NZD']
const LONGEST_TOTAL = 17

/** The longest text that each size is for, with the size of the word "estimate" behind it. */
const TOTAL_SIZES = [
  { length: 10, size: 40, estimateSize: 30 },
  { length: 13, size: 34, estimateSize: 28 },
  { length: 15, size: 30, estimateSize: 26 },
  { length: Infinity, size: 28, estimateSize: 24 },
]

export const isForeignCurrency = (currency: string) => !SETTLED_CURRENCIES.includes(currency)

export const converted = (yuan: number, { symbol, currencyRate }: Rate) =>
  `${symbol} ${keepTwoNumber(yuan * currencyRate)}`

/** The total in another currency, in letters small enough for the price bar. */
export function convertedTotal(total: number, { symbol, currencyRate }: Rate) {
  const spaced = currencyInt(total === 0 ? 1 : total * currencyRate, symbol)
  const text = spaced.length > LONGEST_TOTAL ? spaced.replace(/\s/g, '') : spaced
  const { size, estimateSize } = TOTAL_SIZES.find(({ length }) => text.length <= length)!
  return { text, size, estimateSize, isCut: text.length > LONGEST_TOTAL }
}

export function mixText({ adultCount, childCount, infantCount }: Mix) {
  const counts = [
    [adultCount, adultCount > 1 ? 'adults' : 'adult'],
    [childCount, 'children'],
    [infantCount, 'infants'],
  ] as const
  const texts = counts.filter(([count]) => count > 0).map(([count, name]) => ` , ${count}${t(name)}`)
  return texts.join('') || ` , 1${t('adults')}`
}

/** Nothing when no fare has risen. A child's rise counts only for a party with children, once these were priced. */
export function priceRiseText(price: VerifiedPrice, mix: Mix, hasPricedChildren: boolean) {
  const { adtPriceChangedAmount: adultRise, chdPriceChangedAmount: childRise } = price
  const isAdultsOnly = mix.childCount + mix.infantCount === 0
  const hasChildRise = childRise > 0 && hasPricedChildren && !isAdultsOnly
  if (adultRise <= 0 && !hasChildRise) return undefined
  const amounts = {
    x: converted(adultRise, price),
    z: converted(childRise, price),
    y: converted(price.totalPrice, price),
  }
  if (adultRise <= 0) return t('booking_price_change_msg3', amounts)!
  if (isAdultsOnly) return t('booking_price_change_msg1', amounts)!
  return t(hasChildRise ? 'booking_price_change_msg4' : 'booking_price_change_msg2', amounts)!
}
