/*
 * Pins down how runs of text are broken into lines: by character count, by whole Latin words, and
 * with a capacity too small to use.
 */
import { expect, it } from 'vitest'
import { richTextLines } from './rich-text-lines'

/**
 * A Chinese character may be split from its neighbour anywhere, so these cases test the counting
 * alone.
 */
const run = (length: number) => ({ value: '航'.repeat(length) })

it.each([
  ['one run that fits', [26], [[26]]],
  ['runs over two lines', [10, 10, 10], [[10, 10, 6], [4]]],
  ['one run over three lines', [60], [[26], [26], [8]]],
  ['a run that fills its lines', [52], [[26], [26], [0]]],
  ['a run after a full line', [26, 5], [[26, 0], [5]]],
  ['nothing', [], [[]]],
])('breaks %s', (_, runs, lines) => {
  const result = richTextLines(runs.map(run), 26)
  expect(result.map((line) => line.map(({ value }) => value.length))).toEqual(lines)
})

it('gives each piece the fields of its run and keeps words whole', () => {
  const link = { value: 'terms of service', event: 'terms' }
  expect(richTextLines([link], 10)).toEqual([
    [{ value: 'terms of ', event: 'terms' }],
    [{ value: 'service', event: 'terms' }],
  ])
  // Six places are left after "see ", too few for the word, so an empty piece stays behind. The
  // word then fills a line exactly and leaves an empty rest.
  expect(richTextLines([{ value: 'see ' }, { value: 'conditions' }], 10)).toEqual([
    [{ value: 'see ' }, { value: '' }],
    [{ value: 'conditions' }],
    [{ value: '' }],
  ])
})

// Capacity 0 is raised to 1, so two characters take a line each and the empty rest makes the
// third.
it('ends when not even one character fits', () => {
  expect(richTextLines([run(2)], 0)).toHaveLength(3)
})
