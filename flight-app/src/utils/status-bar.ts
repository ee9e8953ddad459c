import { hostModule } from '@engine/host-module'

/** Dark signs, for a page with a light ground. */
export const darkenStatusBar = () => hostModule('nativeModule').setStatusBarColor?.(true)

export const lightenStatusBar = () => hostModule('nativeModule').setStatusBarColor?.(false)
