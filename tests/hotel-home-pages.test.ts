/*
 * Runs the browsing history, the keyword search, the rooms page and a test page of form fields
 * inside a simulated phone. Storage and query are seeded through openPage before a screen starts,
 * so each scenario begins from a known record. Taps and typing go through the returned frame,
 * while the outcome is read back from phone.stored and phone.pages. A screen that has done its
 * work closes itself, so several tests wait for the page list to become empty before they read
 * what was saved.
 */
import type { Visit } from '@hotel/services/hotel-data'
import { describe, expect, it } from 'vitest'
import { openPage } from './support/phone'
import { button, flawsOf, tapButton, tapText } from './support/screen'

const HOST_FORM = 'host:HOTEL_SEARCH_DATA'

describe('the browsing history', () => {
  // These values exercise rounding: the card is expected to show 4.0, since 79 / 20 = 3.95, and
  // 4.5 stars are named as four.
  const visit = (hotelID: string, hoursAgo: number, guid = ''): Visit => ({
    hotel: { hotelID, nameChn: `酒店${hotelID}`, score: 79, star: 4.5, refPrice: 520 },
    date: Date.now() - hoursAgo * 3_600_000,
    guid,
  })

  it('shows the hotels by days, moves an opened one to the front, and is emptied', async () => {
    // Days are counted by elapsed hours, not by calendar date: 23 hours is still today, 25 is
    // yesterday, 49 is two days ago, and 7 * 24 + 1 = 169 is a week ago.
    const historical = [visit('A', 23), visit('B', 25), visit('C', 49), visit('D', 7 * 24 + 1)]
    const { phone, frame } = await openPage('hotel/historical', { storage: { historical } })
    const outline = () => frame.locator('h2, .card b').allTextContents()
    await expect
      .poll(outline)
      .toEqual(['今天', '酒店A', '昨天', '酒店B', '两天前', '酒店C', '一周前', '酒店D'])
    expect(await frame.locator('.card').first().textContent()).toMatch(/4\.0\s*很棒\s*四星\/高档/)

    await tapText(frame, '酒店D')
    await expect.poll(phone.pages).toContain('views/HotelResultDetail?hotelId=D&price=520')
    await phone.back()
    // Opening D renews its visit, so it leads today's group and the heading of a week ago goes
    // with it.
    await expect.poll(outline).toEqual(['今天', '酒店D', '酒店A', '昨天', '酒店B', '两天前', '酒店C'])

    await tapButton(frame, '清空')
    await tapButton(frame, '取消')
    // Four entries, not five: reopening D moved its record instead of adding a second one, and
    // cancelling removed nothing.
    expect(await phone.stored('historical')).toHaveLength(4)
    await tapButton(frame, '清空')
    await tapButton(frame, '确定')
    await frame.getByText('暂无足迹').waitFor()
    expect(await phone.stored('historical')).toBeNull()
  })

  it("is dropped when it is another member's", async () => {
    // One entry with a foreign guid is enough to drop the whole list, including A.
    const historical = [visit('A', 1), visit('B', 2, 'somebody else')]
    const { phone, frame } = await openPage('hotel/historical', { member: '1', storage: { historical } })
    await frame.getByText('暂无足迹').waitFor()
    expect(await phone.stored('historical')).toBe('')
  })
})

