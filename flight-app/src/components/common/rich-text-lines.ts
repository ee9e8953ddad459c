import type { CSSProperties } from 'vue'

/** A run of characters in one style. Its other fields come back when one of its pieces is tapped. */
export interface TextRun {
  value: string
  style?: CSSProperties
  [field: string]: unknown
}

/** Breaks runs into lines of `capacity` characters. No text is measured, so a line can end within a word. */
export function richTextLines(runs: readonly TextRun[], capacity: number): TextRun[][] {
  const length = Math.max(1, capacity)
  const lines: TextRun[][] = [[]]
  let used = 0

  for (const run of runs) {
    if (used + run.value.length <= length) {
      lines.at(-1)!.push(run)
      used += run.value.length
      continue
    }
    let start = length - used
    lines.at(-1)!.push({ ...run, value: run.value.slice(0, start) })
    for (; run.value.length - start >= length; start += length)
      lines.push([{ ...run, value: run.value.slice(start, start + length) }])
    const rest = run.value.slice(start)
    lines.push([{ ...run, value: rest }])
    used = rest.length
  }
  return lines
}
