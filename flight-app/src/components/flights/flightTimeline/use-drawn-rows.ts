import { onScopeDispose, shallowRef, watch } from 'vue'

const FIRST_ROWS = 30
const ROWS_A_FRAME = 100

/** Draws some rows of a long list at once and the others little by little, so that nobody waits for the last one. */
export function useDrawnRows<Row extends { id: string }>(rows: () => readonly Row[]) {
  const drawn = shallowRef<readonly Row[]>([])
  let frame = 0

  /** Rows that are there already cost little. */
  function draw(newRows: number) {
    const known = new Set(drawn.value.map(({ id }) => id))
    drawn.value = rows().filter(({ id }) => known.has(id) || newRows-- > 0)
    cancelAnimationFrame(frame)
    if (drawn.value.length < rows().length) frame = requestAnimationFrame(() => draw(ROWS_A_FRAME))
  }

  watch(rows, () => draw(FIRST_ROWS), { immediate: true })
  onScopeDispose(() => cancelAnimationFrame(frame))
  return drawn
}
