import { hotelData, readNumber, type KeywordRecord, type SearchForm } from '@hotel/services/hotel-data'
import { emptyKeyword } from '@hotel/utils/keywords'

/** For the hotel screens, and for the host as its last search. */
export function saveForm(formData: SearchForm) {
  hotelData.setFormData(formData)
  hotelData.addHotelHistory(formData)
}

export function setKeyword(formData: SearchForm, record: KeywordRecord = emptyKeyword()) {
  hotelData.setPOIData(record)
  formData.poiData = record.keyword ? record : { keyword: '' }
}

/** The point in a record from outside, whose numbers may be texts or missing. */
export function pointOf(record: { lat?: unknown; lng?: unknown } | string | null | undefined) {
  if (typeof record !== 'object') return undefined
  const [lat, lng] = [readNumber(record?.lat), readNumber(record?.lng)]
  return lat === undefined || lng === undefined ? undefined : { lat, lng }
}
