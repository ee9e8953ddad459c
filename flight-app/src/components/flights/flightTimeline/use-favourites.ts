import { onHostEvent } from '@engine/page'
import { usePage } from '@flight/mixins'
import EventService from '@flight/services/event/service'
import * as favourites from '@flight/services/favorFlight/services'
import { getFavorList } from '@flight/services/flight/services'
import { setFavorFlights, type SearchCondition } from '@flight/services/localstorage'
import { getCreateSessionRequest } from '@flight/utils/service/request_adapter'
import { useSheet } from '@toolkit/sheet'
import { useTapLock } from '@toolkit/tap-lock'
import { useTimer } from '@toolkit/timers'
import { reactive, shallowRef, watch } from 'vue'
import { learnMemberId, memberId } from './member-id'

type Favourable = Parameters<typeof favourites.toggleFavor>[0]

interface ToastMessage {
  /** Catalogue keys. */
  title: string
  content?: string
}

const TOAST_MILLISECONDS = 1000

/** What the member and the analytics hear of a tapped star, by the answer of the service. */
const outcomes: Record<1 | 2 | -1 | -2, ToastMessage & { event?: string }> = {
  1: {
    title: 'flight_favor_success_title',
    content: 'flight_favor_success_msg',
    event: 'timeline_collect_flight_botton',
  },
  2: { title: 'flight_favor_cancel_title', event: 'timeline_remove_flight_botton' },
  [-1]: { title: 'flight_favor_fail_title', content: 'flight_favor_fail_msg' },
  [-2]: { title: 'flight_favor_cancel_title_fail' },
}

/** The member's favourites among the results of a search. A new one is stored with `createSessionReq`. */
export function useFavourites(
  query: SearchCondition,
  createSessionReq: () => unknown = () => getCreateSessionRequest(query),
) {
  const { lang } = usePage()
  // One list for good, so that a row is drawn again only when its own star has changed.
  const favorList = reactive<string[]>([])
  const loginAlert = useSheet()
  const toastMsg = shallowRef<ToastMessage>()
  const toastTimer = useTimer()
  const toggling = useTapLock()
  let lastWork: Promise<unknown> = Promise.resolve()

  watch(memberId, () => setFavorList([]))
  onHostEvent('notifyPop', learnAndLoad)
  void learnAndLoad()

  function setFavorList(keys: string[]) {
    favorList.splice(0, favorList.length, ...keys)
  }

  /** Loading and toggling each begin with the list that the work before has left. */
  function inTurn<Result>(work: () => Promise<Result>): Promise<Result> {
    const turn = lastWork.then(work)
    lastWork = turn.catch(() => undefined)
    return turn
  }

  async function learnAndLoad() {
    await learnMemberId()
    await initFavor()
  }

  function initFavor() {
    return inTurn(loadFavourites)
  }

  async function loadFavourites() {
    const userId = memberId.value
    if (!userId) return setFavorFlights([])
    favourites.asyncFavor(userId)
    const request = { userId, lang: lang.value, currency: query.currency }
    const answer = await getFavorList(request).catch(() => undefined)
    if (!answer || userId !== memberId.value) return
    if (answer.resultCode !== 200) return setFavorFlights([])
    const keys = (answer.favItems ?? [])
      .filter(({ abandoned, expired, invalid }) => !abandoned && !expired && !invalid)
      .map(({ fsk }) => fsk)
    setFavorFlights(keys)
    setFavorList(keys)
  }

  async function toggleFavor(flight: Favourable) {
    if (!flight.cheapestPrices?.[0]?.fsk) return
    if (!memberId.value) return loginAlert.open()
    await toggling.run(async () => {
      const { resultCode, favorList: keys } = await inTurn(() => sendToggle(flight))
      setFavorList(keys)
      const { event, ...message } = outcomes[resultCode]
      EventService.mobEventClick(event)
      showFavToast(message)
    })
  }

  function sendToggle(flight: Favourable) {
    return favourites.toggleFavor(
      flight,
      [...favorList],
      memberId.value,
      lang.value,
      query.currency,
      createSessionReq(),
    )
  }

  function showFavToast(message: ToastMessage) {
    toastMsg.value = message
    toastTimer.start(TOAST_MILLISECONDS, () => (toastMsg.value = undefined))
  }

  return reactive({
    favorList,
    toggleFavor,
    initFavor,
    /** A visitor has tapped a star. */
    loginAlert,
    toastMsg,
  })
}
