// @vitest-environment happy-dom
import { startHost } from '@engine/testing'
import { routerPage } from '@flight/router/page'
import { getQueryStringByName } from '@flight/utils/tools/string'
import { mount } from '@vue/test-utils'
import { afterEach, describe, expect, it } from 'vitest'

/**
 * The addresses expected further down keep the part up to `/pages/` and swap what follows for
 * another bundle path.
 */
const ADDRESS = 'http://phone/flight-app/pages/views/flights/summary.html'

/**
 * Moves the test window to the address without loading anything. The cast is needed because the
 * DOM types don't know `happyDOM`.
 */
function openAt(query: string) {
  const { happyDOM } = window as unknown as { happyDOM: { setURL(url: string): void } }
  happyDOM.setURL(`${ADDRESS}${query}`)
}

// No case may find the host bridge of the one before it.
afterEach(() => delete window.hostBridge)

// Names must match whole, so `idx` does not answer for `id`, and nothing after `#` counts. A plus
// reads as a space, a broken escape such as `100%` stays as written, and a missing name gives the
// empty text.
it.each([
  ['?id=1', 'id', '1'],
  ['?guid=7&idx=8', 'id', ''],
  ['?guid=7&id=8#id=9', 'id', '8'],
  ['?name=a%20b+c', 'name', 'a b c'],
  ['?name=', 'name', ''],
  ['?name&id=1', 'name', ''],
  ['?rate=100%', 'rate', '100%'],
  ['?list%5B0%5D=x&list[0]=y', 'list[0]', 'y'],
])('reads from %s the value of %s', (query, name, value) => {
  openAt(query)
  expect(getQueryStringByName(name)).toBe(value)
})

// Each setup calls `usePage` twice, so entries 0 and 1 belong to the first component and 2 and 3
// to the second. The flag is kept per component instance: a push through entry 1 also turns entry
// 0 false.
it('tells a component, and no other, that one of its composables has opened a page', async () => {
  startHost({ 'mynavigator.push': undefined })
  const { usePage } = await import('./index')
  const pages: ReturnType<typeof usePage>[] = []
  const Screen = { setup: () => void pages.push(usePage(), usePage()), render: () => null }
  mount(Screen)
  mount(Screen)
  pages[1]!.router.push({ page: routerPage.flights })
  expect(pages.map(({ isFirstAppear }) => isFirstAppear.value)).toEqual([false, false, true, true])
})

describe('page addresses', () => {
  const bundle = (jsPath: string) => `http://phone/flight-app/pages/${jsPath}.html`

  it('hold the bundle path and the encoded query', async () => {
    const navigator = await import('@flight/utils/modules/navigator')
    const calls = startHost({ 'mynavigator.push': undefined })
    // A query that names the bundle folder must not move the base.
    openAt('?url=http://other/pages/x')

    navigator.push(routerPage.booking)
    navigator.push(routerPage.paymentSuccess, {})
    navigator.push(routerPage.paymentSuccess, {
      comboOrderId: 123,
      name: 'a b',
      none: null,
      absent: undefined,
    })
    // Without a query no question mark is added, while an empty one leaves a bare `?`. Null keeps
    // its name with an empty value, undefined drops out, and the space becomes `%20`.
    expect(calls.map(([, address]) => address)).toEqual([
      bundle('views/booking/flightBooking'),
      `${bundle('views/payment/paymentSuccess')}?`,
      `${bundle('views/payment/paymentSuccess')}?comboOrderId=123&name=a%20b&none=`,
    ])
  })

  it('go to the engine where the host lacks the method', async () => {
    const navigator = await import('@flight/utils/modules/navigator')
    const calls = startHost({})
    openAt('')
    // An empty list still has a destination, the flight home.
    navigator.resetTo([])
    expect(calls).toEqual([['open', bundle('views/flights/flightsIndex')]])
  })
})

it('hands web addresses to the host’s web view, and no scripts', async () => {
  const calls = startHost({ 'nativeModule.openWebView': undefined })
  const { usePage } = await import('.')
  const { openWebView } = usePage()
  openWebView('javascript:alert(1)', 'Banner', true)
  openWebView('https://example.com/?q=a b', 'Banner', true)
  // The script address is dropped before the host is asked, hence a single call. The accepted one
  // arrives as it was given, space included.
  expect(calls).toEqual([['nativeModule.openWebView', 'https://example.com/?q=a b', 'Banner', true]])
})

it('offers heights and orders to every component', async () => {
  startHost({}, { deviceWidth: 375, deviceHeight: 812 })
  const { usePage } = await import('.')
  const { calculateHeight, _sortBy } = usePage()
  // The design is 750 wide, so this screen is 750 / 375 * 812 = 1624 high in design units. That is
  // 290 more than 1334, and each height grows by 290.
  expect([calculateHeight(1334), calculateHeight(1217)]).toEqual([1624, 1507])
  const names = [{ name: 'b' }, { name: 'c' }, { name: 'a' }]
  expect([...names].sort(_sortBy('name')).map(({ name }) => name)).toEqual(['a', 'b', 'c'])
  expect([...names].sort(_sortBy('name', false)).map(({ name }) => name)).toEqual(['c', 'b', 'a'])
})
