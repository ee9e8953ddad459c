/*
 * Sends the searches, detail lookups, favourites and usage records to the gateway, and stores some
 * of the answers for other screens. Calls take one of two ways: `ask` throws when the call fails,
 * while `askAndKeep` resolves with the body even then, so its callers have to look at the code in
 * it. The list search goes further and turns each bad or empty answer into a `ListFailure`. The
 * member's id is shared state in the request module, and a list search can change it for the calls
 * that follow.
 */
import { environment } from '@engine/environment'
import { storage } from '@engine/storage'
import { storedRecord } from '@toolkit/stored-record'
import type { HotelDetail } from './detail-records'
import { readNumber } from './list-records'
import type {
  Banner,
  CityDetail,
  CityPlaces,
  CityTag,
  CodedAnswer,
  HotelSummary,
  ListFailure,
  ResultAnswer,
  SuggestedStay,
  Suggestion,
} from './records'
import {
  ask,
  clientKind,
  currentMemberId,
  encoded,
  exchange,
  send,
  setMemberId,
  trackingId,
  tracked,
  type Call,
} from './request'

export const extraOtaCodes = ['agoda', 'ctrip-domestic', 'ctrip-international']

/**
 * Both limits are in milliseconds and replace the usual 30 seconds.
 */
const BANNER_TIMEOUT = 3000
const LIST_TIMEOUT = 15_000
const callbackSleepTime = 200
/**
 * Comes as the `subCode` of an answer whose `code` is 200, so it has to be checked apart from
 * failure.
 */
const NOTHING_FOUND = 'E70002'

const sleep = () => new Promise((resolve) => setTimeout(resolve, callbackSleepTime))

/** The body of the answer, also of a failed one. That of a success is stored under `key`. */
async function askAndKeep<Answer>(call: Call, key?: string) {
  const { ok, data } = await send(call)
  // Stored on success alone, so a failed call leaves the earlier record in place.
  if (ok && key) storedRecord(key).set(data)
  return (data ?? undefined) as Answer | undefined
}

/**
 * The action goes into the path unencoded, so it must be a fixed word. No failure is named, so a
 * failed call throws the body of its answer.
 */
const favourites = <Fields>(action: string, request: object) =>
  ask<ResultAnswer<Fields>>(tracked(`/api-member-favorites/hotel/${action}`, request))

