/*
 * Checks how `t` and `tc` look up, fill and choose texts in the page's language. The cases set
 * `i18n.locale`, state shared by the whole module, before they look anything up. Null stands for a
 * missing text and the empty text for an empty key or an empty entry.
 */
import { afterEach, expect, it } from 'vitest'
import { computed } from 'vue'
import { i18n, t, tc, type Language } from '.'

// Later cases rely on the Chinese default.
afterEach(() => {
  i18n.locale = 'ZH'
})

// Falsy values leave the placeholder standing, while an object without the name blanks it. Keys
// must be the catalogue's own, so `constructor` finds nothing.
it.each<[Language, unknown, Parameters<typeof t>[1], string | null]>([
  ['ZH', 'yuan', { num: 12 }, '12元'],
  ['EN', 'yuan', { num: 12 }, '￥12'],
  ['ZH', 'yuan', undefined, '{num}元'],
  ['ZH', 'yuan', null, '{num}元'],
  ['ZH', 'yuan', 0, '{num}元'],
  ['ZH', 'yuan', {}, '元'],
  ['ZH', 'yuan', { num: null }, '元'],
  ['ZH', 'yuan', { num: 0 }, '0元'],
  ['ZH', 'yuan', ['12'], '元'], // named placeholders take nothing from a list
  ['ZH', 'yuan', 5, ''],
  ['ZH', 'xx_ticket_sellout', { supplier: ['A', 'B'] }, 'A,B的余票不足啦，\n试试其他购票平台吧～'],
  ['ZH', '', undefined, ''],
  ['ZH', undefined, undefined, ''],
  ['EN', 'multiple_trip_tip', undefined, ''],
  ['ZH', 'high_on_time_rate', undefined, '高准点率'],
  ['EN', 'high_on_time_rate', undefined, null], // neither the Chinese text nor the key
  ['ZH', 'timeout', undefined, null],
  ['ZH', 'constructor', undefined, null],
  ['ZH', { obj: 'code', msg: 'server_error' }, undefined, null],
])('%s: the text of %j with %j is %j', (language, key, values, text) => {
  i18n.locale = language
  expect(t(key, values)).toBe(text)
})

// The choice alone picks the form, and `num` is merely filled in. A missing choice counts as 1,
// and 0 takes the plural.
it.each<[Language, string, number | undefined, Record<string, unknown>, string | null]>([
  ['EN', 'baggage_pcs', 1, { num: 1 }, '1PC'],
  ['EN', 'baggage_pcs', undefined, { num: 1 }, '1PC'],
  ['EN', 'baggage_pcs', 3, { num: 3 }, '3PCS'],
  ['EN', 'baggage_pcs', 0, { num: 0 }, '0PCS'],
  ['ZH', 'baggage_pcs', 3, { num: 3 }, '3件'],
  ['EN', 'baggage_choosed_piece', 2, { pieces: 2, weight: 46 }, 'Selected: 2PCS, total 46KG'],
  ['ZH', 'baggage_choosed_piece', 2, { pieces: 2, weight: 46 }, '已选： 2件， 共46KG'],
  ['EN', 'high_on_time_rate', 2, {}, null],
])('%s: the form of %s for %j pieces', (language, key, choice, values, text) => {
  i18n.locale = language
  expect(tc(key, choice, values)).toBe(text)
})

it('follows the language of the page, and knows only upper-case codes', () => {
  const label = computed(() => t('save'))
  expect(label.value).toBe('保存')
  i18n.locale = 'EN'
  expect(label.value).toBe('Save')
  // Codes are not converted, so this one has no catalogue.
  i18n.locale = 'en'
  expect(label.value).toBeNull()
})
