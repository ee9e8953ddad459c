/*
 * Walks through the ways into the pages that the host and the launcher offer, and looks for flaws
 * on each page reached. The two long tests first read the names of all entries and then visit them
 * one by one, each from a fresh start. What they find is gathered in a list under the name of the
 * entry and compared once at the end, so a single run names every bad entry. Two shorter tests
 * cover the hidden query of a page and the search for flights.
 */
import { expect, it, vi } from 'vitest'
import { openPhoneAsMember } from './support/members'
import { openPhone, type Phone, type PhoneOptions } from './support/phone'
import { flawsOf, sees, tapButton } from './support/screen'

const PHONES: (PhoneOptions & { who: string })[] = [
  { app: 'zyvra', who: 'visitor' },
  { app: 'vumi', who: 'member' },
]

const hostButton = ({ page }: Phone, name: string) => page.getByRole('button', { name, exact: true })

it('shows no query of a page, neither on its notice nor beside the phone', async () => {
  const phone = await openPhone(
    { page: 'nowhere', query: { number: 'E30012345' } },
    { width: 1200, height: 900 },
  )
  const notice = (await phone.top()).locator('code')
  const openPages = phone.page.locator('section', { hasText: 'Open pages' }).locator('code')
  // The dollar sign matters: nothing may follow .html, so a query shown after it would fail the
  // match.
  await expect.poll(() => notice.innerText()).toMatch(/nowhere\.html$/)
  expect(await openPages.allInnerTexts()).toEqual(['nowhere.html'])
})

/** The look is repeated when the page leads on or closes itself in the meantime. */
const flawsOnTop = (phone: Phone) =>
  vi.waitFor(async () => {
    const frame = await phone.shows('')
    await phone.settled()
    // Waits for a visible letter of any script, so that an empty page isn't taken for one without
    // flaws. If the frame disappears during the look, the error makes waitFor start over with the
    // page then on top.
    await frame.getByText(/\p{L}/u).filter({ visible: true }).first().waitFor()
    return flawsOf(frame)
  }, 30_000)

// The entries name orders of the sample member, so it is that member who looks at them. Nothing is changed.
it.each(PHONES)(
  'every entry of the list leads to a page: $app, $who',
  async ({ app, who }) => {
    const phone = await openPhone({ app, member: who === 'member' ? '1' : '0' })
    await hostButton(phone, '更多页面').tap()
    const labels = await phone.page.locator('.groups button').allInnerTexts()
    await hostButton(phone, '关闭 · Close').tap()
    // An empty list would skip the loop below and let the test succeed without having opened
    // anything.
    expect(labels.length).toBeGreaterThan(20)

    const flaws: string[] = []
    // Declared outside the loop because the listener below reads it too: a failed response is put
    // down to the entry being visited at that moment.
    let label = ''
    phone.page.on('response', (response) => {
      if (response.status() >= 400) flaws.push(`${label}: ${response.status()} ${response.url()}`)
    })
    const login = hostButton(phone, '登录 · Log in')
    const transactions = hostButton(phone, '来去明细 · Transactions')
    for (label of labels) {
      await hostButton(phone, '更多页面').tap()
      await hostButton(phone, label).tap()
      // Some entries may stop at the login page of the host first. isVisible doesn't wait, so this
      // step is passed over when the button isn't there.
      if (await login.isVisible()) await login.tap()
      if (label.endsWith('Points')) await transactions.tap()
      flaws.push(...(await flawsOnTop(phone)).map((flaw) => `${label}: ${flaw}`))
      if (await (await phone.top()).getByText('服务错误').count()) flaws.push(`${label}: service error`)
      await phone.page.reload()
    }
    expect(flaws).toEqual([])
  },
  240_000,
)

it.each(PHONES)(
  'every button of the launcher leads to a page: $app, $who',
  async ({ app, who }) => {
    const phone = who === 'member' ? (await openPhoneAsMember({ app })).phone : await openPhone({ app })
    await hostButton(phone, '开发者').tap()
    const openDialog = async () => {
      const launcher = await phone.shows('views/home')
      await tapButton(launcher, '弹出对话框')
      // allInnerTexts and the like don't wait for elements, so the dialog must have its first
      // entry before the locator is handed out.
      await launcher.locator('.entry').first().waitFor()
      return launcher.locator('.entry')
    }

    const flaws: string[] = []
    // Names are read once and then used only for messages. The entries themselves are found by
    // their place, in a dialog opened anew each round.
    for (const [place, name] of (await (await openDialog()).allInnerTexts()).entries()) {
      await phone.start('home')
      const entries = await openDialog()
      // The wait is set up before the tap, or a quickly attached frame could be missed. Without
      // it, the look might still fall on the launcher.
      const opened = phone.page.waitForEvent('frameattached')
      await entries.nth(place).tap()
      await opened
      flaws.push(...(await flawsOnTop(phone)).map((flaw) => `${name}: ${flaw}`))
    }
    expect(flaws).toEqual([])
  },
  240_000,
)

it('finds flights with two taps, also where the day in China is over', async () => {
  const phone = await openPhone({
    lang: 'EN',
    prepare: async (page) => {
      const session = await page.context().newCDPSession(page)
      // The sign in Etc names is reversed, so this zone is UTC−12, 20 hours behind China. At 05:00
      // on the 2nd in China it is 09:00 on the 1st here, so a search for the local today would ask
      // for a day already past there.
      await session.send('Emulation.setTimezoneOverride', { timezoneId: 'Etc/GMT+12' })
    },
  })
  await hostButton(phone, 'Flights').tap()
  await tapButton(await phone.shows('flightsIndex'), 'Search Flights')
  await sees(await phone.shows('timelineStepOne'), '¥')
})
