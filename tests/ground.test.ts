/*
 * Tests the simulated host and a page running in it together: the stack of pages, stored records,
 * language and currency, platforms, and calls that fail. Most tests open the page tests/ground,
 * whose elements print what it has received, and compare that with the stack and the log of calls
 * kept by the host. Several pages of the stack can share this one address, so a name in the query
 * tells them apart. Settings made with answer or withhold come before start, so that the page
 * meets them from its first moment.
 */
import { describe, expect, it } from 'vitest'
import { openPhone, type Phone } from './support/phone'

const GROUND = 'tests/ground'

/**
 * The frame is looked up anew on each call, so a poll doesn't hold on to a frame that has since
 * been replaced.
 */
const text = async (phone: Phone, selector: string) =>
  (await phone.shows(GROUND)).locator(selector).textContent()

describe('the page stack', () => {
  it('tells each page below that it is shown again', async () => {
    const phone = await openPhone({ page: GROUND, query: { name: 'first' } })
    await phone.shows('name=first')
    for (const name of ['second', 'third']) {
      await phone.open(GROUND, { name })
      await phone.shows(`name=${name}`)
    }

    await phone.back()
    const second = await phone.shows('name=second')
    // One showing comes from opening the page and the second from returning to it. The first page
    // also ends at 2, although two pages were opened above it: it is told only when it is on top
    // again.
    await expect.poll(() => second.locator('.showings').textContent()).toBe('2')
    await phone.back()
    const first = await phone.shows('name=first')
    await expect.poll(() => first.locator('.showings').textContent()).toBe('2')

    await phone.back()
    await expect.poll(() => phone.stack()).toEqual([])
    await phone.page.getByText('去哪儿看看？').waitFor()
  })

  it('keeps exactly the pages that the ways between them leave', async () => {
    const phone = await openPhone({ page: GROUND, query: { name: 'a' } })
    const walk = async (call: string, ...args: unknown[]) => {
      const frame = await phone.top()
      // The page must have drawn something before the host is called in its name, or a call could
      // come before the page has started.
      await frame.waitForFunction(() => document.getElementById('root')?.hasChildNodes())
      await frame.evaluate(
        ([call, args]) => {
          // The frame passes its own window along, so the call reaches the host as if the page
          // itself had made it.
          const methods = window.parent.hostBridge!.method(window, 'mynavigator', call as string)!
          methods(...(args as unknown[]))
        },
        [call, args] as const,
      )
    }
    const address = (name: string) =>
      `${phone.page.url().split('/?')[0]}/flight-app/pages/tests/ground.html?name=${name}`
    const names = async () => (await phone.stack()).map((url) => new URL(url).searchParams.get('name'))

    await phone.open(GROUND, { name: 'b' })
    await phone.open(GROUND, { name: 'c' })
    // Only the topmost page is exchanged: a, b, c becomes a, b, d.
    await walk('replace', address('d'))
    expect(await names()).toEqual(['a', 'b', 'd'])
    // A page is found by its address alone; the topmost of that address is already on top.
    await phone.open('home')
    await phone.shows('views/home')
    // The address goes in without its query, so a, b and d all match it. Only home is closed,
    // because the search ends at the topmost match.
    await walk('popToUrl', address('').split('?')[0])
    expect(await names()).toEqual(['a', 'b', 'd'])
    // The list replaces the whole stack, its last address ending on top; an empty list, as below,
    // leaves no page open.
    await walk('resetTo', [address('x'), address('y')], 'rotate')
    expect(await names()).toEqual(['x', 'y'])
    await walk('resetTo', [])
    expect(await names()).toEqual([])
  })

  it('follows calls in quick succession, with one frame for each address', async () => {
    const phone = await openPhone({ page: GROUND, query: { name: 'a' } })
    await phone.shows('name=a')
    // This counts every frame attached to the phone's page, so a frame left over from an earlier
    // opening of the same address would show up as a second one.
    const framesOf = (name: string) =>
      phone.page.frames().filter((frame) => frame.url().endsWith(`name=${name}`)).length

    // A page that has not started yet can't answer the back key.
    const control = await phone.page.evaluate((page) => {
      window.host.open(page, { name: 'b' })
      window.host.back()
      window.host.calls().length = 0
      return { pages: window.host.stack().length, calls: window.host.calls().length }
    }, GROUND)
    expect(control.pages).toBe(1)
    // Emptying the array that calls returns leaves the log of the host as it was, so a test can't
    // wipe it by accident.
    expect(control.calls).toBeGreaterThan(0)

    await phone.open(GROUND, { name: 'b' })
    await phone.shows('name=b')
    await phone.emit('popBack')
    expect(await phone.stack()).toHaveLength(1)
    await phone.open(GROUND, { name: 'b' })
    await phone.shows('name=b')
    expect(framesOf('b')).toBe(1)
    await phone.start(GROUND, { name: 'b' })
    await phone.shows('name=b')
    // start leaves only the page it is given: the frame of a is gone, and b has one frame although
    // it was opened several times.
    expect([framesOf('a'), framesOf('b')]).toEqual([0, 1])
  })

  it('has a record ready that was stored just before the push', async () => {
    const phone = await openPhone({ page: GROUND })
    const frame = await phone.shows(GROUND)
    await frame.getByText('store and open').click()
    // Both pages must be on the stack before the restart, which shows that the push went through.
    // The restarted page then has to find the record that was written just before it.
    await expect.poll(() => phone.stack()).toHaveLength(2)
    await phone.start(GROUND)
    await expect.poll(() => text(phone, '.record')).toBe('stored before the push')
  })

  it('reports pages to the analytics service without their queries', async () => {
    const phone = await openPhone({ page: GROUND, query: { token: 'secret' } })
    const frame = await phone.shows(GROUND)
    await frame.getByText('store and open').click()
    await phone.start(GROUND, { token: 'secret' })
    await phone.shows(GROUND)
    await phone.back()
    await expect.poll(() => phone.stack()).toEqual([])
    // flat merges the arguments of the calls into a single list, so the search for a question mark
    // covers titles of appearing and disappearing pages alike.
    const reports = [
      ...(await phone.calls('eventModule', 'baiduMobViewDidAppearWithTitle')),
      ...(await phone.calls('eventModule', 'baiduMobViewDidDisappearWithTitle')),
    ].flat()
    expect(reports).toHaveLength(2)
    expect(reports.join()).not.toContain('?')
  })
})

