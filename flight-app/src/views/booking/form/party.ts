import { t } from '@flight/plugins/i18n'
import type { BookingForm } from '@flight/services/booking/records'
import type { Traveller } from '@flight/store'
import { calOutDate, growToAdult, isChild, isInfant } from '@flight/utils/service/passengers'
import type { TripTimes } from './itinerary'

export interface Mix {
  adultCount: number
  childCount: number
  infantCount: number
}

/** The passengers of a booking by their age at the first departure. */
export type Party = Record<'adults' | 'children' | 'infants', Traveller[]>

type Supported = Partial<Pick<BookingForm['majorProduct'], 'supportChild' | 'supportInfant'>>

export type Problem =
  'tooManyChild' | 'onlyChild' | 'sameCard' | 'outOfDate' | 'childNotSold' | 'infantNotSold' | 'growsUp'

export interface PassengerRow {
  passenger: Traveller
  problems: Problem[]
}

const CHILDREN_PER_ADULT = 2

const WARNINGS: Record<Problem, () => string | null> = {
  tooManyChild: () => t('passengers_tooManyChild_tips'),
  onlyChild: () => t('passengers_onlyChild_tips'),
  sameCard: () => t('passengers_sameCard_tips'),
  outOfDate: () => t('booking_document_overdue'),
  childNotSold: () => '暂不支持儿童票',
  infantNotSold: () => t('passenger_not_support_infant'),
  growsUp: () => t('passenger_not_support_children_to_adult'),
}

export const warningOf = (problem: Problem) => WARNINGS[problem]() ?? ''

export function partyOf(passengers: Traveller[], firstTripTime: string): Party {
  const children = passengers.filter((passenger) => isChild(passenger, firstTripTime))
  const infants = passengers.filter((passenger) => isInfant(passenger, firstTripTime))
  const adults = passengers.filter((one) => !children.includes(one) && !infants.includes(one))
  return { adults, children, infants }
}

export const mixOf = ({ adults, children, infants }: Party): Mix => ({
  adultCount: adults.length,
  childCount: children.length,
  infantCount: infants.length,
})

export const isSameMix = (one: Mix, other: Mix) =>
  one.adultCount === other.adultCount &&
  one.childCount === other.childCount &&
  one.infantCount === other.infantCount

const hasTooManyChildren = ({ adultCount, childCount }: Mix) =>
  adultCount > 0 && childCount > adultCount * CHILDREN_PER_ADULT

const travelsAlone = ({ adultCount, childCount, infantCount }: Mix) =>
  adultCount === 0 && childCount + infantCount > 0

/** Nobody chosen: the price is that of one adult. */
export const atLeastOne = (mix: Mix): Mix =>
  mix.adultCount + mix.childCount + mix.infantCount === 0 ? { ...mix, adultCount: 1 } : mix

/**
 * The mix whose price is asked; nothing for one that can't be booked. Until passengers are chosen it is that of
 * the search, which shrinks to its adults where the supplier doesn't take the others.
 */
export function mixToVerify(mix: Mix, isChosen: boolean, { supportChild, supportInfant }: Supported) {
  const isNotSold = (mix.infantCount > 0 && !supportInfant) || (mix.childCount > 0 && !supportChild)
  if (isNotSold) return isChosen ? undefined : { ...mix, childCount: 0, infantCount: 0 }
  return hasTooManyChildren(mix) || travelsAlone(mix) ? undefined : atLeastOne(mix)
}

const cardOf = ({ credential }: Traveller) => `${credential.category} ${credential.number}`

/** Adults, children and infants, each with what stands in the way of booking. */
export function passengerRows(party: Party, supported: Supported, times: TripTimes): PassengerRow[] {
  const mix = mixOf(party)
  const cards = Object.values(party).flat().map(cardOf)
  const repeatedCard = cards.find((card, index) => cards.indexOf(card) < index)

  function rowOf(passenger: Traveller, ageClass: keyof Party) {
    const found: Record<Problem, boolean> = {
      tooManyChild: ageClass === 'adults' && hasTooManyChildren(mix),
      onlyChild: ageClass === 'children' && mix.adultCount === 0,
      sameCard: cardOf(passenger) === repeatedCard,
      outOfDate: calOutDate(passenger.credential, times.lastTripTime, passenger.nationality),
      // A supplier who says nothing gets no verification for them, so they can't be booked either.
      childNotSold: ageClass === 'children' && !supported.supportChild,
      infantNotSold: ageClass === 'infants' && !supported.supportInfant,
      growsUp: growToAdult(passenger, times.firstTripTime, times.lastTripTime),
    }
    return { passenger, problems: (Object.keys(found) as Problem[]).filter((problem) => found[problem]) }
  }

  return (['adults', 'children', 'infants'] as const).flatMap((ageClass) =>
    party[ageClass].map((passenger) => rowOf(passenger, ageClass)),
  )
}

/** The catalogue key of why these passengers can't be booked; nothing when they can, or when there are none. */
export function partyRefusal(rows: PassengerRow[], mix: Mix) {
  const problems = rows.flatMap(({ problems }) => problems)
  if (travelsAlone(mix) || problems.some((problem) => problem !== 'growsUp'))
    return 'booking_submit_err_passenger_invalid'
  return problems.length ? 'passenger_not_support_children_to_adult' : undefined
}
