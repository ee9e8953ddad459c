import { hostModule } from '@engine/host-module'
import { env } from '@flight/utils/env'

export const backToPointsHome = () => hostModule('nativeModule').backToCarnivalMainPage?.()

export const backToExchangeList = () =>
  hostModule('nativeModule')[env.isIOS() ? 'backToExchangePageTrue' : 'backToExchangePage']?.()

export const backToExplore = () => hostModule('nativeModule').backToExplore?.()
