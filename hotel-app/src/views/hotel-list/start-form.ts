import {
  occupancyOf,
  readRecord,
  readSearchForm,
  ROOM_INIT,
  type SearchForm,
} from '@hotel/services/hotel-data'
import { isDateText } from '@hotel/utils/dateTool'
import { emptyKeyword, unescaped } from '@hotel/utils/keywords'
import { getQueryStringByName as getQuery } from '@toolkit/addresses'

/** The form of a booking that the host hands over in the address; nothing when there is none that can be read. */
export function recommendation(form: SearchForm, address: string): SearchForm | undefined {
  if (!address.includes('value')) return undefined
  const text = address.split('=')[1] ?? ''
  const record = readRecord(unescaped(text)) ?? readRecord(unescaped(text.split('&')[0]!))
  const { checkIn, checkOut, city, cityName, international } = readRecord(record?.bookingInfo) ?? {}
  if (!city || !isDateText(checkIn) || !isDateText(checkOut)) return undefined
  return readSearchForm({
    ...form,
    ...occupancyOf(ROOM_INIT),
    checkInDate: checkIn,
    checkOutDate: checkOut,
    city: { code: city, name: cityName, international },
    poiData: emptyKeyword(),
  })
}

/** The header and the detail go by the form, so it needs the dates and the guests that the address asks for. */
export function withAskedStay(form: SearchForm): SearchForm {
  const dateOf = (key: 'checkInDate' | 'checkOutDate') =>
    isDateText(getQuery(key)) ? getQuery(key) : form[key]
  const ages = getQuery('childrenAge')
  return readSearchForm({
    ...form,
    checkInDate: dateOf('checkInDate'),
    checkOutDate: dateOf('checkOutDate'),
    room: getQuery('roomCount') || form.room,
    adult: getQuery('adult') || form.adult,
    child: getQuery('children') || form.child,
    childAge: ages ? ages.split(',').map((age) => (age === '0' ? '<1' : age)) : form.childAge,
  })!
}
