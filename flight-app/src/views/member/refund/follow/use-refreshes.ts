import { isPageVisible, onHostEvent, onViewAppear } from '@engine/page'
import { config } from '@flight/constants/config'
import type { LoadPhase } from '@flight/utils/load-phase'
import { darkenStatusBar } from '@flight/utils/status-bar'
import { askHost } from '@toolkit/ask-host'
import { readonly, ref } from 'vue'

/**
 * A refund moves on without the member, so its screens load whenever they come into view. `hostLang` is the
 * language in the host's own spelling, and empty while the host has not told it. `load` tells whether there
 * was an answer to go by.
 */
export function useRefreshes(load: (lang: string) => Promise<boolean>) {
  const hostLang = ref('')
  const phase = ref<LoadPhase>('loading')

  darkenStatusBar()
  void askHost('langModule', 'getLang').then((answer) => {
    hostLang.value = answer?.lang ?? ''
    void refresh()
  })
  onViewAppear(refresh)
  onHostEvent('notifyPop', refresh)
  onHostEvent('AppWillEnterForeground', () => isPageVisible() && refresh())

  return { hostLang: readonly(hostLang), phase: readonly(phase), refresh }

  async function refresh() {
    if (phase.value === 'failed') phase.value = 'loading'
    if (await load(hostLang.value || config.lang)) phase.value = 'done'
    else if (phase.value === 'loading') phase.value = 'failed'
  }
}
