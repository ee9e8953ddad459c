/*
 * Checks which headings listAdapter puts between transactions, writing an award row as a dash.
 */
import { expect, it } from 'vitest'
import { listAdapter } from './record-rows'

it.each([
  [['2030-05-31 23:59', '2030-05-01 00:00', '2030-04-30'], '本月 - - 4月 -'],
  [['2030-01-01', '2029-12-31', '2029-05-01', '2027-05-01'], '1月 - 2029年 - - 2027年 -'],
  [['2029-05-02', '', '2029-05-01'], '2029年 - - -'],
])('in May 2030 groups %j', (dates, expected) => {
  const transactions = dates.map((createdDate) => ({ createdDate, description: '', amount: 1 }))
  // Months count from 0 here, so 4 is May, and the fixed date keeps the expected headings stable.
  const rows = listAdapter(transactions, new Date(2030, 4, 15))
  expect(rows.map((row) => (row.type === 'header' ? row.val : '-')).join(' ')).toBe(expected)
})
