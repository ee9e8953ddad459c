/*
 * Tests the stars that collect flights on the results page, for visitors and for members. A
 * favourite shows in three places that can disagree for a while: the name of the star's button,
 * the phone's favorFlights record and the list that the service keeps. The tests tap a star and
 * then compare these places, some with the service's answers held back or cut off. Most tests use
 * a member of their own, so that favourites from one do not count in another.
 */
import type { Frame, Page } from 'playwright-core'
import { expect, it } from 'vitest'
import { dateIn } from './support/dates'
import { newMember } from './support/members'
import type { Phone, PhoneOptions } from './support/phone'
import { openResults } from './support/results'
import { hears } from './support/screen'

/**
 * Serves as the path for direct requests and as the middle of the patterns that intercept the
 * page's own.
 */
const SERVICE = '/gateway/api-member-favorites/flight'

/** The results of a sample search; `guid` makes the host's member someone whom no other test knows. */
async function openStars({ guid, ...options }: PhoneOptions & { guid?: string }) {
  // Without a guid nothing is spread, and the phone keeps its usual member. The options come last,
  // so a test can still pass member '0' along with a guid, as the visitor's test does. A storage
  // option would replace the one with the guid entirely.
  const { phone, frame } = await openResults({
    searched: { depDate: dateIn(20), returnDate: dateIn(25) },
    ...(guid && { member: '1', storage: { 'host:member': { guid } } }),
    ...options,
  })
  // Stars can appear well after the page itself, and helpers such as collected read at once
  // without waiting.
  await frame.getByRole('button', { name: '收藏', exact: true }).first().waitFor({ timeout: 10_000 })
  return { phone, frame }
}

/**
 * The match is exact because 收藏 is also part of 已收藏 and 暂不收藏. A collected star changes its name,
 * so the same call then finds the next free one.
 */
const tap = (frame: Frame, name: string) => frame.getByRole('button', { name, exact: true }).first().tap()
const collected = (frame: Frame) => frame.getByRole('button', { name: '已收藏', exact: true }).count()

/** The fare keys that the service keeps for the member. */
async function kept(page: Page, userId: string) {
  const query = { userId, lang: 'ZH', currency: 'CNY' }
  // This request comes from the test and not from the page, so the routes set with page.route do
  // not touch it. The service's list can therefore be read even while the page is cut off from it.
  const response = await page.request.post(new URL(`${SERVICE}/query`, page.url()).href, { data: query })
  const { favItems } = (await response.json()) as { favItems: { fsk: string }[] }
  return favItems.map(({ fsk }) => fsk)
}

/**
 * Each call is a list of arguments, so the lists are flattened first. The filter keeps only the
 * two star events and drops whatever else the page reports.
 */
const events = async (phone: Phone) =>
  (await phone.calls('eventModule', 'mobEventClick'))
    .flat()
    .filter((id) => /_flight_botton$/.test(String(id)))

it('a visitor logs in with the host, and only then collects a flight and drops it again', async () => {
  const { guid } = await newMember()
  const { phone, frame } = await openStars({ guid, member: '0' })
  await tap(frame, '收藏')
  await frame.getByText('登录后才可以收藏航班哦').waitFor()
  // Declining must close the question without opening the host's login, which the empty list of
  // calls confirms.
  await tap(frame, '暂不收藏')
  await expect.poll(() => frame.getByRole('alertdialog').count()).toBe(0)
  expect(await phone.calls('nativeModule', 'openLoginPage')).toEqual([])

  await tap(frame, '收藏')
  await tap(frame, '立即登录')
  // The login belongs to the host, so its button is found on the phone's page and not in the frame
  // of the results.
  await phone.page.getByRole('button', { name: '登录 · Log in' }).tap()
  await expect.poll(() => phone.stored('guid')).toBe(guid)
  // Logging in does not carry out the tap that led to it: the visitor has to tap the star again.
  expect(await collected(frame)).toBe(0)

  await tap(frame, '收藏')
  await hears(frame, '收藏成功', '可到“我的收藏”查看')
  expect(await collected(frame)).toBe(1)
  // The newest favourite stands first in the record.
  const [added] = (await phone.stored('favorFlights')) as string[]
  expect(await kept(phone.page, guid)).toContain(added)
  // The star keeps the tap from its card.
  expect(await phone.pages()).toHaveLength(1)

  await tap(frame, '已收藏')
  await hears(frame, '已取消收藏')
  expect(await collected(frame)).toBe(0)
  expect(await kept(phone.page, guid)).not.toContain(added)
  // Only the two taps that changed something are reported, not those that ended at the login
  // question.
  expect(await events(phone)).toEqual(['timeline_collect_flight_botton', 'timeline_remove_flight_botton'])
})

