import {
  extraOtaCodes,
  hotelData,
  readHotelList,
  type HotelList,
  type ListedHotel,
  type ListFailure,
  type QueryConfig,
} from '@hotel/services/hotel-data'
import { useNewest } from '@toolkit/newest'
import { plainCopy } from '@toolkit/plain-copy'
import { usePolls } from '@toolkit/polls'

const SECONDS = [0, 2, 4, 6, 8, 10]

export interface CycleRules {
  /** The number of requests that must have gone out before an acceptance sends the statistics. */
  reportsFrom: number
  /** No further request follows the statistics. */
  stopsThen?: boolean
  /** After its first acceptance, the cycle waits for its last request. */
  acceptsEarlyOnce?: boolean
  memberId?: string
  accepted(answer: HotelList): void
  /** `isOpen` tells whether the cycle is still the newest one and has shown nothing. */
  failed(failure: ListFailure, isOpen: () => boolean): unknown
}

export async function askForHotels(request: QueryConfig, memberId?: string) {
  return readHotelList(await hotelData.findHotelData<ListedHotel>(plainCopy(request), memberId))
}

/**
 * The gateway answers with what its suppliers have sent so far. So a request is repeated, and an answer counts when
 * it holds as many hotels as the one set aside before it, or when no further request will follow.
 */
export function usePollingCycles(queryConfig: QueryConfig, getDataStatistics: () => void) {
  const polls = usePolls(SECONDS)
  const cycles = useNewest()
  let hasShown = false

  function start(rules: CycleRules) {
    const isNewest = cycles.begin()
    const isOpen = () => isNewest() && !hasShown
    let sent = 0
    let keptCount: number | undefined
    let hasReported = false
    let hasFailed = false
    hasShown = false

    function judge(answer: HotelList) {
      const isSteady = answer.data.length === keptCount && !(rules.acceptsEarlyOnce && hasShown)
      if (!isSteady && sent < SECONDS.length) return void (keptCount = answer.data.length)
      hasShown = true
      rules.accepted(answer)
      if (sent < rules.reportsFrom || hasReported) return
      hasReported = true
      getDataStatistics()
      if (rules.stopsThen) polls.stop()
    }

    function fail(failure: ListFailure) {
      if (!isOpen() || hasFailed || sent < SECONDS.length) return
      hasFailed = true
      rules.failed(failure, isOpen)
    }

    // The statistics name the suppliers as the requests do.
    Object.assign(queryConfig, { extraOtaCodes })
    polls.start(() => {
      sent += 1
      askForHotels(queryConfig, rules.memberId).then((answer) => isNewest() && judge(answer), fail)
    })
  }

  /** No further request goes out, and no answer counts. */
  function drop() {
    polls.stop()
    cycles.drop()
  }

  return { start, stop: polls.stop, drop, join: cycles.join, isWaiting: () => polls.isRunning() && !hasShown }
}
