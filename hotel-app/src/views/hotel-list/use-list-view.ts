/*
 * Switches between list and map and decides what going back means. A map opened from the list is
 * closed first; otherwise back leaves the screen through exit.
 */
import { useExit } from '@hotel/mixins/side-pages'
import { umengKey, umengService } from '@hotel/services/umeng'
import { useTimer } from '@toolkit/timers'
import { readonly, ref } from 'vue'

const SWITCH_LOCK = 1500

/** List or map, and the way back: a screen that began as a map has no list behind it. */
export function useListView(beginsAsMap: boolean, mapOpens: () => void) {
  const exit = useExit()
  const mapListControl = useTimer()
  const mapShow = ref(beginsAsMap)

  function mapListChange() {
    // An ignored tap does not prolong the lock, which counts from the last accepted switch.
    if (mapListControl.isRunning()) return
    mapListControl.start(SWITCH_LOCK)
    mapShow.value = !mapShow.value
    if (!mapShow.value) return
    umengService.mobEventClick(umengKey.APP_Hotel_list_map_click)
    mapOpens()
  }

  function closeMap() {
    // False tells back that nothing was closed, so that it goes on to leave.
    if (!mapShow.value || beginsAsMap) return false
    mapShow.value = false
    return true
  }

  function back() {
    if (closeMap()) return
    exit(() => umengService.mobEventClick(umengKey.hotel_list_re_click))
  }

  function popBack() {
    umengService.mobEventClick(umengKey.APP_Hotel_list_back_click)
    back()
  }

  function leaveFailure() {
    exit(() => {
      umengService.mobEventClick(umengKey.hotel_list_null_bhp_click)
      umengService.mobEventClick(umengKey.hotel_list_null_re_click)
    })
  }

  return { mapShow: readonly(mapShow), mapListChange, closeMap, back, popBack, leaveFailure }
}
