/*
 * Chooses and measures the label chips of a hotel in the list. `chipsByPriority` joins the hotel's
 * own labels with those the app derives from other fields and sorts them by type, most important
 * first. `getLabelData` then adds widths, turns the order round and limits the number of chips.
 */
import { t } from '@hotel/plugins/i18n'
import type { ListedHotel } from '@hotel/services/hotel-data'

export interface LabelChip {
  type: string
  displayText: string
  /** Without one the chip is as wide as its text. */
  width?: number
}

type Labelled = Pick<ListedHotel, 'labels' | 'specialOfferLabel' | 'otaCode' | 'cashback'>

export const DISCOUNT = '优惠类'
export const PRICE = '价格类'
export const RECOMMENDATION = '推荐类'
export const ATTRIBUTE = '属性类'

const APP_SUPPLIER = 'rerav'
const ROW_WIDTH = 690
const PADDING = 20
const GAP = 10
const GLYPH_WIDTH = 27

/**
 * A character that no pattern matches counts as zero. The `g` flags matter: without them `match`
 * would find one character at most.
 */
const CHARACTER_WIDTHS = [
  [/[\u4e00-\u9fa5]/g, 20],
  [/[a-z]/g, 12.5],
  [/[A-Z]/g, 17],
  [/\d/g, 13],
  [/[· *+={}|~!^()_[\]\\;':",./<>?]/g, 10],
] as const

/** An estimate: measuring every chip on the screen would slow the list down. */
export const getStringWidth = (text: string) =>
  CHARACTER_WIDTHS.reduce(
    (sum, [characters, width]) => sum + (text.match(characters)?.length ?? 0) * width,
    0,
  )

/**
 * Counts labels of any type, so true doesn't promise that `getLabelData` returns a chip.
 */
export const hasLabels = ({ labels, specialOfferLabel, otaCode, cashback }: Labelled) =>
  Boolean(labels.length || specialOfferLabel || otaCode === APP_SUPPLIER || cashback)

function chipsByPriority({ labels, specialOfferLabel, otaCode, cashback }: Labelled): LabelChip[] {
  // A copy, because the pushes below must not reach the hotel's own list.
  const all = [...labels]
  if (specialOfferLabel) all.push({ type: PRICE, displayText: t('promo_for_flights') })
  if (otaCode === APP_SUPPLIER) all.push({ type: PRICE, displayText: t('promo_for_app') })
  if (cashback) all.push({ type: DISCOUNT, displayText: t('cashback_text') })

  const ofType = (wanted: string) => all.filter(({ type }) => type === wanted)
  const offers = [...ofType(PRICE), ...ofType(RECOMMENDATION)]
  // A special attribute takes the price type after the offers were picked, so it still gives way
  // to them and keeps its place among the attributes.
  const attributes = ofType(ATTRIBUTE).map((label) => (label.special ? { ...label, type: PRICE } : label))
  return [...ofType(DISCOUNT), ...(offers.length ? offers : attributes)]
}

/** The chips of a hotel's cell from left to right; the most important one stands at the right end. */
export function getLabelData(hotel: Labelled): LabelChip[] {
  const chips = chipsByPriority(hotel)
    .map(({ type, displayText }) => ({
      type,
      displayText,
      width: getStringWidth(displayText) + PADDING + (type === RECOMMENDATION ? GLYPH_WIDTH : 0),
    }))
    .reverse()
  let taken = 0
  // The sum only grows, so once a chip exceeds the row, all later ones do too. Widths 100, 320,
  // 300 sum to 110, 440, 750: two chips count, and the last two stay.
  const fitting = chips.filter(({ width }) => (taken += width + GAP) <= ROW_WIDTH).length
  return chips.slice(chips.length - fitting)
}
