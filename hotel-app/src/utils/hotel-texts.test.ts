/*
 * Checks how supplier markup and hotel facts end up as the texts on the screen. Most tests are
 * tables that pair an input with the exact result, spaces included, and titled items are flattened
 * to "title=text" to keep the rows short.
 */
import { roomFacts } from '@hotel/components/detail-page/room-facts'
import { readHotelDetail } from '@hotel/services/hotel-data/detail-readers'
import { policyItems } from '@hotel/views/description/items'
import { expect, it } from 'vitest'
import { adaptPolicy, tagsToLabels, withNoticeFeesAndArea, yearsText } from './hotel-facts'
import {
  adaptDetail,
  introParagraphs,
  policyParagraphs,
  setCheckInInstructions,
  type TitledText,
} from './hotel-markup'

const flat = (items: TitledText[]) => items.map(({ title, text }) => `${title}=${text}`)

// Three titles meet two texts in the first row, so the last title is dropped. Markup without
// titled paragraphs becomes one text under the general title, and loses only its line breaks.
it.each([
  [
    '<p><b>位置</b><br />甲<br />乙</p><p><b>客房</b><br />丙</p><p><b>餐饮</b>',
    '甲乙',
    ['位置=甲乙', '客房=丙'],
  ],
  ['甲<br>乙<i>丙</i>', '甲乙<i>丙</i>', ['酒店介绍=甲乙<i>丙</i>']],
])('the introduction %s', (intro, teaser, paragraphs) => {
  expect([adaptDetail(intro), flat(introParagraphs(intro))]).toEqual([teaser, paragraphs])
})

// The second row has neither a following paragraph nor a list, so the plain pattern applies. It
// takes in the whole paragraph, which is why the title appears again in the text.
it.each([
  [
    '<p><b>押金</b> <br />甲&nbsp; 乙</p><p><b>加床</b> <br /><ul><li>丙</li></ul></p>',
    ['押金=甲乙', '加床=丙'],
  ],
  ['<p><b>押金</b> <br />甲</p>', ['押金=押金 甲']],
  [' ', []],
])('the policy markup "%s"', (markup, items) => expect(flat(policyParagraphs(markup))).toEqual(items))

// A line's text ends at a parenthesis, so "(现金)" is lost. A title with nothing after it still
// makes a section.
it.each([
  [
    '<p><b>须知</b><br />带 证件<br />押金(现金)</p><p><b>加床</b>',
    [
      { title: '须知', lines: ['带证件', '押金'] },
      { title: '加床', lines: [] },
    ],
  ],
  ['没有标记', [{ title: '', lines: ['没有标记'] }]],
  ['', []],
])('the check-in notes "%s"', (notes, sections) => expect(setCheckInInstructions(notes)).toEqual(sections))

// Broken JSON must not throw: the area then comes from `roomArea`. In the last row 面积20 is the
// second part and 禁烟 the last but one, the places where `adaptDescStr` looks for them.
it.each([
  [
    { roomInfo: '{"roomSize":30,"groupFacility":[{"key":"浴室","val":["浴缸","淋浴"]}]}' },
    ['面积=30㎡', '浴室=浴缸, 淋浴'],
  ],
  [{ roomInfo: '{broken', roomArea: '20' }, ['面积=20']],
  [
    { roomTypeDesc: '<b>床</b> - 大床<br />面积20<br />禁烟<br /><b>餐</b>' },
    ['床=大床', '无烟=禁烟', '房间大小=面积20'],
  ],
])('the room %j', (group, lines) => expect(flat(roomFacts(group).lines)).toEqual(lines))

it('sorts the policies by topic, and hides what is empty or travel advice', () => {
  const items = policyItems({
    checkInTime: '14:00',
    checkOutTime: '12:00',
    policies: [
      { nameEng: 'VISA', nameChn: '   ' },
      { nameEng: 'Dogs', nameChn: '可带&nbsp;狗', type: 'PetPolicy' },
      { nameEng: 'From noon', nameChn: '中午起', type: 'CheckInFrom' },
      { nameEng: 'Late', nameChn: '离店从速', type: 'Other' },
      { nameChn: '无类型' },
    ],
    detail: { policyCn: '<p><b>出行提示</b> <br />甲</p>' },
  })
  // The item titled 取消政策 is filtered out, so nothing here pins its text.
  expect(flat(items.filter(({ title }) => title !== '取消政策'))).toEqual([
    '入住时间/退房时间=入住时间 14:00 退房时间 12:00',
    '支付方式=VISA  ',
    '宠物政策=可带狗 ',
    '注意事项= 离店从速 ',
  ])
})

it.each([
  [
    { policies: [{ nameEng: 'Check-out time is noon', nameChn: '中午退房' }], checkInTime: '14:00' },
    ' 中午退房',
  ],
  [{ checkInTime: '14:00', checkOutTime: '12:00' }, '入住时间 14:00退房时间 12:00'],
  [{}, '无相关内容。'],
])('the times of %j', (hotel, text) => expect(adaptPolicy(hotel)).toBe(text))

// A null opening year passes through `readHotelDetail` and lets the renovation count, but a
// missing one does not.
it.each([
  [{ yearOpened: 2008, renovation: 2015 }, '2008年开业  2015年装修', 9],
  [{ yearOpened: 2016, renovation: 2015 }, '2016年开业  ', 8],
  [{ yearOpened: null, renovation: 2015 }, '2015年装修', 9],
  [{ renovation: 2015 }, '', 8],
])('a renovation counts only after the opening: %j', (years, text, labelCount) => {
  // The renovation tag stands third, within the nine that are kept, so the count is 9 with it and
  // 8 without.
  const tags = Array.from({ length: 10 }, (_, index) => ({ nameZH: index === 2 ? '新装修' : '近地铁' }))
  const hotel = readHotelDetail({ ...years, tags })!
  expect([yearsText(hotel), tagsToLabels(hotel).length]).toEqual([text, labelCount])
})

// `toEqual` ignores keys that are undefined, so the missing notice needs no mention in the
// expected record.
it('completes facts whose fields are missing or of the wrong kind', () => {
  const facts = {
    star: '4.5',
    address2: '1 Main St',
    location: 'Bay',
    nameChn: {},
    noticesZh: 'x',
    images: [null],
    detail: {},
  }
  expect(withNoticeFeesAndArea(readHotelDetail(facts)!)).toEqual({
    star: 4,
    address2: '1 Main St',
    location: 'Bay',
    hotelAddress: '1 Main St(Bay)',
    images: [],
    detail: { feesCn: '', fees: '' },
  })
})
