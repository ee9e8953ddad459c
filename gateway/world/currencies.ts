/**
 * Converts yuan into the currencies served: a caller looks one up by its code and multiplies by
 * its rate, so 100 yuan at 0.14 are 14 US dollars.
 */
export interface Currency {
  symbol: string
  /** What one yuan is worth. */
  rate: number
}

const currencies: Record<string, Currency> = {
  AUD: { symbol: 'A$', rate: 0.21 },
  CAD: { symbol: 'C$', rate: 0.19 },
  CNY: { symbol: '¥', rate: 1 },
  EUR: { symbol: '€', rate: 0.13 },
  GBP: { symbol: '£', rate: 0.11 },
  HKD: { symbol: 'HK$', rate: 1.09 },
  JPY: { symbol: 'JP¥', rate: 21 },
  KRW: { symbol: '₩', rate: 195 },
  MYR: { symbol: 'RM', rate: 0.6 },
  NZD: { symbol: 'NZ$', rate: 0.24 },
  SGD: { symbol: 'S$', rate: 0.18 },
  THB: { symbol: '฿', rate: 4.6 },
  TWD: { symbol: 'NT$', rate: 4.4 },
  USD: { symbol: '$', rate: 0.14 },
}

/** Nothing for a currency that is not served. */
export function findCurrency(code: unknown): Currency | undefined {
  // Null and undefined count as yuan, and case does not matter: "usd" finds USD.
  const name = String(code ?? 'CNY').toUpperCase()
  return Object.hasOwn(currencies, name) ? currencies[name] : undefined
}
