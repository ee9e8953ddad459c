import { isPageVisible } from '@engine/page'
import {
  hotelData,
  occupancyOf,
  type RatePlanData,
  type RatePlans,
  type SearchForm,
} from '@hotel/services/hotel-data'
import { readRatePlanData } from '@hotel/services/hotel-data/detail-readers'
import { umengService } from '@hotel/services/umeng'
import { useDetailStore } from '@hotel/store/hotel-detail'
import {
  checkFlightsX,
  hasRoomGroups,
  ratesIn,
  separateRateplan,
  type RoomMemory,
} from '@hotel/utils/rate-shaping'
import { useNewest } from '@toolkit/newest'
import { usePolls } from '@toolkit/polls'
import { useTimers } from '@toolkit/timers'
import { reactive, readonly } from 'vue'
import { checkRequest, rateRequest, statisticsRecord, type RateRequest } from './requests'
import type { DetailVariant } from './variants'

const POLL_SECONDS = [0, 2, 4, 6, 8, 10, 12, 14]
const LAST_REQUEST = POLL_SECONDS.length - 1
const FIRST_DECISIVE_FAILURE = 6
/** The statistics wait for the slower suppliers, but not for ever. */
const STATISTICS_REQUESTS = { first: 2, last: 5 }
const SHAPING_DELAY = 50

export const storeRoomData = (form: SearchForm) =>
  hotelData.setRoomData({ isChange: false, ...occupancyOf(form) })

/**
 * The service gathers the rates from its suppliers while it is being asked, so each search asks again and again.
 * `began` hears of each search.
 */
export function useRatePoll(variant: DetailVariant, began: () => unknown) {
  const store = useDetailStore()
  const schedule = usePolls(POLL_SECONDS)
  const polls = useNewest()
  const timers = useTimers()
  const memory: RoomMemory = {}
  let gateRateplanTime = 0
  let areStatisticsDue = true

  const area = reactive({
    /** A notice stands in place of the list: the wait, the failure, or both. */
    isRateAlert: true,
    isRateLoading: false,
    isRateError: false,
    /** The progress bar tells the wait, and no wait sign is needed. */
    firstLoading: true,
    showFilter: false,
    showXsellPanel: false,
    checkInInstructions: '',
  })

  const form = () => store.formData!
  const currentRequest = () => rateRequest(store.hotelId, form(), store.ratePlanFilter, variant.extraOtaCodes)

  /** No request that is on its way can end this wait in "no rooms". */
  function showLoading() {
    polls.drop()
    Object.assign(area, { isRateAlert: true, isRateLoading: true, isRateError: false })
  }

  function getRatePlans() {
    if (!store.formData) return
    gateRateplanTime += 1
    areStatisticsDue = true
    store.setFilterMutation({ ...store.ratePlanFilter, isChange: false })
    // A hotel that is open above has stored its own.
    if (isPageVisible()) {
      hotelData.setRatePlanFilter(store.ratePlanFilter)
      storeRoomData(form())
    }
    showLoading()
    schedule.start(getRatePlanPollingAPI)
    began()
  }

  async function getRatePlanPollingAPI(index: number) {
    const request = currentRequest()
    const isCurrent = polls.join()
    const answer = await hotelData.getRatePlan(request).catch(() => undefined)
    const data = readRatePlanData(answer?.data)
    if (answer) {
      if (variant.storedNotes === 'notice')
        store.share(hotelData.setInstruction, store.hotelDetail.importantNoticesCn ?? '')
      dataStatistics(request, data?.rateplans ?? {}, answer.code, index)
    }

    const isLast = index === LAST_REQUEST && isCurrent()
    if (answer?.code !== 200) {
      if (isCurrent()) fail(index, answer !== undefined)
    } else if (data?.rateplans && checkRequest(answer.request, currentRequest())) {
      accept(data, data.rateplans, isLast)
    }
    // However useless the last answer is, the wait ends with it.
    if (isLast && area.isRateLoading) showError()
  }

  function accept(data: RatePlanData, rateplans: RatePlans, isLast: boolean) {
    if (variant.storedNotes === 'check-in') keepCheckInNotes(data)
    if (!variant.followsSearch) markAvailable(rateplans)
    if (hasRoomGroups(rateplans, 'rooms')) showRates(rateplans)
    else if (isLast) endWithoutRooms()
  }

  function showError() {
    Object.assign(area, { isRateLoading: false, isRateError: true })
  }

  function fail(index: number, isRefusal: boolean) {
    if (variant.showsEarlyFailures) area.isRateError ||= isRefusal
    else if (index >= FIRST_DECISIVE_FAILURE) showError()
  }

  function endWithoutRooms() {
    tellList(0)
    showError()
    umengService.mobEventClick('hotel_detail_null_imp')
  }

  function showRates(rateplans: RatePlans) {
    Object.assign(area, { isRateAlert: false, isRateLoading: false, isRateError: false, showFilter: true })
    area.showXsellPanel ||= checkFlightsX(ratesIn(rateplans.zyvra))
    timers.start(SHAPING_DELAY, () => {
      const blocks = separateRateplan(rateplans, memory, variant)
      store.setRatePlanListMutation(blocks)
      tellList(Math.floor(blocks[0]?.rooms[0]?.lowestPrice ?? 0))
    })
  }

  /** The list refreshes a hotel whose price has changed. Later polls are for other dates or filters than its own. */
  function tellList(price: number) {
    const { status } = form()
    if (!variant.followsSearch || gateRateplanTime > 1 || typeof status !== 'object' || !status?.id) return
    store.storeFormData({ ...form(), status: { ...status, price } })
  }

  function markAvailable(rateplans: RatePlans) {
    const groups = Object.values(rateplans).flatMap((entry) => Object.values(entry.groups ?? {}))
    if (!form().status && groups.some(({ soldOut }) => !soldOut))
      store.storeFormData({ ...form(), status: true })
  }

  function keepCheckInNotes({ checkInInstructions, specialCheckInInstructions }: RatePlanData) {
    area.checkInInstructions = checkInInstructions ?? ''
    store.share(hotelData.setInstruction, {
      instruction: checkInInstructions,
      specialInstruction: specialCheckInInstructions,
    })
  }

  function dataStatistics(
    request: RateRequest,
    rateplans: RatePlans,
    code: number | undefined,
    index: number,
  ) {
    const isWorthSending = index >= STATISTICS_REQUESTS.first && hasRoomGroups(rateplans, 'groups')
    if (!areStatisticsDue || !(isWorthSending || index === STATISTICS_REQUESTS.last)) return
    areStatisticsDue = false
    void hotelData.dataStatistics(statisticsRecord(request, rateplans, code))
  }

  return {
    area: readonly(area),
    getRatePlans,
    showLoading,
    endFirstLoading: () => void (area.firstLoading = false),
  }
}

export type RatePoll = ReturnType<typeof useRatePoll>
