/*
 * Holds the search form of the keyword screen and carries out what the user chooses. A chip or
 * suggestion is reported first, then written into the form and its history, and then the screen
 * closes. A hotel opens its detail page instead, and a district chosen from the home becomes the
 * city. `readForm` has to come first, since without a form nothing is written.
 */
import { usePage } from '@hotel/mixins'
import {
  hotelData,
  type KeywordRecord,
  type Place,
  type SearchForm,
  type Suggestion,
} from '@hotel/services/hotel-data'
import { emptyKeyword, keywordName, placeName, withKeyword } from '@hotel/utils/keywords'
import { useLeaveOnce } from '@toolkit/tap-lock'
import { useTimer } from '@toolkit/timers'
import { useWayOut } from '@toolkit/way-out'
import { computed, shallowRef } from 'vue'
import { bothNames, type KeywordEvents } from './keyword-events'
import { chipKeyword, type PlaceKind } from './place-blocks'
import { HOTEL_TYPE, isDistrict, suggestedKeyword } from './suggestions'

const CLOSING_PAUSE = 100

/** The search form, and what each kind of choice writes into it. A district narrows the city for the home only. */
export function useKeywordChoice(isFromHome: boolean, { report, reportValue }: KeywordEvents) {
  const { getQuery, jumpBack, router, routerPage } = usePage()
  const { isLeaving, leave } = useLeaveOnce()
  const openPage = useWayOut()
  const closingPause = useTimer()

  const formData = shallowRef<SearchForm>()

  return {
    formData: computed(() => formData.value),
    readForm,
    choose,
    chooseAgain,
    chooseChip,
    chooseSuggestion,
    clearKeyword: () => setKeyword(emptyKeyword()),
    close: () => leave(jumpBack),
  }

  async function readForm() {
    const form = (formData.value = await hotelData.getFormDataInit())
    // Hands the form's keyword to the service as well, as `setKeyword` does with a new one.
    hotelData.setPOIData(form.poiData)
    return form
  }

  function setKeyword(record: KeywordRecord, others: Partial<SearchForm> = {}) {
    // Once the screen is leaving, a second tap must not overwrite the first choice.
    if (!formData.value || isLeaving.value) return
    hotelData.setPOIData(record)
    // An empty coordinate is left out of the form and its history, while the service gets the
    // record as it came.
    const poiData = record.coordinate ? record : { keyword: record.keyword }
    const poiHistory = withKeyword(formData.value.poiHistory, poiData)
    // Builds a new object, since a shallow ref does not notice changes inside the old one.
    formData.value = { ...formData.value, ...others, poiData, poiHistory }
    hotelData.addHotelHistory(formData.value)
  }

  function choose(record: KeywordRecord, others?: Partial<SearchForm>) {
    // Has to come before `leave`: `setKeyword` writes nothing once `isLeaving` is set.
    setKeyword(record, others)
    leave(() => closingPause.start(CLOSING_PAUSE, jumpBack))
  }

  // The district takes the place of the city, and the keyword is emptied. 浦东 with qname 12 in 上海
  // gives the code `12` and the name `浦东,上海`; without a qname the city's code stays.
  function chooseDistrict(district: Place) {
    const { city } = formData.value!
    const code = String(district.qname ?? city.code)
    choose(emptyKeyword(), { city: { ...city, code, name: `${placeName(district)},${city.name}` } })
  }

  function reportChip(text: string) {
    report('option_click')
    reportValue('option_wd', 'key', text)
  }

  function chooseAgain({ keyword, coordinate }: KeywordRecord) {
    reportChip(keywordName(keyword))
    choose({ keyword, coordinate })
  }

  function chooseChip(place: Place, kind: PlaceKind) {
    reportChip(bothNames(place))
    if (kind === 'district' && isFromHome) chooseDistrict(place)
    else choose(chipKeyword(place, kind))
  }

  function chooseSuggestion(suggestion: Suggestion) {
    reportValue('index_option_wd', 'keywd', bothNames(suggestion))
    report('index_click')
    if (suggestion.type === HOTEL_TYPE) void openPage(() => openHotel(suggestion))
    else if (isDistrict(suggestion) && isFromHome) chooseDistrict(suggestion)
    else choose(suggestedKeyword(suggestion))
  }

  // Tells by its result whether a page was pushed. The keyword is stored with `setKeyword` and not
  // with `choose`, which would also jump back.
  function openHotel(hotel: Suggestion) {
    if (isLeaving.value) return false
    setKeyword(suggestedKeyword(hotel))
    const query = { hotelId: hotel.qname, bookable: getQuery('bookable') ? 1 : '' }
    router.push({ page: routerPage.hotelResultDetail, query })
    return true
  }
}
