import type { PointsTransaction } from '@flight/services/riceCarnival/services'
import { textOf } from '@toolkit/shapes'

export type RecordRow = { type: 'header'; val: string } | (PointsTransaction & { type: 'award' })

/** The date is read as a text, so that the heading agrees with the rows below it in every time zone. */
function headingOf({ createdDate }: PointsTransaction, now: Date) {
  const [, year, month] = /^(\d{4})-(\d\d?)/.exec(textOf(createdDate)) ?? []
  if (!year) return undefined
  if (Number(year) !== now.getFullYear()) return `${year}年`
  return Number(month) === now.getMonth() + 1 ? '本月' : `${Number(month)}月`
}

/** The transactions below headings: this year's by month, the others by year. */
export function listAdapter(transactions: PointsTransaction[], now = new Date()) {
  const rows: RecordRow[] = []
  let lastHeading: string | undefined
  for (const transaction of transactions) {
    const heading = headingOf(transaction, now)
    if (heading && heading !== lastHeading) rows.push({ type: 'header', val: (lastHeading = heading) })
    rows.push({ ...transaction, type: 'award' })
  }
  return rows
}
