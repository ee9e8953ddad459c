export type Supplier = 'agoda' | 'ctrip' | 'zyvra'

export interface RoomType {
  id: string
  name: string
  /** Alternatives are joined by "或". */
  beds: string
  /** As the filter names them: 1 a big bed, 2 twin beds, 3 several beds. */
  bedKinds: number[]
  sleeps: number
  squareMetres: number
  /** Its price, where the hotel's cheapest room has 1. */
  factor: number
  /** Numbers of the sample pictures. */
  pictures: number[]
  suppliers: Supplier[]
  /** "unpriced" is sold out without even a price; "taken" goes to somebody else during the verification. */
  trouble?: 'sold out' | 'unpriced' | 'taken'
}

/** How a rate can be cancelled: never, at the full price, for a fee, free until the eve, or free until arrival. */
export type Terms = 'never' | 'full' | 'fee' | 'eve' | 'arrival'

export interface Plan {
  id: string
  name: string
  /** 0 none, 1 for one, 2 for two, 3 for all guests. */
  breakfast: 0 | 1 | 2 | 3
  terms: Terms
  factor: number
  /** The system that sells it in our own channel. */
  otaCode: string
  isReduced?: boolean
  isForFlyers?: boolean
}

export const SPECIAL_SALE = 'special'

const everywhere: Supplier[] = ['agoda', 'ctrip', 'zyvra']

const roomRows: [string, string, string, number[], number, number, number, number[], Supplier[]][] = [
  [SPECIAL_SALE, '特价房', '大床或双床', [1, 2], 2, 22, 1, [], ['zyvra']],
  ['queen', '标准大床房', '大床', [1], 2, 26, 1.05, [7, 9, 10], everywhere],
  ['twin', '标准双床房', '双床', [2], 2, 28, 1.1, [8, 10], everywhere],
  ['deluxe', '豪华景观房', '大床或双床', [1, 2], 3, 36, 1.35, [9, 7, 8, 10], everywhere],
  ['family', '家庭房', '大床和单人床', [3], 4, 45, 1.6, [10, 8], ['ctrip', 'zyvra']],
  ['suite', '行政套房', '特大床', [1], 3, 68, 2.3, [9, 10], ['agoda', 'zyvra']],
  ['garden', '花园大床房', '大床', [1], 2, 32, 1.25, [7, 10], ['ctrip', 'zyvra']],
  ['loft', '顶层复式套房', '特大床和沙发床', [3], 4, 96, 3.5, [], ['zyvra']],
]

const troubles: Record<string, RoomType['trouble']> = { suite: 'taken', garden: 'sold out', loft: 'unpriced' }

export const roomTypes: RoomType[] = roomRows.map(
  ([id, name, beds, bedKinds, sleeps, squareMetres, factor, pictures, suppliers]) => ({
    id,
    name,
    beds,
    bedKinds,
    sleeps,
    squareMetres,
    factor,
    pictures,
    suppliers,
    trouble: troubles[id],
  }),
)

/** The cheapest first. */
export const plans: Plan[] = [
  { id: 'saver', name: '限时特惠', breakfast: 0, terms: 'never', factor: 1, otaCode: 'ean', isReduced: true },
  {
    id: 'flyer',
    name: '机票专享',
    breakfast: 2,
    terms: 'eve',
    factor: 1.02,
    otaCode: 'eanx',
    isReduced: true,
    isForFlyers: true,
  },
  { id: 'flex', name: '灵活预订', breakfast: 0, terms: 'eve', factor: 1.06, otaCode: 'ean' },
  {
    id: 'single',
    name: '手机专享含单早',
    breakfast: 1,
    terms: 'full',
    factor: 1.1,
    otaCode: 'rerav',
    isReduced: true,
  },
  { id: 'double', name: '含双早', breakfast: 2, terms: 'fee', factor: 1.16, otaCode: 'eanx' },
  { id: 'easy', name: '安心住含双早', breakfast: 2, terms: 'arrival', factor: 1.24, otaCode: 'ean' },
  { id: 'all', name: '全家早餐礼遇', breakfast: 3, terms: 'eve', factor: 1.32, otaCode: 'eanx' },
]
