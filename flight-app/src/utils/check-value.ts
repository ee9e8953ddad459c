import { settings } from '@flight/constants/settings'
import { env } from './env'

/**
 * The `timestamp` of requests that the gateway takes from our own screens only: the present second as a time in
 * milliseconds, whose last three digits follow from the others. Replace this function together with the gateway's.
 */
export function checkValue(now = Date.now()) {
  const seconds = Math.floor(now / 1000)
  const multiplier = env.isWeb() ? settings.checkMultipliers.web : settings.checkMultipliers.app
  return seconds * 1000 + ((seconds * multiplier) % 1000)
}
