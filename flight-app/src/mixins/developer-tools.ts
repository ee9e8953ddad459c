import { hostModule } from '@engine/host-module'
import { webRouter } from '@engine/web-router'
import { model } from '@flight/utils/modules/model'
import { ref } from 'vue'

const jsBackMsg = ref<unknown>()

/** Follows a path such as "legs[0].city"; `defaultValue` stands in for anything that tests false. */
function deepGet(object: unknown, path: string | readonly (string | number)[], defaultValue?: unknown) {
  const keys = typeof path === 'string' ? path.split(/[.[\]]+/).filter(Boolean) : path
  const value = keys.reduce<unknown>(
    (record, key) => (record as Record<string, unknown> | undefined)?.[key],
    object,
  )
  return value || defaultValue
}

/** Members that help while a page is being written. */
export const developerTools = {
  model,
  jsBackMsg,
  deepGet,
  jump: (path: string) => webRouter.push({ path }),
  openNative() {
    void model.toast({ message: '打开新页面', duration: 0.3 })
    hostModule('myModule').openNative?.()
  },
  openNative2: () => hostModule('myModule').openNative2?.(JSON.stringify({ name: 'sample', value: 1 })),
  jsBack: () => hostModule('myModule').jsBack?.((answer) => (jsBackMsg.value = answer)),
}
