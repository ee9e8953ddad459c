// @vitest-environment happy-dom
import { getLoungeInfo, type LoungeOffer } from '@flight/services/lounge/services'
import { createPinia, setActivePinia } from 'pinia'
import { expect, it, vi } from 'vitest'
import { useLounge } from './lounge'

vi.mock('@flight/services/lounge/services')

it('begins a new offer with one pass and an empty contact, and counts the points that are left', async () => {
  setActivePinia(createPinia())
  const offer = useLounge()
  // Both inputs must be gone once the answer is in, which takes over neither the old number nor
  // the old name.
  offer.setAmount({ value: 5 })
  offer.setChangeUser({ type: 'lastName', value: 'LI' })
  const data = { cost: 200, memberFlyRiceRemain: 650 } as LoungeOffer
  vi.mocked(getLoungeInfo).mockResolvedValue({ resultCode: 200, data })

  offer.exchangeLoungeInfo({ aliasId: 'LOUNGE' })
  // `exchangeLoungeInfo` returns nothing to await, so the test polls the status, which is set
  // after the data.
  await vi.waitUntil(() => offer.status === 200)
  expect([offer.selectAmount, offer.lastName, offer.countryCode]).toEqual([1, '', '86'])
  offer.setAmount({ value: 3 })
  // Three passes at 200 points cost 600 and leave 50 of the 650.
  expect([offer.deductionFly, offer.exchangeRemainFly]).toEqual([600, 50])
})
