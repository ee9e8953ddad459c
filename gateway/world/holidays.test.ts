/*
 * Compares the calculated holiday calendar with the announced days of two whole years, both the
 * free days and the weekends worked in exchange, and then checks which days of a break carry a
 * name.
 */
import { expect, it } from 'vitest'
import { dateText, readDay } from './clock'
import { dayOff, isWorkday } from './holidays'

/**
 * A date without a time is read as UTC, so the weekday does not depend on the machine's time zone.
 */
const isWeekend = (date: string) => [0, 6].includes(new Date(date).getUTCDay())

/**
 * Covers years of 365 days; a leap year would lack 31 December.
 */
const datesOf = (year: number) =>
  Array.from({ length: 365 }, (_, index) => dateText(readDay(`${year}-01-01`)! + index))

// As the government has announced them.
it.each([
  {
    year: 2025,
    free: '01-01 01-28..31 02-01..04 04-04..06 05-01..05 05-31 06-01..02 10-01..08',
    worked: '01-26 02-08 04-27 09-28 10-11',
  },
  {
    year: 2026,
    free: '01-01..03 02-16..23 04-04..06 05-01..05 06-19..21 09-25..27 10-01..07',
    worked: '01-04 02-14 02-28 05-09 09-20 10-10',
  },
])('knows the public holidays of $year and the weekends worked for them', ({ year, free, worked }) => {
  const expected = free.split(' ').flatMap((part) => {
    // "01-28..31" becomes four dates and "05-31" just one. A range has a single month, so a break
    // across two months is written as two parts.
    const [, month, first, last] = /^(\d\d)-(\d\d)(?:\.\.(\d\d))?$/.exec(part)!
    return Array.from(
      { length: Number(last ?? first) - Number(first) + 1 },
      (_, index) => `${year}-${month}-${String(Number(first) + index).padStart(2, '0')}`,
    )
  })
  expect(datesOf(year).filter((date) => dayOff(readDay(date)!))).toEqual(expected)
  expect(datesOf(year).filter((date) => isWeekend(date) && isWorkday(readDay(date)!))).toEqual(
    worked.split(' ').map((day) => `${year}-${day}`),
  )
})

it('names the holidays themselves and not the days around them', () => {
  const nameOf = (date: string) => dayOff(readDay(date)!)?.name?.ZH
  // 12 February is the eighth and last day of the Spring break that starts on the 5th: free, but
  // without a name.
  expect(['2027-02-05', '2027-02-06', '2027-02-12', '2027-06-09', '2027-09-15'].map(nameOf)).toEqual([
    '除夕',
    '春节',
    undefined,
    '端午',
    '中秋',
  ])
})
