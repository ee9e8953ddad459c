import { hostBridge, type Environment } from './bridge'

export type { Environment }

const withoutHost = (): Environment => ({
  platform: 'Web',
  osName: 'web',
  osVersion: '',
  appName: '',
  appVersion: '',
  appEnv: '',
  deviceID: '',
  deviceModel: '',
  deviceWidth: globalThis.innerWidth || 750,
  deviceHeight: globalThis.innerHeight || 1334,
})

/** Read again at each use, so that a turned or resized screen counts. */
export const environment = (): Environment => hostBridge()?.environment ?? withoutHost()

/** The address of the running page, with its query. */
export const pageAddress = (): string => globalThis.location?.href ?? ''
