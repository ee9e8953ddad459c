import type { SearchCondition } from '@flight/services/localstorage'
import { openDatePicker } from '@flight/services/native/services'
import { datePickerReqAdapter } from '@flight/utils/service/timeline_handle'
import { addDate } from '@flight/utils/tools/dateTool'
import { useTimer } from '@toolkit/timers'
import { computed, ref } from 'vue'
import { legDate } from '../flightTimeline/leg-rules'
import { bookableDays, orderObjection, pickedDates, type DayStep } from './date-steps'

/** Further away the date picker is the better way. */
const MOST_STEPS = 3
/** Who goes on to the next day at once searches only for the last one. */
const CHANGE_PAUSE = 200
const TIP_MILLISECONDS = 1500

/** The date of a leg, which people move by a day or choose in the host's picker. */
export function useLegDate(
  { query, stepNum }: { query: SearchCondition; stepNum: number },
  changed: (dates: string | string[]) => void,
) {
  const activeDate = ref(legDate(query, stepNum))
  const returnDate = ref(query.returnDate)
  const tip = ref('')
  const changes = useTimer()
  const tips = useTimer()
  /** Days from the date that was searched for or picked. */
  let index = 0
  let searchedIndex = 0

  const dayBefore = computed(() => addDate(activeDate.value, -1) ?? '')
  const dayAfter = computed(() => addDate(activeDate.value, 1) ?? '')
  const canPre = computed(() => dayBefore.value >= bookableDays().first)
  const canNext = computed(() => dayAfter.value <= bookableDays().last)

  function move(step: DayStep) {
    const date = step > 0 ? dayAfter.value : dayBefore.value
    const isTooFar = Math.abs(index + step) > MOST_STEPS
    const objection =
      orderObjection(query, stepNum, date, step) ?? (isTooFar ? 'timeline_change_date_limit' : '')
    if (objection) return showTip(objection)
    index += step
    activeDate.value = date
    change(date)
  }

  async function pick() {
    const dates = pickedDates(await openDatePicker(JSON.stringify(datePickerReqAdapter(query))))
    if (!dates.length) return
    index = 0
    activeDate.value = dates[0]!
    returnDate.value = dates[1] ?? returnDate.value
    change(dates)
  }

  function change(dates: string | string[]) {
    changes.start(CHANGE_PAUSE, () => {
      searchedIndex = index
      changed(dates)
    })
  }

  /** Goes back to the date of the listed flights, unless the search for another one has begun. */
  function cancelChange() {
    if (!changes.isRunning()) return
    changes.stop()
    index = searchedIndex
    activeDate.value = legDate(query, stepNum)
    returnDate.value = query.returnDate
  }

  function showTip(key: string) {
    tip.value = key
    tips.start(TIP_MILLISECONDS, () => (tip.value = ''))
  }

  return { activeDate, returnDate, canPre, canNext, move, pick, cancelChange, tip }
}
