// @vitest-environment happy-dom
import { expect, it, vi } from 'vitest'
import { modal } from './modal'
import { globalEvent } from './page'
import { hostedPage } from './testing'

// Hoisted above the imports, since `page` attaches to the host bridge while it loads.
await vi.hoisted(async () => (await import('./testing')).startHost({}))

const message = 'Leave?'
const [okTitle, cancelTitle] = ['Leave', 'Stay']

it('gives the back key to the dialog on top, and to the page when there is none', () => {
  const said: unknown[] = []
  const say = (answer: unknown) => said.push(answer)
  globalEvent.addEventListener('popBack', () => say('page'))
  modal.alert({ message, okTitle }, say)
  modal.confirm({ message, okTitle, cancelTitle }, say)
  modal.prompt({ message, okTitle, cancelTitle }, say)
  // The presses close prompt, confirm and alert in turn, the newest first. An alert has one
  // button, so its back key answers `okTitle`; the fourth press finds no dialog and reaches the
  // page.
  for (let press = 1; press <= 4; press++) hostedPage().receive('popBack', undefined)
  expect(said).toEqual([{ result: cancelTitle, data: '' }, cancelTitle, okTitle, 'page'])
  expect(document.body.children).toHaveLength(0)

  modal.confirm({ message, okTitle, cancelTitle }, say)
  // A tap must free the keys as well, or the next press would not reach the page.
  document.querySelector<HTMLElement>('button:last-child')!.click()
  hostedPage().receive('popBack', undefined)
  expect(said.slice(4)).toEqual([okTitle, 'page'])
})
