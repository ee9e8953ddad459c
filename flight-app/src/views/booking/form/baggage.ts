import {
  chosenOption,
  ownFlight,
  totalFee,
  type PassengerBaggage,
} from '@flight/components/booking/flightBooking/baggage-choice'
import { t } from '@flight/plugins/i18n'
import type { BaggageInfo, BaggageOption, OrderBaggage } from '@flight/services/booking/records'
import type { Traveller } from '@flight/store'
import { isInfant } from '@flight/utils/service/passengers'
import { sum } from './total'

const isFreeAllowance = (option: BaggageOption | undefined) => !!option && !option.fee && option.weight > 0

const flightsOf = (entries: PassengerBaggage[]) => entries.flatMap(({ baggageOptions }) => baggageOptions)

/** The flight with the same baggage chosen as before. What was free and no longer is was never a choice to pay. */
function withChoice(flight: BaggageInfo, held?: BaggageInfo) {
  const before = chosenOption(held)
  const same = flight.baggageOptions.filter(
    ({ pieces, weight, fee }) =>
      before && pieces === before.pieces && weight === before.weight && (before.fee || !fee),
  )
  const usual = flight.baggageOptions.find(({ fee }) => !held || !fee)
  const chosen = same.find(({ code }) => code === before?.code) ?? same[0] ?? usual
  return {
    ...flight,
    baggageOptions: flight.baggageOptions.map((option) => ({ ...option, selected: option === chosen })),
  }
}

/** Whoever has chosen already keeps the choice, at the fee and with the code that it has now. */
export function baggageEntries(passengers: Traveller[], offered: BaggageInfo[], held: PassengerBaggage[]) {
  if (!offered.length) return []
  return passengers
    .filter((passenger) => !isInfant(passenger))
    .map((passenger) => {
      const own = held.find(({ guid }) => guid === passenger.guid)
      const baggageOptions = offered.map((flight, place) =>
        withChoice(flight, own && ownFlight(own, flight, place)),
      )
      return { ...passenger, baggageOptions }
    })
}

export const isAllFree = (entries: PassengerBaggage[]) =>
  entries.length > 0 && flightsOf(entries).map(chosenOption).every(isFreeAllowance)

export const baggageWeight = (entries: PassengerBaggage[]) =>
  sum(flightsOf(entries).map((flight) => chosenOption(flight)?.weight ?? 0))

/** The cheapest option that carries something, and of all flights the cheapest one that costs something. */
function lowestOffer(offered: BaggageInfo[]) {
  const lowest = offered
    .filter(({ baggageOptions }) => baggageOptions.length)
    .map(({ baggageOptions }) =>
      baggageOptions.reduce((best, option) => (best.weight === 0 || option.fee < best.fee ? option : best)),
    )
  if (!lowest.length) return undefined
  return lowest.reduce((best, option) =>
    best.fee === 0 || (option.fee && option.fee < best.fee) ? option : best,
  )
}

export function baggageText(entries: PassengerBaggage[], isOn: boolean, offered: BaggageInfo[]) {
  if (isOn) return t('baggage_choosed', { fare: totalFee(entries), weight: baggageWeight(entries) }) ?? ''
  const lowest = lowestOffer(offered)
  return (lowest && t('baggage_to_choose', { fare: lowest.fee, weight: lowest.weight })) ?? ''
}

/** What the order says of one passenger's baggage. Without a choice that is the free allowance. */
export function orderBaggage(entry: PassengerBaggage, isOn: boolean): OrderBaggage[] {
  return entry.baggageOptions.flatMap((flight) => {
    const option = isOn ? chosenOption(flight) : flight.baggageOptions.find(isFreeAllowance)
    if (!option || (!option.fee && !option.weight)) return []
    const { subOrderId, baggageType, flightNo, cities } = flight
    const { code, pieces, fee, weight } = option
    const baggage = { subOrderId: option.subOrderId, code, pieces, fee, weight }
    return { subOrderId, baggageType, flightNo, cities, baggage }
  })
}
