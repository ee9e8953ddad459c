export interface Star {
  color: string
  halfColor: string
  isHalf: boolean
}

const BLUE = 'var(--primary)'
const GREY = 'var(--line)'
const USUAL_COUNT = 5

const FULL: Star = { color: BLUE, halfColor: BLUE, isHalf: false }
const HALF: Star = { color: GREY, halfColor: BLUE, isHalf: true }
const EMPTY: Star = { color: GREY, halfColor: GREY, isHalf: false }

/** No row could show more, whatever a supplier claims. */
const MOST_STARS = 20

/** No stars without a rating; a rating of "0" is one, and gets empty stars. */
export function haldelStar(rating: number | string | null | undefined): Star[] {
  if (!rating) return []
  const value = Math.min(Math.max(Number.parseFloat(String(rating)) || 0, 0), MOST_STARS)
  const stars = [...Array<Star>(Math.floor(value)).fill(FULL), ...(value % 1 >= 0.5 ? [HALF] : [])]
  return [...stars, ...Array<Star>(Math.max(0, USUAL_COUNT - stars.length)).fill(EMPTY)]
}
