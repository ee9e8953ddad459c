/*
 * Prepares suggestions for the search field: cleans the typed text, marks it in both names of a
 * suggestion, and makes a keyword record of the one that is chosen. The Chinese type names decide
 * which form the keyword gets, so the constants have to match the spelling in the service's
 * answers.
 */
import type { KeywordRecord, Suggestion } from '@hotel/services/hotel-data'
import { joinKeyword, placeName } from '@hotel/utils/keywords'

/** A name as it is shown: before the typed text, the typed text, and after it. */
export type MarkedName = readonly [before: string, match: string, after: string]

export interface SuggestionRow extends Suggestion {
  markedName?: MarkedName
  markedNameEn?: MarkedName
}

export const HOTEL_TYPE = '酒店'
const BRAND_TYPE = '集团'
const LANDMARK_TYPES = ['地标', '其他']

/**
 * With the `u` flag the class works on whole code points: 😀 falls within the range 1f300 to 1f64f
 * and goes as one sign, and lone surrogates go too. Spaces and `·` stay.
 */
const UNWANTED =
  /[!#$%&()*+,\-./:;<=>?[\]^_{}~@'"\\|！？，。、；：‘’“”（）《》【】\u{1f300}-\u{1f64f}\p{Surrogate}]/gu
const ENDS_IN_IDEOGRAPH = /[\u4e00-\u9fff]$/
const BEGINS_LATIN = /^[a-z\d @'",.$&<>?()~#^*_=:，。？《》（）“”‘’]/i
const SHORT = 16
const LONG = 40

/** Takes out what the search service would stumble over. */
export const stripscript = (text: string) => text.replace(UNWANTED, '')

/**
 * `The Bund` with start 4 and length 3 gives `The `, `Bun` and `d`.
 */
const split = (shown: string, start: number, length: number): MarkedName => [
  shown.slice(0, start),
  shown.slice(start, start + length),
  shown.slice(start + length),
]

/**
 * The typed text is sought in the shown part alone, so a match beyond the cut is not marked.
 */
export function markName(name: string, typed: string): MarkedName {
  const isChinese = ENDS_IN_IDEOGRAPH.test(name)
  const shown = name.slice(0, isChinese ? SHORT : SHORT + 1)
  const start = shown.indexOf(typed)
  if (start < 0) return [name.length > (isChinese ? SHORT + 1 : SHORT) ? `${shown}...` : name, '', '']
  const [before, match, after] = split(shown, start, typed.length)
  return [before, match, name.length > SHORT ? `${after}...` : after]
}

/**
 * Both sides are lowered for the search, but the parts are cut from the name itself, so `bun`
 * marks `Bun`.
 */
export function markEnglishName(name: string, typed: string): MarkedName {
  const shown = name.slice(0, BEGINS_LATIN.test(name) ? LONG : SHORT)
  const start = shown.toLowerCase().indexOf(typed.toLowerCase())
  if (start < 0) return [name === shown ? name : `${shown}...`, '', '']
  const [before, match, after] = split(shown, start, typed.length)
  return [before, match, name.length > LONG ? `${after.trim()}...` : after]
}

/**
 * The type is renamed here, so the row that is chosen later already carries 行政商圈. An empty name
 * gets no marks.
 */
export const suggestionRow = (suggestion: Suggestion, typed: string): SuggestionRow => ({
  ...suggestion,
  type: suggestion.type === '行政/商业区' ? '行政商圈' : suggestion.type,
  markedName: suggestion.name ? markName(String(suggestion.name), typed) : undefined,
  markedNameEn: suggestion.nameEn ? markEnglishName(String(suggestion.nameEn), typed) : undefined,
})

/**
 * The Chinese type wins: a suggestion of the type 地标 stays a landmark even when `typeEn` says
 * `District`.
 */
export const isDistrict = ({ type = '', typeEn }: Suggestion) =>
  typeEn === 'District' && ![HOTEL_TYPE, BRAND_TYPE, ...LANDMARK_TYPES].includes(type)

/**
 * For 甲 with qname 9, a landmark gives `甲::9::landMarks` with its position, a brand `甲::brands`
 * without one. A type that matches no constant puts `typeEn` last.
 */
export function suggestedKeyword(suggestion: Suggestion): KeywordRecord {
  const { type = '', typeEn, qname, lat, lng } = suggestion
  const name = placeName(suggestion)
  const coordinate = lat ? { lat, lng: lng as number } : ''
  if (type === HOTEL_TYPE) return { keyword: name, coordinate: '' }
  if (type === BRAND_TYPE) return { keyword: joinKeyword(name, 'brands'), coordinate: '' }
  if (LANDMARK_TYPES.includes(type)) return { keyword: joinKeyword(name, qname, 'landMarks'), coordinate }
  return { keyword: joinKeyword(name, qname, typeEn), coordinate: typeEn === 'Zones' ? '' : coordinate }
}
