/*
 * Opens the points page and the details of a booked lounge with three sample cards. The lounge
 * needs a member, whose login is shared with the pages before they open.
 */
import { shareLogin } from '../account'
import { login } from '../modules/login'
import type { HostEntry } from '../more-pages'
import { showPoints } from '../points-page'
import { settings } from '../settings'

/**
 * The date in UTC, which near midnight can differ from the phone's own.
 */
const dayIn = (days: number) => new Date(Date.now() + days * 86_400_000).toISOString().slice(0, 10)

/**
 * A card is valid for 30 days from firstDay, counted from today. With -60 it ended 30 days ago, as
 * -60 + 30 is below 0; with 0 it still has 30 days left.
 */
const card = (cardNo: string, cardHolder: string, firstDay: number) => ({
  cardNo,
  cardHolder,
  cardUser: cardHolder,
  pointNum: 1,
  pointRemain: 1,
  qrCode: `LOUNGE-${cardNo}`,
  cardIssuerZh: '龙腾出行',
  cardIssuerEn: 'Lounge Network',
  airportNameZH: '北京首都国际机场',
  airportNameEN: 'Beijing Capital Airport',
  expire: firstDay + 30 < 0,
  expireFrom: dayIn(firstDay),
  expireEnd: dayIn(firstDay + 30),
})

export const entries: HostEntry[] = [
  { label: '航粒乐园 · Points', open: (phone) => showPoints(phone.open) },
  {
    label: '已购休息室 · A booked lounge',
    async open(phone) {
      if (!settings.member && !(await login())) return
      shareLogin()
      const cardDetails = [
        card('8800310020010001', 'ZHANG WEI', 0),
        card('8800310020010002', 'LI NA', 0),
        card('8800310020010003', 'ZHANG WEI', -60),
      ]
      phone.open('loungeDetails', {
        detail: { airport: 'PEK', orderId: '30010006', orderStatues: 'PAID_SUCCESS', cardDetails },
      })
    },
  },
]
