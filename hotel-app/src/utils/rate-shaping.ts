import type { RatePlanItem, RatePlans, RoomGroup, SupplierEntry } from '@hotel/services/hotel-data'

/** Their order decides between suppliers of the same price. */
const SUPPLIERS = ['agoda', 'ctrip', 'zyvra'] as const

export type SupplierKey = (typeof SUPPLIERS)[number]

export interface RoomEntry {
  name: string
  list: RatePlanItem[]
  /** How many of its rates are shown; 0 while it is closed. */
  currentIndex: number
  lowestPrice: number
}

export interface SupplierBlock {
  otaType: SupplierKey
  groups: Record<string, RoomGroup>
  rooms: RoomEntry[]
  rateLowestPrice: number
}

export interface ShapingRules {
  /** What a supplier without a price is sorted by. */
  MAX_RATE_PRICE: number
  showsSoldOutSuppliers: boolean
}

/** The room entries of the last shaping, which know what the user has opened. */
export type RoomMemory = Partial<Record<SupplierKey, RoomEntry[]>>

export const FLYERS_LABEL = 'FLIGHTS-X'

/** Of equal items the middle one leads. The tabs' order relies on that, so no other sort will do. */
export function quickSort<Item>(items: Item[], field: keyof Item): Item[] {
  if (items.length <= 1) return items
  const middle = Math.floor(items.length / 2)
  const pivot = items[middle]!
  const others = items.filter((_, index) => index !== middle)
  const isLess = (item: Item) => item[field] < pivot[field]
  const rest = others.filter((item) => !isLess(item))
  return [...quickSort(others.filter(isLess), field), pivot, ...quickSort(rest, field)]
}

function adaptRateplanSource({ rooms = {}, groups = {} }: SupplierEntry, earlier: RoomEntry[]) {
  const available: RoomEntry[] = []
  const soldOut: RoomEntry[] = []
  const unpriced: RoomEntry[] = []
  for (const [name, list] of Object.entries(rooms)) {
    const currentIndex = earlier.find((entry) => entry.name === name)?.currentIndex ?? 0
    const entry = { name, list, currentIndex, lowestPrice: list[0]?.nightlyRateWithoutTax ?? 0 }
    if (!groups[name]?.soldOut) available.push(entry)
    else if (groups[name].nightlyRate !== 0) soldOut.push(entry)
    else unpriced.push({ ...entry, currentIndex: 0 })
  }
  return {
    groups,
    rooms: [...quickSort(available, 'lowestPrice'), ...quickSort(soldOut, 'lowestPrice'), ...unpriced],
    isSoldOut: !available.length && !unpriced.length,
  }
}

/** The suppliers of an answer, cheapest first. `memory` is brought up to date. */
export function separateRateplan(rateplans: RatePlans, memory: RoomMemory, rules: ShapingRules) {
  const blocks = SUPPLIERS.flatMap((otaType): SupplierBlock[] => {
    const { groups, rooms, isSoldOut } = adaptRateplanSource(rateplans[otaType] ?? {}, memory[otaType] ?? [])
    if (!rooms[0]) return []
    memory[otaType] = rooms
    if (isSoldOut && !rules.showsSoldOutSuppliers) return []
    return [{ otaType, groups, rooms, rateLowestPrice: rooms[0].lowestPrice || rules.MAX_RATE_PRICE }]
  })
  return quickSort(blocks, 'rateLowestPrice')
}

export const hasRoomGroups = (rateplans: RatePlans, field: keyof SupplierEntry) =>
  SUPPLIERS.some((supplier) => Object.keys(rateplans[supplier]?.[field] ?? {}).length > 0)

export const ratesIn = (entry: SupplierEntry | undefined) => Object.values(entry?.rooms ?? {}).flat()

export const checkFlightsX = (rates: RatePlanItem[]) =>
  rates.some((rate) => rate.specialOfferLabel === FLYERS_LABEL)
