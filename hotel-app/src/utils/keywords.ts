import type { KeywordRecord, Place } from '@hotel/services/hotel-data/records'

const SEPARATOR = '::'
const HISTORY_LENGTH = 6

export const emptyKeyword = (): KeywordRecord => ({ keyword: '', coordinate: '' })

/** A keyword is free text, or a name with its kind, or a name with its qualifier and its kind. */
export const joinKeyword = (...parts: (string | undefined)[]) => parts.filter(Boolean).join(SEPARATOR)

/** What the user sees of a keyword. */
export const keywordName = (keyword: string | undefined) => (keyword ?? '').split(SEPARATOR)[0]!

export const placeName = ({ name, nameEn }: Pick<Place, 'name' | 'nameEn'>) => String(name || nameEn || '')

/** The latest keywords, each once, with this one in front. An empty keyword changes nothing. */
export function withKeyword(history: KeywordRecord[] = [], current: KeywordRecord): KeywordRecord[] {
  if (!current.keyword) return history
  return [{ ...current }, ...history]
    .filter((record, index, all) => all.findIndex(({ keyword }) => keyword === record.keyword) === index)
    .slice(0, HISTORY_LENGTH)
}

export const keywordQualifier = (keyword: string) => keyword.split(SEPARATOR)[1] ?? ''

/** Only a place has one. */
export const keywordKind = (keyword: string) => keyword.split(SEPARATOR)[2] ?? ''

export const isPlaceKeyword = (keyword: string) => keywordKind(keyword) !== ''

export const isBrandKeyword = (keyword: string) => keywordQualifier(keyword) === 'brands'

/** Whether the keyword names this place or brand, in either language. */
export const isNamedBy = (keyword: string, { name, nameEn }: Pick<Place, 'name' | 'nameEn'>) =>
  keyword !== '' && [name, nameEn].includes(keywordName(keyword))
