/*
 * Opens the pages around the summary: the timeline, the supplier's rules and a rule page in a web
 * view. These ways run inside the shared `leave` and return true to tell it that a page was
 * opened, while going back has a lock of its own. The stored timeline mode is read once at the
 * start and handed to the timeline later.
 */
import { dazedIvorUrl } from '@flight/constants/baseSetting'
import { usePage } from '@flight/mixins'
import type { Offer } from '@flight/services/flight/records'
import { getTimelineMode, parseStored, type SearchCondition } from '@flight/services/localstorage'
import { backToTimeline } from '@flight/utils/service/navigator_helper'
import { useLeaveOnce } from '@toolkit/tap-lock'
import type { WayOut } from '@toolkit/way-out'
import { readonly, ref } from 'vue'

/** The ways from the summary other than to a booking. */
export function useLinks(fromPage: string, leave: WayOut) {
  const { jumpBack, lang, openWebView, router, routerPage } = usePage()
  const closing = useLeaveOnce()
  const timelineMode = ref('')

  void getTimelineMode().then((stored) => {
    const shown = parseStored(stored)
    // Until the stored mode has arrived, and for other values, the mode is an empty string.
    timelineMode.value = shown === 'timelineC' ? 'C' : shown === 'normal' ? 'B' : ''
  })

  const goBack = () => closing.leave(jumpBack)

  function goTimeline(search: SearchCondition) {
    if (fromPage === 'favor' || fromPage === 'wise') return goBack()
    void leave(() => {
      backToTimeline(router, search, timelineMode.value)
      return true
    })
  }

  const openRules = ({ productId, statistics, icons }: Offer) =>
    leave(() => {
      // Only Chinese readers get the supplier's statistics.
      const supplier = lang.value === 'ZH' && {
        ...(statistics && { statistics: JSON.stringify(statistics) }),
        ...(icons && { icons: JSON.stringify(icons) }),
      }
      // Spreading false adds no keys, so in other languages the query holds just `productId` and
      // `source`.
      router.push({ page: routerPage.flightOtaRuleNew, query: { productId, source: 'search', ...supplier } })
      return true
    })

  const checkZyvraRule = () =>
    leave(() => {
      openWebView(lang.value === 'ZH' ? dazedIvorUrl.zh : dazedIvorUrl.en, 'DazedIvor', false)
      return true
    })

  return { timelineMode: readonly(timelineMode), goBack, goTimeline, openRules, checkZyvraRule }
}
