// @vitest-environment happy-dom
import ScrollView from '@engine/elements/ScrollView.vue'
import { modal } from '@engine/modal'
import { hostedPage } from '@engine/testing'
import { h5Host } from '@hotel/constants/constants'
import { flushPromises, mount, type VueWrapper } from '@vue/test-utils'
import { createPinia } from 'pinia'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { supplier } from '../../../../tests/support/rates'
import DetailScreen from './detail-screen.vue'
import { alternateDetail, mainDetail } from './variants'

/**
 * Hoisted code runs before the static imports, so the host is in place when the screen's modules
 * load. That is also why the engine is imported dynamically here. Tests change `host` and `calls`
 * in place, because the started host keeps working with these same objects.
 */
const { calls, host } = await vi.hoisted(async () => {
  const host: Record<string, unknown> = {
    'mynavigator.push': undefined,
    'mynavigator.pop': undefined,
    'nativeModule.openShare': undefined,
    'pageModule.openPage': undefined,
  }
  return { host, calls: (await import('@engine/testing')).startHost(host) }
})

/** A request that waits for its answer. */
interface Question {
  /**
   * What the screen sent, already parsed. A test can send it back as the `request` of an answer.
   */
  body: Record<string, unknown>
  answer(value: object): Promise<unknown>
  fail(): Promise<unknown>
}

const NO_ROOMS = '没有空房了'
/**
 * The search that the host remembers. Dates of 10 May and the price 350 in the expectations come
 * from here unless a link or a tap changes them.
 */
const LAST_SEARCH = {
  checkInDate: '2031-05-10',
  checkOutDate: '2031-05-11',
  status: { id: 'H1', price: 350 },
}
/**
 * The cheaper room costs 300.9, which the list is later told as 300.
 */
const ROOMS = { zyvra: supplier({ 大床房: [300.9], 双床房: [400] }) }

let screen: VueWrapper
/**
 * An object is answered at once, an error rejects the request, and a promise keeps the facts back
 * until the test settles it.
 */
let facts: object | Error | Promise<object>
/**
 * The four lists hold requests in the order they were sent, so `polls[0]` is the first one since
 * `beforeEach`, whichever stay it was for.
 */
let polls: Question[]
let verifications: Question[]
let statistics: Question[]
let favourites: Question[]

/**
 * Moves the faked clock and then lets pending promises finish, so that answers and rendering are
 * through before the next expectation.
 */
const seconds = (count: number) => vi.advanceTimersByTimeAsync(count * 1000).then(flushPromises)
const settled = () => seconds(0.1)
const stored = (key: string) => JSON.parse(localStorage.getItem(key) ?? 'null')
/**
 * Gives the arguments of each call to one host method, without the method's name.
 */
const asked = (method: string) => calls.filter(([name]) => name === method).map(([, ...values]) => values)
const isWaiting = () => screen.find('.rate-wait').exists()
/**
 * The pattern is greedy and cuts up to the last slash, which leaves the page's file name with its
 * query.
 */
