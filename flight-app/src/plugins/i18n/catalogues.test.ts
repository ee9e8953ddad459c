/*
 * Checks the text catalogues as a whole, apart from any screen. Most cases compare the merged
 * Chinese and English texts and list the accepted exceptions by name, so a new gap fails and so
 * does a closed one that is still listed. Two cases read files instead: the text files, for keys
 * that merging would hide, and the sources, for keys that no catalogue holds.
 */
import { expect, it } from 'vitest'
import { messages, type Messages } from '.'

const { ZH, EN } = messages

/**
 * Sorted, so the expected lists don't depend on the order in which files are merged.
 */
const keysOf = (catalogue: Messages, matches: (text: string, key: string) => boolean) =>
  Object.keys(catalogue)
    .filter((key) => matches(catalogue[key]!, key))
    .sort()

/**
 * Repeats count once and order is ignored: "{b} {a} {b}" gives "{a} {b}". A text without
 * placeholders gives the empty text.
 */
const placeholders = (text: string) => [...new Set(text.match(/\{\w+\}/g))].sort().join(' ')

it('holds every key in both languages, but for the known ones', () => {
  // The counts fit the lists below: 1196 less the 21 keys found only in Chinese is 1175, and the
  // one found only in English makes 1176. Adding or removing a key means changing them too.
  expect(Object.keys(ZH)).toHaveLength(1196)
  expect(Object.keys(EN)).toHaveLength(1176)
  expect(keysOf(EN, (_, key) => !(key in ZH))).toEqual(['order_insurance_order'])
  expect(keysOf(ZH, (_, key) => !(key in EN))).toEqual([
    'add_addresses',
    'add_receipts',
    'delayTimeText',
    'exchange_out',
    'exchange_out_btn',
    'exchange_out_des',
    'flightToHotelCoupon_description1',
    'flightToHotelCoupon_description2',
    'flightToHotelCoupon_hotelCoupon',
    'flightToHotelCoupon_hotelGifCoupon',
    'flightToHotelCoupon_hotelPreferentialCoupon',
    'flightToHotelCoupon_payget',
    'flightToHotelCoupon_paysend',
    'flightToHotelCoupon_tip',
    'high_on_time_rate',
    'memberWechatMainPage_goToBind',
    'memberWechatMainPage_temporarilyNotOpen',
    'memberWechatMainPage_title',
    'order_detail_refund_ticket',
    'payoutAmount',
    'vumi_design',
  ])
})

it('has no key in two files', () => {
  // The merged catalogues can't show this, because a later file silently overwrites the same key
  // of an earlier one.
  const files = import.meta.glob<Record<string, Messages>>('./texts/*.ts', {
    eager: true,
    import: 'default',
  })
  // The language stands before the key, so that a key's Chinese and English texts don't count as a
  // repeat.
  const keys = Object.values(files)
    .flatMap((group) => Object.entries(group))
    .flatMap(([language, texts]) => Object.keys(texts).map((key) => `${language} ${key}`))
  expect(keys.filter((key, index) => keys.indexOf(key) !== index)).toEqual([])
})

// An empty text is not a missing one: `t` returns it as it is, where a missing key gives null.
it('leaves a text empty only where a screen is to show nothing', () => {
  const empty = (text: string) => text === ''
  expect(keysOf(ZH, empty)).toEqual(['booking_cashback_rule3', 'middlename', 'passenger_middleName'])
  expect(keysOf(EN, empty)).toEqual([
    'baggage_cheaked_baggage_des',
    'booking_bottom_tips',
    'booking_cashback_rule3',
    'cashback_bind_phonp_tip',
    'flight_detail_change_tip3',
    'multiple_trip_tip',
    'search_more_city_tips',
    'set_default_contact_tips',
    'timeline_lowest_price_ota',
    'tingliu',
    'xiu',
  ])
})

it('fills the same placeholders in both languages, but for the known ones', () => {
  const differing = keysOf(EN, (text, key) => key in ZH && placeholders(text) !== placeholders(ZH[key]!))
  expect(differing.map((key) => [key, placeholders(ZH[key]!), placeholders(EN[key]!)])).toEqual([
    ['most_selected', '{num}', ''],
    ['name_err', '{type}', ''],
    ['passenger_confirm_title', '{num}', '{num} {text}'],
    ['please_enter_num', '{type}', ''],
    ['xx_ticket_sellout', '{supplier}', ''],
  ])
})

it('has a text for every key that a screen writes out', () => {
  const sources = import.meta.glob<string>(['../../**/*.{vue,ts}', '!../../**/*.test.ts'], {
    eager: true,
    query: '?raw',
    import: 'default',
  })
  // t('key'), $tc("key", …) and t(condition ? 'key' : 'other')
  const lookups = /(?<!\w)\$?tc?\(\s*(?:[^(),]*\?\s*(['"])(\w+)\1\s*:\s*)?(['"])(\w+)\3/g
  // Groups 2 and 4 hold the two keys of a condition; a plain call fills only group 4. A key passes
  // if either language has it, and keys held in variables are not seen.
  const unknown = Object.entries(sources).flatMap(([path, source]) =>
    [...source.matchAll(lookups)]
      .flatMap((lookup) => [lookup[2], lookup[4]])
      .filter((key) => key && !(key in ZH) && !(key in EN))
      .map((key) => `${path}: ${key}`),
  )
  expect(unknown).toEqual([])
})
