import type { HotZone, ListSort, Place } from '@hotel/services/hotel-data'
import { placeName } from '@hotel/utils/keywords'

/** The screen, its sheets and its failure panel share these records. */
export interface Marked {
  style: string | boolean
}

export interface Option extends Marked {
  /** The catalogue key of its text, or the text itself. */
  content: string
}

export interface Theme extends Option {
  id: string
  /** The category of tags that it came from. */
  key: string
}

export type PlaceEntry = Place & Marked

export type Zone = HotZone & { choice: boolean }

/** The conditions of a search, as the failure panel gets them and gives them back. */
export interface Conditions {
  keyword: string
  priceDetail: string
  starData: Option[]
  bookable: Option[]
  interval: PlaceEntry[]
  scoreData: Option[]
  themeData: Theme[]
  flightData: Option[]
  brandData: PlaceEntry[]
}

export interface PlaceChoice {
  POI: string
  /** The name of a distance entry. */
  distance: string
  coordinate: { lat?: number; lng?: number } | string | undefined
  selected: boolean
}

export interface PriceChoice {
  star: string
  price: string
}

export interface FilterChoice {
  score: string
  flight: boolean
  brand: string
  theme: string
  service: boolean
}

const CHOSEN = 'choice'
const CHIP_CHOSEN = 'rgb(190,190,190)'
const CHIP_PLAIN = 'rgb(250,250,250)'

export const OPEN_TOP = '1000000'
export const THEME_TAB = '酒店特色'

export const SORTS = {
  recommendation: { by: 'recommendation', order: 'desc' },
  reviewScore: { by: 'score', order: 'desc' },
  distance: { by: 'distance', order: 'asc' },
  priceToHigh: { by: 'price', order: 'asc' },
  priceToLow: { by: 'price', order: 'desc' },
} satisfies Record<string, ListSort>

export type SortKey = keyof typeof SORTS

export const RADII: Record<string, number> = {
  不限: 50,
  '1公里内': 1,
  '3公里内': 3,
  '5公里内': 5,
  '8公里内': 8,
  '10公里内': 10,
}

export const STARS: Record<string, string> = { fiveStar: '5', fourStar: '4', threeStar: '3', twoStar: '1:2' }

export const SCORES: Record<string, string> = {
  All: '0-100',
  nineScore: '90-100',
  eightScore: '80-100',
  sevenScore: '70-100',
  sixScore: '60-100',
}

export const PRICES: Record<string, string> = {
  onePrice: '0-200',
  twoPrice: '200-400',
  threePrice: '400-600',
  fourPrice: '600-800',
  fivePrice: '800-1000',
  sixPrice: '1000-1300',
  sevenPrice: '1300-1600',
  eightPrice: '1600-2000',
  ninePrice: `2000-${OPEN_TOP}`,
}

export const optionsOf = (...keys: string[]): Option[] => keys.map((content) => ({ content, style: '' }))

/** Stars and prices are marked by two colours, all other options by a text that is empty or not. */
export const chipsOf = (values: object): Option[] =>
  Object.keys(values).map((content) => ({ content, style: CHIP_PLAIN }))

export const isChosen = ({ style }: Marked) => Boolean(style) && style !== CHIP_PLAIN

export function mark(option: Marked, chosen: boolean) {
  if (option.style === CHIP_CHOSEN || option.style === CHIP_PLAIN)
    option.style = chosen ? CHIP_CHOSEN : CHIP_PLAIN
  else option.style = chosen ? CHOSEN : ''
}

export const markWhere = <Entry extends Marked>(options: Entry[], test: (option: Entry) => boolean) =>
  options.forEach((option) => mark(option, test(option)))

export const unmark = (options: Marked[]) => markWhere(options, () => false)

export const toggle = (option: Marked) => mark(option, !isChosen(option))

/** Of these options at most one is chosen. */
export function toggleAlone(options: Marked[], tapped: Marked) {
  const wasChosen = isChosen(tapped)
  markWhere(options, (option) => option === tapped && !wasChosen)
}

/** Returns the way back to the marks of this moment. */
export function rememberMarks(options: Marked[]) {
  const marks = options.map((option) => [option, option.style] as const)
  return () => marks.forEach(([option, style]) => (option.style = style))
}

const joinChosen = <Entry extends Marked>(options: Entry[], valueOf: (option: Entry) => string | undefined) =>
  options.filter(isChosen).map(valueOf).join(':')

export const starValue = (stars: Option[]) => joinChosen(stars, ({ content }) => STARS[content])
export const scoreValue = (scores: Option[]) => joinChosen(scores, ({ content }) => SCORES[content])
export const brandValue = (brands: PlaceEntry[]) => joinChosen(brands, placeName)
export const themeValue = (themes: Theme[]) => joinChosen(themes, ({ id }) => id)

/** The range of two typed prices, of which either may be missing, in the right order. */
export function priceValue(low: string, high: string) {
  if (!low && !high) return ''
  if (low && high && Number(low) > Number(high)) return `${high}-${low}`
  return `${low || 0}-${high || OPEN_TOP}`
}
