/*
 * Checks three whole screens: the one that shows a web address in an iframe, the launcher and the
 * test screen for host functions. The article is answered inside the browser, so those tests need
 * no network. Host functions are checked from both sides, by the arguments that the phone recorded
 * and by the answers that appear on the screen.
 */
import type { Page } from 'playwright-core'
import { describe, expect, it } from 'vitest'
import { openPhone } from './support/phone'

const ARTICLE = 'https://example.com/article'

/**
 * Handed over as the prepare step when the phone opens, so that the answer is in place for the
 * iframe's request.
 */
const answerArticle = (page: Page) =>
  page.route(ARTICLE, (route) => route.fulfill({ contentType: 'text/html', body: '<h1>Fare guarantee</h1>' }))

describe('the web page screen', () => {
  it('shows the address under its title, shares it and goes back', async () => {
    const query = { url: ARTICLE, showTitle: true }
    const phone = await openPhone({ lang: 'EN', page: 'webview', query, prepare: answerArticle })
    const frame = await phone.shows('webview')
    await frame.getByRole('heading', { name: 'Detail' }).waitFor()
    await frame.frameLocator('iframe').getByText('Fare guarantee').waitFor()

    await frame.getByRole('button', { name: 'Share' }).tap()
    // The empty default keeps the destructuring from throwing when nothing was shared. The values
    // are then undefined and the comparison below fails with a readable message.
    const [[kind, address, title, description, icon] = []] = await phone.calls('nativeModule', 'openShare')
    expect([kind, address, title, description]).toEqual([2, ARTICLE, 'Detail', ''])
    expect(icon).toMatch(/^http/)

    await phone.back()
    await phone.back()
    await expect.poll(() => phone.stack()).toEqual([])
  })

  it.each(['android', 'ios'])(
    'has its full height without a header on %s, and all of it is within reach',
    async (platform) => {
      const phone = await openPhone({
        platform,
        page: 'webview',
        query: { url: ARTICLE, showTitle: false },
        prepare: answerArticle,
      })
      // Finds the screen anew at each call, because the test measures it once after the first
      // opening and once more after the second.
      const page = async () =>
        (await phone.shows('webview')).locator('.web-view').evaluate((view) => {
          const { height, bottom } = view.getBoundingClientRect()
          return { height, isWithinReach: bottom <= innerHeight }
        })
      // Without the header the view is 1507 high, which is 1624 less 117, and its lower edge must
      // still lie inside the window.
      expect(await page()).toEqual({ height: 1624 - 117, isWithinReach: true })
      await phone.start('webview', { url: ARTICLE, showTitle: true, webTitle: 'x' })
      await (await phone.shows('webTitle')).getByRole('heading', { name: 'x' }).waitFor()
      // With a title the view may have another height, so only its reach is compared.
      expect(await page()).toMatchObject({ isWithinReach: true })
    },
  )

  // The addresses differ in ways that a simple check would miss: a leading space with capitals,
  // "http" inside the content, and "http" after another scheme.
  it.each([
    'javascript:parent.document.title="broken in"',
    ' JavaScript:parent.document.title="broken in"',
    'data:text/html,<h1>http</h1>',
    'file:///etc/passwd',
    'blob:http://example.com/1',
  ])('does not open %s', async (url) => {
    const phone = await openPhone({ page: 'webview', query: { url } })
    const frame = await phone.shows('webview')
    // Null shows that the iframe was given no address at all. The title would have changed if one
    // of the scripts had run.
    expect(await frame.locator('iframe').getAttribute('src')).toBeNull()
    expect(await frame.title()).not.toBe('broken in')
  })
})

describe('the launcher', () => {
  it('turns its picture there and back', async () => {
    const phone = await openPhone({ page: 'home' })
    const frame = await phone.shows('home')
    const turn = () =>
      frame
        .locator('.i-image')
        .first()
        .evaluate((picture) => (picture as HTMLElement).style.transform)
    // The third turn shows that the picture goes back and forth between two positions and does not
    // add up to 360 or 540 degrees.
    for (const degrees of [180, 0, 180]) {
      await frame.getByRole('button', { name: '图片翻转' }).tap()
      await expect.poll(turn).toBe(`rotateY(${degrees}deg)`)
    }
  })

  it('opens pages from its dialog, which closes by its mark and by a tap beside it', async () => {
    const phone = await openPhone({ page: 'home' })
    const frame = await phone.shows('home')
    const entry = frame.getByRole('button', { name: '测试页面' })
    const ways = [
      () => frame.getByRole('button', { name: '关闭' }).tap(),
      () => phone.page.touchscreen.tap(10, 60),
    ]
    // Each round has to open the dialog again, since the one before left it closed. The entry must
    // be gone from the document, not just out of sight.
    for (const close of ways) {
      await frame.getByRole('button', { name: '弹出对话框' }).tap()
      await entry.waitFor()
      await close()
      await expect.poll(() => entry.count()).toBe(0)
    }
    await frame.getByRole('button', { name: '弹出对话框' }).tap()
    await entry.tap()
    await phone.shows('nativeAPITest')
    await phone.start('home')
  })
})

it('the test screen shows what the host answers, and can be left', async () => {
  const phone = await openPhone({ page: 'nativeAPITest' })
  // Both answers are set before the buttons are tapped, as the screen asks the host only then. The
  // network check runs without an answer from this test.
  await phone.answer('nativeModule', 'openPayment', 'success')
  await phone.answer('nativeModule', 'wxLogin', '{"loginStatus":"LOGIN_SUCCESS"}')
  const frame = await phone.shows('nativeAPITest')
  for (const name of ['登陆', '去支付', '检查网络']) await frame.getByRole('button', { name }).tap()
  await frame.getByText('登录情况:{"loginStatus":"LOGIN_SUCCESS"}').waitFor()
  await frame.getByText('success', { exact: true }).waitFor()
  await frame.getByText('{"status":"WIFI"}').waitFor()
  const [[payment] = []] = await phone.calls('nativeModule', 'openPayment')
  // Only these two fields of the order are compared, so others may be added without breaking the
  // test.
  expect(payment).toMatchObject({ comboCode: 'FLIGHTS-DEFAULT', comboOrderStatus: 'NOT_PAID' })
  await phone.back()
  await expect.poll(() => phone.stack()).toEqual([])
})
