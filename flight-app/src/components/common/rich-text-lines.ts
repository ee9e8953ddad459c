import type { CSSProperties } from 'vue'

/** A run of characters in one style. Its other fields come back when one of its pieces is tapped. */
export interface TextRun {
  value: string
  style?: CSSProperties
  [field: string]: unknown
}

const WORD = /[\p{Script=Latin}\d]/u

/** Breaks runs into lines of at most `capacity` characters. No text is measured. */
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
    let end = breakPoint(run.value, length - used, used === 0)
    let rest = run.value.slice(end)
    lines.at(-1)!.push({ ...run, value: run.value.slice(0, end) })
    while (rest.length >= length) {
      end = breakPoint(rest, length, true)
      lines.push([{ ...run, value: rest.slice(0, end) }])
      rest = rest.slice(end)
    }
    lines.push([{ ...run, value: rest }])
    used = rest.length
  }
  return lines
}

/** How much of a text to keep on a line: a Latin word moves on whole, unless it fills a line by itself. */
function breakPoint(text: string, room: number, isLineEmpty: boolean) {
  let end = room
  while (end > 0 && WORD.test(text[end - 1]!) && WORD.test(text[end] ?? '')) end -= 1
  return end === 0 && isLineEmpty ? room : end
}
