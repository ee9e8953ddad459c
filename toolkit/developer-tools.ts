/*
 * Opens pages and tries out the host's `myModule`; its methods are called optionally, so a host
 * without them does nothing.
 */
import { hostModule } from '@engine/host-module'
import { webRouter } from '@engine/web-router'
import { ref } from 'vue'
import { model } from './dialogs'

const jsBackMsg = ref<unknown>()

/** Members that help while a page is being written. */
export const developerTools = {
  jsBackMsg,
  jump: (path: string) => webRouter.push({ path }),
  openNative() {
    void model.toast({ message: '打开新页面', duration: 0.3 })
    hostModule('myModule').openNative?.()
  },
  openNative2: () => hostModule('myModule').openNative2?.(JSON.stringify({ name: 'sample', value: 1 })),
  // The answer comes through a callback, so `jsBackMsg` changes later than this call returns.
  jsBack: () => hostModule('myModule').jsBack?.((answer) => (jsBackMsg.value = answer)),
}
