import type { CabinTypeEnum, TripTypeEnum } from '@flight/constants/enum_types_constant'

/** What the gateway tells about cities, flights and offers. Points in time are local to their airport. */

export type TripType = (typeof TripTypeEnum)[keyof typeof TripTypeEnum]

export type CabinType = (typeof CabinTypeEnum)[keyof typeof CabinTypeEnum]

/** A city or an airport. */
export interface City {
  c: string
  t: 'C' | 'A'
  /** The name in the language that it was asked in. */
  d: string
  /** Outside the Chinese mainland. */
  i: boolean
  district?: string
  /** The names of its city and of its country. */
  ct?: string
  cy?: string
  /** The airports of a city. */
  s?: City[]
  a?: string
  dt?: string | number
  lat?: number
  lon?: number
}

export interface PriceCalendarRequest {
  currency: string
  from: string
  to: string
  fromType: City['t']
  toType: City['t']
  tripType: TripType
  seatClass: string
  isDirectOnly: boolean
  showPrice: boolean
  /** Today and the departure as "YYYYMMDD". */
  current: string
  depDate: string | null
  lang: string
}

export interface PriceCalendarDay {
  /** 0 when nothing is known. */
  price: number
  lowest: boolean
  holiday: boolean
  note: string
  work: boolean
}

/** Months begin with the present one. Each holds six weeks from a Sunday on. */
export interface PriceCalendar {
  symbol: string
  months: { days: PriceCalendarDay[] }[]
}

export interface Banner {
  imageUrl: string
  jumpType: 'link' | 'search'
  link?: string
  name?: string
  reDirect?: {
    departureCode: string
    returnCode: string
    tripType: TripType
    seatType: CabinType
    departureDate: string
    returnDate: string
  }
}

export interface TextBanner {
  title: string
  link: string
}

export interface TicketNotice {
  code: string
  name: string
  desc: string
}

type Place = Pick<City, 'c' | 't'>

export interface SearchSessionRequest {
  lang: string
  enableMagic: boolean
  magicEnabled: boolean
  queryObj: {
    tripType: TripType
    /** One entry for each leg, with its date as "YYYYMMDD". */
    item: { from: Place; to: Place; date: string }[]
    passengerInfo: unknown[]
    cabinType: string
    isDomesticCabinType: number
    cabinAlert: boolean
  }
  supplier: unknown[]
  partnerId: null
  adultAmount: number
  childAmount: number
}

export interface Sorter {
  sortType: string
  sortOrder: 'asc' | 'des'
  voyage: number
}

/** Without values it restricts nothing. `voyage` is the leg, from 0. */
export interface Filter {
  key: string
  values: (string | number)[]
  voyage?: number
}

export interface PollingRequest {
  currency: string
  lang: string
  sorters: Sorter[]
  filters: Filter[]
  pageNumber: number
  pageSize: number
  sessionId: string
  voyage?: number
  needHiding?: boolean
  /** The flights picked on earlier legs. */
  voyageInfo?: { fuk: string; voyage: number }[]
}

export interface FlightSegment {
  flightNo: string
  airlineCode: string
  airlineName: string
  orgAirportCode: string
  orgAirportName: string
  orgCityCode: string
  orgCityName: string
  orgTerminal: string
  dstAirportCode: string
  dstAirportName: string
  dstCityCode: string
  dstCityName: string
  dstTerminal: string
  startTime: string
  endTime: string
  flightTime: string
  depCrossDay: string
  arrCrossDay: string
  /** The connection before this flight spans the night. */
  isOvernight: boolean
  codeShare: boolean
  isCodeshare: boolean
  carrierCode?: string
  carrierNo?: string
  carrierName?: string
  isBudgetAir: boolean
  cabinType?: CabinType
  planeStyle: string
  planeSize: 'L' | 'M' | 'S'
  flightYear: number | ''
  onTimeRate: string
  stop: boolean
  stopUnits?: { cityName: string; airport: string; duration: number }[] | null
}

export interface CheapestPrice {
  /** Names this fare to the favourites and the fare summary. */
  fsk: string
  price: number
  cashback?: number
  from?: string | null
}

export interface FlightLabel {
  id: string
  name: string
  desc: string
  bgUrl: string
}

export interface FlightLeg {
  fuk: string
  segments: FlightSegment[]
  departTime: string
  arriveTime: string
  duration: string
  crossDay: string
  isOvernight: boolean
}

interface Priced {
  id: string
  cheapestPrices: CheapestPrice[]
  score: string
  scoreComment: string
  labels?: FlightLabel[]
}

export interface Flight extends FlightLeg, Priced {
  multiCabinInfo?: { cabinType: CabinType; price: number } | null
}

/** A round trip with one price. `inbound` is the way out and `outbound` the way back. */
export interface FlightCombination extends Priced {
  inbound: FlightLeg
  outbound: FlightLeg
}

export interface TimeWindowPrice {
  timeValue: string
  lowestPrice: number
}

export interface PlaneSizePrice {
  size: 'L' | 'M' | 'S'
  lowestPrice: number
}

