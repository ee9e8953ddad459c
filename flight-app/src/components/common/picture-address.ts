import { pictureSettings } from '../../constants/pictures'
import { getBaseUrl } from '../../utils/modules/navigator'

/** Web addresses stay as they are; any other source is a picture that ships with the app. */
export function pictureAddress(source: string) {
  if (!source || source.includes('http')) return source
  const folder = pictureSettings.packagedFolder || getBaseUrl().replace(/\/$/, '')
  return `${folder}/${source.replace(/^\//, '')}`
}
