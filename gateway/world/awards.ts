/** What points buy. The programme's screens speak Chinese only. */
export interface AwardOffer {
  aliasId: string
  type: 'COUPON' | 'FLIGHT' | 'FLIGHT_SIMPLE' | 'HOTEL' | 'HOTEL_SIMPLE' | 'GIFT'
  name: string
  /** For the lists that also speak English. */
  englishName: string
  remark: string
  /** Points. */
  cost: number
  /** Yuan. */
  worth: number
  /** How often one member can have it; 0 when it is sold out. */
  limit: number
  flight?: { departPlace: string; destination: string; tripTypeStr: string }
  hotel?: { name: string; city: string; star: string; countStr: string }
}

export const awardOffers: AwardOffer[] = [
  {
    aliasId: 'PILLOW',
    type: 'GIFT',
    name: '旅行颈枕',
    englishName: 'Travel pillow',
    remark: '记忆棉，附收纳袋',
    cost: 300,
    worth: 129,
    limit: 1,
  },
  {
    aliasId: 'COUPON',
    type: 'COUPON',
    name: '20元机票券',
    englishName: '¥20 flight coupon',
    remark: '机票订单满500元可用',
    cost: 50,
    worth: 20,
    limit: 5,
  },
  {
    aliasId: 'FLIGHT',
    type: 'FLIGHT',
    name: '三亚往返机票',
    englishName: 'Return flight to Sanya',
    remark: '广州出发，经济舱',
    cost: 2000,
    worth: 1680,
    limit: 1,
    flight: { departPlace: '广州', destination: '三亚', tripTypeStr: '往返经济舱' },
  },
  {
    aliasId: 'HOTEL',
    type: 'HOTEL',
    name: '海景酒店一晚',
    englishName: 'A night by the sea',
    remark: '含双早',
    cost: 1200,
    worth: 899,
    limit: 1,
    hotel: { name: '椰林湾度假酒店', city: '三亚', star: '五星级', countStr: '1间1晚' },
  },
  {
    aliasId: 'SUITCASE',
    type: 'GIFT',
    name: '登机箱（已兑完）',
    englishName: 'Cabin case (sold out)',
    remark: '20英寸',
    cost: 900,
    worth: 599,
    limit: 0,
  },
]

/** One unit gives one visit; `stock` counts for each member. */
export const loungeOffer = {
  aliasId: 'LOUNGE',
  name: '全球机场休息室使用券',
  cost: 200,
  stock: 20,
  validDays: 365,
}

export type AwardKind = 'GIFT' | 'LOUNGE' | 'FLIGHT' | 'HOTEL' | 'COUPON' | 'CASHBACK'

export const kindOf = ({ type }: AwardOffer) => type.replace('_SIMPLE', '') as AwardKind

/** How an award reaches its winner. */
export const deliveries: Record<AwardKind, string> = {
  GIFT: '客服将在3个工作日内与您确认收件信息，随后寄出。',
  LOUNGE: '在休息室前台出示二维码即可使用。',
  FLIGHT: '客服将在3个工作日内致电，为您预订机票。',
  HOTEL: '客服将在3个工作日内致电，为您预订酒店。',
  COUPON: '优惠券已发放到您的账户，可在“我的优惠券”中查看。',
  CASHBACK: '返现已发放到您的账户，可在“返现明细”中查看。',
}
