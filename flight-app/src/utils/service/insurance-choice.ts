import { i18n, t } from '@flight/plugins/i18n'
import type { ChosenInsurance, Insurance, InsuranceSubProduct } from '@flight/services/booking/records'
import type { TripType } from '@flight/services/flight/records'
import type { SearchCondition } from '@flight/services/localstorage'
import { textOf } from '@toolkit/shapes'
import { dateStrFormat } from '../tools/dateTool'

type Typed = Pick<Insurance, 'insuranceType'>
type Priced = Pick<InsuranceSubProduct, 'price'>

/** The sub-products of a delay insurance stand in rows of three payouts, one row for each delay. */
const PAYOUTS = [0, 1, 2]

export const isDelayInsurance = ({ insuranceType }: Typed) => insuranceType === 'DYNAMIC_FLIGHT_DELAY'

export const isTravelInsurance = ({ insuranceType }: Typed) =>
  insuranceType === 'INTER_TRAVEL' || insuranceType === 'SCHENGEN_INTER_TRAVEL'

/** The day of the last flight, on which the age of the insured counts. */
export function insuranceLimitDate(condition: Partial<SearchCondition> | null | undefined) {
  if (condition?.tripType === 'RT') return condition.returnDate ?? ''
  if (condition?.tripType !== 'CT') return condition?.depDate ?? ''
  const date = condition.segments?.at(-1)?.date || condition.segments?.at(-2)?.date
  return date ? dateStrFormat(date.replaceAll('-', '')) : ''
}

export function takePrices(insurance: Insurance, { price, childPrice }: InsuranceSubProduct) {
  Object.assign(insurance, { price, childPrice, totalPrice: price, totalChildPrice: childPrice })
}

/** Without an `index` none is chosen: the gateway needn't name a default. */
export function chooseSubProduct(insurance: ChosenInsurance, index = -1) {
  const subProducts = insurance.bookingSubProducts ?? []
  if (!subProducts.length) return
  const chosen = subProducts[index]
  for (const subProduct of subProducts) subProduct.selected = subProduct === chosen
  insurance.selectedBookingSubProductIndex = chosen && index
  insurance.insuranceSubCode = chosen?.subProductId ?? ''
  insurance.priceDetails = chosen?.priceDetails ?? []
  if (chosen) takePrices(insurance, chosen)
}

/** An insurance that nobody has is offered at its first prices again. */
export function restorePrices(insurance: ChosenInsurance) {
  if (!insurance.origin) return
  const { price, childPrice, totalPrice, totalChildPrice } = insurance.origin
  Object.assign(insurance, { price, childPrice, totalPrice, totalChildPrice })
}

export const gridPosition = (index: number) => ({
  dalayTimeSelectIndex: Math.floor(index / PAYOUTS.length),
  amountSelectIndex: index % PAYOUTS.length,
})

export const gridIndex = (delay: number, payout: number) => delay * PAYOUTS.length + payout

export const isShowAmount = (grid: Priced[], delay: number, payout: number) =>
  Boolean(Number(grid[gridIndex(delay, payout)]?.price))

export const isShowTime = (grid: Priced[], delay: number) =>
  PAYOUTS.some((payout) => isShowAmount(grid, delay, payout))

/** The cell of this delay with the same payout or, where that is not offered, with the lowest one that is. */
export function cellOfDelay(grid: Priced[], delay: number, payout: number) {
  const offered = [payout, ...PAYOUTS].find((candidate) => isShowAmount(grid, delay, candidate))
  return gridIndex(delay, offered ?? payout)
}

function dayCount(text: string, count: number) {
  const blank = i18n.locale === 'ZH' ? '' : ' '
  return `${text}${blank}${t(count === 1 ? 'day' : 'days')}`
}

/** For how long a travel insurance covers: "1-3天", "5 days". */
export function textInsuranceDate(
  tripType: TripType | undefined,
  beginDays?: number,
  endDays?: number,
  duration?: number,
) {
  const [first, last, whole] = [beginDays ?? endDays, endDays, duration].map(textOf)
  if (tripType === 'RT' && whole) return dayCount(whole, Number(whole))
  if (tripType !== 'OW' || !last) return ''
  return dayCount(first === last || !first ? last : `${first}-${last}`, Number(last))
}
