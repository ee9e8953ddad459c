/*
 * Builds the blank guest list of a booking and decides in which script its names are written. Both
 * fields of a line carry that decision, so a field's check can read it there.
 */
import type { FieldEntry } from '@hotel/components/common/hotel-input-rules'
import type { SearchForm } from '@hotel/services/hotel-data'

export type NameType = 'zh' | 'en'
export type GuestLine = [lastName: FieldEntry, firstName: FieldEntry]
/** By room, a line for each adult. */
export type GuestList = GuestLine[][]

/** Both counted from 0. */
export type LinePlace = [room: number, line: number]

export interface Verdict {
  /** A check has failed, and its field says so. */
  isError: boolean
  isErrorEmpty: boolean
}

const TAKE_CHINESE_NAMES = ['dida', 'rerav', 'ctrip-domestic']

/**
 * A Chinese city alone is not enough: without a listed supplier the answer is "en".
 */
export const nameTypeOf = ({ city }: SearchForm, otaCode = ''): NameType =>
  !city.international && TAKE_CHINESE_NAMES.includes(otaCode) ? 'zh' : 'en'

export const emptyLine = (nameType: NameType): GuestLine => [
  { name: 'lastName', value: '', nameType },
  { name: 'firstName', value: '', nameType },
]

/**
 * Each line is built by a call of its own, so no two guests share a field object.
 */
export const emptyGuestList = ({ room, adult }: SearchForm, nameType: NameType): GuestList =>
  Array.from({ length: room }, () => Array.from({ length: adult }, () => emptyLine(nameType)))

export const isNamed = (line: GuestLine) => line.some(({ value }) => value)
