import {
  promotedSearch,
  readRecord,
  readSearchForm,
  stayBetween,
  type SearchForm,
} from '@hotel/services/hotel-data'
import { getQueryStringByName as getQuery, unescaped } from '@toolkit/addresses'
import { isDay } from '@toolkit/shapes'

/** The form of a booking that the host hands over in the address; nothing when there is none that can be read. */
export function recommendation(form: SearchForm, address: string): SearchForm | undefined {
  if (!address.includes('value')) return undefined
  const text = address.split('=')[1] ?? ''
  const record = readRecord(unescaped(text)) ?? readRecord(unescaped(text.split('&')[0]!))
  const booking = readRecord(record?.bookingInfo)
  if (!booking?.city || !stayBetween(booking.checkIn, booking.checkOut)) return undefined
  return promotedSearch(form, booking)
}

/** The header and the detail go by the form, so it needs the dates and the guests that the address asks for. */
export function withAskedStay(form: SearchForm): SearchForm {
  const dateOf = (key: 'checkInDate' | 'checkOutDate') => (isDay(getQuery(key)) ? getQuery(key) : form[key])
  const children = getQuery('children')
  return readSearchForm({
    ...form,
    checkInDate: dateOf('checkInDate'),
    checkOutDate: dateOf('checkOutDate'),
    room: getQuery('roomCount') || form.room,
    adult: getQuery('adult') || form.adult,
    child: children || form.child,
    // The ages of other children say nothing about these.
    childAge: getQuery('childrenAge') || (children ? [] : form.childAge),
  })!
}
