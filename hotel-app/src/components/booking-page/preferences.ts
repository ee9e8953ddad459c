/*
 * Builds the list of wishes for a stay and keeps those apart that contradict each other.
 * `initPreferences` puts the beds of the supplier's text, if there are any, before a fixed table
 * and hides what does not apply. `togglePreference` then changes that list in place and finds the
 * excluded entries by their distance, so the order of the list must not change in between.
 */
import { isWholesaler } from './stay-texts'

export interface Preference {
  /** Chinese; `value` is the same wish in English. */
  name: string
  value: string
  /**
   * A hidden entry keeps its place, since the distances in `relation` count it too.
   */
  isShow: boolean
  isChecked: boolean
  /** The entries that it excludes, by their distance from it. */
  relation: number[]
  /** For a bed that the supplier's text offers: its place there, from 1. */
  bedIndex: number | null
  width: number
}

export type ChosenPreference = Pick<Preference, 'name' | 'value' | 'bedIndex'>

const NARROW_CHIP = { width: 157, characters: 4 }
const WIDE_CHIP_WIDTH = 246

/**
 * Entries that exclude each other point at one another by distance, so nothing may be put between
 * them without changing both numbers.
 */
const TABLE: { name: string; value: string; relation?: number[]; needs?: 'two beds' | 'rooms' }[] = [
  { name: '2单床', value: 'Twin bed', relation: [1], needs: 'two beds' },
  { name: '1大床', value: 'Double bed', relation: [-1], needs: 'two beds' },
  { name: '禁烟房', value: 'Non smoking room', relation: [1] },
  { name: '吸烟房', value: 'Smoking room', relation: [-1] },
  { name: '婴儿床', value: 'Baby cot' },
  { name: '提前入住', value: 'Early check-in around', relation: [1] },
  { name: '晚点入住', value: 'Late checkin around', relation: [-1] },
  { name: '延迟退房', value: 'Late check-out' },
  { name: '相邻房', value: 'Adjacent rooms', needs: 'rooms' },
  { name: '安静房间', value: 'Quiet room' },
  { name: '蜜月房', value: 'Honeymoon room' },
  { name: '高层房间', value: 'Higher floor room', relation: [1] },
  { name: '低楼层', value: 'Lower floor room', relation: [-1] },
  { name: '相同楼层房间', value: 'Same floor rooms', needs: 'rooms' },
  { name: '残疾设施房间', value: 'Disabled facilities room' },
]

const preference = (name: string, fields: Partial<Preference>): Preference => ({
  name,
  value: name,
  isShow: true,
  isChecked: false,
  relation: [],
  bedIndex: null,
  width: name.length > NARROW_CHIP.characters ? WIDE_CHIP_WIDTH : NARROW_CHIP.width,
  ...fields,
})

/**
 * Each bed excludes all the others: of three beds the middle one gets [-1, 1]. The filter takes
 * out the distance 0, which is the bed itself.
 */
const bedAlternatives = (bedType: string) =>
  bedType.split('或者').map((text, place, all) =>
    preference(text.trim().replace(' ', ''), {
      relation: all.map((_, other) => other - place).filter(Boolean),
      bedIndex: place + 1,
    }),
  )

export function initPreferences(bedType: string, otaCode: string | undefined, rooms: number) {
  // This also matches "或者", the word at which `bedAlternatives` splits.
  const offersChoice = bedType.includes('或')
  const isMet = {
    'two beds':
      isWholesaler(otaCode) && offersChoice && ['1大床', '2单床'].every((bed) => bedType.includes(bed)),
    rooms: rooms > 1,
  }
  // Beds in front move the whole table by the same amount, so its distances stay right.
  return [
    ...(otaCode === 'agoda' && offersChoice ? bedAlternatives(bedType) : []),
    ...TABLE.map(({ name, needs, ...fields }) =>
      preference(name, { ...fields, isShow: !needs || isMet[needs] }),
    ),
  ]
}

/**
 * `entry` must be an element of `preferences` itself, not a copy, because its place is looked up
 * by identity.
 */
export function togglePreference(preferences: Preference[], entry: Preference) {
  entry.isChecked = !entry.isChecked
  // Taking a wish back leaves the excluded ones as they are; none of them is ticked again.
  if (!entry.isChecked) return
  for (const distance of entry.relation) preferences[preferences.indexOf(entry) + distance]!.isChecked = false
}
