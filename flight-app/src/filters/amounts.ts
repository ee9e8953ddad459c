type Amount = number | string | null | undefined

const POINT = 100_000_000

const isNumber = (amount: Amount): amount is number | string =>
  amount !== '' && amount !== null && Number.isFinite(Number(amount))

/** Sums of prices carry tiny errors, which must not cost a cent when the decimals are cut. */
const decimalText = (amount: number) => String(Number(amount.toFixed(6)))

function write(symbol: string | null, whole: string, decimals: string) {
  const grouped = whole.replace(/\B(?=(\d{3})+$)/g, ',')
  return `${symbol ? `${symbol} ` : ''}${grouped}${decimals && `.${decimals}`}`
}

const firstTwo = (fraction: string) => `${fraction}00`.slice(0, 2)

/** "¥ 1,234.50", or without its decimals. They are cut and not rounded. */
export function currencyInt(amount: Amount, symbol: string | null = '', withoutDecimals = false) {
  if (!isNumber(amount)) return ''
  const [whole = '', fraction = ''] = decimalText(Number(amount)).split('.')
  return write(symbol, whole, withoutDecimals ? '' : firstTwo(fraction))
}

/** As `currencyInt`, but a whole amount has no decimals. */
export function currencyFormator(amount: Amount, symbol: string | null = '') {
  if (!isNumber(amount)) return ''
  const [whole = '', fraction = ''] = (typeof amount === 'string' ? amount : decimalText(amount)).split('.')
  return write(symbol, whole, fraction === '' || fraction === '00' ? '' : firstTwo(fraction))
}

export const keepTwoNumber = (amount: Amount) => (isNumber(amount) ? Number(amount).toFixed(2) : '')

/** Loyalty points as the shortest decimal: "200", "1.5". */
export const plainPoints = (amount: Amount) =>
  ((Number(amount) || 0) / POINT).toLocaleString('en', { useGrouping: false, maximumFractionDigits: 8 })

/** Loyalty points, with one decimal at least and two at most. They travel as hundred-millionths. */
export function glimoFormat(amount: Amount) {
  if (!Number(amount)) return ''
  const points = (Number(amount) / POINT).toFixed(8).replace(/0{1,7}$/, '')
  return points.slice(0, points.indexOf('.') + 3)
}

/** Without the stray digits that sums and products of prices leave. */
export const roundToCents = (amount: number) => Number(amount.toFixed(2))
