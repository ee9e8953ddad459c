/*
 * Derives what the screens show of a hotel from its raw facts. Chinese fields come before their
 * English or Latin counterparts, and most functions answer a missing fact with the empty text. The
 * two `with` functions return a completed copy and leave the record they were given as it is.
 */
import { t } from '@hotel/plugins/i18n'
import type { HotelDetail } from '@hotel/services/hotel-data'

type Facts = Partial<HotelDetail>

const MOST_LABELS = 9
const HIGHEST_CLASS = 5

export const nameOf = ({ nameChn, nameEng }: Facts) => nameChn || nameEng || ''

export const starText = ({ star = 0 }: Facts) => (star > 0 && star <= HIGHEST_CLASS ? t(`star_${star}`) : '')

export const latinAddress = ({ address, address2 }: Facts) => address || address2

export const shortIntro = ({ simpleIntroCn, simpleIntro }: Facts) => simpleIntroCn || simpleIntro || ''

/** Without an opening year nobody can tell. */
const isRenovatedSinceOpening = ({ renovation, yearOpened }: Facts) =>
  (renovation ?? NaN) >= (yearOpened ?? NaN)

/**
 * An opening year of 0 is not shown but still lets a renovation count, while a missing one makes
 * the comparison fail.
 */
export function yearsText(hotel: Facts) {
  const { yearOpened = 0, renovation = 0 } = hotel
  return (
    (yearOpened > 0 ? t('year_open', { year: yearOpened }) : '') +
    (renovation > 0 && isRenovatedSinceOpening(hotel) ? t('year_renovation', { year: renovation }) : '')
  )
}

/** Each with its name, or empty. */
export function checkTimes(hotel: Facts) {
  const named = (key: string, time?: string) => (time ? `${t(key)} ${time}` : '')
  return {
    checkIn: named('check_in_date', hotel.checkInTimeCn || hotel.checkInTime),
    checkOut: named('check_out_date', hotel.checkOutTimeCn || hotel.checkOutTime),
  }
}

/**
 * Policies are picked by their English names but shown by their Chinese ones. Without a match the
 * plain check-in and check-out times stand in, and without those a fixed phrase.
 */
export function adaptPolicy(hotel: Facts) {
  const rules = (hotel.policies ?? []).filter(({ nameEng = '' }) =>
    /Check-in time starts|Check-out time/.test(nameEng),
  )
  const { checkIn, checkOut } = checkTimes(hotel)
  return rules.map(({ nameChn = '' }) => ` ${nameChn}`).join('') || checkIn + checkOut || t('noRelevant')
}

/**
 * The cut to nine comes before the filter, so a dropped renovation label leaves eight and the
 * tenth tag does not move up.
 */
export const tagsToLabels = (hotel: Facts) =>
  (hotel.tags ?? [])
    .slice(0, MOST_LABELS)
    .filter(({ nameZH }) => nameZH !== '新装修' || isRenovatedSinceOpening(hotel))
    .map(({ special, typeZH = '', nameZH = '' }) => ({
      type: special ? '价格类' : typeZH,
      displayText: nameZH,
    }))

export const withAddressAndClass = (hotel: HotelDetail): HotelDetail => ({
  ...hotel,
  hotelAddress: hotel.addressCn || latinAddress(hotel) || '',
  star: Math.floor(hotel.star ?? 0),
})

/**
 * The address is rebuilt before the area is added, so a second pass does not add the area twice.
 * English fees are filled in only where there are Chinese ones.
 */
export function withNoticeFeesAndArea(facts: HotelDetail): HotelDetail {
  const hotel = withAddressAndClass(facts)
  const { noticesZh = [], feePolicyZh = [], feePolicyEn = [], detail } = hotel
  const area = hotel.locationCn || hotel.location
  const fees = { feesCn: feePolicyZh[0] ?? '', fees: (feePolicyZh.length && feePolicyEn[0]) || '' }
  return {
    ...hotel,
    importantNoticesCn: noticesZh[0],
    detail: detail && { ...detail, ...fees },
    hotelAddress: hotel.hotelAddress + (area ? `(${area})` : ''),
  }
}
