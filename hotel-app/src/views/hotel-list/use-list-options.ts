/*
 * Holds the choices of the filter sheets and the zone strip in one reactive object. The fixed
 * choices are there from the start; getHotZones, getPOI and getCityTags add the city's zones,
 * places, brands and themes when their requests answer. The first two share askForPlaces and the
 * answer it remembers. markBrand and setPOIFilter read the form's keyword at the moment of the
 * call, so they must run again when the keyword or the lists change.
 */
import {
  chipsOf,
  markWhere,
  optionsOf,
  PRICES,
  RADII,
  SCORES,
  STARS,
  type PlaceEntry,
  type Theme,
  type Zone,
} from '@hotel/components/list-filter/options'
import { LANGUAGE } from '@hotel/plugins/i18n'
import { hotelData, type CityPlaces, type Place, type SearchForm } from '@hotel/services/hotel-data'
import { umengKey, umengService } from '@hotel/services/umeng'
import { isIOS } from '@hotel/utils/instance'
import { isBrandKeyword, isNamedBy, isPlaceKeyword, keywordQualifier, placeName } from '@hotel/utils/keywords'
import { groupLandmarks } from '@hotel/utils/landmark-groups'
import { isRecord, soundEntries } from '@toolkit/shapes'
import { reactive } from 'vue'

const PROMPT_CATEGORIES = ['historic', 'monument', 'museums', 'sunglass']
const THEME_TYPE = '属性类'

const recordsOf = <Entry>(list: Entry[] | undefined) => soundEntries(list, isRecord)

const namedOf = <Entry extends Place>(places: Entry[] | undefined) => recordsOf(places).filter(placeName)

/**
 * Each entry is a copy, so a mark set on it leaves the remembered answer untouched. Places without
 * a name drop out.
 */
const entriesOf = (places: Place[] | undefined): PlaceEntry[] =>
  namedOf(places).map((place) => ({ ...place, style: '' }))

function promptOf({ landmarks }: CityPlaces) {
  // The order of the categories decides: a monument gives the prompt only if no historic landmark
  // has a name.
  const [landmark] = PROMPT_CATEGORIES.flatMap((category) => namedOf(landmarks?.[category]))
  return landmark ? `试试"${placeName(landmark)}"` : '酒店名/关键字'
}

/** Everything that the sheets and the strip offer, with the user's marks; the city's share of it comes later. */
export function useListOptions(formData: SearchForm) {
  const options = reactive({
    starData: chipsOf(STARS),
    priceNum: chipsOf(PRICES),
    scoreData: optionsOf(...Object.keys(SCORES)),
    flightPrice: optionsOf('promo_for_flights'),
    otherService: optionsOf('canOrdered'),
    brandData: [] as PlaceEntry[],
    themeData: [] as Theme[],
    interval: entriesOf(Object.keys(RADII).map((name) => ({ name }))),
    /** The places by the catalogue key of their group, in the order of the tabs. */
    POIData: {} as Record<string, PlaceEntry[]>,
    zoneData: [{ name: '全部区域', choice: false }] as Zone[],
    keywordPrompt: '',
  })

  let knownPlaces: CityPlaces | undefined

  /** An earlier answer stands in for one that fails. Without any there is nothing; one without places is empty. */
  async function askForPlaces() {
    const answer = await hotelData.getPOI(formData.city.code, LANGUAGE).catch(() => undefined)
    // The empty object is truthy, so showZones still runs and sets the general prompt. The
    // undefined after a failed first request makes the callers leave everything as it was.
    if (answer) knownPlaces = (answer.code === 200 && answer.data) || knownPlaces || {}
    return knownPlaces
  }

  /** Without a name the first entry is chosen, which stands for all zones. */
  function markZone(qname: string) {
    // A name that matches no zone leaves none chosen, not even the first entry.
    options.zoneData.forEach(
      (zone, index) => (zone.choice = qname ? String(zone.qname) === qname : index === 0),
    )
  }

  const clearHot = () => markZone('')

  function setPOIFilter() {
    const { keyword } = formData.poiData
    markWhere(
      Object.values(options.POIData).flat(),
      (place) => isPlaceKeyword(keyword) && isNamedBy(keyword, place),
    )
  }

  function markBrand() {
    const { keyword } = formData.poiData
    // A keyword of another kind leaves the brands alone, whereas setPOIFilter goes over the places
    // whatever the keyword is.
    if (isBrandKeyword(keyword)) markWhere(options.brandData, (brand) => isNamedBy(keyword, brand))
  }

  async function getHotZones() {
    const places = await askForPlaces()
    if (places) showZones(places)
  }

  function showZones(places: CityPlaces) {
    options.keywordPrompt = promptOf(places)
    const zones = namedOf(places.zone).map((zone) => ({ ...zone, choice: false }))
    // Entry 0 survives, because markZone takes index 0 for all zones. Six entries and three new
    // zones make four.
    options.zoneData.splice(1, Infinity, ...zones)
    const { keyword } = formData.poiData
    markZone(isPlaceKeyword(keyword) ? keywordQualifier(keyword) : '')
    if (options.zoneData.length > 1) umengService.mobEventClick(umengKey.APP_Hotel_list_hotregion_view)
  }

  async function getPOI() {
    const places = await askForPlaces()
    // promptOf never returns an empty text, so an empty prompt means that showZones has not run
    // yet. getPOI then fills the strip itself.
    if (places && !options.keywordPrompt) showZones(places)
    if (!places?.landmark?.length && !places?.brands?.length) return
    const groups = [
      { key: 'district', places: places.district },
      { key: 'zones', places: places.zoneAll },
      ...groupLandmarks(places.landmarks),
    ].map(({ key, places }) => [key, entriesOf(places)] as const)
    // Groups that end up without entries get no key.
    options.POIData = Object.fromEntries(groups.filter(([, entries]) => entries.length))
    options.brandData = entriesOf(places.brands)
    // The entries are new and carry no marks, so the current keyword has to be applied to them.
    markBrand()
    setPOIFilter()
  }

  async function getCityTags() {
    const answer = await hotelData.getCityTags(formData.city.code).catch(() => undefined)
    // What is there already can be marked by now.
    if (options.themeData.length) return
    // A failed answer yields no categories and leaves the list empty, so a later call can still
    // fill it.
    const categories = Object.entries((answer?.code === 200 && answer.data?.tagMap) || {})
    if (isIOS()) categories.reverse()
    options.themeData = categories.flatMap(([key, tags]) =>
      recordsOf(tags)
        .filter(({ typeZH }) => typeZH === THEME_TYPE)
        .map(({ id, nameZH }) => ({ id, content: nameZH, style: '', key })),
    )
  }

  return { options, getHotZones, getPOI, getCityTags, markZone, clearHot, markBrand, setPOIFilter }
}

export type ListOptions = ReturnType<typeof useListOptions>
