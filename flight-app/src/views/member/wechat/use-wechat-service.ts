import { onHostEvent, onViewAppear } from '@engine/page'
import { usePage } from '@flight/mixins'
import { getGuid } from '@flight/services/common/services'
import { getUserPageInfo } from '@flight/services/member/services'
import { readonly, ref } from 'vue'

/** Whether the member gets notices by WeChat. That changes in another app, so each return asks again. */
export function useWechatService() {
  const { lang } = usePage()
  const service = ref<'unknown' | 'off' | 'on'>('unknown')

  async function ask() {
    const guid = await getGuid()
    if (!guid) return
    const answer = await getUserPageInfo({ guid: JSON.parse(guid), lang: lang.value })
    if (Number(answer.resultCode) !== 200) service.value = 'unknown'
    else service.value = answer.data?.wechatNotification ? 'on' : 'off'
  }

  // Without an answer the page keeps what it shows.
  const refresh = () => ask().catch(() => undefined)

  void refresh()
  onViewAppear(refresh)
  onHostEvent('notifyPop', refresh)
  onHostEvent('AppWillEnterForeground', refresh)

  return readonly(service)
}
