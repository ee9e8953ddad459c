import { hostModule } from '@engine/host-module'
import type { PageRouter } from '@flight/mixins/router'
import { routerPage } from '@flight/router/page'

/** Back to the results list that the search was made on; `timelineMode` "C" is the list of combinations. */
export function backToTimeline({ router }: { router: Pick<PageRouter, 'resetTo'> }, timelineMode?: string) {
  const resetToOwnList = () =>
    router.resetTo([{ page: timelineMode === 'C' ? routerPage.timelineC : routerPage.timelineStepOne }])

  const { isNativeTimeline } = hostModule('nativeModule')
  if (!isNativeTimeline) return resetToOwnList()
  isNativeTimeline((answer) => {
    if (String(answer) === '1') hostModule('mynavigator').goToFlightTimeline?.()
    else resetToOwnList()
  })
}
