// @vitest-environment happy-dom
import { expect, it, vi } from 'vitest'
import { globalEvent } from './page'
import { hostedPage } from './testing'

await vi.hoisted(async () => (await import('./testing')).startHost({}))

it('hears of a return only while it shows, however early the host tells', () => {
  const page = hostedPage()
  const returned = vi.fn()
  globalEvent.addEventListener('notifyPop', returned)
  page.disappear()
  // The page is covered, so the event is only remembered until `appear`.
  page.receive('notifyPop', undefined)
  expect(returned).not.toHaveBeenCalled()
  page.appear()
  expect(returned).toHaveBeenCalledTimes(1)

  page.disappear()
  // The first `appear` used up the remembered return, so this showing adds no call; the event
  // after it does.
  page.appear()
  page.receive('notifyPop', undefined)
  expect(returned).toHaveBeenCalledTimes(2)
})
