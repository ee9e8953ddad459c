import { umengKey, umengService, type EventId } from '@hotel/services/umeng'
import { useSwipeBackPause } from '@toolkit/overlay'
import { readonly, ref } from 'vue'

export type SheetName = 'rate' | 'distancePage' | 'price' | 'filter'

const OPENING_EVENTS: Partial<Record<SheetName, EventId>> = {
  price: umengKey.hotel_list_PS_filter_click,
  filter: umengKey.hotel_list_filter_click,
}

/** Which sheet of the condition bar is open. The sort sheet leaves the bar in reach; the others cover the screen. */
export function useListSheets(isReady: () => boolean) {
  const sheet = ref<SheetName>()
  useSwipeBackPause(() => sheet.value !== undefined && sheet.value !== 'rate')

  function openSheet(name: SheetName) {
    if (name === 'rate') umengService.mobEventClick(umengKey.hotel_list_rank_click)
    if (!isReady()) return
    sheet.value = sheet.value === name ? undefined : name
    if (OPENING_EVENTS[name]) umengService.mobEventClick(OPENING_EVENTS[name])
  }

  /** Tells whether one was open. */
  function closeSheet() {
    const wasOpen = sheet.value !== undefined
    sheet.value = undefined
    return wasOpen
  }

  /** The handler of a sheet's one event. */
  const afterClosing =
    <Choice>(apply: (choice: Choice) => void) =>
    (choice: Choice | 'close') => {
      closeSheet()
      if (choice !== 'close') apply(choice)
    }

  return { sheet: readonly(sheet), openSheet, closeSheet, afterClosing }
}
