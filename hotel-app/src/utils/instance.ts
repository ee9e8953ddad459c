/*
 * Reads the engine's environment anew on each call, so no answer is kept here.
 */
import { environment } from '@engine/environment'

export const isIOS = () => environment().platform === 'iOS'
export const isWeb = () => environment().platform === 'Web'

export function getDeviceInfo() {
  const { deviceWidth, deviceHeight } = environment()
  return { deviceWidth, deviceHeight }
}
