/*
 * Checks the web view from two sides: what a page inside it can reach and share, and whether the
 * outside addresses in both apps' settings have a sample page. The first tests open a phone and
 * look into its frames, while the last needs no phone and fetches from the address the test setup
 * injects.
 */
import { settings as flight } from '@flight/constants/settings'
import { settings as hotel } from '@hotel/constants/settings'
import { expect, inject, it } from 'vitest'
import { openPhone } from './support/phone'

/**
 * The page writes its own verdict into its body. Where the frame is denied storage, touching
 * `localStorage` throws and the catch writes "shut out".
 */
const THIEF = `<body><script>
  try { document.body.append('read ' + localStorage.getItem('token')) } catch { document.body.append('shut out') }
</script>`

it.each(['ours', 'the host’s'])(
  'keeps the stored token from a page of our own server in %s',
  async (view) => {
    const phone = await openPhone({
      storage: { token: 'secret' },
      prepare: (page) =>
        page.route('**/gateway/thief', (route) => route.fulfill({ contentType: 'text/html', body: THIEF })),
    })
    await phone.start('webview', { url: view === 'ours' ? '/gateway/thief' : '/gateway/static/article.css' })
    const frame = await phone.shows('webview')
    // For the host's view, the page opened above serves only as the window from which the host is
    // asked to open the real one.
    if (view !== 'ours')
      await frame.evaluate(() =>
        window.parent.hostBridge!.method(window, 'nativeModule', 'openWebView')!(
          '/gateway/thief',
          'Page',
          false,
        ),
      )
    // Our view nests the page inside the app's frame, whereas the host lays its own over the outer
    // page.
    const body = (view === 'ours' ? frame : phone.page).frameLocator('.web-view-page').locator('body')
    await expect.poll(() => body.innerText()).toBe('shut out')
  },
)

it.each([
  ['javascript:alert(1)', 0],
  ['/gateway/static/article/fare-guarantee-en.html', 1],
])('shares %s %i times, and tells a screen reader the language', async (url, times) => {
  const phone = await openPhone({ lang: 'EN', page: 'webview', query: { url, showTitle: 'true' } })
  const frame = await phone.shows('webview')
  await frame.getByRole('button', { name: 'Share' }).click()
  // A script address opens the same page with the same button, but the tap must not reach the
  // host.
  expect(await phone.calls('nativeModule', 'openShare')).toHaveLength(times)
  expect(await frame.locator('html').getAttribute('lang')).toBe('en')
})

/**
 * Arrays and nested objects are both walked by their values: `['a', { b: 'c' }]` gives `['a',
 * 'c']`.
 */
const addressesIn = (setting: string | object): string[] =>
  typeof setting === 'string' ? [setting] : Object.values(setting).flatMap(addressesIn)

it('every outside page of the settings has a sample page', async () => {
  const addresses = addressesIn([
    [flight.fareGuarantee, flight.bookingArticles, flight.appDownloads, flight.insuranceNotices],
    Object.values(flight.servers).map(({ mobileSite }) => mobileSite),
    Object.values(flight.webContent).map((site) => `${site}/terms/cashback-faq/ZH`),
    ['jn', 'jw'].map((list) => `${flight.loungePartnerSite}/airport/${list}`),
    `${flight.termsSite}/terms/lumai/privacy-policy/ZH`,
    hotel.supplierTerms,
    Object.values(hotel.servers).map(({ h5Host }) => `${h5Host}/`),
    `${hotel.termsSite}/terms/cashback-faq/EN`,
  ])
  // The set drops addresses that several servers share. Only the path is kept and asked of the
  // sample server, and the soft check lets one run name all addresses that fail.
  for (const address of new Set(addresses)) {
    const response = await fetch(new URL(new URL(address).pathname, inject('address')))
    expect.soft(await response.text(), address).toMatch(/<h1/)
  }
})
