import { usePage } from '@hotel/mixins'
import { umengKey, umengService } from '@hotel/services/umeng'
import { useLeaveOnce } from '@toolkit/tap-lock'
import { useTimer } from '@toolkit/timers'
import { readonly, ref } from 'vue'

const SWITCH_LOCK = 1500

/** List or map, and the way back: a screen that began as a map has no list behind it. */
export function useListView(beginsAsMap: boolean, mapOpens: () => void) {
  const { jumpBack } = usePage()
  const { leave } = useLeaveOnce()
  const mapListControl = useTimer()
  const mapShow = ref(beginsAsMap)

  function mapListChange() {
    if (mapListControl.isRunning()) return
    mapListControl.start(SWITCH_LOCK, () => {})
    mapShow.value = !mapShow.value
    if (!mapShow.value) return
    umengService.mobEventClick(umengKey.APP_Hotel_list_map_click)
    mapOpens()
  }

  function closeMap() {
    if (!mapShow.value || beginsAsMap) return false
    mapShow.value = false
    return true
  }

  function back() {
    if (closeMap()) return
    leave(() => {
      umengService.mobEventClick(umengKey.hotel_list_re_click)
      jumpBack()
    })
  }

  function popBack() {
    umengService.mobEventClick(umengKey.APP_Hotel_list_back_click)
    back()
  }

  function leaveFailure() {
    leave(() => {
      umengService.mobEventClick(umengKey.hotel_list_null_bhp_click)
      umengService.mobEventClick(umengKey.hotel_list_null_re_click)
      jumpBack()
    })
  }

  return { mapShow: readonly(mapShow), mapListChange, closeMap, back, popBack, leaveFailure }
}
