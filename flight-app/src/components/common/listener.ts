import { getCurrentInstance, toHandlerKey } from 'vue'

/** Whether the owner listens to this event of the calling component. */
export const hasListener = (event: string) =>
  Boolean(getCurrentInstance()?.vnode.props?.[toHandlerKey(event)])