export interface AirlinePrice {
  code: string
  name: string
  alliance: string
  isBudgetAir: boolean
  lowestPrice: number
}

export interface Alliance {
  alliance: string
  allianceName: string
  airlines: string[]
}

export interface AirportPrice {
  code: string
  name: string
  cityName: string
  lowestPrice?: number
}

interface FilterPrices {
  allianceInfo: Alliance[]
  planeSizes: PlaneSizePrice[]
  blockBudgetAirLowest: number
  blockCodeShareLowest: number
  blockMultiCabinLowest: number
}

/** The results of one leg. */
export interface ResultStep extends FilterPrices {
  depEarliestTime: string
  totalCount: number
  flightList: Flight[]
  hiddenFlightList: Flight[]
  depTimeInfo: TimeWindowPrice[]
  arrTimeInfo: TimeWindowPrice[]
  transferTimeInfo: { transfer: number; lowestPrice: number }[]
  airlines: AirlinePrice[]
  airport: { org: AirportPrice[]; dst: AirportPrice[]; transfer: AirportPrice[] }
}

/** Without steps the search has found nothing yet. */
export interface StepResults {
  symbol: string
  steps: ResultStep[]
}

export interface CombinationResults extends FilterPrices {
  symbol: string
  flights: FlightCombination[]
  resultsCount: number
  filterCount: number
  sorterLowest: { price: number; flightTime: number; score: number }
  outDepTimeInfo: TimeWindowPrice[]
  outArrTimeInfo: TimeWindowPrice[]
  inDepTimeInfo: TimeWindowPrice[]
  inArrTimeInfo: TimeWindowPrice[]
  airlineInfo: AirlinePrice[]
  transferAirports: AirportPrice[]
}

interface ServiceNode {
  star?: number
  descZH?: string
  detailDescZH?: string
  detailDescEN?: string
}

interface OfferNotice {
  description: string
  specialColor?: string
}

/** The fare of one supplier for an itinerary. */
export interface Offer {
  productId: string
  otaCode: string
  supplierNames: string[]
  icons: string[]
  /** One adult, taxes included. */
  price: number
  /** Otherwise it is booked on the supplier's own site. */
  enableBooking: boolean
  /** Flights joined by ourselves, with tickets of their own. */
  magic: boolean
  seats: number
  cashback?: number
  airline?: boolean
  overseaOTA?: boolean
  freeBaggage?: boolean
  label?: string
  cabinType: CabinType
  multiCabinTypes?: CabinType[]
  multiCabinList?: { flightNo: string; orgCityName: string; dstCityName: string; cabinType: CabinType }[]
  /** The names of these cabins, joined by the fare summary. */
  cabinTypeNew?: string
  notice?: { ruleZh?: OfferNotice; baggageZh?: OfferNotice; passengerLimitZh?: OfferNotice }
  statistics?: { ticketNode?: ServiceNode; refundTicketNode?: ServiceNode; refunded?: ServiceNode }
  invoiceMsg?: string
  /** For each flight, whether the stop after it needs new tickets. */
  changeTickets?: boolean[]
}

export interface ItineraryComment {
  id: string
  title: string
  description: string
}

export interface OffersRequest {
  lang: string
  currency: string
  fsk: string
  fskList: string[]
  enableMagic: boolean
  magicEnabled: boolean
}

export interface Offers {
  symbol: string
  items: Offer[]
  comments: ItineraryComment[]
  queryObj: {
    tripType: TripType
    cabinType: CabinType
    domesticCabinType: boolean
    item: { from: City; to: City; date: string }[]
  }
  steps: Pick<FlightLeg, 'departTime' | 'duration' | 'crossDay' | 'segments'>[]
}

export interface FavouriteRemoval {
  userId: string
  fsk: string
}

export interface FavouriteAddition extends FavouriteRemoval {
  lang: string
  currency: string
  originPrice: number
  /** The search that found the flight. */
  queryParam: unknown
}

/** A favourite with a flag can no longer be booked. */
export interface FavouriteState {
  fsk: string
  abandoned?: boolean
  expired?: boolean
  invalid?: boolean
}

export interface HotelGiftContent {
  packageCopy: string
  subCopy: string
  couponContent: { content: string }[]
}

/** Hotel coupons that come with a flight. */
export interface HotelGift {
  activityId: string
  packageIds: string[]
  price: number
  /** There are more gifts, up to this price. */
  twoMore?: boolean
}

export interface Subject {
  id: string
  name: string
  bgUrl: string
}

/** The list of the trip type holds the flights; the first of each pair are those that we recommend most. */
export interface RecommendedFlights {
  symbol: string
  tripType: TripType
  recFlightInfos: Flight[] | null
  flightInfos: Flight[] | null
  recPackageFlights: FlightCombination[] | null
  packageFlights: FlightCombination[] | null
}

export interface SimilarFlights {
  symbol: string
  tripType: TripType
  results: { flightInfos: Flight[]; packageFlights: FlightCombination[] }[]
}
