/*
 * Decides which search the home starts with. The stored form is read first, with the address's
 * city and dates laid over it, because everything later builds on it. Then one source is followed:
 * a deep link, or else the host's marker, or else a suggestion, which is asked for only when there
 * is no marker. A source may just fill the form or go straight on to the list, the map or a hotel.
 */
import { pageAddress } from '@engine/environment'
import { storage } from '@engine/storage'
import { usePage } from '@hotel/mixins'
import { hotelData, occupancyOf, ROOM_INIT, stayBetween, type SearchForm } from '@hotel/services/hotel-data'
import { emptyKeyword } from '@hotel/utils/keywords'
import { useNewest } from '@toolkit/newest'
import { useTimer } from '@toolkit/timers'
import { readDeepLink, readHandOver, readSuggestedStay, type HandedSearch } from './handed-searches'
import { toHotelResult } from './start-search'
import type { HomeForm } from './use-home-form'

/** Written by the host as plain text, unlike the records of the pages. */
const HAND_OVER_KEY = 'xsell'
const SUGGESTION_PAUSE = 100

/** Reads the form, then takes over a deep link, else the host's hand-over, else the gateway's suggestion. */
export function useHomeStart(form: HomeForm) {
  const { getQuery, router, routerPage } = usePage()
  const suggestionPause = useTimer()
  const suggestion = useNewest()
  // Taken during the setup, so that a `dropSuggestion` at any later moment makes it invalid.
  const isSuggestionWanted = suggestion.begin()

  void form.read(fromQuery).then(() => {
    if (pageAddress().includes('value')) followDeepLink()
    else storage.getItem(HAND_OVER_KEY, ({ data }) => followHandOver(data))
  })

  return {
    /** What the user has chosen or searched is not replaced by a suggestion that comes late. */
    dropSuggestion: suggestion.drop,
  }

  function fromQuery({ city }: SearchForm): Partial<SearchForm> {
    const [code, name, checkInDate, checkOutDate] = ['code', 'city-ZH', 'checkInDate', 'checkOutDate'].map(
      getQuery,
    )
    // The city counts only if its code and both names are there; its `international` flag stays
    // that of the stored form.
    return {
      ...(code && name && getQuery('city-EN') && { city: { ...city, code, name } }),
      ...stayBetween(checkInDate, checkOutDate),
    }
  }

  function clearPeople() {
    form.change(occupancyOf(ROOM_INIT))
    form.storeRooms()
  }

  function take({ city, ...stay }: HandedSearch) {
    // The city is merged field by field: a search that doesn't say whether it is international
    // keeps the flag of the form.
    form.change({ ...stay, city: { ...form.formData.value.city, ...city }, poiData: emptyKeyword() })
    hotelData.setPOIData(emptyKeyword())
    clearPeople()
  }

  function searchWithFlightPrices() {
    // Set before the search starts, since `toHotelResult` stores the form as it then is.
    form.change({ xSell: true })
    toHotelResult(form, 'list')
  }

  function followDeepLink() {
    const link = readDeepLink(pageAddress())
    // An unreadable link still resets rooms and guests, but keeps the city, the dates and the
    // keyword.
    if (!link) return clearPeople()
    take(link.search)
    if (link.destination === 'index') form.store()
    else if (link.destination === 'list') searchWithFlightPrices()
    else if (link.destination === 'listMap') toHotelResult(form, 'map', 'replace')
    else if (link.destination === 'detail') {
      form.store()
      form.handOver()
      const open = link.keepsHome ? router.push : router.replace
      open({ page: routerPage.hotelResultDetail, query: { hotelId: link.hotelId } })
    }
  }

  function followHandOver(marker: string | undefined) {
    // The host's marker can also be the word "undefined", which counts as none.
    if (!marker || marker === 'undefined') return suggestionPause.start(SUGGESTION_PAUSE, askForSuggestion)
    const search = readHandOver(marker)
    if (!search) return
    take(search)
    // Overwritten once it is taken, so that a later start doesn't follow the same booking again.
    storage.setItem(HAND_OVER_KEY, '')
    searchWithFlightPrices()
  }

  async function askForSuggestion() {
    const search = readSuggestedStay((await hotelData.getFlightsX())?.guide?.[0])
    // Checked after the wait, because the user may have chosen something while the gateway was
    // answering.
    if (!search || !isSuggestionWanted()) return
    take(search)
    form.store()
  }
}
