import type { ChosenDates, SearchSegment } from '@flight/services/localstorage'
import { addDate } from '@flight/utils/tools/dateTool'

const DAYS_BETWEEN = 3

/** The date that a leg gets by itself: three days after the one before it. */
export const daysLater = (date: string) => addDate(date, DAYS_BETWEEN) ?? ''

interface Legs {
  segments: [SearchSegment, SearchSegment, SearchSegment]
  showStepThree: boolean
}

/** No leg begins before the one that it follows. */
export function keepOrder({ segments: [first, second, third], showStepThree }: Legs) {
  if (second.date && first.date > second.date) {
    second.date = daysLater(first.date)
    if (showStepThree) third.date = daysLater(second.date)
  }
  if (showStepThree && third.date && second.date > third.date) third.date = daysLater(second.date)
}

/** Takes the dates of the calendar; `index` names the leg that they were chosen for. */
export function takeDates(
  search: Legs & { returnDate: string },
  { index, depDate, returnDate, sDate, tDate }: ChosenDates,
) {
  const [first, second, third] = search.segments
  first.date = depDate || first.date
  search.returnDate = returnDate || search.returnDate
  if (first.date > search.returnDate) search.returnDate = daysLater(first.date)

  if (!second.date) {
    second.date = daysLater(first.date)
    // The third leg may get its date first.
    if (index === '3' && tDate >= first.date && tDate < second.date) second.date = tDate
    if (search.showStepThree) third.date ||= daysLater(second.date)
  }
  if (index === '2') second.date = sDate
  if (index === '3') third.date = tDate
  keepOrder(search)
}
