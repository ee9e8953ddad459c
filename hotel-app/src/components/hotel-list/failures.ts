/*
 * Names the conditions of a search as chips and takes chosen ones away again. `setPitch` notes for
 * each chip the list and index it came from, and `withoutChips` uses both to find the entry in a
 * copy. The chips must therefore come from the same conditions that are passed back with them.
 */
import { t } from '@hotel/plugins/i18n'
import type { ListFailure } from '@hotel/services/hotel-data'
import { isNamedBy, keywordName, placeName } from '@hotel/utils/keywords'
import { unescaped } from '@toolkit/addresses'
import { plainCopy } from '@toolkit/plain-copy'
import { isChosen, mark, OPEN_TOP, unmark, type Conditions } from '../list-filter/options'

export type FailType = ListFailure | 'noKeyword' | 'noFilter'

/**
 * Sets the order of the chips after keyword and price. A list missing here would neither be named
 * nor be cleared.
 */
const LISTS = [
  'starData',
  'bookable',
  'interval',
  'scoreData',
  'themeData',
  'flightData',
  'brandData',
] as const

/** One condition that the user can drop. */
export interface ConditionChip {
  type: 'keyword' | 'price' | (typeof LISTS)[number]
  /** Its place in its own list. */
  index: number
  text: string
}

function priceText(range: string) {
  const [low, high] = range.split('-')
  // "2000-1000000" reads "¥2000以上", and "200-400" reads "¥200~400".
  return high === OPEN_TOP ? `¥${low}以上` : `¥${low}~${high}`
}

export function setPitch(conditions: Conditions): ConditionChip[] {
  const { keyword, priceDetail } = conditions
  const chips: ConditionChip[] = []
  if (keyword) chips.push({ type: 'keyword', index: 0, text: keywordName(unescaped(keyword)) })
  if (priceDetail) chips.push({ type: 'price', index: 0, text: priceText(priceDetail) })
  for (const type of LISTS)
    conditions[type].forEach((entry, index) => {
      // Skipped inside the loop, not filtered beforehand, because the index must count the
      // unchosen entries too.
      if (!isChosen(entry)) return
      // Options carry a catalogue key in `content`; places lack that field and show their own
      // name, unless the keyword already names them.
      if ('content' in entry) chips.push({ type, index, text: t(entry.content) })
      else if (!isNamedBy(keyword, entry)) chips.push({ type, index, text: unescaped(placeName(entry)) })
    })
  return chips
}

/** A copy of the conditions without these; without a list of chips, nothing is left. */
export function withoutChips(conditions: Conditions, chips?: ConditionChip[]): Conditions {
  const kept = plainCopy(conditions)
  if (!chips) {
    LISTS.forEach((type) => unmark(kept[type]))
    return { ...kept, keyword: '', priceDetail: '' }
  }
  // Marks change but no entry is removed, so the indexes of the remaining chips stay valid.
  for (const { type, index } of chips) {
    if (type === 'price') kept.priceDetail = ''
    else if (type !== 'keyword') mark(kept[type][index]!, false)
    else {
      kept.keyword = ''
      // The distance goes with the keyword it is measured from.
      unmark(kept.interval)
    }
  }
  return kept
}
