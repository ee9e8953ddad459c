import type { HotelSummary } from './records'

export interface HotelDetail extends HotelSummary {
  international?: boolean
  phone?: string
}

export type CheckInNotes = string | { instruction?: string; specialInstruction?: string }

export interface PathfindingCard {
  nameZh?: string
  nameEn?: string
  addressZh?: string
  addressEn?: string
  international?: boolean
}
