import { dateText, today } from './clock'
import { hasSampleData } from './members'
import type { Name } from './places'

export type CouponStatus = 'READY' | 'LOCKED' | 'USED' | 'EXPIRED'

interface MemberCoupon {
  name: Name
  /** Lines with "|" between them; the first one is for the card. */
  description: Name
  value: number
  /** Days from today. */
  from: number
  until: number
  status: CouponStatus
}

const flights: Name = {
  ZH: '机票订单满500元可用|每单限用一张|不可与其他优惠同时使用',
  EN: 'For flight orders from ¥500|One coupon for each order|Not with other offers',
}
const hotels: Name = {
  ZH: '酒店订单满300元可用|每单限用一张',
  EN: 'For hotel orders from ¥300|One coupon for each order',
}

/** The newest first. */
const sampleCoupons: MemberCoupon[] = [
  {
    name: { ZH: '机票立减券', EN: 'Flight coupon' },
    description: flights,
    value: 50,
    from: -2,
    until: 58,
    status: 'READY',
  },
  {
    name: { ZH: '酒店立减券', EN: 'Hotel coupon' },
    description: hotels,
    value: 80,
    from: -5,
    until: 25,
    status: 'READY',
  },
  {
    name: { ZH: '国际机票券', EN: 'International flight coupon' },
    description: flights,
    value: 120,
    from: -10,
    until: 20,
    status: 'READY',
  },
  {
    name: { ZH: '新人礼券', EN: 'Welcome coupon' },
    description: flights,
    value: 30,
    from: -20,
    until: 40,
    status: 'LOCKED',
  },
  {
    name: { ZH: '周末酒店券', EN: 'Weekend hotel coupon' },
    description: hotels,
    value: 60,
    from: -45,
    until: 15,
    status: 'USED',
  },
  {
    name: { ZH: '春季机票券', EN: 'Spring flight coupon' },
    description: flights,
    value: 40,
    from: -120,
    until: -30,
    status: 'EXPIRED',
  },
  {
    name: { ZH: '生日礼券', EN: 'Birthday coupon' },
    description: flights,
    value: 100,
    from: -200,
    until: -110,
    status: 'EXPIRED',
  },
]

const day = (days: number) => dateText(today('Asia/Shanghai') + days)

export const couponsOf = (guid: string) =>
  hasSampleData(guid)
    ? sampleCoupons.map(({ from, until, ...coupon }, index) => ({
        ...coupon,
        id: `C${1001 + index}`,
        effectiveDate: day(from),
        effectiveEnd: day(until),
      }))
    : []
