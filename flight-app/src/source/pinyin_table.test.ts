/*
 * Checks the size, the uniqueness and the spelling of the syllable table, whatever its order.
 */
import { expect, it } from 'vitest'
import pinYinTable from './pinyin_table'

it('holds each syllable once, in capital letters', () => {
  expect(pinYinTable).toHaveLength(396)
  expect(new Set(pinYinTable).size).toBe(396)
  expect(pinYinTable.filter((syllable) => !/^[A-Z]{1,6}$/.test(syllable))).toEqual([])
})