describe('the keyword search', () => {
  // The caller decides the form: index gets the district inside the city name with an empty
  // keyword, while result keeps the plain city and gets the district as a name::number::district
  // keyword.
  it.each([
    { page: 'index', form: { city: { name: '天河区,广州' }, poiData: { keyword: '' } } },
    {
      page: 'result',
      form: {
        city: { name: '广州' },
        poiData: { keyword: expect.stringMatching(/^天河区::\d+::district$/) },
      },
    },
  ])('takes a district for the $page screen', async ({ page, form }) => {
    const { phone, frame } = await openPage('hotel/hotelPOI', { query: { page } })
    await tapButton(frame, '天河区')
    await expect.poll(phone.pages).toEqual([])
    expect(await phone.stored(HOST_FORM)).toMatchObject(form)
  })

  it("lists all of a block's places, and offers the chosen one again", async () => {
    const { phone, frame } = await openPage('hotel/hotelPOI')
    const more = frame.getByRole('region', { name: '品牌酒店' }).getByText('更多')
    await more.click()
    await phone.back()
    // The second click works only if the back key closed the full list and left the keyword screen
    // standing.
    await more.click()
    await tapText(frame, 'Sleepwell Inn')
    await expect.poll(phone.pages).toEqual([])
    expect(await phone.stored('POIData')).toEqual({ keyword: '好眠旅店::brands' })

    await phone.start('hotel/hotelPOI')
    const again = await phone.shows('HotelPOI')
    await again.getByRole('region', { name: '搜索历史' }).getByText('好眠旅店').waitFor()
    await again.getByRole('textbox').tap()
    await again.getByText('继续搜索“好眠旅店”').waitFor()
    await tapButton(again, '返回')
    await tapButton(again, '清除')
    // Clearing alone writes nothing yet; the emptied keyword and coordinate are stored when the
    // screen is closed.
    expect(await phone.stored('POIData')).toEqual({ keyword: '好眠旅店::brands' })
    await tapButton(again, '关闭')
    await expect.poll(() => phone.stored('POIData')).toEqual({ keyword: '', coordinate: '' })
  })

  it('opens a suggested hotel over itself', async () => {
    const { phone, frame } = await openPage('hotel/hotelPOI', { query: { page: 'result', bookable: 1 } })
    await frame.getByRole('textbox').fill('梧桐')
    await frame.getByText('酒店', { exact: true }).first().click()
    // Index 1 is the page above the keyword screen, which stays open beneath; bookable is handed
    // on from the query.
    await expect
      .poll(async () => (await phone.pages())[1])
      .toMatch(/HotelResultDetail\?hotelId=\d+&bookable=1$/)
  })
})

// Ages are saved as texts although the record starts with the number 5, so picking 5 must still
// count as no change.
it.each([
  { age: '5岁', saved: { childAge: ['5'], isChange: false } },
  { age: '6岁', saved: { childAge: ['6'], isChange: true } },
])('the rooms page tells whether $age is a change', async ({ age, saved }) => {
  const roomData = { room: 9, adult: 8, child: 1, childAge: [5], isChange: false }
  const { phone, frame } = await openPage('hotel/roomchoose', { storage: { roomData } })
  await tapText(frame, '第 1 位儿童')
  await tapText(frame, age)
  expect(await button(frame, '增加成人').isDisabled()).toBe(true)
  await tapButton(frame, '确定')
  await expect.poll(phone.pages).toEqual([])
  expect(await phone.stored('roomData')).toEqual({ ...roomData, ...saved })
})

it("the kit's fields take what is typed key by key, and its notice closes beside itself only", async () => {
  const { phone, frame } = await openPage('tests/hotel-kit', { platform: 'ios', device: 'iPhone X' })
  // Surrounding spaces are dropped from a surname but the inner one stays, whereas the tax number
  // loses all of its spaces.
  await frame.getByPlaceholder('姓').pressSequentially(' van der ')
  await frame.getByPlaceholder('名').fill('三')
  await frame.getByLabel('税号').pressSequentially(' 91 X')
  expect(await frame.locator('output').textContent()).toBe('van der/三')
  expect(await frame.getByRole('alert').allTextContents()).toEqual(['请输入拼音/英文'])
  expect(await frame.getByLabel('税号').inputValue()).toBe('91X')
  expect(await flawsOf(frame)).toEqual([])

  await tapButton(frame, '说明')
  // A tap on the notice's own text must leave it open; the later tap at (20, 100) lands outside
  // and closes it.
  await tapText(frame, '请向酒店索取。')
  expect(await frame.getByRole('dialog').count()).toBe(1)
  await phone.page.touchscreen.tap(20, 100)
  await frame.getByRole('dialog').waitFor({ state: 'detached' })
})
