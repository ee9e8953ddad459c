import { pageAddress } from '@engine/environment'

export { getQueryStringByName } from '@toolkit/addresses'

const isRecord = (value: unknown): value is object => typeof value === 'object' && value !== null

export const trim = (text: string, isEverywhere = false) =>
  isEverywhere ? text.replace(/\s/g, '') : text.trim()

/** A value as pairs that each begin with "&". The members of records and lists get longer keys. */
export function urlEncode(value: unknown, prefix = '', isEncoded = true): string {
  if (value === undefined || value === null) return ''
  if (!isRecord(value)) return `&${prefix}=${isEncoded ? encodeURIComponent(String(value)) : value}`
  const keyOf = (name: string) => {
    if (!prefix) return name
    return Array.isArray(value) ? `${prefix}[${name}]` : `${prefix}.${name}`
  }
  return Object.entries(value)
    .map(([name, member]) => urlEncode(member, keyOf(name), isEncoded))
    .join('')
}

/** The pieces "key=value" of the running page's address, as they are written there. */
export const getQueryString = (): string[] => pageAddress().match(/(?<=[?&])[^?&]+=[^?&]+/g) ?? []

/** The index 0 counts as no index. */
export function getQueryStringByIndex(index?: number) {
  const piece = (index && getQueryString()[index]) || ''
  return piece.slice(piece.indexOf('=') + 1)
}

/** A record of up to three levels as a query without escapes. At its top, -1 stands for "not set". */
export function setQueryConfig(config: object) {
  const pairs = (key: string, value: unknown, levels: number): string[] =>
    isRecord(value) && levels > 0
      ? Object.entries(value).flatMap(([name, member]) => pairs(`${key}.${name}`, member, levels - 1))
      : [`${key}=${value}`]
  return Object.entries(config)
    .filter(([, value]) => value !== -1 && value !== '-1')
    .flatMap(([key, value]) => pairs(key, value, 2))
    .join('&')
}

/** A random identifier. The browser's own `randomUUID` is missing on pages that came by plain HTTP. */
export const initUuid = () =>
  'xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx'.replace(/[xy]/g, (place) => {
    const digit = Math.floor(Math.random() * 16)
    return (place === 'x' ? digit : 8 + (digit % 4)).toString(16)
  })
