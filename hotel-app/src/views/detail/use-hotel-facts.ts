import { modal } from '@engine/modal'
import { onViewAppear } from '@engine/page'
import { hotelData, type HotelDetail } from '@hotel/services/hotel-data'
import { readHotelDetail } from '@hotel/services/hotel-data/detail-readers'
import { umengService } from '@hotel/services/umeng'
import { useDetailStore } from '@hotel/store/hotel-detail'
import { toastFailure } from '@hotel/utils/failure-toast'
import { askMemberId } from '@hotel/utils/member'
import { claimVisits, withVisit } from '@hotel/utils/visits'
import { useTimers } from '@toolkit/timers'
import { storeRoomData } from './use-rate-poll'
import type { DetailVariant } from './variants'

/** The time that the host has to tell whose visit this is. */
const HISTORY_DELAY = 800

const reportView = (name: string, value: string | boolean) =>
  umengService.mobEventMapClick('APP_Hotel_detail_view', name, value)

/** Finds out which hotel and stay the screen is for, and loads what there is to know about the hotel. */
export function useHotelFacts(variant: DetailVariant) {
  const store = useDetailStore()
  const timers = useTimers()
  let hasFacts = false

  // The side screens must not find the hotel that was open before.
  store.share(hotelData.setHotelDetail, { data: {} })
  store.share(hotelData.setDetailPics, [])
  store.share(hotelData.setInstruction, '')
  onViewAppear(store.shareAgain)

  async function findVisit() {
    if (!(await hotelData.getUuid())) hotelData.renewUuid()
    const { hotelId, form } = variant.findVisit(await hotelData.getFormDataInit())
    store.hotelId = hotelId
    storeRoomData(form)
    if (!variant.followsSearch) return store.holdFormData(form)
    store.setFormDataMutation(form)
    reportView('internal', form.city.international)
    reportView('city', form.city.name)
  }

  /** Tells whether the facts have come. */
  async function getDetail() {
    const isIncomplete = !store.hotelId || !store.formData?.room
    if (isIncomplete) modal.toast({ message: '系统开小差了，请重试~', duration: 2 })
    const answer = await hotelData.findHotelDetail('', store.hotelId)
    const facts = answer?.code === 200 && readHotelDetail(answer.data)
    if (!facts) {
      if (!isIncomplete) toastFailure()
      return false
    }

    hasFacts = true
    store.share(hotelData.setHotelDetail, answer)
    const hotel = variant.completeFacts(facts)
    store.setHotelDetailMutation(hotel)
    store.share(hotelData.setDetailPics, hotel.images ?? [])
    if (variant.storedNotes === 'notice')
      store.share(hotelData.setInstruction, hotel.importantNoticesCn ?? '')
    if (variant.followsSearch) reportView('hotelName', hotel.nameChn ?? '')
    if (hotel.international === true) markCityInternational()
    void setHistorical(hotel)
    return true
  }

  /** Links don't always tell, and the booking form asks for other names abroad. */
  function markCityInternational() {
    const form = store.formData!
    if (form.city.international) return
    const keep = variant.followsSearch ? store.setFormDataMutation : store.holdFormData
    keep({ ...form, city: { ...form.city, international: true } })
  }

  /** A host that takes longer to tell whose visit this is has it kept once more. */
  async function setHistorical(hotel: HotelDetail) {
    let guid = ''
    async function keep() {
      const visits = (await hotelData.getHistorical()) ?? []
      const own = guid ? (claimVisits(visits, guid) ?? []) : visits
      hotelData.setHistorical(withVisit(own, hotel, guid))
    }
    timers.start(HISTORY_DELAY, keep)
    guid = await askMemberId()
    if (!guid) return
    timers.stop()
    await keep()
  }

  return { findVisit, getDetail, hasFacts: () => hasFacts }
}
