/*
 * Reads the stored search form, hotel and verified rate, and joins them into one booking. The
 * search form comes from its own call, which has to run too, since the booking stays null until
 * all three records are there. Hotel and rate are read together and just once. The view and click
 * reports take their city and hotel names from the same records.
 */
import { usePage } from '@hotel/mixins'
import { hotelData, type BookedHotel, type OrderDetail, type SearchForm } from '@hotel/services/hotel-data'
import { amountOf, readBookedHotel, readOrderDetail } from '@hotel/services/hotel-data/booking-readers'
import { umengKey, umengService, type EventId } from '@hotel/services/umeng'
import { textOf } from '@toolkit/shapes'
import { computed, ref, shallowRef } from 'vue'
import type { Booking } from './order-request'

const cityKind = ({ city }: SearchForm) => (city.international ? 2 : 1)
const hotelName = ({ nameChn, nameEng }: BookedHotel) => nameChn || nameEng

export function reportBooking(id: EventId, { formData, hotelDetail }: Booking) {
  umengService.mobEventMapClick(id, 'internal', cityKind(formData))
  umengService.mobEventMapClick(id, 'city', formData.city.name)
  umengService.mobEventMapClick(id, 'hotelName', hotelName(hotelDetail))
}

/** The records that the detail screen has stored for the form. */
export function useStoredBooking() {
  const { getQuery } = usePage()

  const formData = shallowRef<SearchForm | null>(null)
  const hotelDetail = shallowRef<BookedHotel | null>(null)
  const rate = shallowRef<{ orderDetail: OrderDetail; sessionId: string; expectedCashBack: number } | null>(
    null,
  )

  const isRead = ref(false)

  // An empty code in the search form also falls back to the query, because || passes over the
  // empty text.
  const otaCode = computed(() => formData.value?.otaCode || getQuery('otaCode'))
  const booking = computed(
    () =>
      formData.value &&
      hotelDetail.value &&
      rate.value && {
        ...rate.value,
        formData: { ...formData.value, otaCode: otaCode.value },
        hotelDetail: hotelDetail.value,
      },
  )

  // Before the records are read, a null booking means loading; after that, it means that something
  // wasn't stored or couldn't be read.
  const isMissing = computed(() => isRead.value && !booking.value)

  const reportView = (name: string, value: string | number) =>
    umengService.mobEventMapClick(umengKey.APP_Hotel_booikng_view, name, value)

  async function readSearchForm() {
    formData.value = await hotelData.getFormData()
    reportView('city', formData.value.city.name)
    reportView('internal', cityKind(formData.value))
  }

  /** Later the records can be those of another hotel that the host has opened meanwhile. */
  async function readRate() {
    // A second call, as after a login, keeps the first records and just reports the view again.
    if (!isRead.value) await readRecords()
    if (hotelDetail.value) reportView('hotelName', hotelName(hotelDetail.value))
  }

  async function readRecords() {
    const [detail, verified] = await Promise.all([hotelData.getHotelDetail(), hotelData.getHotelBooking()])
    hotelDetail.value = readBookedHotel(detail.data)
    const orderDetail = readOrderDetail(verified.message)
    rate.value = orderDetail && {
      orderDetail,
      sessionId: textOf(verified.sessionId),
      expectedCashBack: amountOf(verified.expectedCashBack),
    }
    // If reading throws, this stays false: the booking doesn't count as missing, and a later
    // readRate tries again.
    isRead.value = true
  }

  return { booking, isMissing, hotelDetail, otaCode, readSearchForm, readRate }
}
