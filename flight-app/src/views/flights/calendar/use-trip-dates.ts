/*
 * Holds the dates of the calendar page between its opening query and the flight home. The trip
 * type decides which of them count: one for a single flight, two for a round trip, and for several
 * cities ('CT') the one leg that `index` names. `save` stores all of them together with `index`,
 * so the reader can tell which leg was meant.
 */
import { monthEN } from '@flight/constants/common'
import type { TripType } from '@flight/services/flight/records'
import { setCheckdate } from '@flight/services/localstorage'
import { addDate, addDateNoUTC } from '@flight/utils/tools/dateTool'
import { isDay } from '@toolkit/shapes'
import { computed, reactive } from 'vue'

const LEG_FIELDS: Record<string, 'depDate' | 'sDate' | 'tDate' | undefined> = {
  1: 'depDate',
  2: 'sDate',
  3: 'tDate',
}

/** "YYYY-MM-DD" in words; no date gives no text. */
export function dateText(date: string, lang: string) {
  const [year, month, day] = date.split('-')
  if (!year || !month || !day) return ''
  // The month names count from zero: "2030-03-05" takes entry 2 and gives its name followed by "05
  // 2030".
  return lang === 'ZH' ? `${year}年${month}月${day}日` : `${monthEN[Number(month) - 1]} ${day} ${year}`
}

/** The dates that the calendar was opened with, as the traveller changes them. */
export function useTripDates(getQuery: (key: string) => string) {
  const tripType = (getQuery('tripType') || 'RT') as TripType
  const index = getQuery('index') || ''
  // Undefined for any other index. Then `setLegDate` changes nothing, and a trip to several cities
  // cannot be saved.
  const legField = LEG_FIELDS[index]
  const today = addDateNoUTC(Date.now(), 0).replaceAll('-', '/')

  const dateOf = (key: string) => (isDay(getQuery(key)) ? getQuery(key) : '')
  const dates = reactive({
    depDate: dateOf('depDate') || addDate(Date.now(), 7),
    returnDate: dateOf('returnDate') || addDate(Date.now(), 14),
    sDate: dateOf('sDate'),
    tDate: dateOf('tDate'),
  })

  const legDate = computed(() => dates[legField ?? 'tDate'])

  /** No leg begins before the one that it follows. */
  const beginDate = computed(() => {
    // The second leg starts from the first one's date and the third from the second's; an undated
    // predecessor leaves today as the limit.
    if (tripType !== 'CT' || index === '1') return today
    return (index === '2' ? dates.depDate : dates.sDate) || today
  })

  const canSave = computed(() => {
    if (tripType === 'CT') return Boolean(legField && dates[legField])
    return Boolean(dates.depDate && (tripType === 'OW' || dates.returnDate))
  })

  function setLegDate(date: string) {
    if (legField) dates[legField] = date
  }

  function clear() {
    if (tripType === 'CT') return setLegDate('')
    dates.depDate = ''
    if (tripType === 'RT') dates.returnDate = ''
  }

  /** Leaves the dates for the flight home. */
  const save = () => setCheckdate({ ...dates, index, needUpdate: true })

  return { tripType, dates, legDate, beginDate, canSave, setLegDate, clear, save }
}
