/*
 * Turns a stored search into one line, with city names in Chinese and city codes in any other
 * language. A multi-city search is told leg by leg from its segments, the other types from the
 * entry's own cities and dates.
 */
import { adaptDate, dateStrWipeYear } from '@flight/filters'
import type { SearchCondition, SearchSegment } from '@flight/services/localstorage'

type City = SearchSegment['depCity']

/** A search in a few words: its places and its days. */
export function historyText(entry: SearchCondition, lang: string) {
  const isChinese = lang === 'ZH'
  // A missing city gives an empty text, so the hyphen between the places remains.
  const place = (city: City) => (city && (isChinese ? city.d || city.ct : city.c)) || ''
  const day = (date: string) => (isChinese ? dateStrWipeYear(date) : adaptDate(date, 'md', lang)) ?? ''
  const leg = ({ depCity, arrCity, date }: SearchSegment) =>
    `${place(depCity)}-${place(arrCity)} ${day(date)}`

  if (entry.tripType === 'CT') return entry.segments.map(leg).join('/ ')
  const there = leg({ ...entry, date: entry.depDate })
  if (entry.tripType === 'OW') return there
  return isChinese ? `${there}去${day(entry.returnDate)}返` : `${there}-${day(entry.returnDate)}`
}
