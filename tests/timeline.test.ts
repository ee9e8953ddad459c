/*
 * Takes a search from the home through both legs of a trip to the summary, and covers the ways in
 * which it can break off. The choice of the first leg travels on in voyageInfo within the same
 * session, while a return to the first step begins a new session. Double taps are used on purpose
 * where a second page or search could slip in. The later tests take away the storage, the session
 * or the search itself and check what people are left with.
 */
import { describe, expect, it } from 'vitest'
import { dateIn } from './support/dates'
import { openPhone } from './support/phone'
import { openResults } from './support/results'
import { fillStorage } from './support/screen'
import { answerSearches, flight, RETURN, results, SESSION_EXPIRED } from './support/searches'

const FIRST_STEP = 'timelineStepOne'

describe('a round trip', () => {
  // Voyage 0 is the way out, with a connection at 1100 and a direct flight at 1200; any other
  // voyage gets the way back.
  const flights = ({ voyage }: { voyage: number }) =>
    voyage
      ? results([flight(3300, { date: RETURN, hasStop: true })])
      : results([flight(1100, { hasStop: true }), flight(1200)])

  it('is chosen leg by leg, a connection on the way out only after a look at it', async () => {
    const { phone, gateway, frame } = await openResults({
      searched: { tripType: 'RT', adultCount: 2, childCount: 1 },
      answer: flights,
    })
    await frame.getByText('1,100').click()
    // A tap on a connection opens its details within the page, so the stack must not have grown
    // before 继续.
    expect(await phone.pages()).toHaveLength(1)
    await frame.getByRole('button', { name: '继续' }).dblclick()

    const secondStep = await phone.shows('timelineStepTwo')
    await secondStep.getByText('3,300').waitFor()
    expect(gateway.polls.at(-1)).toMatchObject({
      sessionId: 'session-1',
      voyage: 1,
      voyageInfo: [{ fuk: flight(1100).fuk, voyage: 0 }],
    })

    await secondStep.getByText('3,300').dblclick()
    // First step, second step and summary make three. A second summary from the double tap would
    // make four.
    await expect.poll(() => phone.pages()).toHaveLength(3)
    const address = new URL((await phone.stack()).at(-1)!)
    expect(address.pathname).toContain('/summary')
    expect(JSON.parse(address.searchParams.get('param')!)).toEqual({
      fsk: flight(3300, { date: RETURN }).cheapestPrices[0]!.fsk,
      adultAmount: 2,
      childAmount: 1,
      sessionId: 'session-1',
    })
  })

  it('can be chosen anew after a return, which searches on only once', async () => {
    const { phone, gateway, frame } = await openResults({
      searched: { tripType: 'RT' },
      answer: flights,
      hasClock: true,
    })
    await frame.getByText('1,200').click()
    await phone.shows('timelineStepTwo')
    await phone.back()
    await phone.shows(FIRST_STEP)
    await expect.poll(() => gateway.sessions.length).toBe(2)
    // Gives a repeated search time to appear before the sessions are counted again.
    await phone.pass(500)
    await phone.settled()
    expect(gateway.sessions).toHaveLength(2)
    expect(await frame.locator('[aria-current=true]').textContent()).toContain('1,200')

    await frame.getByText('1,100').click()
    await frame.getByRole('button', { name: '继续' }).click()
    await (await phone.shows('timelineStepTwo')).getByText('3,300').waitFor()
    // The list must hold exactly one leg: the new choice replaces the 1,200 of the first attempt
    // instead of joining it.
    expect(gateway.polls.at(-1)!.voyageInfo).toMatchObject([{ fuk: flight(1100).fuk }])
  })
})

it('a search from the home looks for all its passengers, there and back', async () => {
  // The home searches for today, and late in China's day the sample gateway's flights have all left.
  const { prepare } = answerSearches(() => results([flight(1200, { date: dateIn(0) })]))
  const phone = await openPhone({ prepare })
  await phone.withhold('nativeModule', 'getLocation')
  await phone.start('flights')
  const home = await phone.shows('flightsIndex')
  await home.getByText('成人 1，儿童 0').click()
  const sheet = home.getByRole('dialog')
  // Starting from one adult and no child, each tap adds one, which gives the 2 and 1 expected in
  // the request.
  for (const name of ['成人 增加', '儿童 增加', '确认']) await sheet.getByRole('button', { name }).click()

  // The wait is set up before the tap, or a quick request could be gone before anyone listens for
  // it.
  const creation = phone.page.waitForRequest('**/create-session')
  await home.getByText('搜索机票').click()
  const dayIn = (days: number) => dateIn(days).replaceAll('-', '')
  expect((await creation).postDataJSON()).toMatchObject({
    adultAmount: 2,
    childAmount: 1,
    queryObj: {
      tripType: 'RT',
      item: [
        { from: { c: 'BJS', t: 'C' }, to: { c: 'SIN', t: 'C' }, date: dayIn(0) },
        { from: { c: 'SIN', t: 'C' }, to: { c: 'BJS', t: 'C' }, date: dayIn(3) },
      ],
    },
  })
  await (await phone.shows(FIRST_STEP)).getByText('往返含税').first().waitFor()
})

it('a flight that can not be stored leads nowhere, least of all to the one before it', async () => {
  const { phone, frame } = await openResults({ answer: () => results([flight(1100)]) })
  // An older choice is put in place before the storage is filled. When the new one can not be
  // written, the older one must be gone too, or a later step could take it for the current flight.
  await phone.store({ stepList: [{ selectedItem: flight(900) }] })
  await fillStorage(frame)
  await frame.getByText('1,100').click()
  await frame.getByText('存储空间不足').waitFor()
  expect(await phone.stack()).toHaveLength(1)
  expect(await phone.stored('stepList')).toBeNull()
})

it('an expired search begins again when the notice is read', async () => {
  const { gateway, frame } = await openResults({
    // Only the first session is expired, so flights prove that a second one was created after the
    // notice.
    answer: ({ sessionId }) => (sessionId === 'session-1' ? SESSION_EXPIRED : results([flight(1200)])),
  })
  await frame.getByRole('button', { name: '我知道了' }).click()
  await frame.getByText('1,200').waitFor()
  expect(gateway.sessions).toHaveLength(2)
  expect(await frame.getByRole('button', { name: '我知道了' }).count()).toBe(0)
})

it('without a search there is nothing but the way back', async () => {
  // Nothing is stored before the page opens, so there is no search condition to read.
  const phone = await openPhone({ page: FIRST_STEP })
  await phone.settled()
  await phone.back()
  await expect.poll(() => phone.stack()).toEqual([])
})
