// @vitest-environment happy-dom
import { startHost } from '@engine/testing'
import { loungeDetail, loungeDetailList, type LoungePass } from '@flight/services/lounge/services'
import type { AwardRecord } from '@flight/services/riceCarnival/services'
import { useLoungesDetail } from '@flight/store/modules/loungesDetail'
import { createPinia, setActivePinia } from 'pinia'
import { expect, it, vi } from 'vitest'
import { usePassRing } from './use-pass-ring'

vi.mock('@flight/services/lounge/services')

// Two passes are a case of their own, because a swipe in either direction then leads to the same
// slide.
it.each([2, 4])(
  'of %i passes loads one that has failed when the member swipes on and back',
  async (count) => {
    startHost({})
    setActivePinia(createPinia())
    const data = Array.from({ length: count }, (_, place) => ({ recordId: `${place}` }) as AwardRecord)
    vi.mocked(loungeDetailList).mockResolvedValue({ resultCode: 200, totalSize: count, data })
    // The single rejection is used up before the standing implementation, so the first request,
    // for pass 0, fails and later ones succeed.
    vi.mocked(loungeDetail)
      .mockImplementation(async ({ recordId }) => ({
        resultCode: 200,
        data: { recordId, cardCode: `card ${recordId}` } as LoungePass,
      }))
      .mockRejectedValueOnce('network_err')
    const lounges = useLoungesDetail()
    const { phase, onSliderChange } = usePassRing('0')
    // The list did arrive, so the load counts as done although the detail of the pass is still
    // empty.
    await vi.waitFor(() => expect(phase.value).toBe('done'))
    expect(lounges.currentDetail).toEqual({})

    onSliderChange({ index: 1 })
    // Swiping back makes pass 0 current again, and as it was never stored, onSliderChange has to
    // ask for it a second time.
    onSliderChange({ index: 0 })
    await vi.waitFor(() => expect(lounges.currentDetail.cardCode).toBe('card 0'))
  },
)
