import { listOf } from '@toolkit/shapes'
import { handOverRecord, storedRecord } from '@toolkit/stored-record'
import type {
  AirlinePrice,
  AirportPrice,
  Alliance,
  Flight,
  FlightLeg,
  FlightSegment,
  Sorter,
} from '../flight/records'
import { isPickedStep, isStep } from '../flight/shapes'
import { storageName } from './keys'

/** The connection between two flights. Its names and codes hold both places where the traveller must change. */
export interface Stop {
  type: 'stop'
  name: string
  code: string
  changeAirport: boolean
  ctName: string
  ctCode: string
  /** Minutes. */
  ft: number
  isOvernight: boolean
  isChangeTickets?: boolean
}

/** Flights with the stops between them. */
export type SegmentList = ((FlightSegment & { type: 'flight' }) | Stop)[]

export type WithStops<Leg extends Pick<FlightLeg, 'segments'>> = Omit<Leg, 'segments'> & {
  segments: SegmentList
}

export interface SortOption {
  content: string
  selected: boolean
  sorter: Sorter
}

export interface DirectOption {
  content: string
  selected: boolean
  /** The allowed numbers of stops; empty for any. */
  values: number[]
}

export interface FilterOption {
  code: string
  filter: { key: string; value: string | number; lowestPrice?: number }
  isSelected: boolean
}

type Selectable<Entry> = Entry & { isSelected?: boolean }

interface FilterTimes {
  departureTime: FilterOption[]
  arriveTime: FilterOption[]
}

/** The filters of one leg. A group without limit has no chosen entry. */
export interface FilterOptions {
  filterTime?: FilterTimes
  /** A list of combinations has the times of both ways. */
  outboundFilterTime?: FilterTimes
  inboundFilterTime?: FilterTimes
  transferTime?: FilterOption[]
  planeSize: FilterOption[]
  other: FilterOption[]
  airlines: Selectable<AirlinePrice>[]
  allianceInfo: Selectable<Alliance>[]
  airports: Record<'org' | 'dst' | 'transfer', Selectable<AirportPrice>[]>
  filterTimeNoLimit?: boolean
  outboundFilterTimeNoLimit?: boolean
  inboundFilterTimeNoLimit?: boolean
  transferTimeNoLimit?: boolean
  planeSizeNoLimit: boolean
  otherNoLimit: boolean
  airlinesNoLimit: boolean
  airportsNoLimit: boolean
  /** 0 when no price is known. */
  lowestPrice: number
}

/** One leg of the search with its options and, once it is picked, its flight. */
export interface Step {
  departCity: string
  arrivalCity: string
  departCityC: string
  arrivalCityC: string
  date: string
  /** Only where one step stands for a whole round trip. */
  returnDate?: string
  timelineC?: boolean
  sortType: SortOption[]
  directType: DirectOption[]
  filterType: FilterOptions
  selectedItem?: WithStops<Flight> | null | ''
}

/** A leg as the fare summary leaves it for the booking form: with its flight, and without options. */
export interface PickedStep extends Pick<
  Step,
  'departCity' | 'arrivalCity' | 'departCityC' | 'arrivalCityC' | 'date'
> {
  selectedItem: WithStops<
    Pick<Flight, 'departTime' | 'duration' | 'crossDay' | 'segments' | 'cheapestPrices'>
  >
}

export const { get: getStepList } = storedRecord<Step[]>(storageName.STEPLIST, listOf(isStep))

/** The same record for the booking form, which needs no options: the fare summary stores none. */
export const { get: getPickedSteps } = storedRecord<Step[]>(storageName.STEPLIST, listOf(isPickedStep))

export const { set: setStepList, holds: holdsStepList } = handOverRecord<Step[] | PickedStep[]>(
  storageName.STEPLIST,
)