const openedPages = () => asked('mynavigator.push').map(([address]) => String(address).replace(/.*\//, ''))

/**
 * Echoes the request's own body, because the screen takes rooms only from an answer that repeats
 * its current request. Tests pass a changed `body` to imitate an answer for something else.
 */
const offer = (poll: Question, rateplans: object = ROOMS) =>
  poll.answer({ code: 200, request: poll.body, data: { rateplans } })

async function tap(text: string) {
  // An `aria-label` goes before the visible text, and part of it is enough. The last match is
  // taken, so a button in a dialog further down the document is preferred to one of the same name
  // in the page.
  const button = screen
    .findAll('button')
    .findLast((one) => (one.attributes('aria-label') ?? one.text()).includes(text))
  await button!.trigger('click')
  await settled()
}

async function back() {
  hostedPage().receive('popBack', undefined)
  await settled()
}

async function open(query = 'hotelId=H1', variant = mainDetail) {
  // The hotel and the stay come from the address, so it has to be set before mounting. The new
  // Pinia keeps stores of an earlier test out.
  history.replaceState(null, '', `/pages/views/detail.html?${query}`)
  screen = mount(DetailScreen, { props: { variant }, global: { plugins: [createPinia()] } })
  await settled()
}

async function book(room: string) {
  await tap(room)
  await tap('预订')
}

beforeEach(() => {
  // Only these three are faked; other schedulers keep running in real time. The fixed date lies
  // before all the stays used below.
  vi.useFakeTimers({ now: new Date('2031-05-01T10:00'), toFake: ['setTimeout', 'clearTimeout', 'Date'] })
  localStorage.clear()
  // Emptied rather than replaced, since the host goes on writing to this array.
  calls.length = 0
  host['nativeModule.loadStorageData'] = LAST_SEARCH
  // The default answer of an opened page is a new stay of two nights. A tap on `共1晚` therefore
  // changes the dates to June, and the button then reads `共2晚`. Tests of the login put another
  // answer here.
  host['pageModule.openPage'] = { checkInDate: '2031-06-01', checkOutDate: '2031-06-03' }
  facts = { code: 200, data: { hotelID: 'H1', nameChn: '白鹭酒店' } }
  polls = []
  verifications = []
  statistics = []
  favourites = []
  delete host['memberModule.isLogin']
  vi.stubGlobal('fetch', (url: string, { body }: { body: string }) => {
    if (url.includes('/detail?'))
      return facts instanceof Error
        ? Promise.reject(facts)
        : Promise.resolve(facts).then((answer) => Response.json(answer))
    const byPath = { ratePlan: polls, priceVerification: verifications, favorites: favourites }
    // An address that fits none of the three paths counts as statistics.
    const questions = Object.entries(byPath).find(([path]) => url.includes(path))?.[1] ?? statistics
    return new Promise((resolve, reject) => {
      questions.push({
        body: JSON.parse(body),
        // Settles the request first and then returns the wait, so awaiting `answer` also covers
        // what the screen does with it.
        answer: (value) => (resolve(Response.json(value)), settled()),
        fail: () => (reject(new TypeError('network')), settled()),
      })
    })
  })
})

afterEach(() => {
  // Unmounted while the timers are still faked, so that timers cleared on the way out are the ones
  // that were set.
  screen.unmount()
  vi.useRealTimers()
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
})

describe('the start', () => {
  // The old entries must go even though no new facts arrive to overwrite them. Without facts no
  // rates are asked for either.
  it('leaves nothing of the hotel before to the side screens', async () => {
    for (const key of ['hotelDetail', 'DetailPics', 'hotelInstruction']) localStorage.setItem(key, '["old"]')
    facts = { code: 500 }
    await open()
    expect(JSON.stringify({ ...localStorage })).not.toContain('old')
    expect(polls).toEqual([])
  })

  it.each([
    ['hotelId=H1', new TypeError('network'), mainDetail, ['系统开小差了，请重试']],
    ['hotelId=H1', { code: 500 }, alternateDetail, ['系统开小差了，请重试']],
    ['hotelId=H1', { code: 200, data: null }, mainDetail, ['系统开小差了，请重试']],
    ['', { code: 500 }, mainDetail, ['系统开小差了，请重试~']],
    ['hotelId=H1', { code: 200, data: { hotelID: 'H1' } }, mainDetail, []],
  ])('by "%s" with the facts %j tells a failure once', async (query, answer, variant, messages) => {
    // The whole list of messages is compared, so a second toast for the same failure would show
    // up, as would one for facts that hold nothing but an id.
    const toast = vi.spyOn(modal, 'toast')
    facts = answer
    await open(query, variant)
    expect(toast.mock.calls.map(([{ message }]) => message)).toEqual(messages)
  })

  // The encoded id `a%26b` is sent as `a&b` and must be encoded again in the shared link, or its
  // `&` would split the query. The link lacks a room count, so 1 is used and shared. Ages go from
  // `0-5` to `0,5` and back.
  it('takes the stay of a link, learns from the facts that it is abroad, and shares the same', async () => {
    facts = {
      code: 200,
      data: { hotelID: 'a&b', nameEng: 'Egret', international: true, noticesZh: ['请早到'] },
    }
    await open(
      'hotelId=a%26b&cityId=123&international=true&checkin=2031-07-01&checkout=2031-07-03&an=3&cn=2&ca=0-5',
    )
    expect(polls[0]!.body).toMatchObject({ hotelId: 'a&b', roomCount: 1, adult: 3, childrenAge: '0,5' })
    expect(stored('hotelInstruction')).toBe('请早到')

    await tap('分享')
    const link =
      '/?#/hotel/detail?cityId=123&international=true&hotelId=a%26b&checkin=2031-07-01&checkout=2031-07-03&rn=1&an=3&cn=2&ca=0-5'
    expect(asked('nativeModule.openShare')).toEqual([[2, h5Host + link, 'Egret', '', '']])
  })

  // An address that isn't a web address is shared as an empty text; the share itself still takes
  // place.
  it.each([
    ['https://example.com/1.jpg', 'https://example.com/1.jpg'],
    ['javascript:alert(1)', ''],
  ])('shares the picture %s as "%s"', async (mainPicture, shared) => {
    facts = { code: 200, data: { hotelID: 'H1', mainPicture } }
    await open()
    await tap('分享')
    expect(asked('nativeModule.openShare')[0]?.at(-1)).toBe(shared)
  })

  // H1 moves to the front without appearing twice. For a known visitor other than A the old
  // entries disappear, also when the login answers only after 900 ms. Arrays in `toMatchObject`
  // must have equal length, so `['H1']` proves that H0 is gone.
  it.each([
    ['', 0, ['H1', 'H0']],
    ['A', 0, ['H1', 'H0']],
    ['B', 0, ['H1']],
    ['B', 900, ['H1']],
  ])('adds the visit of "%s", known after %i ms, to the history of A', async (guid, delay, hotels) => {
    host['memberModule.isLogin'] = () => new Promise((resolve) => setTimeout(() => resolve({ guid }), delay))
    localStorage.setItem(
      'historical',
      JSON.stringify(['H0', 'H1'].map((hotelID) => ({ hotel: { hotelID }, guid: 'A' }))),
    )
    await open()
    await seconds(1)
    expect(stored('historical')).toMatchObject(hotels.map((hotelID) => ({ hotel: { hotelID } })))
  })

  // Without a `cityId` the dates of the link are passed over for those of the last search. With it
  // they count, and of two children with one age given the second gets 0, hence `7,0`. An id may
  // also be wrapped in JSON as `keywordId`.
  it.each([
    ['hotelId=H2&checkin=2031-07-01&checkout=2031-07-03', { hotelId: 'H2', checkInDate: '2031-05-10' }],
    [
      'hotelId=H2&cityId=1&checkin=2031-07-01&checkout=2031-07-03&rn=2&cn=2&ca=7',
      { checkInDate: '2031-07-01', roomCount: 2, children: 2, childrenAge: '7,0' },
    ],
    ['hotelId={"keywordId":"H3","code":"1","city":"三亚"}', { hotelId: 'H3' }],
    ['value=nonsense&hotelId=H4', { hotelId: 'H4' }],
  ])('of the promotions by %s stores no search', async (query, request) => {
    await open(query, alternateDetail)
    expect(polls[0]!.body).toMatchObject({ ...request, extraOtaCodes: ['agoda', 'ctrip-domestic'] })
    expect(stored('formData')).toBeNull()
  })
})

describe('a poll', () => {
  // All eight requests go out although none has been answered, so the rhythm doesn't depend on the
  // answers. The statistics wait for the last answer and carry the price of the link, 350, not the
  // 300 just found.
  it('asks eight times, tells the list its lowest price and sends its statistics once', async () => {
    await open('hotelId=H1&price=350&hotelOtaCode=ean')
    await seconds(20)
    expect(polls).toHaveLength(8)
    for (const poll of polls.slice(0, 2)) await offer(poll)
    expect([stored('formData').status, statistics]).toEqual([{ id: 'H1', price: 300 }, []])

    for (const poll of polls.slice(2)) await offer(poll)
    expect(statistics).toMatchObject([{ body: { topic: 'hotel-detail', refPrice: '350', data: [{}, {}] } }])
  })

  // Indexes start at 0. A failure of the seventh request already ends the poll, whereas an empty
  // answer does so only for the eighth.
  it.each([
    [5, 'fails', false],
    [6, 'fails', true],
    [6, 'has no rooms', false],
    [7, 'has no rooms', true],
  ])('whose request %i %s ends in "no rooms": %s', async (index, outcome, isOver) => {
    await open()
    await seconds(15)
    await (outcome === 'fails' ? polls[index]!.fail() : offer(polls[index]!, {}))
    expect(screen.text().includes(NO_ROOMS)).toBe(isOver)
  })

  // After 15 seconds the old stay has used up its eight requests, so `polls[8]` is the first for
  // the new dates. The stored price stays 350 although the new rooms start at 300.9.
  it('for new dates ignores the late rooms and failures of the old ones', async () => {
    await open()
    await seconds(15)
    await tap('共1晚')
    await offer(polls[5]!)
    await polls[6]!.fail()
    await offer(polls[7]!, {})
    expect(screen.text()).not.toMatch(/大床房|没有空房了/)

    await offer(polls[8]!)
    expect(screen.text()).toContain('大床房')
    expect(stored('formData')).toMatchObject({ checkInDate: '2031-06-01', status: { price: 350 } })
  })

  it.each([
    ['without its', undefined],
    ['with null in place of its', null],
  ])('takes the rooms of an answer that repeats the request %s empty fields', async (_, empty) => {
    await open()
    const isEmpty = (value: unknown) => !value || (typeof value === 'object' && !Object.keys(value).length)
    const sent = JSON.stringify(polls[0]!.body)
    // A reviver that returns undefined removes the field, and one that returns null keeps it. That
    // yields both forms of the echo from one function.
    const body = JSON.parse(sent, (_, value) => (isEmpty(value) ? empty : value))
    await offer({ ...polls[0]!, body })
    expect(screen.text()).toContain('大床房')

    await tap('免费取消')
    // The filter has started a new request, but the echo still describes the one before. Leaving
    // out empty fields must not make the two look alike, so the screen goes on waiting.
    await offer({ ...polls[1]!, body })
    expect(isWaiting()).toBe(true)
  })

  // A return is reported twice, by `appear` and by `notifyPop`, and must still start one poll. The
  // changed rooms are stored once before the loop, so the second round also proves that they
  // aren't used again.
  it('starts once for a return with other rooms, and not for a return without', async () => {
    await open()
    await seconds(15)
    localStorage.setItem(
      'roomData',
      JSON.stringify({ isChange: true, room: 2, adult: 1, child: 1, childAge: ['<1'] }),
    )
    for (let round = 0; round < 2; round++) {
      hostedPage().disappear()
      hostedPage().appear()
      hostedPage().receive('notifyPop', undefined)
      await settled()
    }
    expect(polls.slice(8)).toMatchObject([{ body: { roomCount: 2, adult: 1, childrenAge: '0' } }])
  })

  // Here the refusal shows at once while the waiting sign stays, because later answers can still
  // bring rooms.
  it('of the promotions shows a refusal at once, and the rooms that follow it', async () => {
    await open('hotelId=H1', alternateDetail)
    await polls[0]!.answer({ code: 500 })
    expect([screen.text().includes(NO_ROOMS), isWaiting()]).toEqual([true, true])
    await seconds(2)
    await offer(polls[1]!)
    expect(screen.text()).toContain('大床房')
  })

  describe.each([
    ['of a search', mainDetail],
    ['of the promotions', alternateDetail],
  ])('%s', (_, variant) => {
    it.each<[string, (poll: Question) => Promise<unknown>]>([
      ['lost', (poll) => poll.fail()],
      ['a refusal', (poll) => poll.answer({ code: 500 })],
      ['without data', (poll) => poll.answer({ code: 200 })],
      ['for another stay', (poll) => offer({ ...poll, body: { ...poll.body, adult: '2' } })],
    ])('stops waiting when its last answer is %s', async (_, end) => {
      // Only the eighth request is answered, and in none of these ways with usable rooms. The
      // waiting must end all the same, or the sign would stay for good.
      await open('hotelId=H1', variant)
      await seconds(15)
      await end(polls[7]!)
      expect([screen.text().includes(NO_ROOMS), isWaiting()]).toEqual([true, false])
    })
  })

  // The back key closes the explanation and not the page. After `不再提示` a further answer with the
  // same label doesn't bring the hint back.
  it('with a price for flyers explains it until the user has had enough', async () => {
    const zyvra = supplier({ 大床房: [300] })
    zyvra.rooms!['大床房']![0]!.specialOfferLabel = 'FLIGHTS-X'
    await open()
    await offer(polls[0]!, { zyvra })
    await tap('详细说明')
    await back()
    expect([screen.text().includes('不再提示'), asked('mynavigator.pop')]).toEqual([false, []])

    await tap('详细说明')
    await tap('不再提示')
    await seconds(2)
    await offer(polls[1]!, { zyvra })
    expect(screen.text()).not.toContain('详细说明')
  })
})

it('fades the top bar in with the scrolling, and offers the way up beyond 500', async () => {
  await open()
  const looks = []
  // Offsets are negative when scrolled down. They run through one mounted screen, so their order
  // counts: the way up appears at -501, is still there at 0 and is gone at -451.
  for (const y of [-50, -251, -500, -501, 0, -451]) {
    screen.findComponent(ScrollView).vm.$emit('scroll', { contentOffset: { x: 0, y } })
    await settled()
    const opacities = ['.top-bar', '.back'].map((part) => screen.get<HTMLElement>(part).element.style.opacity)
    looks.push(`${opacities.join(' ')} ${screen.find('.go-top').exists()}`)
  }
  expect(looks).toEqual([
    '0 1 false',
    '0.5 0 false',
    '0.9 0.8 false',
    '1 1 true',
    '0 1 true',
    '0.9 0.8 false',
  ])
})

describe('the star', () => {
  const isFilled = () => screen.get('[aria-label=收藏]').attributes('aria-pressed') === 'true'

  // After the login only the question whether the hotel is a favourite is sent, with nothing but
  // the two ids. The second tap sends the addition, with 350.8 cut to 350. A refusal with 601
  // leaves the star empty and tells the limit.
  it('has a visitor log in, and adds the hotel only with the next tap', async () => {
    await open('hotelId=H1&price=350.8')
    host['pageModule.openPage'] = { login: true }
    host['memberModule.isLogin'] = { guid: 'A' }
    await tap('收藏')
    await favourites[0]!.answer({ resultCode: 200, favorite: false })
    expect(favourites.map(({ body }) => body)).toEqual([{ userId: 'A', hotelId: 'H1' }])

    await tap('收藏')
    await favourites[1]!.answer({ resultCode: 601 })
    expect(favourites[1]!.body).toMatchObject({ referPrice: 350, checkInDate: '2031-05-10' })
    expect([isFilled(), screen.text().includes('最多只能收藏10家酒店')]).toEqual([false, true])
  })

  it('opens one login page for a double tap', async () => {
    await open()
    // Never resolves, so the second tap falls into the time when the login page is still open.
    host['pageModule.openPage'] = new Promise(() => {})
    await tap('收藏')
    await tap('收藏')
    expect(asked('pageModule.openPage')).toHaveLength(1)
  })

  // The start asks first and the tap adds second, but the answers come in reverse. The older
  // `favorite: false` must not undo the newer success.
  it('stays filled when the question of the start is answered after the hotel was added', async () => {
    host['memberModule.isLogin'] = { guid: 'A' }
    await open()
    await tap('收藏')
    await favourites[1]!.answer({ resultCode: 200 })
    await favourites[0]!.answer({ resultCode: 200, favorite: false })
    expect(isFilled()).toBe(true)
  })
})

// The last value is the form in which each variant stores the check-in note: a plain text or an
// object.
describe.each([
  ['main', mainDetail, '请早到'],
  ['promotion', alternateDetail, { instruction: '请早到' }],
])('the %s screen', (_, variant, notes) => {
  const RECORDS = ['hotelDetail', 'DetailPics', 'hotelInstruction', 'formData', 'rateplanfilter']

  const answer = (poll: Question) =>
    poll.answer({ code: 200, request: poll.body, data: { rateplans: ROOMS, checkInInstructions: '请早到' } })

  it('takes its records back from another hotel that was open above it, and leaves them alone until then', async () => {
    facts = { code: 200, data: { hotelID: 'H1', images: [{ url: '/1.jpg' }], noticesZh: ['请早到'] } }
    await open('hotelId=H1', variant)
    await answer(polls[0]!)
    await tap('共1晚')
    await tap('含早餐')
    const own = RECORDS.map(stored)
    expect(own).toMatchObject([
      facts,
      [{ url: '/1.jpg' }],
      notes,
      { checkInDate: '2031-06-01' },
      { breakfast: 3 },
    ])

    hostedPage().disappear()
    for (const key of RECORDS) localStorage.setItem(key, '{"of":"another"}')
    // Answers the newest request, which the screen would accept if it were on top. Only being
    // covered may keep it from writing.
    await answer(polls.at(-1)!)
    expect(RECORDS.map(stored)).toEqual(RECORDS.map(() => ({ of: 'another' })))
    hostedPage().appear()
    await settled()
    // All five records must be written again on return, since the other hotel has used the same
    // keys.
    expect(RECORDS.map(stored)).toEqual(own)
  })

  // The facts are held back until the screen is covered. They may not be stored on arrival, but
  // must not be lost either: the return has to write them.
  it('keeps facts to itself that come while another hotel is open above it', async () => {
    let send!: (answer: object) => void
    facts = new Promise<object>((resolve) => (send = resolve))
    await open('hotelId=H1', variant)
    hostedPage().disappear()
    for (const key of RECORDS) localStorage.setItem(key, '{"of":"another"}')
    const own = { code: 200, data: { hotelID: 'H1', international: true } }
    send(own)
    await settled()
    expect(RECORDS.map(stored)).toEqual(RECORDS.map(() => ({ of: 'another' })))
    hostedPage().appear()
    await settled()
    expect(stored('hotelDetail')).toEqual(own)
  })

  // The successful answer comes while the screen is covered. It must neither open the booking page
  // nor leave the screen marked as busy.
  it('gives a verification up when another page covers it', async () => {
    await open('hotelId=H1', variant)
    await answer(polls[0]!)
    await book('大床房')
    hostedPage().disappear()
    await verifications[0]!.answer({ resultCode: 200 })
    hostedPage().appear()
    expect([openedPages(), screen.find('[aria-busy=true]').exists()]).toEqual([[], false])
  })

  // A change of dates asks for the facts again when the first attempt failed. Once there are good
  // facts, a later failure doesn't replace them.
  it('asks for facts that are missing with the next rates, and keeps those that it has', async () => {
    const good = facts
    facts = { code: 500 }
    await open('hotelId=H1', variant)
    facts = good
    await tap('共1晚')
    expect([polls.length, stored('hotelDetail')]).toEqual([1, good])

    facts = { code: 500 }
    await seconds(2)
    await tap('共2晚')
    expect(stored('hotelDetail')).toEqual(good)
  })
})

describe('a verification', () => {
  beforeEach(async () => {
    await open()
    await offer(polls[0]!)
  })

  // Both requests are open at once, so an answer has to be matched to its own request. The
  // abandoned one must not lend its session either: the third request sends `wanted`. The amount
  // 100,000,000 reaches the address as 1.
  it('that was left by the back key opens nothing, also while the next one waits', async () => {
    await book('大床房')
    await back()
    await book('双床房')
    await verifications[0]!.answer({ resultCode: 200, sessionId: 'left' })
    expect(openedPages()).toEqual([])

    await verifications[1]!.answer({ resultCode: 200, sessionId: 'wanted', firstPayRice: 100_000_000 })
    expect(openedPages()).toEqual(['HotelBooking.html?otaCode=ean&firstPayRice=1&routineRice=0'])
    expect([stored('hotelBooking').sessionId, stored('formData').roomName]).toEqual(['wanted', '双床房'])

    await tap('预订')
    expect(verifications.map(({ body }) => body.sessionId)).toEqual([undefined, undefined, 'wanted'])
  })

  // Code 201 leaves the choice to the user and opens the page only on `现在预订`; 420 doesn't offer
  // that button.
  it.each([
    [201, '现在预订', 1],
    [201, '稍后预订', 0],
    [420, '稍后预订', 0],
  ])('with the code %i and "%s" opens %i pages', async (resultCode, choice, pages) => {
    await book('大床房')
    await verifications[0]!.answer({ resultCode })
    expect(screen.text().includes('现在预订')).toBe(resultCode === 201)
    await tap(choice)
    expect([openedPages().length, screen.text().includes('机票订单')]).toEqual([pages, false])
  })

  // A failed verification leaves the time-out running. After 15 minutes its dialog keeps the back
  // key from closing the page. Once refreshed, another 15 minutes bring no second dialog, so the
  // key works again.
  it('is not the end of the time-out, which holds the back key and runs once', async () => {
    await book('大床房')
    await verifications[0]!.fail()
    await tap('我知道了')
    await seconds(15 * 60)
    await back()
    expect(asked('mynavigator.pop')).toEqual([])

    await tap('刷新')
    await seconds(15 * 60)
    await back()
    expect(asked('mynavigator.pop')).toHaveLength(1)
  })
})
