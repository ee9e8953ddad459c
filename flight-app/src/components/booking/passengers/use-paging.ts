import { useTimers } from '@toolkit/timers'
import { computed, ref } from 'vue'

const PAGESIZE = 10
const LOADING_MILLISECONDS = 2000
const SUCCESS_MILLISECONDS = 100
const PULL_UP = 'passenger_list_loading_pull_up'
const FINISHED = 'passenger_list_loading_finished'

/** Shows a list that is there as a whole ten rows at a time. `foot` holds the properties of `load-more`. */
export function usePaging(count: () => number) {
  const timers = useTimers()
  const pageIndex = ref(1)
  const isLoading = ref(false)
  const text = ref(PULL_UP)

  const hasMore = () => pageIndex.value * PAGESIZE < count()

  function showNextPage() {
    text.value = 'passenger_list_loading_success'
    isLoading.value = false
    pageIndex.value += 1
    timers.start(SUCCESS_MILLISECONDS, () => (text.value = PULL_UP))
  }

  function onloading() {
    if (isLoading.value || count() <= PAGESIZE) return
    timers.stop()
    if (!hasMore()) return void (text.value = FINISHED)
    text.value = PULL_UP
    isLoading.value = true
    timers.start(LOADING_MILLISECONDS, showNextPage)
  }

  function reset() {
    timers.stop()
    pageIndex.value = 1
    isLoading.value = false
    text.value = PULL_UP
  }

  return {
    foot: computed(() => ({
      show: count() > PAGESIZE,
      isLoading: isLoading.value,
      // A list that had ended can have grown since.
      text: text.value === FINISHED && hasMore() ? PULL_UP : text.value,
    })),
    paged: <Row>(rows: readonly Row[]) => rows.slice(0, pageIndex.value * PAGESIZE),
    onloading,
    reset,
  }
}
