import type { FlightCombination, FlightLeg, FlightSegment, ResultStep } from '@flight/services/flight/records'
import type { SegmentList, Stop, WithStops } from '@flight/services/localstorage'
import type { PickedCombination } from './step-list'

type Leg = Pick<FlightLeg, 'segments'>
type StepWithStops = Omit<ResultStep, 'flightList' | 'hiddenFlightList'> &
  Record<'flightList' | 'hiddenFlightList', WithStops<ResultStep['flightList'][number]>[]>

/**
 * Minutes of a wall-clock time "YYYY-MM-DD HH:mm". Both times of a stop are those of its own place, so the phone's
 * time zone, with its changes of the clock, has no say in them.
 */
function minutesOf(time: string) {
  const [year = NaN, month = NaN, day, hours, minutes] = (time ?? '').split(/\D+/).map(Number)
  return Date.UTC(year, month - 1, day, hours, minutes) / 60_000
}

const both = (arrival: string, departure: string, isSame: boolean) =>
  isSame ? arrival : `${arrival}/${departure}`

function stopBetween(arriving: FlightSegment, next: FlightSegment): Stop {
  const staysAtAirport = arriving.dstAirportCode === next.orgAirportCode
  const staysInCity = arriving.dstCityCode === next.orgCityCode
  return {
    type: 'stop',
    name: both(arriving.dstAirportName, next.orgAirportName, staysAtAirport),
    code: both(arriving.dstAirportCode, next.orgAirportCode, staysAtAirport),
    changeAirport: !staysAtAirport,
    ctName: both(arriving.dstCityName, next.orgCityName, staysInCity),
    ctCode: both(arriving.dstCityCode, next.orgCityCode, staysInCity),
    ft: minutesOf(next.startTime) - minutesOf(arriving.endTime),
    isOvernight: Boolean(next.isOvernight),
  }
}

/** Gateways leave names of cities out. */
const flightEntry = (segment: FlightSegment) => ({
  ...segment,
  type: 'flight' as const,
  orgCityName: segment.orgCityName || segment.orgCityCode,
  dstCityName: segment.dstCityName || segment.dstCityCode,
})

/** The flights with a stop between each two. */
export const segmentsHandle = (segments: FlightSegment[]): SegmentList =>
  segments.map(flightEntry).flatMap((flight, index, flights) => {
    const next = flights[index + 1]
    return next ? [flight, stopBetween(flight, next)] : [flight]
  })

/** These put the stops into the records themselves, which are given back as what they have become. */
function shape<Shaped extends Leg>(leg: Shaped) {
  return Object.assign(leg, { segments: segmentsHandle(leg.segments ?? []) }) as unknown as WithStops<Shaped>
}

export const segmentAdapterNew = <Shaped extends Leg>(legs: Shaped[] | null | undefined) =>
  (legs ?? []).map(shape)

export const segmentAdapter2 = segmentAdapterNew

export const segmentAdapter = (steps: ResultStep[] | null | undefined) =>
  (steps ?? []).map(
    (step) =>
      Object.assign(step, {
        flightList: segmentAdapterNew(step.flightList),
        hiddenFlightList: segmentAdapterNew(step.hiddenFlightList),
      }) as unknown as StepWithStops,
  )

export const segmentAdapterC = (combinations: FlightCombination[] | null | undefined) =>
  (combinations ?? []).map((combination) => {
    shape(combination.inbound)
    shape(combination.outbound)
    return combination as unknown as PickedCombination
  })
