/*
 * Builds the extras offered beside a trip, the terms of the coupon pack and the list of lounges at
 * an airport. Nothing is stored: the answers are worked out anew from the trip or airport and the
 * language. `inLanguage` gives back a function that is handed the Chinese text first and the
 * English text second, so each text is written in both languages where it is used.
 */
import { inLanguage } from './order-rules'
import { isMainland, type Airport, type Language } from './places'
import { between } from './random'
import type { Trip } from './trips'

export const COUPON_PARCEL = 'HOTEL-PACK-1'

const LOUNGE_PRICE = 88

/** A lounge before each leg that leaves from the mainland, then a pack of hotel coupons. */
export function parcelsFor({ itineraries }: Trip, language: Language) {
  const say = inLanguage(language)
  // Only the airport where a leg begins counts, not those where it changes planes. The number in
  // `extra` is taken after the filter, so legs from abroad leave no gap: legs from PEK, NRT and
  // PEK give LOUNGE-PEK-1 and LOUNGE-PEK-2, which also keeps two lounges at the same airport
  // apart.
  const lounges = itineraries
    .map(({ key, flights }) => ({ fuk: key, airport: flights[0]!.from }))
    .filter(({ airport }) => isMainland(airport.city))
    .map(({ fuk, airport }, index) => ({
      type: 'LOUNGE',
      parcelId: '',
      extra: `LOUNGE-${airport.code}-${index + 1}`,
      airport: airport.code,
      fuk,
      title: say(`${airport.city.name.ZH}贵宾休息室`, `Lounge, ${airport.code}`),
      condition: say('出发当日可用', 'On the day of your flight'),
      salePrice: LOUNGE_PRICE,
      originPrice: 200,
    }))
  // The pack is known by its `parcelId`, whereas lounges leave that empty and are told apart by
  // `extra`. It belongs to no leg, so it has neither `fuk` nor `airport`.
  const coupons = {
    type: 'COUPON',
    parcelId: COUPON_PARCEL,
    extra: '',
    title: say('酒店券礼包', 'Hotel coupons'),
    condition: say('3张券，共150元', '3 coupons, worth ¥150'),
    salePrice: 9.9,
    originPrice: 150,
  }
  return [...lounges, coupons]
}

/** The screens expect a backslash and an n between the lines. */
export const couponParcelText = (language: Language) =>
  inLanguage(language)(
    '1. 礼包内含3张50元酒店券，单笔订单满300元可用。\\n2. 出票后发放，90天内有效。\\n3. 退票时，未使用的礼包可一并退款。',
    '1. Three hotel coupons of ¥50, each for an order from ¥300.\\n2. They come with your ticket and last 90 days.\\n3. An unused pack is refunded with the ticket.',
  )

/** `images` are paths below the gateway. */
export function loungesAt({ code }: Airport, language: Language) {
  const say = inLanguage(language)
  // The airport code is part of the key, so the same airport shows the same gates on every call
  // and in both languages. The first gate lies from 8 to 46, the second therefore from 22 to 60.
  const firstGate = between(8, 46, 'lounge', code)
  const lounges = [
    { loungeName: say('云端贵宾厅', 'Cloud Lounge'), gate: firstGate, pictures: [1, 2, 3] },
    { loungeName: say('星海贵宾厅', 'Star Lounge'), gate: firstGate + 14, pictures: [3, 2] },
  ]
  return lounges.map(({ loungeName, gate, pictures }) => ({
    loungeName,
    images: pictures.map((number) => `static/lounge/${number}.jpg`),
    businessHour: '05:30-23:30',
    serviceTime: 3,
    childrenNote: say('儿童未满2周岁免费', 'Free for children under 2'),
    departType: say('国内及国际出发', 'Domestic and international departures'),
    positionGuide: say(`过安检后，${gate}号登机口对面`, `After security, opposite gate ${gate}`),
    effectiveDesc: say('航班起飞当日有效', 'Valid on the day of your flight'),
    useRules: [
      say('请在前台出示二维码和登机牌。', 'Show your code and boarding pass at the desk.'),
      say('每张券限一人使用一次。', 'Each pass admits one person once.'),
    ],
  }))
}
