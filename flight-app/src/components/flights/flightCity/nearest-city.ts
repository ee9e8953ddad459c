import type { City } from '@flight/services/flight/records'
import { findLangAirport, findNearest } from '@flight/services/flight/services'
import { askHost } from '@toolkit/ask-host'
import { toValue, type MaybeRefOrGetter } from 'vue'

/** The large city next to the phone, named in this language; none where the host or the gateway knows no place. */
export async function findNearestCity(language: MaybeRefOrGetter<string>): Promise<City | undefined> {
  try {
    const position = await askHost('nativeModule', 'getLocation')
    if (!position?.lgt) return undefined
    const { lgt, lat = '' } = position
    const lang = toValue(language)
    const timestamp = Date.now()
    const { code } = await findNearest({ lgt, lat, lang, timestamp, type: 'AIRPORT', largeCityOnly: true })
    if (!code) return undefined
    const { result } = await findLangAirport(code, lang)
    return result?.[0]?.d ? result[0] : undefined
  } catch {
    return undefined
  }
}
