import { pageAddress } from '@engine/environment'
import {
  hotelData,
  promotedSearch,
  readRecord,
  readSearchForm,
  ROOM_INIT,
  stayBetween,
  type SearchForm,
} from '@hotel/services/hotel-data'
import { getQueryStringByName as getQuery } from '@toolkit/addresses'
import { textOf } from '@toolkit/shapes'

/** The hotel and the stay that a detail screen is opened for. */
export interface DetailVisit {
  hotelId: string
  form: SearchForm
}

function countIn(key: string, otherwise: number) {
  const count = parseInt(getQuery(key))
  return count > 0 ? count : otherwise
}

/** The search of a link from the mobile site, if the address is one. */
function linkedSearch(lastSearch: SearchForm): SearchForm | undefined {
  const stay = stayBetween(getQuery('checkin'), getQuery('checkout'))
  if (!stay) return undefined
  return readSearchForm({
    ...lastSearch,
    city: { code: getQuery('cityId'), international: getQuery('international') === '1', name: '' },
    ...stay,
    room: countIn('rn', ROOM_INIT.room),
    adult: countIn('an', ROOM_INIT.adult),
    child: countIn('cn', ROOM_INIT.child),
    childAge: getQuery('ca').replaceAll('-', ','),
    poiData: { keyword: '' },
  })
}

export const getDetailFormData = (lastSearch: SearchForm): DetailVisit => ({
  hotelId: getQuery('hotelId') || textOf(lastSearch.hotelId),
  form: linkedSearch(lastSearch) ?? lastSearch,
})

/** Takes over the search of a promotion page, if the address carries one. */
function recommendation(lastSearch: SearchForm): DetailVisit | undefined {
  const address = pageAddress()
  if (!address.includes('value')) return undefined
  const [firstValue] = new URL(address).searchParams.values()
  const promotion = readRecord(getQuery('value')) ?? readRecord(firstValue)
  const stay = readRecord(promotion?.bookingInfo)
  if (!stay) return undefined

  const form = promotedSearch(lastSearch, stay)
  hotelData.setPOIData({ keyword: '' })
  hotelData.setFormData(form)
  return { form, hotelId: textOf(promotion?.hotelId) }
}

/** The host's promotion pages name a hotel with its stay, with a promotion record, or alone. */
export function getFormData(lastSearch: SearchForm): DetailVisit {
  const named = getQuery('hotelId')
  const linked = named && getQuery('cityId') && linkedSearch(lastSearch)
  if (linked) return { hotelId: named, form: linked }

  const promoted = recommendation(lastSearch)
  const form = promoted?.form ?? lastSearch
  const hotel = named.includes('city') ? readRecord(named) : undefined
  if (!hotel) return { hotelId: promoted?.hotelId || named || textOf(form.hotelId), form }
  const city = { ...form.city, code: textOf(hotel.code), name: textOf(hotel.city) }
  return { hotelId: textOf(hotel.keywordId), form: { ...form, city } }
}
