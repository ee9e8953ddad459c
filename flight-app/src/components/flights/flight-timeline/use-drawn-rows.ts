import { computed, ref, watch } from 'vue'

const FIRST_ROWS = 30
const ROWS_A_FRAME = 5

/** Draws the first rows of a list at once and the others little by little, so that nobody waits for a long one. */
export function useDrawnRows<Row>(rows: () => readonly Row[]) {
  const count = ref(FIRST_ROWS)
  watch(
    [count, () => rows().length],
    ([drawn, length]) => drawn < length && requestAnimationFrame(() => (count.value += ROWS_A_FRAME)),
    { immediate: true },
  )
  return computed(() => rows().slice(0, count.value))
}
