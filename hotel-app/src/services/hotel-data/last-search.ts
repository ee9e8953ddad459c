import { hostModule } from '@engine/host-module'
import { storage } from '@engine/storage'
import { addDate } from '@hotel/utils/dateTool'
import { isWeb } from '@hotel/utils/instance'
import { askHost } from '@toolkit/ask-host'
import { plainCopy } from '@toolkit/plain-copy'
import { parseStored, storedRecord } from '@toolkit/stored-record'
import type { SearchForm } from './records'
import { FORMDATA_INIT, readRecord, readSearchForm, setCurrentDate } from './search-form'

const HOST_FORM = 'HOTEL_SEARCH_DATA'
const HOST_FILTER = 'HOTEL_SEARCH_DATA_FILTER'
const WEB_HISTORY = 'hotelHistory'

/** The host gets a plain copy: the screens go on changing their own record. */
const saveInHost = (key: string, record: object) =>
  hostModule('nativeModule').saveStorageData?.(key, plainCopy(record))

function addToWebHistory(form: SearchForm) {
  const inFront = (text: string) => {
    const earlier = parseStored<unknown>(text)
    return JSON.stringify([form, ...(Array.isArray(earlier) ? earlier : [])])
  }
  storage.updateItem(WEB_HISTORY, inFront, ({ result }) => {
    if (result !== 'success') storedRecord(WEB_HISTORY).set([form])
  })
}

async function newestOfWebHistory() {
  const form = readSearchForm(parseStored(await storedRecord<unknown[]>(WEB_HISTORY).get())?.[0])
  if (!form) return undefined
  if (form.checkInDate < addDate(new Date(), 0)) form.checkInDate = setCurrentDate(1)
  if (form.checkOutDate <= form.checkInDate) form.checkOutDate = addDate(form.checkInDate, 1)
  return form
}

/** The last search lies with the host, whose own hotel pages share it. The web build keeps a history instead. */
export const lastSearch = {
  /** On the phone, the given form loses an empty coordinate too. */
  addHotelHistory(form: SearchForm) {
    if (isWeb()) return addToWebHistory(form)
    if (!form.poiData.coordinate) form.poiData = { keyword: form.poiData.keyword }
    saveInHost(HOST_FORM, form)
  },

  /** The form that a screen begins with; always a complete one. */
  async getFormDataInit(): Promise<SearchForm> {
    const form = isWeb()
      ? await newestOfWebHistory()
      : readSearchForm(await askHost('nativeModule', 'loadStorageData', HOST_FORM))
    return form ?? structuredClone(FORMDATA_INIT)
  },

  async getFormDataFilter(): Promise<{ xSell?: boolean }> {
    if (isWeb()) return {}
    return readRecord(await askHost('nativeModule', 'loadStorageData', HOST_FILTER)) ?? {}
  },

  setFormDataFilter(filter: { xSell?: boolean }) {
    if (!isWeb()) saveInHost(HOST_FILTER, filter)
  },
}
