/*
 * Pins the width estimate, the order of the chips and the cut at the row's end. The expected
 * widths follow from the character table plus 20 of padding, so a change to those constants shows
 * here.
 */
import { expect, it } from 'vitest'
import { ATTRIBUTE, DISCOUNT, getLabelData, getStringWidth, PRICE, RECOMMENDATION } from './hotel-labels'

const label = (type: string, displayText: string, special = false) => ({ type, displayText, special })

// "ABcd" is 2 × 17 + 2 × 12.5 = 59. Characters outside the table, as in the last case, add
// nothing.
it.each([
  ['ABcd', 59],
  ['近地铁·2号线', 123],
  ['-%，', 0],
])('"%s" is %d wide', (text, width) => expect(getStringWidth(text)).toBe(width))

it("puts the app's own labels in order, the most important at the right", () => {
  expect(getLabelData({ labels: [], specialOfferLabel: 'X', otaCode: 'rerav', cashback: 5 })).toEqual([
    { type: PRICE, displayText: '手机专享价', width: 120 },
    { type: PRICE, displayText: '机票专享价', width: 120 },
    { type: DISCOUNT, displayText: '返现', width: 60 },
  ])
})

it('shows attributes only without an offer, and no label of an unknown type', () => {
  const labels = [label(ATTRIBUTE, '安静'), label(ATTRIBUTE, '新开', true), label('别的', '别的')]
  expect(getLabelData({ labels }).map(({ type }) => type)).toEqual([PRICE, ATTRIBUTE])
  // Two characters, the padding and the glyph: 40 + 20 + 27 = 87.
  expect(getLabelData({ labels: [...labels, label(RECOMMENDATION, '好评')] })).toEqual([
    { type: RECOMMENDATION, displayText: '好评', width: 87 },
  ])
})

it.each([
  { widths: [300, 320, 100], kept: [320, 300] },
  { widths: [400, 420, 40, 60], kept: [40, 420, 400] },
  { widths: [40, 700], kept: [] },
])('counts from the least important of $widths and keeps the most important', ({ widths, kept }) => {
  // Each character is 20 wide and the padding equals one more, so the chip gets exactly the wanted
  // width.
  const labels = widths.map((width) => label(DISCOUNT, '惠'.repeat(width / 20 - 1)))
  expect(getLabelData({ labels }).map(({ width }) => width)).toEqual(kept)
})
