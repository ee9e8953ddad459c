/*
 * Drives the order, stops and filter controls of a flight list and compares what the screen says
 * with what the sample gateway was asked. Most tests start with openOptions, which opens a result
 * list and hands back small helpers that tap and look by visible label. The answer function
 * receives the question itself, so a test can vary its flights by sorters, filters or a variable
 * that it changes later. After a change, a test first waits for the screen or for another poll and
 * then reads the newest poll through asked, since asked looks once and does not wait.
 */
import { describe, expect, it } from 'vitest'
import { openPhone } from './support/phone'
import { openResults } from './support/results'
import {
  answerSearches,
  flight,
  results,
  search,
  SESSION_EXPIRED,
  type SearchAnswer,
} from './support/searches'

const STEP = 'timelineStepOne'

const airline = (code: string, name: string, alliance = '') => ({
  code,
  name,
  alliance,
  isBudgetAir: false,
  lowestPrice: 1200,
})
const CHINA = airline('CA', '国航', 'star alliance')
const SINGAPORE = airline('SQ', '新航', 'star alliance')
const EASTERN = airline('MU', '东航')
const alliance = (code: string, allianceName: string, airlines: string[]) => ({
  alliance: code,
  allianceName,
  airlines,
})

/**
 * One alliance has two airlines and the other has none, so both the ticking of members and the
 * notice about an empty alliance can be tested. The airport's price of 0 is what the last test
 * sees as 暂无航班.
 */
const choices = (airlines = [CHINA, SINGAPORE, EASTERN]) => ({
  airlines,
  allianceInfo: [alliance('star alliance', '星空联盟', ['CA', 'SQ']), alliance('oneworld', '寰宇一家', [])],
  arrTimeInfo: [{ timeValue: '06:00-12:00', lowestPrice: 1300 }],
  airport: {
    org: [{ code: 'PKX', name: '大兴机场', cityName: 'Beijing', lowestPrice: 0 }],
    dst: [],
    transfer: [],
  },
})
const found = () => results([flight(1200)], choices())

async function openOptions(answer: SearchAnswer = found, searched: Record<string, unknown> = {}) {
  const { phone, gateway, frame } = await openResults({ answer, searched, query: undefined })
  const bar = frame.getByRole('contentinfo')
  // Looks inside the bar alone: while a menu or the panel is open, an option with the same text
  // elsewhere in the frame would otherwise satisfy the wait.
  const shows = (name: string) => bar.getByRole('button', { name, exact: true }).waitFor()
  const button = (name: string) => frame.getByRole('button', { name, exact: true })
  // Not exact, unlike button, because a price or a note can follow the name in a checkbox, as in
  // "大兴机场 暂无航班".
  const choice = (name: string) => frame.getByRole('checkbox', { name })
  // Each click starts when the one before it has finished, so tap('任意中转', '只看直飞') opens the menu
  // before it looks for the option.
  const tap = (...names: string[]) =>
    names.reduce(async (done, name) => (await done, button(name).click()), Promise.resolve())
  /** In the groups of the panel, "起降时间>06:00-12:00". */
  async function tick(...paths: string[]) {
    for (const path of paths) {
      const [group, name] = path.split('>') as [string, string]
      await frame.getByRole('tab', { name: group }).click()
      // The same period may be offered for departure and for arrival. The first match is taken,
      // which is why 06:00-12:00 ends up under depTime while arrTime stays without values.
      await choice(name).first().click()
    }
  }
  const isOpen = () => frame.getByRole('dialog').isVisible()
  await shows('筛选')
  return { phone, gateway, frame, shows, button, choice, tap, tick, isOpen }
}

/**
 * Flattens each filter of the newest poll into a line: key stops with values 0 and 1 becomes
 * "stops 0 1", and a key without values is left as the bare key. The voyage is dropped. It throws
 * if nothing has been polled yet.
 */
const asked = ({ polls }: ReturnType<typeof answerSearches>) => {
  const { sorters, filters, pageSize } = polls.at(-1)!
  return { sorters, filters: filters.map(({ key, values }) => [key, ...values].join(' ')), pageSize }
}

/**
 * What a confirmed but empty panel asks for. The order counts, because the lists are compared with
 * toEqual, and the three switches send false where the other keys send no value.
 */
const NO_FILTER = [
  'depTime',
  'arrTime',
  'airline',
  'departureAirport',
  'arrivalAirport',
  'transferAirport',
  'transferTime',
  'planeSize',
  'blockBudgetAir false',
  'blockCodeShare false',
  'blockMultiCabin false',
]

