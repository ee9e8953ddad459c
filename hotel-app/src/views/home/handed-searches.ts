import {
  readRecord,
  stayBetween,
  type City,
  type KeywordRecord,
  type Stay,
  type SuggestedStay,
} from '@hotel/services/hotel-data'
import { emptyKeyword, joinKeyword } from '@hotel/utils/keywords'
import { unescaped } from '@toolkit/addresses'
import { textOf } from '@toolkit/shapes'

/** A search that comes from outside. What it leaves out stays as it is in the form. */
export interface HandedSearch extends Partial<Stay> {
  city: Partial<City>
}

export interface DeepLink {
  search: HandedSearch
  destination: unknown
  hotelId: unknown
  /** The detail opens over the home, and not in its place. */
  keepsHome: boolean
}

const PLACE_KINDS = ['poi', 'train', 'metro']

function handedSearch(
  code: unknown,
  name: unknown,
  checkInDate: unknown,
  checkOutDate: unknown,
): HandedSearch {
  return { city: { code: textOf(code), name: textOf(name) }, ...stayBetween(checkInDate, checkOutDate) }
}

export function readDeepLink(address: string): DeepLink | undefined {
  // Whoever wrote the address, a browser has escaped at least the quotation marks in it.
  const link = readRecord(unescaped(address.split('=')[1] ?? ''))
  const booking = readRecord(link?.bookingInfo)
  if (!link || !booking) return undefined
  const search = handedSearch(booking.city, booking.cityName, booking.checkIn, booking.checkOut)
  if (booking.international) search.city.international = true
  return {
    search,
    destination: link.destination,
    hotelId: link.hotelId,
    keepsHome: link.backToHotelIndex !== false,
  }
}

/** The search in the marker that the host leaves after a flight booking. */
export function readHandOver(text: string): HandedSearch | undefined {
  const marker = readRecord(text)
  const city = readRecord(marker?.city)
  return marker && city && handedSearch(city.code, city.cityName, marker.checkInDate, marker.checkOutDate)
}

export function readSuggestedStay(stay: SuggestedStay | undefined): HandedSearch | undefined {
  if (!stay?.cityName || stay.specialOfferLabel !== 'FLIGHTS-X') return undefined
  return handedSearch(stay.city, stay.cityName, stay.checkinDate, stay.checkoutDate)
}

function chosenCity(choice: Record<string, unknown>): City {
  const city = (code: unknown, name: unknown, flag: unknown) => ({
    code: textOf(code),
    name: textOf(name),
    international: Boolean(flag),
  })
  if (choice.regionId) return city(choice.regionId, choice.nameCn, choice.international)
  if (choice.countryName) return city(choice.code, choice.name, choice.isInternational)
  return city(choice.code, choice.city, choice.i)
}

function chosenKeyword({ type, keyword, keywordId, lat, lng }: Record<string, unknown>): KeywordRecord {
  const named = (kind: string) => joinKeyword(textOf(keyword), textOf(keywordId), kind)
  if (PLACE_KINDS.includes(textOf(type)))
    return { keyword: named('landmarks'), coordinate: { lat: lat as number, lng: lng as number } }
  if (type === 'neighbor') return { keyword: named('neighborhoods'), coordinate: '' }
  return type === 'Hotel' ? { keyword: textOf(keyword), coordinate: '' } : emptyKeyword()
}

/** What the host's city page has answered, in any of its three forms. */
export function readDestination(answer: unknown) {
  const choice = readRecord(answer)
  return choice && { city: chosenCity(choice), poiData: chosenKeyword(choice) }
}