describe('language and currency', () => {
  it('follow the host at once, the texts of the catalogue with the next component', async () => {
    const phone = await openPhone({ page: GROUND })
    const frame = await phone.shows(GROUND)
    expect(await text(phone, '.text')).toBe('确定')

    await phone.emit('langChange', { lang: 'en' })
    await phone.emit('currencyChange', { code: 'usd' })
    await expect.poll(() => text(phone, 'output')).toContain('android EN USD')
    // The component drawn before the change keeps its Chinese text, even though the output next to
    // it already says EN.
    expect(await text(phone, '.text')).toBe('确定')

    await frame.getByText('new component').click()
    await expect.poll(() => text(phone, '.text')).toBe('Done')
    // Once before the screen, once by all components that start with it, and once by the new one.
    expect(await phone.calls('langModule', 'getLang')).toHaveLength(3)
    expect(await phone.calls('nativeModule', 'getCurrency')).toHaveLength(3)
  })

  it('keep no page back when the host never tells them', async () => {
    const phone = await openPhone({ lang: 'EN' })
    // This promise is never settled. A page that waited for the language would stay blank, so it
    // has to start with ZH although the phone is set to EN.
    await phone.page.evaluate(() => window.host.answer('langModule', 'getLang', () => new Promise(() => {})))
    await phone.start(GROUND)
    expect(await text(phone, 'output')).toContain('ZH')
  })
})

describe('the same page', () => {
  it.each([
    { platform: 'android', device: '', shown: 'android EN CNY' },
    { platform: 'ios', device: 'iPhone X', shown: 'ios EN CNY notch' },
    { platform: 'web', device: '', shown: 'web EN CNY' },
  ])('opens on $platform in both editions', async ({ platform, device, shown }) => {
    for (const app of ['zyvra', 'vumi']) {
      const phone = await openPhone({
        app,
        platform,
        device,
        lang: 'EN',
        page: GROUND,
        query: { name: 'a b' },
      })
      await expect.poll(() => text(phone, 'output')).toContain(shown)
      // The blank has to survive being written into the address and read back; a plus sign or %20
      // would show here.
      expect(await text(phone, '.query')).toBe('a b')
      const size = await (await phone.top()).evaluate(() => [innerWidth, innerHeight])
      // The page gets the same inner size in each combination, whatever the platform or device.
      expect(size).toEqual([750, 1624])
    }
  })
})

describe('what can go wrong', () => {
  it('names a page that does not exist, and closes it with the back key', async () => {
    const phone = await openPhone()
    await phone.open('nonsense')
    await (await phone.top()).getByText('There is no such page').waitFor()
    await phone.back()
    expect(await phone.stack()).toEqual([])
  })

  it('reads a broken percent code as it stands', async () => {
    const phone = await openPhone({ page: GROUND })
    await phone.shows(GROUND)
    const address = (await phone.stack())[0]!
    // The address is handed to the host directly, so that the bare percent sign stays in it.
    // decodeURIComponent throws on 100%, and the page has to show the text undecoded instead.
    await (
      await phone.top()
    ).evaluate((url) => window.parent.hostBridge!.open(window, `${url}?name=100%`), address)
    await phone.shows('name=100%')
    await expect.poll(() => text(phone, '.query')).toBe('100%')
  })

  it('goes on without a method that the host withholds', async () => {
    const phone = await openPhone({ page: GROUND, lang: 'EN' })
    await phone.withhold('langModule', 'getLang')
    await phone.withhold('nativeModule', 'openWebView')
    await phone.withhold('mynavigator', 'push')
    await phone.start(GROUND)
    expect(await text(phone, 'output')).toContain('ZH')
    await (await phone.top()).getByText('web page').click()
    // Both the web view and push are withheld, yet the tap still has to bring up a page, the last
    // in the list.
    await expect.poll(() => phone.pages().then((pages) => pages.at(-1))).toContain('showTitle=false')
  })

  it('opens only web addresses in the web view', async () => {
    const phone = await openPhone({ page: GROUND })
    const frame = await phone.shows(GROUND)
    await frame.evaluate(() =>
      window.parent.hostBridge!.method(window, 'nativeModule', 'openWebView')!(
        'javascript:parent.hacked=1',
        'Page',
        false,
      ),
    )
    await phone.page.getByText('This address can’t be opened').waitFor()
    // Had the address been loaded, its script would have set hacked on the window of the phone.
    // The notice is awaited first, so the look comes after the host has dealt with the call.
    expect(await phone.page.evaluate(() => 'hacked' in window)).toBe(false)
  })
})
