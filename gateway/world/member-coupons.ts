import { dateText, homeToday } from './clock'
import { forSampleMembers } from './members'
import type { Name } from './places'
import type { Purchase } from './purchases'

export type CouponStatus = 'READY' | 'LOCKED' | 'USED' | 'EXPIRED'

type CouponScope = 'ANY' | 'FLIGHTS' | 'INTERNATIONAL' | 'HOTEL'

interface SampleCoupon {
  name: Name
  /** Lines with "|" between them; the first one is for the card. */
  description: Name
  /** Yuan off; with `tenthsToPay` the most that it gives. */
  value: number
  /** 9.5 leaves 95 percent to pay. */
  tenthsToPay?: number
  scope: CouponScope
  /** The least price in yuan. */
  minimum: number
  /** Days from today. */
  from: number
  until: number
  status: CouponStatus
}

const flights = {
  scope: 'FLIGHTS',
  minimum: 500,
  description: {
    ZH: '机票订单满500元可用|每单限用一张|不可与其他优惠同时使用',
    EN: 'For flight orders from ¥500|One coupon for each order|Not with other offers',
  },
} as const
const hotels = {
  scope: 'HOTEL',
  minimum: 300,
  description: {
    ZH: '酒店订单满300元可用|每单限用一张',
    EN: 'For hotel orders from ¥300|One coupon for each order',
  },
} as const

/** The newest first. */
const sampleCoupons: SampleCoupon[] = [
  {
    name: { ZH: '机票立减券', EN: 'Flight coupon' },
    ...flights,
    value: 50,
    from: -2,
    until: 58,
    status: 'READY',
  },
  {
    name: { ZH: '酒店立减券', EN: 'Hotel coupon' },
    ...hotels,
    value: 80,
    from: -5,
    until: 25,
    status: 'READY',
  },
  {
    name: { ZH: '国际机票券', EN: 'International flight coupon' },
    ...flights,
    scope: 'INTERNATIONAL',
    value: 120,
    from: -10,
    until: 20,
    status: 'READY',
  },
  {
    name: { ZH: '会员九五折券', EN: 'Member coupon, 5% off' },
    description: {
      ZH: '机票、酒店通用，最高减100元|每单限用一张',
      EN: 'For flights and hotels, up to ¥100 off|One coupon for each order',
    },
    scope: 'ANY',
    minimum: 0,
    value: 100,
    tenthsToPay: 9.5,
    from: -15,
    until: 45,
    status: 'READY',
  },
  {
    name: { ZH: '新人礼券', EN: 'Welcome coupon' },
    ...flights,
    value: 30,
    from: -20,
    until: 40,
    status: 'LOCKED',
  },
  {
    name: { ZH: '周末酒店券', EN: 'Weekend hotel coupon' },
    ...hotels,
    value: 60,
    from: -45,
    until: 15,
    status: 'USED',
  },
  {
    name: { ZH: '春季机票券', EN: 'Spring flight coupon' },
    ...flights,
    value: 40,
    from: -120,
    until: -30,
    status: 'EXPIRED',
  },
  {
    name: { ZH: '生日礼券', EN: 'Birthday coupon' },
    ...flights,
    value: 100,
    from: -200,
    until: -110,
    status: 'EXPIRED',
  },
]

const day = (days: number) => dateText(homeToday() + days)

/** For each member with coupons, the newest purchase that each of them went into. */
const uses = new Map<string, Map<string, Purchase>>()
forSampleMembers((guid) => uses.set(guid, new Map()))

const statusInPurchase = { unpaid: 'LOCKED', paid: 'USED', void: 'READY' } as const

/** By member, the newest first. */
const awarded = new Map<string, (SampleCoupon & { id: string })[]>()

/** A flight coupon for three months, as an award of the points programme. */
export function awardCoupon(guid: string, name: Name, value: number) {
  const earlier = awarded.get(guid) ?? []
  const id = `C${2001 + earlier.length}`
  awarded.set(guid, [{ id, name, ...flights, value, from: 0, until: 90, status: 'READY' }, ...earlier])
}

export function couponsOf(guid: string) {
  const purchases = uses.get(guid)
  if (!purchases) return []
  const samples = sampleCoupons.map((coupon, index) => ({ ...coupon, id: `C${1001 + index}` }))
  return [...(awarded.get(guid) ?? []), ...samples].map(({ from, until, ...coupon }) => {
    const purchase = purchases.get(coupon.id)
    return {
      ...coupon,
      status: purchase ? statusInPurchase[purchase.state()] : coupon.status,
      effectiveDate: day(from),
      effectiveEnd: day(until),
    }
  })
}

export type MemberCoupon = ReturnType<typeof couponsOf>[number]

export const readyCouponsOf = (guid: string) => couponsOf(guid).filter(({ status }) => status === 'READY')

/** The coupon comes back when the purchase is given up. */
export const spendCoupon = (guid: string, id: string, purchase: Purchase) =>
  void uses.get(guid)?.set(id, purchase)

/** What a coupon is wanted for, at a price in yuan. */
export interface CouponUse {
  kind: 'DOMESTIC' | 'INTERNATIONAL' | 'HOTEL'
  price: number
}

const scopes: Record<Exclude<CouponScope, 'ANY'>, { kinds: CouponUse['kind'][]; reason: Name }> = {
  FLIGHTS: {
    kinds: ['DOMESTIC', 'INTERNATIONAL'],
    reason: { ZH: '仅限机票订单使用', EN: 'For flights only' },
  },
  INTERNATIONAL: {
    kinds: ['INTERNATIONAL'],
    reason: { ZH: '仅限国际机票订单使用', EN: 'For international flights only' },
  },
  HOTEL: { kinds: ['HOTEL'], reason: { ZH: '仅限酒店订单使用', EN: 'For hotels only' } },
}

/** None for a coupon that can be used. */
export function reasonsAgainst({ scope, minimum }: MemberCoupon, { kind, price }: CouponUse) {
  const reasons: Name[] = []
  if (scope !== 'ANY' && !scopes[scope].kinds.includes(kind)) reasons.push(scopes[scope].reason)
  if (price < minimum) reasons.push({ ZH: `订单金额未满${minimum}元`, EN: `The order is below ¥${minimum}` })
  return reasons
}

/** At least one yuan is left to pay. */
export function discountOf({ value, tenthsToPay }: MemberCoupon, price: number) {
  const discount = tenthsToPay ? Math.min(value, Math.floor((price * (10 - tenthsToPay)) / 10)) : value
  return Math.max(0, Math.min(discount, price - 1))
}
