/*
 * Moves a reading text on with each wait and shows a hint to a newcomer who pages far. The
 * position is stored, so the sequence continues on the next visit. The newcomer's marker is
 * written as soon as it is found missing, not when the hint appears.
 */
import { hotelData } from '@hotel/services/hotel-data'
import { parseStored } from '@toolkit/stored-record'
import { useTimer } from '@toolkit/timers'
import { readonly, ref } from 'vue'

const FOURTH_PAGE = 60
const TIP_TIME = 2000

const loadingNotes_arr = [
  'Zyvra 提供7*24小时专业客服，随时为您提供咨询服务。',
  'Zyvra 提供极具竞争力的酒店价格。',
  '预订免费取消房型，轻松应对行程变化。',
  'Zyvra 覆盖全球230个国家和地区，全球超过150万家优质酒店。',
  '每家酒店住一晚，住遍 Zyvra 酒店需要4109年。',
  '预订酒店立奖航粒，持续预订奖不停。',
  '机票省的多，酒店更惬意。',
]

/** Something to read during each wait, and a hint for a newcomer who pages on and on. */
export function useListTips() {
  const tipTimer = useTimer()
  const loadingNote = ref('')
  const showFirstTips = ref(false)
  let firstTips = false

  async function getLoadingNote() {
    const text = await hotelData.getListLoadingNote()
    // With nothing stored this is NaN, which finds no text and leads to the first one. A stored 2
    // gives 3; a stored 6 gives 7, past the end, and so 0.
    const next = Number(text ? parseStored(text)?.index : NaN) + 1
    const index = loadingNotes_arr[next] ? next : 0
    loadingNote.value = loadingNotes_arr[index]!
    hotelData.setListLoadingNote({ index, note: loadingNote.value })
  }

  function pageAsked(from: number | undefined) {
    if (!firstTips || from !== FOURTH_PAGE) return
    showFirstTips.value = true
    tipTimer.start(TIP_TIME, () => (showFirstTips.value = false))
  }

  void getLoadingNote()
  void hotelData.getFirstTip((marker) => {
    firstTips = !marker
    if (firstTips) hotelData.setFirstTip(true)
  })

  return {
    loadingNote: readonly(loadingNote),
    showFirstTips: readonly(showFirstTips),
    getLoadingNote,
    pageAsked,
  }
}
