/** Only letters, digits and "-._~" stay as they are. Half an emoji, as a cut text may end with, can't be encoded. */
const encode = (text: string) =>
  encodeURIComponent(text.replace(/\p{Surrogate}/gu, '\ufffd')).replace(
    /[!'()*]/g,
    (sign) => `%${sign.charCodeAt(0).toString(16).toUpperCase()}`,
  )

function pairs(key: string, value: unknown): string[] {
  if (value === undefined) return []
  if (value instanceof Date) return pairs(key, value.toISOString())
  if (typeof value !== 'object' || value === null) return [`${encode(key)}=${encode(String(value ?? ''))}`]
  return Object.entries(value).flatMap(([inner, entry]) => pairs(`${key}[${inner}]`, entry))
}

/** A record as the query of an address, without the "?". Records and lists inside it get bracketed keys. */
export const stringify = (query: object = {}) =>
  Object.entries(query)
    .flatMap(([key, value]) => pairs(key, value))
    .join('&')