describe('the bar', () => {
  it('names the order and the stops that are asked for, also of a round trip without any', async () => {
    const { gateway, shows, tap } = await openOptions(found, { tripType: 'RT' })
    await shows('最便宜')
    await shows('任意中转')
    expect(asked(gateway).sorters).toEqual([{ sortType: 'price', sortOrder: 'asc', voyage: 0 }])

    await tap('最便宜', '最晚出发')
    await shows('最晚出发')
    expect(asked(gateway).sorters).toEqual([{ sortType: 'departureTime', sortOrder: 'des', voyage: 0 }])
    await tap('任意中转', '最多一次中转')
    await shows('最多一次中转')
    // toMatchObject still compares the length of an array, so this also proves that no panel
    // filter is sent before the panel has been confirmed.
    expect(asked(gateway)).toMatchObject({ filters: ['stops 0 1'], pageSize: 15 })
    // Order and stops are changed within the running session; a new one here would mean a whole
    // new search.
    expect(gateway.sessions).toHaveLength(1)
  })

  it('shows the filters of a stored search as they are', async () => {
    const filters = [
      { key: 'stops', values: [0], voyage: 0 },
      { key: 'airline', values: ['MU'], voyage: 0 },
    ]
    const { shows, tap, frame, choice } = await openOptions(found, { filters })
    await shows('只看直飞')
    await tap('筛选')
    await frame.getByRole('tab', { name: '航空公司' }).click()
    expect(await choice('东航').isChecked()).toBe(true)
  })
})

it('another order begins with its first row', async () => {
  const rows = Array.from({ length: 15 }, (_, index) => flight(1001 + index))
  const { frame, tap, shows } = await openOptions(() => results(rows, choices()))
  await frame.getByText('1,015').scrollIntoViewIfNeeded()
  // Proves that the first row really has left the screen at the top. Without it the last check
  // would also pass on a list that had never scrolled.
  expect(await frame.getByText('1,001').boundingBox()).toMatchObject({ y: expect.toSatisfy((y) => y < 0) })
  await tap('性价比最高', '最快')
  await shows('最快')
  await expect.poll(async () => (await frame.getByText('1,001').boundingBox())!.y).toBeGreaterThan(100)
})

it('a list of direct flights stays one when an older answer comes late', async () => {
  // Holds the resolver of the unanswered poll. It begins as an empty function so that it can be
  // called before any poll has replaced it.
  let answerLate = (_: unknown) => {}
  const { phone, gateway, tap, frame } = await openOptions(({ filters }, count) => {
    if (filters.length) return results([flight(1500)], choices())
    return count === 1 ? found() : new Promise((resolve) => (answerLate = resolve))
  })
  // The second poll must be on its way before the stops change, or the answer held back would not
  // belong to the older question.
  await expect.poll(() => gateway.polls.length).toBe(2)
  await tap('任意中转', '只看直飞')
  await frame.getByText('1,500').waitFor()
  answerLate(results([flight(900, { hasStop: true })]))
  await phone.settled()
  expect(await frame.getByText('900', { exact: true }).count()).toBe(0)
})

it('a session that expires during a change is reported', async () => {
  // Only the order by price meets an expired session, so the list opens normally and the failure
  // falls on the change itself.
  const { tap, button } = await openOptions(({ sorters }) =>
    sorters[0]!.sortType === 'price' ? SESSION_EXPIRED : found(),
  )
  await tap('性价比最高', '最便宜')
  await button('我知道了').waitFor()
})

