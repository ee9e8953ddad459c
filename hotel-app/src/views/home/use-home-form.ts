import { hotelData, occupancyOf, ROOM_INIT, type SearchForm } from '@hotel/services/hotel-data'
import { emptyKeyword } from '@hotel/utils/keywords'
import { useNewest } from '@toolkit/newest'
import { useTimer } from '@toolkit/timers'
import { computed, shallowRef } from 'vue'

const FIRST_PAUSE = 200
const REFRESH_PAUSE = 500

const unreadForm = (): SearchForm => ({
  city: { code: '', name: '', international: false },
  checkInDate: '',
  checkOutDate: '',
  ...occupancyOf(ROOM_INIT),
  poiData: emptyKeyword(),
})

/**
 * The home's search form and its stored copies. When the home shows again it takes over what other screens have
 * stored; only at its start and after a banner's search does it put its own form back in their place.
 */
export function useHomeForm() {
  const formData = shallowRef(unreadForm())
  const firstPause = useTimer()
  const refreshPause = useTimer()
  const hostReads = useNewest()
  let isRead = false
  let update = false
  let pendingRefresh: (() => unknown) | undefined
  let hasMissedWriteBack = false

  const change = (fields: Partial<SearchForm>) => void (formData.value = { ...formData.value, ...fields })
  const storeRooms = () => hotelData.setRoomData(occupancyOf(formData.value))

  /** `prepare` answers what is to differ from the stored form. */
  async function read(prepare: (stored: SearchForm) => Partial<SearchForm>) {
    const stored = await hotelData.getFormDataInit()
    formData.value = { ...stored, xSell: false, recommend: false, ...prepare(stored) }
    isRead = true
    firstPause.start(FIRST_PAUSE, () => (update = true))
    hotelData.setFormData(formData.value)
    storeRooms()
    if (hasMissedWriteBack) later(writeBack)
  }

  function store() {
    hotelData.addHotelHistory(formData.value)
    hotelData.setFormData(formData.value)
  }

  function writeBack() {
    hasMissedWriteBack = !isRead
    if (!isRead) return
    store()
    hotelData.setPOIData(formData.value.poiData)
    storeRooms()
    update = true
  }

  async function takeHostCopy() {
    const isNewest = hostReads.begin()
    const { city, poiHistory, checkInDate, checkOutDate, recommend } = await hotelData.getFormDataInit()
    if (isNewest()) change({ city, poiHistory, checkInDate, checkOutDate, recommend })
  }

  function later(refresh: () => unknown) {
    pendingRefresh = refresh
    refreshPause.start(REFRESH_PAUSE, finishRefresh)
  }

  function dropRefresh() {
    refreshPause.stop()
    hostReads.drop()
    pendingRefresh = undefined
  }

  async function finishRefresh() {
    const refresh = pendingRefresh
    dropRefresh()
    await refresh?.()
  }

  /** A return to the home asks twice; the second time takes the place of the first. */
  function updateData() {
    if (!update) return later(writeBack)
    change({ xSell: false })
    void hotelData.getPOIData((poiData) => change({ poiData }))
    void hotelData.getRoomData(change)
    later(takeHostCopy)
  }

  return {
    formData: computed(() => formData.value),
    read,
    change,
    store,
    storeRooms,
    updateData,
    /** Before the user goes on, no refresh may be left that could undo it. False while there is no form yet. */
    async settle() {
      await finishRefresh()
      return isRead
    },
    /** The screen that opens next works on the stored records; the home takes them over when it shows again. */
    handOver() {
      dropRefresh()
      hotelData.setPOIData(formData.value.poiData)
      update = true
    },
    /** Another search than the home's has been stored; the home puts its own back when it shows again. */
    standAside() {
      dropRefresh()
      firstPause.stop()
      update = false
    },
  }
}

export type HomeForm = ReturnType<typeof useHomeForm>
