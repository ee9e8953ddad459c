// @vitest-environment happy-dom
import { startHost } from '@engine/testing'
import { FORMDATA_INIT, hotelData } from '@hotel/services/hotel-data'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { useHomeForm } from './use-home-form'

const inCity = (name: string) => ({ ...FORMDATA_INIT, city: { code: name, name, international: false } })

/**
 * Opens a home on a host that holds a single form: loading answers with it, after `hostDelay` if
 * there is one, and saving replaces it. Tests change `host.form` to play another screen that
 * stores a search.
 */
function openHome(hostDelay = 0) {
  const host = { form: inCity('北京') }
  startHost({
    'nativeModule.loadStorageData': () =>
      new Promise((resolve) => (hostDelay ? setTimeout(resolve, hostDelay, host.form) : resolve(host.form))),
    'nativeModule.saveStorageData': (_: string, form: typeof host.form) => (host.form = form),
  })
  const home = effectScope().run(useHomeForm)!
  void home.read(() => ({}))
  home.updateData()
  return { home, host }
}

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

it("doesn't put its empty form over the copy of a slow host", async () => {
  hotelData.setPOIData({ keyword: 'older' })
  const { home, host } = openHome(2000)
  await vi.advanceTimersByTimeAsync(1000)
  // The refresh was due after 500 ms, but the form arrives only after 2000. The write-back has
  // therefore stored nothing and only noted that it was missed.
  expect([await home.settle(), host.form.city.name]).toEqual([false, '北京'])

  // The form arrives at 2000 ms and the missed write-back follows 500 ms later, which also
  // replaces the older keyword.
  await vi.advanceTimersByTimeAsync(2000)
  expect([home.formData.value.city.name, (await hotelData.getPOIData()).keyword]).toEqual(['北京', ''])
})

it('takes over what the other screens stored before the user goes on, however quickly', async () => {
  const { home, host } = openHome()
  await vi.advanceTimersByTimeAsync(1000)
  host.form = inCity('朝阳区,北京')
  home.updateData()
  home.updateData()
  // No time passes here: `settle` runs the waiting refresh at once instead of after its pause.
  await home.settle()
  expect(home.formData.value.city.name).toBe('朝阳区,北京')
})

it("leaves a banner's search alone until the home shows again", async () => {
  const { home, host } = openHome()
  await vi.advanceTimersByTimeAsync(100)
  host.form = inCity('三亚')
  // At 100 ms the write-back of the start is still waiting. Left alone, it would put 北京 over the
  // banner's search at 500 ms.
  home.standAside()
  await vi.advanceTimersByTimeAsync(1000)
  expect(host.form.city.name).toBe('三亚')

  home.updateData()
  home.updateData()
  await vi.advanceTimersByTimeAsync(1000)
  expect([host.form.city.name, home.formData.value.city.name]).toEqual(['北京', '北京'])
})
