/*
 * Keeps the grouped history on screen in step with the stored one. The setup, each appearance of
 * the page and the host's pop event all start a read, and only the newest read may write to the
 * store and to the groups. Opening a hotel or clearing the history first drops the reads under
 * way, so that an older list can't come back afterwards.
 */
import { onHostEvent, onViewAppear } from '@engine/page'
import { usePage } from '@hotel/mixins'
import { hotelData, type HotelSummary } from '@hotel/services/hotel-data'
import { askMemberId } from '@hotel/utils/member'
import { claimVisits, withVisit } from '@hotel/utils/visits'
import { useNewest } from '@toolkit/newest'
import { useWayOut } from '@toolkit/way-out'
import { computed, shallowRef } from 'vue'
import { groupVisits, type VisitGroup } from './visit-groups'

/** The hotels that the user has looked at, read anew whenever the page shows. */
export function useVisits() {
  const { router, routerPage } = usePage()
  const reads = useNewest()
  const leave = useWayOut()

  /** Nothing while the history isn't known. */
  const groups = shallowRef<VisitGroup[]>()

  onViewAppear(getHistorical)
  onHostEvent('notifyPop', getHistorical)
  void getHistorical()

  return {
    groups: computed(() => groups.value ?? []),
    noneHistorical: computed(() => groups.value?.length === 0),
    toHotelResultDetail,
    clear,
  }

  async function getHistorical() {
    const isNewest = reads.begin()
    const guid = await askMemberId()
    const stored = (await hotelData.getHistorical()) ?? []
    // Checked after both waits and before the write, since an overtaken read would otherwise store
    // its old list over a newer one.
    if (!isNewest()) return
    const visits = guid ? claimVisits(stored, guid) : stored
    if (guid && stored.length) hotelData.setHistorical(visits ?? '')
    groups.value = groupVisits(visits ?? [])
  }

  function toHotelResultDetail(hotel: HotelSummary) {
    return leave(async () => {
      reads.drop()
      hotelData.setHistorical(withVisit((await hotelData.getHistorical()) ?? [], hotel))
      // Undefined and not an empty list: `noneHistorical` stays false until the next read has an
      // answer.
      groups.value = undefined
      const query = { hotelId: hotel.hotelID, price: hotel.refPrice, hotelOtaCode: hotel.otaCode }
      router.push({ page: routerPage.hotelResultDetail, query })
      return true
    })
  }

  function clear() {
    reads.drop()
    hotelData.removeHistorical()
    groups.value = []
  }
}
