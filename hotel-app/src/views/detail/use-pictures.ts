import { hotelData, type HotelPicture } from '@hotel/services/hotel-data'
import { readPictures } from '@hotel/services/hotel-data/detail-readers'
import { shallowRef } from 'vue'

/** The pictures of the hotel that is open; none until they have been read. */
export function usePictures() {
  const pictures = shallowRef<HotelPicture[]>([])
  void hotelData.getDetailPics((stored) => (pictures.value = readPictures(stored) ?? []))
  return pictures
}
