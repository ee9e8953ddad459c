/*
 * Builds the record of what the host's map shows. Each change puts a new object in place, since a
 * shallow ref does not notice changes inside the old one. City, keyword and hotels can arrive at
 * different times: mapCenter centres on search results, toMapCenter on the keyword's place or the
 * city, and changeHotels leaves the centre alone.
 */
import type { MapRecord } from '@engine/views/hotel-map-records'
import type { CityDetail, ListedHotel, QueryConfig, SearchForm } from '@hotel/services/hotel-data'
import { keywordName } from '@hotel/utils/keywords'
import { computed, shallowRef } from 'vue'
import { pointOf } from './list-form'

const mean = (numbers: number[]) => numbers.reduce((sum, number) => sum + number, 0) / numbers.length

/** What the host's map is to show. */
export function useMapRecord(formData: SearchForm, queryConfig: QueryConfig) {
  const testData = shallowRef<MapRecord>({})
  let cityCenter: CityDetail = {}
  let hasPlace = false

  function show(record: MapRecord) {
    testData.value = record
    // Once true it stays so, even after clear has emptied the record.
    hasPlace ||= Boolean(record.center)
  }

  function keywordPoint() {
    const point = pointOf(formData.poiData.coordinate)
    return point && { ...point, name: keywordName(formData.poiData.keyword) }
  }

  function centreOn(poi: ReturnType<typeof keywordPoint>) {
    // The keyword's point goes before the city's. With neither, the centre stays empty and
    // hasPlace unset, so a later city can still provide it.
    const center = pointOf(poi ?? cityCenter)
    show({ international: cityCenter.i, poi: poi ?? {}, center, location: !poi, hotelDataList: [] })
  }

  /** A city that comes late leaves the map where it is. */
  function setCity(city: CityDetail) {
    cityCenter = city
    if (!hasPlace) centreOn(undefined)
    else if (testData.value.hotelDataList?.length)
      testData.value = { ...testData.value, international: city.i }
  }

  const toMapCenter = () => centreOn(keywordPoint())

  /** The same hotels again leave the map where the user has moved it. */
  function mapCenter(hotels: ListedHotel[]) {
    if (JSON.stringify(hotels) === JSON.stringify(testData.value.hotelDataList)) return
    const poi = keywordPoint()
    // The keyword's place counts as one point among the hotels, and things without a point drop
    // out. Latitudes 10 and 20 with a place at 30 give 20. With no points at all the city's takes
    // over, as mean would divide by zero.
    const points = [...hotels, poi].flatMap((thing) => pointOf(thing) ?? [])
    show({
      international: cityCenter.i,
      poi: poi ?? {},
      center: points.length
        ? { lat: mean(points.map(({ lat }) => lat)), lng: mean(points.map(({ lng }) => lng)) }
        : pointOf(cityCenter),
      location: queryConfig.geo.topLeft.lat === '',
      hotelDataList: hotels,
    })
  }

  function changeHotels(change: (hotel: ListedHotel) => ListedHotel) {
    const hotels = testData.value.hotelDataList as ListedHotel[] | undefined
    if (hotels) testData.value = { ...testData.value, hotelDataList: hotels.map(change) }
  }

  function prepareForOpening() {
    // Nothing has been centred yet, or clear has run, so the place or the city must provide a
    // centre.
    if (!testData.value.center) toMapCenter()
    testData.value = { ...testData.value, location: true }
  }

  const clear = () => void (testData.value = {})

  return {
    testData: computed(() => testData.value),
    setCity,
    mapCenter,
    toMapCenter,
    changeHotels,
    prepareForOpening,
    clear,
  }
}

export type MapRecordKeeper = ReturnType<typeof useMapRecord>
