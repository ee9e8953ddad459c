import { usePage } from '@flight/mixins'
import EventService from '@flight/services/event/service'
import * as favourites from '@flight/services/favorFlight/services'
import { getFavorList } from '@flight/services/flight/services'
import { setFavorFlights } from '@flight/services/localstorage'
import { recordsOf } from '@flight/utils/records'
import { useSheet } from '@toolkit/sheet'
import { useTapLock } from '@toolkit/tap-lock'
import { useTimer } from '@toolkit/timers'
import { reactive, shallowRef, watch } from 'vue'
import { memberId } from './flightTimeline/member-id'

type Favourable = Parameters<typeof favourites.toggleFavor>[0]

interface ToastMessage {
  /** Catalogue keys. */
  title: string
  content?: string
}

interface Search {
  currency: () => string
  /** A new favourite is stored with it. */
  createSessionReq: () => unknown
  /** Nobody is logged in, or the service has no list for the member. */
  hasNoList?: () => void
}

const TOAST_MILLISECONDS = 1000

/** What the member and the analytics hear of a tapped star, by the answer of the service. */
const outcomes: Record<1 | 2 | -1 | -2, ToastMessage & { event?: string }> = {
  1: {
    title: 'flight_favor_success_title',
    content: 'flight_favor_success_msg',
    event: 'collect_flight_botton',
  },
  2: { title: 'flight_favor_cancel_title', event: 'remove_flight_botton' },
  [-1]: { title: 'flight_favor_fail_title', content: 'flight_favor_fail_msg' },
  [-2]: { title: 'flight_favor_cancel_title_fail' },
}

/** The member's favourite flights, and what a tap on a star does. The screen decides when they are loaded. */
export function useFavouriteStars(screen: 'timeline' | 'summary', search: Search) {
  const { lang } = usePage()
  // One list for good, so that a row is drawn again only when its own star has changed.
  const favorList = reactive<string[]>([])
  const loginAlert = useSheet()
  const toastMsg = shallowRef<ToastMessage>()
  const toastTimer = useTimer()
  const toggling = useTapLock()
  let lastWork: Promise<unknown> = Promise.resolve()

  watch(memberId, () => setFavorList([]), { flush: 'sync' })

  function setFavorList(keys: string[]) {
    favorList.splice(0, favorList.length, ...keys)
  }

  /** Loading and toggling each begin with the list that the work before has left. */
  function inTurn<Result>(work: () => Promise<Result>): Promise<Result> {
    const turn = lastWork.then(work)
    lastWork = turn.catch(() => undefined)
    return turn
  }

  async function loadFavourites() {
    const userId = memberId.value
    if (!userId) return search.hasNoList?.()
    favourites.asyncFavor(userId)
    const request = { userId, lang: lang.value, currency: search.currency() }
    const answer = await getFavorList(request).catch(() => undefined)
    if (!answer || userId !== memberId.value) return
    if (answer.resultCode !== 200) return search.hasNoList?.()
    const keys = recordsOf(answer.favItems)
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
      if (event) EventService.mobEventClick(`${screen}_${event}`)
      toastMsg.value = message
      toastTimer.start(TOAST_MILLISECONDS, () => (toastMsg.value = undefined))
    })
  }

  const sendToggle = (flight: Favourable) =>
    favourites.toggleFavor(
      flight,
      [...favorList],
      memberId.value,
      lang.value,
      search.currency(),
      search.createSessionReq(),
    )

  return reactive({
    favorList,
    setFavorList,
    toggleFavor,
    initFavor: () => inTurn(loadFavourites),
    /** A visitor has tapped a star. */
    loginAlert,
    toastMsg,
  })
}
