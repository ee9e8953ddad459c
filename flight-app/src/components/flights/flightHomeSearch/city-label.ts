import type { City } from '@flight/services/flight/records'

/** The name of a city as far as it has room; outside China with its code. */
export function cityLabel({ d, ct, c }: City, lang: string) {
  const name = d || ct || c
  if (lang === 'ZH') return name.length > 6 ? `${name.slice(0, 6)}...` : name
  return name.length > 10 ? `${name.slice(0, 8)}...(${c})` : `${name}(${c})`
}
