/** The widths of characters in a chip's letters. The first kind that fits counts; all others have no width. */
const CHARACTER_WIDTHS: [RegExp, number][] = [
  [/[ !()*+,./:;<=>?[\]^_{}~·'"\\|]/, 10],
  [/[#$%&`@！￥…—【】、；‘’：“”《》？，。（）\u4e00-\u9fa5]/, 28],
  [/\d/, 16.47],
  [/[a-z]/, 16],
  [/[A-Z]/, 19],
]

const LINE_WIDTH = 730
const LINE_HEIGHT = 80
const WIDEST_CHIP = 690
/** What a chip adds to its text, and what it is reckoned to take of its line beside its text. */
const CHIP_EXTRA = 40
const LINE_EXTRA = 70

export interface ChipLayout {
  /** Of the chips that are drawn, which are the first ones. */
  widths: number[]
  height: number
  hasMore: boolean
}

export const textWidth = (text: string) =>
  text
    .split('')
    .reduce((sum, unit) => sum + (CHARACTER_WIDTHS.find(([kind]) => kind.test(unit))?.[1] ?? 0), 0)

/** A line more than `mostLines` is allowed for the very last chip: that costs no more room than "more" saves. */
export function layChips(texts: string[], mostLines = 3): ChipLayout {
  const widths: number[] = []
  let lines = 1
  let filled = 0
  for (const width of texts.map(textWidth)) {
    if (lines > mostLines) return { widths, height: mostLines * LINE_HEIGHT, hasMore: true }
    const taken = width + LINE_EXTRA
    widths.push(taken <= LINE_WIDTH ? width + CHIP_EXTRA : WIDEST_CHIP)
    filled += taken
    if (filled > LINE_WIDTH) {
      lines += 1
      filled = taken
    }
  }
  return { widths, height: lines * LINE_HEIGHT, hasMore: false }
}
