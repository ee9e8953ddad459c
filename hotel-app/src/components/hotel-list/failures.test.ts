// @vitest-environment happy-dom
import { expect, it } from 'vitest'
import { chipsOf, isChosen, mark, optionsOf, STARS, starValue, type Conditions } from '../list-filter/options'
import { setPitch, withoutChips } from './failures'

/**
 * Builds new records at each call, which lets a test compare used conditions with a fresh set.
 */
function narrowSearch(keyword: string): Conditions {
  const starData = chipsOf(STARS)
  // Star chips are marked by colours, so `mark` sets them instead of a written style.
  mark(starData[0]!, true)
  mark(starData[3]!, true)
  return {
    keyword,
    priceDetail: '2000-1000000',
    starData,
    bookable: [{ content: 'canOrdered', style: true }],
    interval: [{ name: '1公里内', style: 'choice' }],
    scoreData: optionsOf('All'),
    themeData: [],
    flightData: optionsOf('promo_for_flights'),
    brandData: [
      { name: '珀悦', style: 'choice' },
      { name: '', nameEn: '100% Inn', style: 'choice' },
    ],
  }
}

it('names each condition once, also with a lone percent sign', () => {
  // The brand that the keyword already names gets no second chip, and unchosen scores and flights
  // get none. A plain `decodeURIComponent` would throw on "100% Inn".
  expect(setPitch(narrowSearch('珀悦::brands')).map(({ text }) => text)).toEqual([
    '珀悦',
    '¥2000以上',
    '五星/豪华',
    '经济型',
    '可订',
    '1公里内',
    '100% Inn',
  ])
})

it('the keyword takes its radius along, and the given records stay as they are', () => {
  const conditions = narrowSearch('白云山::1::landmarks')
  // The skipped second chip is the price.
  const [keyword, , fiveStars] = setPitch(conditions)
  const kept = withoutChips(conditions, [keyword!, fiveStars!])
  // Dropping the keyword also clears the distance, while the two-star choice keeps its value
  // "1:2".
  expect([kept.keyword, kept.interval.some(isChosen), starValue(kept.starData)]).toEqual(['', false, '1:2'])
  expect(conditions).toEqual(narrowSearch('白云山::1::landmarks'))
  // Without a list of chips every condition goes, so none is left to name.
  expect(setPitch(withoutChips(conditions))).toEqual([])
})
