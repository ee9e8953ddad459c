// @vitest-environment happy-dom
import type { RatePlans } from '@hotel/services/hotel-data'
import { separateRateplan } from '@hotel/utils/rate-shaping'
import { mount, type VueWrapper } from '@vue/test-utils'
import { createPinia } from 'pinia'
import { expect, it } from 'vitest'
import { reactive } from 'vue'
import { supplier } from '../../../../tests/support/rates'
import RateplanCell from './rateplan-cell.vue'
import Rateplan from './rateplan.vue'

/**
 * The price limit is infinite, so that no rate drops out for being too dear.
 */
const blocks = (rateplans: RatePlans) =>
  reactive(separateRateplan(rateplans, {}, { MAX_RATE_PRICE: Infinity, showsSoldOutSuppliers: false }))

const list = (rateplans: RatePlans) =>
  mount(Rateplan, { props: { ratePlanList: blocks(rateplans) }, global: { plugins: [createPinia()] } })

/**
 * Taps the first button that contains the text, so a price works as well as a name. Without such a
 * button it throws and the test fails.
 */
const tap = (wrapper: VueWrapper, text: string) =>
  wrapper
    .findAll('button')
    .find((button) => button.text().includes(text))!
    .trigger('click')

// Twelve rates make two full steps and a rest of two.
it('shows the rates of a room five at a time, and five again when it is opened anew', async () => {
  const wrapper = list({ zyvra: supplier({ 大床房: Array.from({ length: 12 }, (_, index) => 300 + index) }) })
  const counts = []
  // Open, more, more, close, open: the last tap begins at five again, although all twelve were
  // shown before.
  for (const text of ['大床房', '加载更多', '加载更多', '大床房', '大床房']) {
    await tap(wrapper, text)
    counts.push(wrapper.findAll('article').length)
  }
  expect(counts).toEqual([5, 10, 12, 0, 5])
})

// The second argument of `supplier` names the sold-out rooms. Of these "花园房" still has a price,
// and "套房" has 0.
it('shows sold-out rooms on request, opens only those with a price, and books none', async () => {
  const wrapper = list({ zyvra: supplier({ 大床房: [300], 花园房: [200], 套房: [0] }, ['花园房', '套房']) })
  expect(wrapper.text()).not.toContain('花园房')
  for (const text of ['查看已售完的房型', '花园房', '套房']) await tap(wrapper, text)
  // Both rooms were tapped, and only the one with a price opened.
  expect(wrapper.findAll('article')).toHaveLength(1)
  await wrapper.get('article .book').trigger('click')
  // The button of a sold-out rate is there, but a tap on it emits nothing.
  expect(wrapper.emitted('verifyPrice')).toBeUndefined()
})

it('falls back to the first supplier when the chosen one has gone', async () => {
  const zyvra = supplier({ 大床房: [300] })
  const wrapper = list({ zyvra, agoda: supplier({ 双床房: [400] }) })
  // The price on the second supplier's button selects it.
  await tap(wrapper, '400')
  expect(wrapper.text()).toContain('双床房')
  // The new list lacks the selected supplier, so the selection points at nothing and the first one
  // has to step in.
  await wrapper.setProps({ ratePlanList: blocks({ zyvra }) })
  expect(wrapper.text()).toContain('大床房')
})

// Prices and taxes lose their fractions, as 12345.67 gives 12,345 and 12.9 gives 12, but the
// cashback keeps its 9.5. A tax of 0 is not mentioned.
it.each([
  [
    { otaCode: 'ean', specialOfferLabel: 'FLIGHTS-X', breakfastType: 0, nightlyTax: 0 },
    '不可取消机票专享价预订',
  ],
  [
    { otaCode: 'dida', rateName: '特惠', breakfastType: '0', cashback: 9.5, soldOut: true },
    '不可取消不含早餐特惠特卖返¥9.5售完',
  ],
  [
    {
      nightlyRateWithoutTax: 12345.67,
      rawNightlyRateWithoutTax: 13000.9,
      discountValue: 80,
      nightlyTax: 12.9,
      cancellation: { cancelDates: [{ date: '2031-05-09' }] },
    },
    '2031年05月09日23:59:59前免费取消¥1300012,345券减80另付税/费12预订',
  ],
])('the card of %j', (item, text) => {
  // Icon glyphs lie in Unicode's private use area. Without them and the blanks, only the words and
  // numbers of the card are compared.
  const glyphsAndBlanks = /[\s\p{Private_Use}]/gu
  expect(
    mount(RateplanCell, { props: { item, roomName: '大床房' } })
      .text()
      .replace(glyphsAndBlanks, ''),
  ).toBe(text)
})
