const DAYS_SHOWN = 42

export interface LocalDay {
  /** The month that the day belongs to, which for the first and last entries is a neighbour. */
  month: number
  /** Counted from the first of the month shown: 0 is the day before it. */
  interval: number
  date: number
  price: number
  lowest: boolean
  note: string
  work: boolean
  extraWork: boolean
}

export interface LocalMonth {
  year: number
  month: number
  days: LocalDay[]
}

/**
 * A month in the layout of the price calendar, six weeks from a Sunday on, without prices or holidays. Months below 1
 * and above 12 belong to the neighbouring years; without a year and a month it is the present one.
 */
export function getMonthData(year?: number, month?: number): LocalMonth {
  const now = new Date()
  const first =
    year === undefined || month === undefined
      ? new Date(now.getFullYear(), now.getMonth(), 1)
      : new Date(year, month - 1, 1)

  const days = Array.from({ length: DAYS_SHOWN }, (_, place): LocalDay => {
    const interval = place + 1 - first.getDay()
    const day = new Date(first.getFullYear(), first.getMonth(), interval)
    return {
      month: day.getMonth() + 1,
      interval,
      date: day.getDate(),
      price: 0,
      lowest: false,
      note: '',
      work: true,
      extraWork: false,
    }
  })
  return { year: first.getFullYear(), month: first.getMonth() + 1, days }
}
