/*
 * Builds a hotel supplier entry from room names and their prices, with rates and groups under the
 * same room names.
 */
import type { RatePlanItem, RoomGroup, SupplierEntry } from '../../hotel-app/src/services/hotel-data'

/** A supplier with one rate for each price of each room. */
export function supplier(prices: Record<string, number[]>, soldOut: string[] = []): SupplierEntry {
  const rooms: Record<string, RatePlanItem[]> = {}
  const groups: Record<string, RoomGroup> = {}
  for (const [roomName, list] of Object.entries(prices)) {
    const price = { nightlyRateWithoutTax: list[0], soldOut: soldOut.includes(roomName) }
    groups[roomName] = { roomName, nightlyRate: list[0], ...price }
    // The spread comes first, so that each rate keeps its own price: [300, 280] gives R300 and
    // R280, while the group shows 300.
    rooms[roomName] = list.map((each) => ({
      ...price,
      nightlyRateWithoutTax: each,
      rateCode: `R${each}`,
      otaCode: 'ean',
    }))
  }
  return { rooms, groups }
}
