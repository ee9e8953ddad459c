/*
 * Holds the one settings object that the host's modules share, read once from the query of the
 * phone's address. It is reactive and changed in place: a watcher elsewhere sees a new `member`,
 * and later calls see a new language or currency.
 */
import type { Language } from '@engine/host-modules'
import { reactive } from 'vue'

export interface Settings {
  app: 'zyvra' | 'vumi'
  platform: 'android' | 'ios' | 'web'
  device: string
  version: string
  lang: Language
  currency: string
  /** The host's own member is logged in. */
  member: boolean
  online: boolean
}

const isOneOf = <Value extends string>(value: string | null, allowed: readonly Value[]): value is Value =>
  allowed.includes(value as Value)

/** What the address of the phone tells; anything unknown keeps its default. */
export function readSettings(search: string): Settings {
  const query = new URLSearchParams(search)
  // The first allowed value is the default. Case counts here: `platform=IOS` gives "android",
  // whereas `lang=en` is raised to "EN" before it is compared.
  const choose = <Value extends string>(key: string, allowed: readonly [Value, ...Value[]]): Value => {
    const value = query.get(key)
    return isOneOf(value, allowed) ? value : allowed[0]
  }
  const lang = query.get('lang')?.toUpperCase() ?? null
  return {
    app: choose('app', ['zyvra', 'vumi']),
    platform: choose('platform', ['android', 'ios', 'web']),
    device: query.get('device') ?? '',
    version: query.get('version') || '4.1.0',
    lang: isOneOf(lang, ['ZH', 'EN'] as const) ? lang : 'ZH',
    currency: query.get('currency')?.toUpperCase() || 'CNY',
    member: query.get('member') === '1',
    online: true,
  }
}

export const settings = reactive(readSettings(location.search))

const PLATFORMS = { android: 'android', ios: 'iOS', web: 'Web' } as const

export const platformName = () => PLATFORMS[settings.platform]
