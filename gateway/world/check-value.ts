/** One for each kind of client; the screens have the same ones among their settings. */
export const checkMultipliers = { web: 37, app: 73 }

/**
 * Searches and hot cities are for our own screens only. These send the present second as a time in milliseconds,
 * whose last three digits follow from the others.
 */
export function isCheckValue(value: unknown) {
  const [, seconds, check] = /^(\d{10})(\d{3})$/.exec(String(value)) ?? []
  return Object.values(checkMultipliers).some(
    (multiplier) => (Number(seconds) * multiplier) % 1000 === Number(check),
  )
}
