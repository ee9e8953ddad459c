/*
 * Builds the first request of the hotel list from the search form and the page's address. Where
 * both name a value, the address wins, except for the children's ages, which come from the form
 * alone. The parts are exported separately, so that a page, a sort or a stay can be made by the
 * same rules on its own.
 */
import { SORTS } from '@hotel/components/list-filter/options'
import {
  readNumber,
  type ChildAge,
  type ListSort,
  type QueryConfig,
  type SearchForm,
} from '@hotel/services/hotel-data'
import { isPlaceKeyword } from '@hotel/utils/keywords'
import { getQueryStringByName as getQuery } from '@toolkit/addresses'

export const PAGE_SIZE = 20

/**
 * A new object for each corner, so that a change to one can't reach another.
 */
const noCorner = () => ({ lat: '' as const, lon: '' as const })

/**
 * Missing or unreadable counts as 0; "45.9" gives 45 and "-3" gives 0.
 */
export const firstFrom = () => Math.max(0, Math.trunc(readNumber(getQuery('pag')) ?? 0))

export const pageAt = (from: number) => ({ size: PAGE_SIZE, from })

/** A page that the host has opened with a sort keeps it. */
export const unlessFixed = ({ by, order }: ListSort) => ({
  by: getQuery('by') || by,
  order: getQuery('order') || order,
})

/**
 * The request wants numbers: the ages '<1' and 7 become "0,7".
 */
const agesText = (ages: ChildAge[]) => ages.map((age) => (age === '<1' ? 0 : age)).join(',')

/** The dates and the guests of a form, as the request names them. */
export const stayOf = (form: SearchForm) => ({
  checkInDate: form.checkInDate,
  checkOutDate: form.checkOutDate,
  adult: form.adult,
  children: form.child,
  roomCount: form.room,
  childrenAge: form.child ? agesText(form.childAge) : '',
})

/**
 * Values from the address are texts, so "0" children there still wins over the form. The sort by
 * distance depends on the form's keyword alone, not on one in the address.
 */
export function createQueryConfig(form: SearchForm): QueryConfig {
  const stay = stayOf(form)
  const keyword = getQuery('keyword') || form.poiData.keyword
  return {
    searchType: keyword ? 'keyword' : 'all',
    sort: unlessFixed(isPlaceKeyword(form.poiData.keyword) ? SORTS.distance : SORTS.recommendation),
    city: getQuery('city') || form.city.code,
    checkInDate: getQuery('checkInDate') || stay.checkInDate,
    checkOutDate: getQuery('checkOutDate') || stay.checkOutDate,
    geo: { distance: '', topLeft: noCorner(), bottomRight: noCorner() },
    limiter: { bookable: false, xsell: false },
    filter: { price: '', star: '', score: '', facility: '', brand: '', type: '', label: '' },
    keyword,
    adult: getQuery('adult') || stay.adult,
    children: getQuery('children') || stay.children,
    roomCount: getQuery('roomCount') || stay.roomCount,
    // The form has one for each child, also of those in the address.
    childrenAge: stay.childrenAge,
    pag: pageAt(firstFrom()),
    newVersion: true,
  }
}

/**
 * Changes the given config in place and leaves `geo.distance` as it is.
 */
export function clearGeo({ geo }: QueryConfig) {
  geo.topLeft = noCorner()
  geo.bottomRight = noCorner()
}
