import { amountOf } from '@flight/services/booking/answers'
import type { ChosenInsurance, Insurance, Passenger } from '@flight/services/booking/records'
import { recordsOf } from '@flight/utils/records'
import { insurancesIsLimited } from '@flight/utils/service/insurance'
import { gridPosition, isDelayInsurance } from '@flight/utils/service/insurance-choice'
import { addYear, birthdayOf } from '@flight/utils/service/passengers'
import { sum } from './total'

const AGE_OF_MAJORITY = 18

const ACCIDENT = { title: '选择意外险 出行更安心', content: '飞行有保障，最高赔付320万/份' }

/** What is proposed to a member without insurance, the best first. */
const SUGGESTIONS = [
  { type: 'INTER_TRAVEL', title: '购买旅行险 出行全面保障', content: '意外伤害、行李航班延误等全面保障' },
  {
    type: 'SCHENGEN_INTER_TRAVEL',
    title: '您还没选择申根签证保险',
    content: '申根签证保险是办理申根签证的前提，拥有意外伤害、行李航班延误等旅行全面保障',
  },
  { type: 'DOMESTIC_FLIGHT_ACCIDENT', ...ACCIDENT },
  { type: 'INTER_FLIGHT_ACCIDENT', ...ACCIDENT },
  { type: 'FLIGHT_ACCIDENT', ...ACCIDENT },
]

export interface Suggestion {
  index: number
  title: string
  content: string
}

/** An insurance that nobody has yet, with the gateway's default among its sub-products. */
function unchosen(insurance: Insurance): ChosenInsurance {
  const plain = { ...insurance, passenger: [] as Passenger[], insuranceSubCode: '' } as ChosenInsurance
  if (!insurance.bookingSubProducts) return plain

  const isDelay = isDelayInsurance(insurance)
  const subProducts = recordsOf(insurance.bookingSubProducts).map((subProduct) => ({ ...subProduct }))
  const marked = subProducts.findIndex(({ selected }) => selected)
  const priced = subProducts.findIndex(({ price }) => amountOf(price) > 0)
  const index = isDelay && marked === -1 ? Math.max(priced, 0) : marked
  const usual = subProducts[index]
  const { price, childPrice, totalPrice, totalChildPrice } = insurance
  return {
    ...plain,
    bookingSubProducts: subProducts,
    origin: { price, childPrice, totalPrice, totalChildPrice, ...(isDelay && gridPosition(index)) },
    ...(usual && {
      selectedBookingSubProductIndex: index,
      defaultBookingSubProductsIndex: index,
      insuranceSubCode: usual.subProductId,
    }),
    ...(usual && isDelay && { priceDetails: usual.priceDetails }),
  }
}

/** A delay insurance without a price means that these flights can't be insured against delay. */
export function offeredInsurances(insurances: Insurance[]) {
  const hasNoDelay = insurances.some((insurance) => isDelayInsurance(insurance) && insurance.price === 0)
  return insurances.filter((insurance) => !hasNoDelay || !isDelayInsurance(insurance)).map(unchosen)
}

/** Another form can give an insurance another code. */
export const sameInsurance = (offered: ChosenInsurance[], earlier: Insurance) =>
  offered.find(({ insuranceCode }) => insuranceCode === earlier.insuranceCode) ??
  offered.find(
    ({ insuranceType, insuranceName }) =>
      insuranceType === earlier.insuranceType && insuranceName === earlier.insuranceName,
  )

/** Where an insurance has the cover that was chosen on an earlier form; -1 when that is no longer offered. */
export function placeOfCover(insurance: ChosenInsurance, earlier: ChosenInsurance) {
  const place = earlier.selectedBookingSubProductIndex ?? -1
  const cover = earlier.bookingSubProducts?.[place]
  if (!cover) return insurance.defaultBookingSubProductsIndex
  return recordsOf(insurance.bookingSubProducts).findIndex(({ price, beginDays, endDays }, index) => {
    const isSame = isDelayInsurance(insurance)
      ? index === place
      : beginDays === cover.beginDays && endDays === cover.endDays
    return isSame && amountOf(price) > 0
  })
}

export const insurancesFare = (insurances: ChosenInsurance[]) =>
  sum(
    insurances.map((insurance) => {
      const pieces = isDelayInsurance(insurance) ? 1 : amountOf(insurance.pieces ?? 1)
      return amountOf(insurance.price) * pieces * insurance.passenger.length
    }),
  )

export const eligible = (passengers: Passenger[], insurance: Insurance, limitDate: string) =>
  passengers.filter((passenger) => !insurancesIsLimited(limitDate, insurance, passenger))

/** Who is insured after a change of passengers: those who stayed, then the new ones, as far as they may be. */
export function stillInsured(
  insurance: ChosenInsurance,
  now: Passenger[],
  before: Passenger[],
  limitDate: string,
) {
  const stayed = insurance.passenger.flatMap(({ guid }) => now.find((one) => one.guid === guid) ?? [])
  const known = [...before, ...stayed].map(({ guid }) => guid)
  return eligible([...stayed, ...now.filter(({ guid }) => !known.includes(guid))], insurance, limitDate)
}

/** An insurance needs one insured passenger who is of age on the day of the last flight. */
export const hasOneOfAge = (insured: Passenger[], limitDate: string) =>
  insured.some(
    (passenger) => addYear(birthdayOf(passenger) ?? '', AGE_OF_MAJORITY) <= limitDate.replaceAll('-', '/'),
  )

export function suggestionFor(insurances: Insurance[], passengers: Passenger[], limitDate: string) {
  // Insurances of one type cancel each other in pairs.
  const isOffered = (type: string) =>
    insurances.filter(({ insuranceType }) => insuranceType === type).length % 2
  const best = SUGGESTIONS.find(({ type }) => isOffered(type))
  if (!best) return undefined
  const index = insurances.findLastIndex(({ insuranceType }) => insuranceType === best.type)
  if (!hasOneOfAge(eligible(passengers, insurances[index]!, limitDate), limitDate)) return undefined
  return { index, title: best.title, content: best.content } satisfies Suggestion
}
