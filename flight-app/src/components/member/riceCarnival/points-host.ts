import { hostModule } from '@engine/host-module'
import { env } from '@flight/utils/env'

export const darkenStatusBar = () => hostModule('nativeModule').setStatusBarColor?.(true)

export const lightenStatusBar = () => hostModule('nativeModule').setStatusBarColor?.(false)

export const backToPointsHome = () => hostModule('nativeModule').backToCarnivalMainPage?.()

export const backToExchangeList = () =>
  hostModule('nativeModule')[env.isIOS() ? 'backToExchangePageTrue' : 'backToExchangePage']?.()

export const backToExplore = () => hostModule('nativeModule').backToExplore?.()