/** The gateway's operations for search, list, detail and favourites. */
export const searchOperations = {
  /** Adds who sends it to the record. Without a tracking identifier nothing is sent. */
  async dataStatistics(record: object) {
    const { deviceID, appVersion: version } = environment()
    // Changes the caller's own record and overwrites fields of the same names, even when nothing
    // is sent afterwards.
    Object.assign(record, {
      zyvraClient: clientKind(),
      memberId: currentMemberId(),
      timestamp: Date.now(),
      deviceID,
      version,
    })
    if (!(await trackingId())) return
    // The token is made over an empty text, not the body. The given content type replaces the JSON
    // one that `send` sets for a body, though the body is still JSON text. The answer is ignored.
    await send({
      path: '/api-hotel-log-server/v1',
      body: record,
      tokenOver: '',
      hidesClient: true,
      headers: { 'Content-Type': 'text/plain;charset=UTF-8' },
    })
  },

  async getHotCitys() {
    const { ok, data } = await send({
      path: '/api-hotel-management/getHotCitys',
      type: 'text',
      hidesClient: true,
    })
    // The answer was asked for as text, so it is stored unparsed. A failed one isn't stored but is
    // still returned.
    if (ok) storage.setItem('hotCitys', String(data))
    await sleep()
    return data as string | undefined
  },

  async getImage(url: string) {
    // Goes past `send`, so the request carries no token, host headers or member; the usual time
    // limit still applies.
    const { data } = await exchange({ method: 'GET', url, type: 'text' })
    await sleep()
    return data as string | undefined
  },

  getBannerResources: (language = 'ZH') =>
    ask<ResultAnswer<{ total: number; resultData: Banner[] }>>(
      { path: encoded`/api-cms/hotel-app/hotel-banner/${language}`, timeout: BANNER_TIMEOUT },
      'err',
    ),

  /** Fails with a `ListFailure`. Adds the suppliers to the request; `memberId` counts for all later calls too. */
  async findHotelData<Hotel = HotelSummary>(request: { keyword?: string }, memberId?: string) {
    // Must come before the request, whose `guid` header is filled from this shared id. An empty id
    // leaves the earlier one in force.
    if (memberId) setMemberId(memberId)
    Object.assign(request, { extraOtaCodes })
    // Just an empty keyword gives 'noroom'; a request without the field gives 'noresult'.
    const nothingFound: ListFailure = request.keyword === '' ? 'noroom' : 'noresult'
    const answer = await ask<CodedAnswer<Hotel[]>>(
      { ...tracked('/web-gateway/api-hotel-polling-datahub/api/referPrice', request), timeout: LIST_TIMEOUT },
      'timeout',
    )
    if (answer.code !== 200) throw 'timeout'
    if (answer.subCode === NOTHING_FOUND) throw nothingFound
    // Without a list, only the total can say that there are no hotels.
    const count = Array.isArray(answer.data) ? answer.data.length : readNumber(answer.total)
    if (count === 0) throw nothingFound
    // Reached without a list when the total is unreadable or above 0: a total of "0" has already
    // counted as nothing found, while 12 without hotels ends here as 'timeout'.
    if (!Array.isArray(answer.data)) throw 'timeout'
    // Stored after all the checks, so 'hotelResult' keeps the last search that found hotels.
    storedRecord('hotelResult').set(answer)
    return { ...answer, data: answer.data }
  },

  getCityDetail: (cityCode: string) =>
    ask<CityDetail>(
      { path: encoded`/api-hotel-management/getCityByCode?code=${cityCode}&lang=ZH` },
      'timeout',
    ),

  getCityTags: (cityCode: string) =>
    ask<CodedAnswer<{ tagMap?: Record<string, CityTag[]> }>>(
      { path: encoded`/api-hotel-static/hotel/tags/query?cityId=${cityCode}` },
      'timeout',
    ),

  /** The service wants a city, but finds the hotel by its id alone. */
  findHotelDetail: (_cityCode: string, hotelId: string) =>
    askAndKeep<CodedAnswer<HotelDetail>>({
      path: encoded`/api-hotel/detail?hotelId=${hotelId}&city=6064259`,
    }),

  getFlightsX: () =>
    askAndKeep<{ guide?: SuggestedStay[] }>({
      path: encoded`/api-xsell/hotel/guide?userId=${currentMemberId()}`,
    }),

  async getPOI(cityCode: string, language: string) {
    const answer = await ask<CodedAnswer<CityPlaces>>(
      {
        path: encoded`/api-hotel-static/geo/pois?city=${cityCode}&lan=${language}`,
        headers: { 'API-Version': '4.23.0' },
      },
      'timeout',
    )
    storedRecord('POI').set(answer)
    return answer
  },

  // The keyword arrives encoded and is therefore added outside the `encoded` template; a second
  // pass would turn "%E5" into "%25E5".
  getTypeHead: (cityCode: string, encodedKeyword: string, _language?: string) =>
    askAndKeep<CodedAnswer<Suggestion[]>>(
      { path: `${encoded`/api-hotel-static/typeahead?city=${cityCode}`}&q=${encodedKeyword}&lang=ZH` },
      'typeHead',
    ),

  sliderRecommend: (request: object) =>
    ask<ResultAnswer<{ newLabels: { cover: string; label: string }[] }>>({
      path: '/api-data-cache/hotel/home/recommend',
      body: request,
    }),

  getRatePlan: <Plans>(request: object) =>
    ask<CodedAnswer<Plans> & { request?: unknown }>(
      tracked('/api-hotel-polling-datahub/api/ratePlan', request),
    ),

  getCollectionHotelList: (request: { userId: string }) =>
    favourites<{ hotelIds: string[] }>('query-summary', request),
  addCollectionHotel: (request: object) => favourites('add', request),
  removeCollectionHotel: (request: { userId: string; hotelId: string }) => favourites('remove', request),
  favoriteCollectionHotel: (request: { userId: string; hotelId: string }) =>
    favourites<{ favorite: boolean }>('favorite', request),
}
