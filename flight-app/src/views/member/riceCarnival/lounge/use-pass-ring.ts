import { useFirstLoad } from '@flight/components/member/riceCarnival/use-first-load'
import { currency, lang } from '@flight/mixins/host-values'
import { useLoungesDetail } from '@flight/store/modules/loungesDetail'

const MOST_PASSES = 1000

/** The member's passes in a ring, beginning at one of them. The next one is fetched ahead of each swipe. */
export function usePassRing(recordId: string) {
  const lounges = useLoungesDetail()
  let preIndex = 0

  const fetchOnce = (id: string) => lounges.passes.has(id) || lounges.getloungeDetail({ recordId: id })

  const { phase, load } = useFirstLoad(async () => {
    const pass = fetchOnce(recordId)
    await lounges.getLoungeList({
      currency: currency.value,
      lang: lang.value,
      trophyType: ['LOUNGE'],
      length: MOST_PASSES,
      start: 0,
      recordId,
    })
    if (lounges.status !== -1) return true
    // At the lounge's door the pass itself is enough.
    await pass
    return lounges.passes.has(recordId)
  })

  /** The slider begins at its first slide whichever pass is shown, so only its direction counts. */
  function onSliderChange({ index }: { index: number }) {
    const ids = lounges.loungeIds.map((award) => award.recordId)
    const count = ids.length
    const step = [-1, 1].find((direction) => (preIndex + direction + count) % count === index)
    preIndex = index
    if (count < 2 || !step) return
    const place = lounges.current - 1
    const next = count === 2 ? ids.find((id) => id !== lounges.currentKey) : ids.at((place + step) % count)
    lounges.setCurrentKey(next ?? recordId)
    // The pass that shows now was asked for ahead, but that can have failed.
    for (const id of [lounges.currentKey, ids.at((place + 2 * step) % count)!]) void fetchOnce(id)
  }

  lounges.setCurrentKey(recordId)
  void load()

  return { phase, load, onSliderChange }
}
