import { ask } from './panel'

interface DateSearch {
  tripType?: string
  depDate?: string
  returnDate?: string
  segments?: { date?: string }[]
  /** The leg that gets its date, from 0. */
  voyage?: number
}

/** "YYYY-MM-DD" on this phone. */
const today = () => new Date().toLocaleDateString('sv')

/** Why these dates can't be flown; nothing when they can. */
function objectionTo(dates: string[], { tripType, segments = [], voyage = 0 }: DateSearch) {
  const [go = '', back = go] = dates
  if (!go || !back) return '请选择日期 · Please choose a date'
  if (go < today()) return '该日期已过 · That day has passed'
  if (back < go) return '返程不能早于去程 · The return can’t be before the departure'
  if (tripType === 'CT' && go < (segments[voyage - 1]?.date ?? ''))
    return '不能早于上一程 · A leg can’t be before the one ahead of it'
  return undefined
}

/** Asks until the dates can be flown. Closed without a choice it answers none. */
export async function pickDates(search: DateSearch) {
  const { tripType, depDate = '', returnDate = '', segments = [], voyage = 0 } = search
  let dates = tripType === 'RT' ? [depDate, returnDate] : [segments[voyage]?.date ?? depDate]
  let objection: string | undefined
  do {
    const fields = [
      { name: 'go', label: '去程 · Departure' },
      { name: 'back', label: '返程 · Return' },
    ].slice(0, dates.length)
    const { button, values } = await ask({
      title: '日期 · Date',
      text: objection,
      fields: fields.map((field, index) => ({ ...field, type: 'date', value: dates[index] })),
      buttons: [{ label: '确定 · Done', value: 'done' }],
    })
    if (!button) return []
    dates = fields.map(({ name }) => values[name] ?? '')
    objection = objectionTo(dates, search)
  } while (objection)
  return dates
}
