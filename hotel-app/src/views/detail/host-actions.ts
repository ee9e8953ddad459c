/*
 * Passes a hotel on to the host app for sharing, showing on a map or calling. Each host method is
 * called only if it exists, so an app without it does nothing instead of failing.
 */
import { hostModule } from '@engine/host-module'
import { webAddress } from '@engine/web-address'
import type { HotelDetail, SearchForm } from '@hotel/services/hotel-data'
import { umengService } from '@hotel/services/umeng'
import { latinAddress, nameOf, starText } from '@hotel/utils/hotel-facts'
import { isWeb } from '@hotel/utils/instance'
import { fivePointScore } from '@hotel/utils/score'
import { shareLink } from './requests'

const SHARE_KIND = 2

export function toShare(hotelId: string, hotel: Partial<HotelDetail>, form: SearchForm | undefined) {
  // The link needs the stay from the form, so there is nothing to share without one.
  if (isWeb() || !form) return
  const score = hotel.score ? `\n评分：${fivePointScore(hotel.score).toFixed(1)}` : ''
  // Falls back to the first image; an address that `webAddress` turns down becomes an empty text
  // below.
  const picture = hotel.mainPicture || hotel.images?.[0]?.url || ''
  const link = shareLink(hotelId, form)
  hostModule('nativeModule').openShare?.(
    SHARE_KIND,
    link,
    nameOf(hotel),
    starText(hotel) + score,
    webAddress(picture) ?? '',
    () => {},
  )
}

export function goMap(hotel: Partial<HotelDetail>) {
  // Facts that haven't arrived have no id, and the tap is then ignored.
  if (!hotel.hotelID) return
  hostModule('pageModule').showHotelMap?.({
    hotelNameZH: hotel.nameChn,
    hotelNameEN: hotel.nameEng,
    hotelAddressZH: hotel.addressCn,
    hotelAddress: latinAddress(hotel),
    locate: { lat: hotel.lat, lng: hotel.lng },
    hotelId: hotel.hotelID,
  })
}

export function makeCall(number: string) {
  umengService.mobEventClick('hotel_hotline_call_click')
  hostModule('nativeModule').makeCall?.(number)
}
