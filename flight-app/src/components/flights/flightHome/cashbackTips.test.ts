// @vitest-environment happy-dom
import { mount } from '@vue/test-utils'
import { expect, it, vi } from 'vitest'
import CashbackTips from './cashbackTips.vue'

it('shows one notice after the other and begins again, also when the list has become shorter', async () => {
  // Has to come before mounting, so that the component's timer runs on the faked clock.
  vi.useFakeTimers()
  const notice = (title: string) => ({ title, url: `https://example.com/${title}` })
  const ticker = mount(CashbackTips, { props: { content: ['one', 'two', 'three'].map(notice) } })
  const shown = () => ticker.get('button[tabindex="0"]').text()
  const titles = [shown()]
  for (let step = 0; step < 3; step++) {
    await vi.advanceTimersByTimeAsync(5000)
    titles.push(shown())
  }
  expect(titles).toEqual(['one', 'two', 'three', 'one'])

  // Two steps of five seconds lead from `one` to `three`, so the place shown lies beyond the end
  // of the one-notice list that follows.
  await vi.advanceTimersByTimeAsync(10_000)
  await ticker.setProps({ content: [notice('news')] })
  await vi.advanceTimersByTimeAsync(5000)
  expect(shown()).toBe('news')
  vi.useRealTimers()
})
