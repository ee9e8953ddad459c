const POINT = 100_000_000

/** The points for a first payment, with two decimals at most. They travel as hundred-millionths. */
export function bonusPoints(amount: number) {
  const points = amount / POINT
  return amount % (POINT / 100) === 0 ? String(points) : points.toFixed(3).slice(0, -1)
}
