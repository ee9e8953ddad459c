/*
 * Turns each request about places, flights, offers, favourites, hotel coupons and recommendations
 * into one call that picks the address and names the type of the answer. All of them go through
 * `get` or `post`, which check the network, build the headers and, after a 401, renew the session
 * and try once more. None asks for the member's token; where the member matters, the id travels in
 * the body. The answer types are not checked at run time, and a failed second attempt can arrive
 * as an answer, so callers must expect missing fields.
 */
import { encodeBase64 } from '@engine/base64'
import { aiHelperApi, favorFlight, flight, flightToHotelCoupon } from '@flight/api'
import type { Country } from '@flight/constants/countries'
import { get, post, type ExtraHeaders } from '../common/services'
import type {
  Banner,
  City,
  CombinationResults,
  FavouriteAddition,
  FavouriteRemoval,
  FavouriteState,
  HotelGift,
  HotelGiftContent,
  Offers,
  OffersRequest,
  PollingRequest,
  PriceCalendar,
  PriceCalendarRequest,
  RecommendedFlights,
  SearchSessionRequest,
  SimilarFlights,
  StepResults,
  Subject,
  TextBanner,
  TicketNotice,
} from './records'

/** Most requests name the language and the currency that the member sees. */
interface Shown {
  lang: string
  currency: string
}

interface NearestRequest {
  /**
   * Number or text goes into the JSON as given, but a NaN would become null.
   */
  lgt: number | string
  lat: number | string
  lang: string
  timestamp: number
  type: 'AIRPORT'
  largeCityOnly: boolean
}

export const getHotCitys = (req: { lang: string; timestamp: number }) =>
  post<{ result: { hot: City[] } }>(flight.getHotCitys, req)

/** The gateway takes the Base64 texts as they are, without a further encoding. */
export const getHotFlights = (key: string, lang: string, timestamp: number) =>
  get<{ result: City[] }>(
    `${flight.getHotFlights}?lang=${encodeBase64(lang)}&text=${encodeBase64(key)}&timestamp=${timestamp}`,
  )

export const findNearest = (req: NearestRequest) => post<{ code: string }>(flight.findNearest, req)

/**
 * Both values are parts of the path, so they are encoded to keep a slash from splitting it; 'zh'
 * is sent as 'ZH'.
 */
export const findLangAirport = (code: string, lang: string) =>
  get<{ result: City[] }>(
    `${flight.findLangAirport}/${encodeURIComponent(code)}/${encodeURIComponent(lang.toUpperCase())}`,
  )

export const getAllCountries = () => get<Country[]>(flight.listCountries)

export const getCalendarMessage = (req: PriceCalendarRequest) =>
  post<PriceCalendar>(flight.getCalendarMessage, req)

export const getSliderContent = (lang: string) => get<Banner[]>(flight.getSliderContent(lang))

/**
 * Without `appVersion` the header still goes out, as an empty text.
 */
export const getTextBanner = (lang: string, appVersion?: string) =>
  get<TextBanner[]>(flight.textBanner(lang), false, { 'Version-Name': appVersion })

/**
 * Extra headers become texts, and falsy values become empty ones: 0 is sent as '', not '0'.
 */
export const createSession = (req: SearchSessionRequest, headerData?: ExtraHeaders) =>
  post<{ sessionId: string }>(flight.createSession, req, false, headerData)

/**
 * The polling calls each send a single request for the `sessionId` that `createSession` answers
 * with; repeating them is up to the caller.
 */
export const separatedPolling = (req: PollingRequest) => post<StepResults>(flight.separatedPolling, req)
export const singlePolling = (req: PollingRequest) => post<StepResults>(flight.singlePolling, req)
export const singlePollingByFuk = (req: PollingRequest) => post<StepResults>(flight.singlePollingByFuk, req)
/**
 * Takes the same request as the calls above but answers with priced pairs in `flights` instead of
 * `steps`.
 */
export const packagedPolling = (req: PollingRequest) => post<CombinationResults>(flight.packagedPolling, req)

export const findFlightsPrice = (req: OffersRequest, headerData?: ExtraHeaders) =>
  post<Offers>(flight.findFlightsPrice, req, false, headerData)

export const getTicketNotification = (req: { fsuk: string; lang: string }) =>
  post<{ data: TicketNotice[] }>(flight.getTicketNotification, req)

/**
 * With no answer type given, callers of these three see only the fields of `Outcome`.
 */
export const summaryCompare = (req: unknown) => post(flight.summaryCompare, req)
export const summaryDetails = (req: unknown) => post(flight.summaryDetails, req)
export const summaryDetailsAI = (req: unknown) => post(flight.summaryDetailsAI, req)

/**
 * `toggleFavor` needs just the `resultCode` of these two: 200 for done, 601 for a full list. The
 * replay sends the stored requests through them again.
 */
export const addFavor = (req: FavouriteAddition) => post(favorFlight.addFavor, req)
export const removeFavor = (req: FavouriteRemoval) => post(favorFlight.removeFavor, req)

export const getFavorList = (req: Shown & { userId: string }) =>
  post<{ favItems: FavouriteState[] }>(favorFlight.getFavorList, req)

/** `trips` are the codes of the cities, each arrival before its departure. */
export const getSummaryShow = (req: { trips: string[] }) =>
  post<HotelGift>(flightToHotelCoupon.getSummaryShow, req)

export const getBookingShow = (req: { trips: string[]; price: number }) =>
  post<HotelGift>(flightToHotelCoupon.getBookingShow, req)

/**
 * Both fields of the request are found in a `HotelGift`.
 */
export const getCouponPacketDetail = (req: { activityId: string; packageIds: string[] }) =>
  post<{ data: HotelGiftContent[] }>(flightToHotelCoupon.getCouponPacketDetail, req)

export const getAISubjects = (req: Shown & { sessionId: string; memberID: string }) =>
  post<{ subjects: Subject[] }>(aiHelperApi.getAISubjects, req)

/**
 * The flights lie under `data` here, while `getSimilarSmart` has its `results` at the top level.
 */
export const getAIFlights = (
  req: Shown & { sessionId: string; memberID: string; version: string; subjects: string[] },
) => post<{ data: RecommendedFlights }>(aiHelperApi.getAIFlights, req)

export const getSimilarSmart = (
  req: Shown & { sessionId: string; fskList: string[] },
  headerData?: ExtraHeaders,
) => post<SimilarFlights>(aiHelperApi.getSimilarSmart, req, false, headerData)
