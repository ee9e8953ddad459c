import { hostModule } from '@engine/host-module'
import { onHostEvent, onViewAppear } from '@engine/page'
import { askHost } from '@toolkit/ask-host'
import { readonly, ref } from 'vue'

/**
 * A refund moves on without the member, so its screens load whenever they come into view. `hostLang` is the
 * language in the host's own spelling, and empty while the host has not told it.
 */
export function useRefreshes(load: (lang: string) => unknown) {
  const hostLang = ref('')
  const refresh = () => load(hostLang.value || 'ZH')

  hostModule('nativeModule').setStatusBarColor?.(true)
  void askHost('langModule', 'getLang').then((answer) => {
    hostLang.value = answer?.lang ?? ''
    refresh()
  })
  onViewAppear(refresh)
  onHostEvent('notifyPop', refresh)
  onHostEvent('AppWillEnterForeground', refresh)

  return { hostLang: readonly(hostLang), refresh }
}
