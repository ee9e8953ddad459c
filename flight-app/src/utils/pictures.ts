import { env } from './env'
import { getBaseUrl } from './modules/navigator'

/** Web addresses stay as they are; any other source is a picture that ships with the app. */
export const pictureAddress = (source: string) =>
  !source || source.includes('http') ? source : getBaseUrl() + source.replace(/^\//, '')

/** The same for an animated picture. On iOS the host finds those that ship with the app by their path alone. */
export const gifPath = (source: string) => (env.isIOS() ? source : pictureAddress(source))
