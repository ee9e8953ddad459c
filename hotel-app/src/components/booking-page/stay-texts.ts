/*
 * Turns the raw fields of a hotel and its order into the texts of the booking page: breakfast,
 * bed, names, cancellation terms and check-in notes. The functions keep no state. `checkInNotes`
 * brings the time and markup formatters together, while the cancellation terms come from
 * `getCancellation` and are only split here.
 */
import { t } from '@hotel/plugins/i18n'
import type { BookedHotel, OrderDetail } from '@hotel/services/hotel-data'
import { getCancellation } from '@hotel/utils/cancellation'

const BREAKFAST_KEYS = new Map([
  ['NOBREAKFAST', 'breakfast_type_0'],
  ['1', 'breakfast_type_0'],
  ['SINGLE', 'breakfast_type_1'],
  ['DOUBLE', 'breakfast_type_2'],
])

/**
 * A piece starts behind a ">" that follows a letter, a slash or a bar, and ends before the next
 * angle bracket or parenthesis. "<p>One.</p>" gives "One.".
 */
const NOTE_PIECE = /[a-z|/]>([^<>()]+)/gi

/**
 * A type that the map lacks gets the general breakfast text, and `hasBreakfast` therefore counts
 * it as a breakfast.
 */
const breakfastKey = (type: string) => BREAKFAST_KEYS.get(type) ?? 'breakfast_type_3'
export const breakfastText = (type: string) => t(breakfastKey(type))
export const hasBreakfast = (type: string) => breakfastKey(type) !== 'breakfast_type_0'

export const bedAndBreakfast = (bedType: string, breakfast: string) =>
  bedType ? `${bedType} | ${breakfast}` : breakfast

/** Their rates of one room group differ by name, and offer "this bed or that one". */
export const isWholesaler = (otaCode: string | undefined) => otaCode === 'dida' || otaCode === 'rerav'

export function hotelNames({ nameChn, nameEng }: BookedHotel) {
  // The English name moves up when there is no Chinese one, and the second line stays empty so
  // that it is not shown twice.
  return nameChn ? { main: nameChn, second: nameEng } : { main: nameEng, second: '' }
}

export function cancellationTexts({ cancelDates, ratePlan, checkInDate }: OrderDetail, room: number) {
  // The total is that of the whole rate plan, so the number of rooms has to go along for charges
  // per room.
  const { text, type } = getCancellation({ cancelDates }, ratePlan.totalAmount, { room, checkInDate })
  return { cancellationBrief: text.split('\n')[0]!, cancellationDes: text, cancellationType: type }
}

/** Of a time such as "2:00 PM". Any other form gives the empty text. */
export function formatCheckTime(type: 'checkin' | 'checkout', timeString: string) {
  const [clock = '', marker] = timeString.split(' ')
  // Of "12:30:15" the third part is ignored, and "09" without a colon gets the minutes 00.
  const [written = '', minutes = '00'] = clock.split(':')
  if (!/^\d+$/.test(written) || (marker !== 'AM' && marker !== 'PM')) return ''
  // "2 PM" becomes 14, while "12 PM" stays 12.
  const afternoon = Number(written) < 12 ? Number(written) + 12 : Number(written)
  const time = `${marker === 'AM' ? written : afternoon}:${minutes}`
  return type === 'checkin' ? `入住时间 ${time}后，` : `离店时间 ${time}之前`
}

/** The lines of a supplier's note, without its markup. */
export function formatCheckInInstructions(noteHtmlStr: string) {
  // `matchAll` throws on a pattern without the flag g.
  const pieces = [...noteHtmlStr.matchAll(NOTE_PIECE)].map(([, text]) => text!)
  // A note without any match is kept as one line, and an empty note gives no lines at all.
  return (pieces.length ? pieces : [noteHtmlStr]).filter((text) => text.trim())
}

export function checkInNotes(hotel: BookedHotel, { ratePlan }: OrderDetail) {
  const [arrival, departure] =
    hotel.checkInTimeCn || hotel.checkOutTimeCn
      ? [hotel.checkInTimeCn, hotel.checkOutTimeCn]
      : [hotel.checkInTime, hotel.checkOutTime]
  const times = formatCheckTime('checkin', arrival) + formatCheckTime('checkout', departure)
  const instructions = [
    ['checkNote', ratePlan.checkInInstructions],
    ['specialCheckNote', ratePlan.specialCheckInInstructions],
  ] as const
  // The times come first, and a note without text gets no title either.
  return [
    ...(arrival || departure ? [{ title: t('checkInOutTime'), lines: [times] }] : []),
    ...instructions
      .filter(([, text]) => text)
      .map(([key, text]) => ({ title: t(key), lines: formatCheckInInstructions(text) })),
  ]
}
