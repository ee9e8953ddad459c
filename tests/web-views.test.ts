import { expect, it } from 'vitest'
import { openPhone } from './support/phone'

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
    if (view !== 'ours')
      await frame.evaluate(() =>
        window.parent.hostBridge!.method(window, 'nativeModule', 'openWebView')!(
          '/gateway/thief',
          'Page',
          false,
        ),
      )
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
  expect(await phone.calls('nativeModule', 'openShare')).toHaveLength(times)
  expect(await frame.locator('html').getAttribute('lang')).toBe('en')
})