it('a visitor of the flight edition logs in right here', async () => {
  const { guid, mobile } = await newMember()
  const { phone, frame } = await openStars({ app: 'vumi' })
  await tap(frame, '收藏')
  await tap(frame, '立即登录')
  // This edition asks for number and code in a dialog of the results frame, so no host page is
  // involved.
  await frame.getByLabel('手机号码').fill(mobile)
  await tap(frame, '获取验证码')
  // A button that counts down the seconds shows that the code was requested before one is typed
  // in.
  await frame.getByRole('button', { name: /^\d+s$/ }).waitFor()
  await frame.getByLabel('短信验证码').fill('1234')
  await tap(frame, '确认')
  // The dialog must be gone before the star beneath it can be tapped.
  await expect.poll(() => frame.getByRole('dialog').count()).toBe(0)
  await tap(frame, '收藏')
  await hears(frame, '收藏成功')
  const [added] = (await phone.stored('favorFlights')) as string[]
  expect(await kept(phone.page, guid)).toContain(added)
})

it('ten flights are the most', async () => {
  const { phone, frame } = await openStars({ guid: 'G-ten' })
  // Further results can move a collected flight out of sight.
  const count = async () => ((await phone.stored('favorFlights')) as string[]).length
  // Each round waits until the record has grown to its number. Without that, a quick next tap
  // could meet the star that is still being collected.
  for (let next = 1; next <= 10; next++) {
    await tap(frame, '收藏')
    await expect.poll(count).toBe(next)
  }
  await tap(frame, '收藏')
  await hears(frame, '收藏失败', '最多只能收藏10个航班')
  expect(await count()).toBe(10)
  expect(await kept(phone.page, 'G-ten')).toHaveLength(10)
  // The refused eleventh tap reports no event.
  expect(await events(phone)).toHaveLength(10)
})

it('what is chosen without a connection reaches the service later', async () => {
  const { phone, frame } = await openStars({ guid: 'G-offline' })
  await tap(frame, '收藏')
  await hears(frame, '收藏成功')
  const [first] = await kept(phone.page, 'G-offline')

  const service = `**${SERVICE}/*`
  // Every call of the page to the service now fails, for reading, adding and removing alike.
  await phone.page.route(service, (route) => route.abort())
  // The two directions differ without a connection: dropping a flight fails and leaves its star
  // on, while collecting succeeds on the phone alone.
  await tap(frame, '已收藏')
  await hears(frame, '取消失败')
  expect(await collected(frame)).toBe(1)
  await tap(frame, '收藏')
  await hears(frame, '收藏成功')
  expect(await collected(frame)).toBe(2)
  const [second] = (await phone.stored('favorFlights')) as string[]
  // The service still knows only the first flight, though two stars are lit.
  expect(await kept(phone.page, 'G-offline')).toEqual([first])

  await phone.page.unroute(service)
  // Leaving the results and coming back makes the page catch up. Both pending wishes must arrive:
  // the first flight goes and the second is added, so the list turns from [first] into [second].
  await phone.open('timelineStepTwo')
  await phone.settled()
  await phone.back()
  await expect.poll(() => kept(phone.page, 'G-offline')).toEqual([second])
})

it('a star that is tapped twice, or before the favourites are there, changes nothing else', async () => {
  const requests: unknown[] = []
  let answer = () => {}
  // The executor runs at once, so answer already resolves this promise when the routes are set up.
  const asked = new Promise<void>((resolve) => (answer = resolve))
  const { phone, frame } = await openStars({
    guid: 'G-quick',
    async prepare(page) {
      // The list of favourites is held back until answer is called, so both taps happen while the
      // page does not know it yet.
      await page.route(`**${SERVICE}/query`, async (route) => {
        await asked
        await route.fulfill({
          json: {
            resultCode: 200,
            favItems: [{ fsk: 'kept' }, { fsk: 'expired', expired: true }, { fsk: 'left', abandoned: true }],
          },
        })
      })
      await page.route(`**${SERVICE}/add`, (route, request) => {
        // Every addition is noted, so a second one caused by the double tap would make the list
        // too long for the check below.
        requests.push(request.postDataJSON())
        return route.fulfill({ json: { resultCode: 200 } })
      })
    },
  })
  await tap(frame, '收藏')
  await tap(frame, '收藏')
  answer()
  await hears(frame, '收藏成功')
  expect(requests).toMatchObject([
    { userId: 'G-quick', lang: 'ZH', currency: 'CNY', queryParam: { queryObj: { tripType: 'OW' } } },
  ])
  const [{ fsk }] = requests as [{ fsk: string }]
  // The new flight is put before those from the service. Of these only 'kept' remains, as the
  // expired and the abandoned one are left out.
  expect(await phone.stored('favorFlights')).toEqual([fsk, 'kept'])
})
