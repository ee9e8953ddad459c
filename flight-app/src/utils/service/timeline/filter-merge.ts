import type { CombinationResults, ResultStep, TimeWindowPrice } from '@flight/services/flight/records'
import type { FilterOption, FilterOptions, Step } from '@flight/services/localstorage'
import { recordsOf } from '@flight/utils/records'

/** Each answer brings the lowest price of every choice, and the airlines and airports there are to choose from. */

/** The gateway leaves out lists that have no entry, or sends nothing in their place. */
type List<Entry> = Entry[] | null | undefined

type Priced = { lowestPrice: number }
type Blocks = Pick<
  ResultStep | CombinationResults,
  'blockBudgetAirLowest' | 'blockCodeShareLowest' | 'blockMultiCabinLowest'
>

/** A choice that the answer does not mention keeps its price. */
function takePrices<Price extends Priced>(
  options: FilterOption[] = [],
  prices: List<Price>,
  valueOf: (price: Price) => FilterOption['filter']['value'],
) {
  for (const { filter } of options) {
    const price = recordsOf(prices).findLast((candidate) => valueOf(candidate) === filter.value)
    if (price) filter.lowestPrice = price.lowestPrice
  }
}

const windowOf = ({ timeValue }: TimeWindowPrice) => timeValue

/** The answer's entries, chosen as those of the same key were before. */
export const compare = <Entry extends object>(
  current: (Entry & { isSelected?: boolean })[],
  entries: List<Entry>,
  key = 'code' as keyof Entry,
) =>
  recordsOf(entries).map((entry) => ({
    ...entry,
    isSelected: Boolean(current.findLast((known) => known[key] === entry[key])?.isSelected),
  }))

/** Every flight arrives within one of the windows, so the cheapest of them is the cheapest of all. */
function lowestOf(windows: List<TimeWindowPrice>) {
  const prices = recordsOf(windows)
    .map(({ lowestPrice }) => lowestPrice)
    .filter(Boolean)
  return prices.length ? Math.min(...prices) : 0
}

function takeBlockPrices(options: FilterOptions, answer: Partial<Blocks>) {
  const prices = [answer.blockBudgetAirLowest, answer.blockCodeShareLowest, answer.blockMultiCabinLowest]
  options.other.forEach(({ filter }, index) => (filter.lowestPrice = prices[index]))
}

export function segmentFilter(
  { filterType }: Step,
  answer: Omit<ResultStep, 'flightList' | 'hiddenFlightList'>,
) {
  takePrices(filterType.filterTime?.departureTime, answer.depTimeInfo, windowOf)
  takePrices(filterType.filterTime?.arriveTime, answer.arrTimeInfo, windowOf)
  takePrices(filterType.transferTime, answer.transferTimeInfo, ({ transfer }) => transfer)
  takePrices(filterType.planeSize, answer.planeSizes, ({ size }) => size)
  filterType.airlines = compare(filterType.airlines, answer.airlines)
  filterType.allianceInfo = compare(filterType.allianceInfo, answer.allianceInfo, 'alliance')
  const { org, dst, transfer } = filterType.airports
  filterType.airports = {
    org: compare(org, answer.airport?.org),
    dst: compare(dst, answer.airport?.dst),
    transfer: compare(transfer, answer.airport?.transfer),
  }
  filterType.lowestPrice = lowestOf(answer.arrTimeInfo)
  takeBlockPrices(filterType, answer)
}

export function segmentFilterC({ filterType }: Step, answer: Partial<CombinationResults>) {
  takePrices(filterType.outboundFilterTime?.departureTime, answer.outDepTimeInfo, windowOf)
  takePrices(filterType.outboundFilterTime?.arriveTime, answer.outArrTimeInfo, windowOf)
  takePrices(filterType.inboundFilterTime?.departureTime, answer.inDepTimeInfo, windowOf)
  takePrices(filterType.inboundFilterTime?.arriveTime, answer.inArrTimeInfo, windowOf)
  takePrices(filterType.planeSize, answer.planeSizes, ({ size }) => size)
  filterType.airlines = compare(filterType.airlines, answer.airlineInfo)
  filterType.allianceInfo = compare(filterType.allianceInfo, answer.allianceInfo, 'alliance')
  filterType.airports.transfer = compare(filterType.airports.transfer, answer.transferAirports)
  filterType.lowestPrice = lowestOf(answer.outArrTimeInfo)
  takeBlockPrices(filterType, answer)
}
