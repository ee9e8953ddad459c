// @vitest-environment happy-dom
import { startHost } from '@engine/testing'
import { flushPromises, mount } from '@vue/test-utils'
import { expect, it, vi } from 'vitest'

it('opens the web address of a banner, and nothing else that its link may be', async () => {
  // Collects the calls to the host as name and arguments, which the last line compares.
  const calls = startHost({ 'nativeModule.openWebView': undefined })
  const resultData = ['javascript:alert(1)', 'file:///data/host.db', 'https://example.com/?q=a b'].map(
    (link) => ({ jumpType: 'jump', param: { link, title: 'Banner' } }),
  )
  // Stubbed before the import below, so that the slider can't reach the real `fetch`.
  vi.stubGlobal('fetch', async () => Response.json({ resultCode: 200, total: resultData.length, resultData }))
  const { default: HotelHomeSlider } = await import('./hotel-home-slider.vue')
  const slider = mount(HotelHomeSlider, { props: { userData: { recommend: true } } })
  await vi.waitUntil(() => slider.find('.banner').exists())
  for (const banner of slider.findAll('.banner')) {
    await banner.trigger('click')
    // Lets one click finish its pending promises before the next banner is tapped.
    await flushPromises()
  }
  // Comparing the whole list also proves that the first two links opened nothing. The space
  // arrives as %20.
  expect(calls).toEqual([['nativeModule.openWebView', 'https://example.com/?q=a%20b', 'Banner', true]])
})
