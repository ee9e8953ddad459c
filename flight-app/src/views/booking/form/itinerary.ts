import { flightsOf } from '@flight/components/flights/segments'
import { adaptDate } from '@flight/filters'
import { t } from '@flight/plugins/i18n'
import type { Offer } from '@flight/services/flight/records'
import type { SearchCondition, SegmentList, Step, TimelineMode } from '@flight/services/localstorage'
import { recordsOf, textsOf } from '@flight/utils/records'

export type Search = Partial<SearchCondition>

/** Ages count at the first departure, documents must outlast the last one. Both are "YYYY/MM/DD HH:mm". */
export interface TripTimes {
  firstTripTime: string
  lastTripTime: string
}

const segmentsOf = (step: Step | undefined) =>
  step?.selectedItem ? recordsOf(step.selectedItem.segments) : []

export function tripTimes(steps: Step[]): TripTimes {
  const slashed = (time?: string) => (time ?? '').replaceAll('-', '/')
  return {
    firstTripTime: slashed((steps[0]?.selectedItem || undefined)?.departTime),
    lastTripTime: slashed(flightsOf(segmentsOf(steps.at(-1))).at(-1)?.startTime),
  }
}

/** How the gateway and the way back know the list of results that the flight was picked from. */
export function timelineModeOf(tripType: string | undefined, shown: TimelineMode | null, fromPage: string) {
  if (fromPage === 'ai') return 'AI'
  if (fromPage === 'ai1.5') return 'AI 1.5'
  if (tripType !== 'RT') return tripType ?? ''
  if (shown === 'timelineC') return 'C'
  return shown === 'normal' ? 'B' : ''
}

/** The trip in words, for friends who are asked for their data. */
export function shareDesc(steps: Step[], lang: string) {
  const [comma, dash, end] = lang === 'ZH' ? ['，', '-', '；\n'] : [', ', ' - ', '; \n']
  return steps
    .map(
      (step) =>
        `${adaptDate(step.date, 'md', lang) ?? ''}${comma}${step.departCity}${dash}${step.arrivalCity}`,
    )
    .join(end)
}

type Cabins = Pick<Offer, 'cabinType' | 'multiCabinTypes' | 'multiCabinList'>

export function cabinText(fare: Cabins | undefined) {
  if (!fare?.multiCabinTypes) return t(fare?.cabinType) ?? ''
  return textsOf(fare.multiCabinTypes)
    .map((cabin) => `${t(cabin) ?? ''} `)
    .join('+ ')
}

/** The steps with what an offer says about them: each flight's cabin, and the stops that need new tickets. */
export function stepsOfOffer(steps: Step[], changeTickets: boolean[] | undefined, fare: Cabins | undefined) {
  let flights = 0

  function mark(segment: SegmentList[number]): SegmentList[number] {
    if (segment.type === 'stop') return { ...segment, isChangeTickets: changeTickets?.[flights - 1] }
    flights += 1
    const cabins = fare?.multiCabinList
      ? recordsOf(fare.multiCabinList).findLast(({ flightNo }) => flightNo === segment.flightNo)
      : fare
    return { ...segment, cabinType: cabins?.cabinType ?? segment.cabinType }
  }

  return steps.map((step) =>
    step.selectedItem
      ? { ...step, selectedItem: { ...step.selectedItem, segments: segmentsOf(step).map(mark) } }
      : step,
  )
}