describe('the filters', () => {
  it('are asked for together, and keep the stops', async () => {
    const { gateway, tap, tick, phone, isOpen } = await openOptions()
    await tap('任意中转', '最多一次中转', '筛选')
    await tick(
      '起降时间>06:00-12:00',
      '航空公司>东航',
      '起降机场>大兴机场',
      '中转时长>8-12小时',
      '机型>大机型',
    )
    await tick('个性化>不看共享航班')
    const { length } = gateway.polls
    await tap('确认')
    await expect.poll(isOpen).toBe(false)
    // The closing of the panel does not prove that a question was sent, so a poll beyond the count
    // taken before 确认 is awaited before the newest one is read.
    await expect.poll(() => gateway.polls.length).toBeGreaterThan(length)
    expect(asked(gateway).filters).toEqual([
      'stops 0 1',
      'depTime 06:00-12:00',
      'arrTime',
      'airline MU',
      'departureAirport PKX',
      'arrivalAirport',
      'transferAirport',
      'transferTime 2',
      'planeSize L',
      'blockBudgetAir false',
      'blockCodeShare true',
      'blockMultiCabin false',
    ])
    expect(await phone.calls('eventModule', 'mobEventClick')).toEqual(
      expect.arrayContaining([
        ['timeline_filter'],
        ['timeline_filter_airline'],
        ['timeline_filter_nomultiple'],
      ]),
    )

    // 清除 empties what the panel holds. The stops were chosen in the bar and have to survive it.
    await tap('筛选', '清除', '确认')
    await expect.poll(() => asked(gateway).filters).toEqual(['stops 0 1', ...NO_FILTER])
  })

  it('of an alliance are those of its airlines', async () => {
    const { gateway, frame, button, choice, tap } = await openOptions()
    await tap('筛选')
    await frame.getByRole('tab', { name: '航空公司' }).click()
    await tap('寰宇一家')
    await frame.getByText('无该航空联盟的航班').waitFor()

    await tap('星空联盟')
    expect([await choice('国航').isChecked(), await choice('新航').isChecked()]).toEqual([true, true])
    // Unticking one member has to release the alliance button as well, and the other member stays
    // chosen: CA alone is asked for.
    await choice('新航').click()
    expect(await button('星空联盟').getAttribute('aria-pressed')).toBe('false')
    await tap('确认')
    await expect.poll(() => asked(gateway).filters).toContain('airline CA')
  })

  it('are current ones at each opening, chosen as they are asked for, however the last one ended', async () => {
    // The answer function reads this variable at each call, so the new list assigned below reaches
    // the page with a later poll.
    let airlines = [CHINA, EASTERN]
    const { phone, gateway, frame, choice, tap, tick, isOpen } = await openOptions(() =>
      results([flight(1200)], choices(airlines)),
    )
    await tap('筛选')
    await tick('航空公司>东航')
    await tap('确认')
    airlines = [SINGAPORE, CHINA, EASTERN]

    const ways = [() => tap('关闭'), () => phone.back(), () => phone.page.touchscreen.tap(180, 60)]
    for (const close of ways) {
      await tap('筛选')
      // 东航 was confirmed before, so this tap unticks it, while 国航 becomes ticked. If a closed
      // panel kept such a draft, the final check would find other choices than 东航 alone.
      await tick('航空公司>东航', '航空公司>国航')
      await close()
      await expect.poll(isOpen).toBe(false)
    }
    expect(await phone.pages()).toHaveLength(1)

    const { length } = gateway.polls
    // The added airline can only arrive with a further poll, which comes without any tap; hence
    // the longer timeout.
    await expect.poll(() => gateway.polls.length, { timeout: 10_000 }).toBeGreaterThan(length)
    await tap('筛选')
    await choice('新航').waitFor()
    const chosen = await frame.getByRole('checkbox', { checked: true }).allTextContents()
    expect(chosen).toEqual([expect.stringContaining('东航')])

    const { length: before } = gateway.polls
    await tap('确认')
    await expect.poll(isOpen).toBe(false)
    // Confirming unchanged choices must not ask the gateway again.
    expect(gateway.polls).toHaveLength(before)
  })

  it('offer no time between flights when there is only one', async () => {
    const { gateway, frame, choice, tap, tick } = await openOptions()
    await tap('筛选')
    await tick('中转时长>0-4小时', '机型>大机型')
    await tap('确认', '任意中转', '只看直飞')
    await expect.poll(() => asked(gateway).filters).toContain('stops 0')
    expect(asked(gateway).filters).toContain('planeSize L')
    // Going direct empties the transfer time but keeps its key, now at the end of the list, while
    // the plane size chosen with it is kept.
    expect(asked(gateway).filters.at(-1)).toBe('transferTime')
    await tap('筛选')
    await frame.getByRole('tab', { name: '中转时长' }).click()
    expect(await choice('0-4小时').isDisabled()).toBe(true)
  })
})

it('without a network everything stays as it is, and open', async () => {
  const { phone, gateway, frame, choice, tap, tick } = await openOptions()
  // The network goes after the list has loaded, so it is the confirmation that runs into it.
  await phone.answer('nativeModule', 'checkNetWorkStatus', { status: 'NONE' })
  await tap('筛选')
  await tick('机型>大机型')
  const { length } = gateway.polls
  await tap('确认')
  await frame.getByText('网络已失联，请检查网络设置').waitFor()
  expect(await choice('大机型').isChecked()).toBe(true)
  expect(gateway.polls).toHaveLength(length)
})

it.each([
  ['ZH', '筛选', '起降机场', ['不限 ¥ 1300', '大兴机场 暂无航班']],
  ['EN', 'Filter', 'Airports', ['Any', 'Beijing(PKX)']],
])('%s names airports its way, and only Chinese has prices', async (lang, filter, airports, names) => {
  const phone = await openPhone({
    lang,
    page: STEP,
    storage: { searchCondition: search({ lang }) },
    prepare: answerSearches(found).prepare,
  })
  const frame = await phone.shows(STEP)
  await frame.getByRole('button', { name: filter }).click()
  await frame.getByRole('tab', { name: airports }).click()
  // The names are exact, so a price after "Any" or "Beijing(PKX)" would fail the English case.
  for (const name of names) await frame.getByRole('checkbox', { name, exact: true }).waitFor()
})
