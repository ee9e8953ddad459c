import { expect, it } from 'vitest'
import { messages, type Messages } from '.'

const { ZH, EN } = messages

const keysWith = (catalogue: Messages, test: (text: string) => boolean) =>
  Object.keys(catalogue)
    .filter((key) => test(catalogue[key]!))
    .sort()

const placeholders = (text = '') => [...new Set(text.match(/\{\w+\}/g))].sort().join()

it('holds every key, in both languages but for the known ones', () => {
  expect(Object.keys(ZH)).toHaveLength(1196)
  expect(Object.keys(EN)).toHaveLength(1176)
  expect(Object.keys(EN).filter((key) => !(key in ZH))).toEqual(['order_insurance_order'])
  expect(
    Object.keys(ZH)
      .filter((key) => !(key in EN))
      .sort(),
  ).toEqual([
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
