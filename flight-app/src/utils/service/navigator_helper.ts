import { hostModule } from '@engine/host-module'
import type { PageRouter } from '@flight/mixins/router'
import { routerPage } from '@flight/router/page'
import { handOverSearch, type SearchCondition } from '@flight/services/localstorage'

type Router = Pick<PageRouter, 'resetTo'>

// The lists read the stored search, which can be that of another window by now.

/** Back to the results list that the search was made on; `timelineMode` "C" is the list of combinations. */
export function backToTimeline(router: Router, search: Partial<SearchCondition>, timelineMode?: string) {
  function resetToOwnList() {
    handOverSearch({ ...search, isReturn: true })
    router.resetTo([{ page: timelineMode === 'C' ? routerPage.timelineC : routerPage.timelineStepOne }])
  }

  const { isNativeTimeline } = hostModule('nativeModule')
  if (!isNativeTimeline) return resetToOwnList()
  isNativeTimeline((answer) => {
    if (String(answer) === '1') hostModule('mynavigator').goToFlightTimeline?.()
    else resetToOwnList()
  })
}

/** Shows the results in the other kind of list. */
export function changeTimelineMode(router: Router, search: SearchCondition, mode: 'normal' | 'timelineC') {
  const [page, from] =
    mode === 'timelineC' ? [routerPage.timelineC, 'normal'] : [routerPage.timelineStepOne, 'timelineC']
  const { depDate, returnDate } = search
  handOverSearch(search)
  hostModule('nativeModule').setTimelineMode?.(mode)
  router.resetTo([{ page, query: { from, depDate, returnDate } }], 'rotate')
}
