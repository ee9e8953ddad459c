/*
 * Exercises the hotel home page: filling in the search form, keeping it between visits, and having
 * it replaced by a link, a marker from the host or a suggestion from the gateway. The form lives
 * in the host's storage under HOST_FORM, with rooms and keyword also kept under keys of their own,
 * and the tests check that these agree. Most scenarios seed a family's search in Beijing and then
 * see which of its fields survive. Elements of the page are reached through the frame, but the
 * city list, the calendar and message boxes belong to the surrounding host page.
 */
import type { SearchForm } from '@hotel/services/hotel-data'
import type { Page } from 'playwright-core'
import { describe, expect, it } from 'vitest'
import { dateIn } from './support/dates'
import { openPage, openPhone, type Phone } from './support/phone'
import { button, tapButton, tapText } from './support/screen'

const HOST_FORM = 'host:HOTEL_SEARCH_DATA'

/**
 * Dates are counted from today so that the stay lies ahead whenever the tests run; days 20 to 23
 * make the three nights expected later.
 */
const stay = { checkInDate: dateIn(20), checkOutDate: dateIn(23) }
/**
 * City, rooms, adults and children all differ from the couple in Shanghai below, so a form that
 * was only partly replaced or restored shows up in the comparison.
 */
const family = {
  city: { code: '3145', name: '北京', international: false },
  ...stay,
  room: 2,
  adult: 3,
  child: 1,
  childAge: [5],
  poiData: { keyword: '天坛::1::landmarks' },
}
const couple = { room: 1, adult: 2, child: 0, childAge: [] }
const shanghai = { code: '3147', name: '上海' }
/**
 * An outside search names its fields differently from the form: city holds the code, and checkIn
 * and checkOut stand for checkInDate and checkOutDate.
 */
const bookingInfo = { city: '3147', cityName: '上海', checkIn: dateIn(30), checkOut: dateIn(32) }

const hostForm = (phone: Phone) => phone.stored(HOST_FORM) as Promise<SearchForm>

/** Holds the gateway's suggestion back until the returned function is called. */
function suggestShanghai() {
  // A promise runs its executor at once, so release is already assigned when the function returns;
  // the exclamation mark tells the compiler so.
  let release!: () => void
  const released = new Promise<void>((resolve) => (release = resolve))
  const guide = [
    {
      specialOfferLabel: 'FLIGHTS-X',
      city: '3147',
      cityName: '上海',
      checkinDate: dateIn(30),
      checkoutDate: dateIn(32),
    },
  ]
  // The route waits on the promise before it answers, which keeps the request pending for as long
  // as the test needs.
  const prepare = (page: Page) =>
    page.route('**/api-xsell/hotel/guide*', (route) =>
      released.then(() => route.fulfill({ json: { guide } })),
    )
  return { prepare, release }
}

it('on the web the city can be chosen too, and a list of cities that fails says so', async () => {
  const { phone, frame } = await openPage('hotel/hotel', { platform: 'web' })
  const host = phone.page
  // Only the first request is aborted, so the second tap on the city gets a list.
  await host.route('**/getHotCitys', (route) => route.abort(), { times: 1 })
  await tapText(frame, '广州')
  await host.getByText('无法加载城市').waitFor()
  await host.getByRole('button', { name: 'OK' }).click()

  await tapText(frame, '广州')
  await host.getByRole('button', { name: '东京' }).click()
  await expect
    .poll(async () => ((await phone.stored('hotelHistory')) as SearchForm[] | null)?.[0]?.city)
    .toEqual({ code: '3171', name: '东京', international: true })
})

it('sets city, dates, landmark, rooms and guests, searches, and shows the same form next time', async () => {
  const phone = await openPhone()
  const host = phone.page
  await host.getByRole('button', { name: '酒店' }).click()
  const home = await phone.shows('HotelIndex')

  await tapText(home, '广州')
  await host.getByRole('button', { name: '上海' }).click()

  await home.getByText('月').first().click()
  await host.getByLabel('入住 · Check-in').fill(stay.checkInDate)
  // Only the check-in has moved, to 20 days ahead, so the check-out is no longer later than it.
  // The calendar must refuse and stay open, which lets the next lines correct the check-out.
  await host.getByRole('button', { name: '确定' }).click()
  await host.getByText('离店须晚于入住').waitFor()
  await host.getByLabel('离店 · Check-out').fill(stay.checkOutDate)
  await host.getByRole('button', { name: '确定' }).click()
  await home.getByText('共3晚').waitFor()

  await home.getByText('搜索地标').click()
  const keywords = await phone.shows('HotelPOI?page=index')
  // The search text carries full-width brackets and must still find the tower. It is picked by its
  // English name, yet the home page and the stored keyword use the Chinese one.
  await keywords.getByRole('textbox').fill('（东方）')
  await keywords.getByText('Oriental Pearl Tower').click()
  await home.getByText('东方明珠').waitFor()

  await tapText(home, '房间数')
  await tapButton(home, '增加房间数')
  await tapButton(home, '增加儿童')
  await tapText(home, '第 1 位儿童')
  await tapText(home, '7岁')
  await tapButton(home, '确定')
  await home.getByText('儿童 1').waitFor()

  await tapButton(home, '搜索酒店')
  await expect.poll(phone.pages).toEqual(['views/HotelIndex', 'views/HotelResult'])
  // The middle part of the keyword may be any number; the name, the kind and the coordinate are
  // fixed.
  const poiData = {
    keyword: expect.stringMatching(/^东方明珠::\d+::landMarks$/),
    coordinate: { lat: 31.24, lng: 121.5 },
  }
  const form = {
    city: shanghai,
    ...stay,
    room: 2,
    adult: 2,
    child: 1,
    childAge: [7],
    poiData,
    mapShow: false,
  }
  expect(await phone.stored('formData')).toMatchObject(form)
  // The host's copy also remembers the landmark in poiHistory, as its only entry.
  expect(await hostForm(phone)).toMatchObject({ ...form, poiHistory: [poiData] })
  expect(await phone.calls('eventModule', 'mobEventMapClick')).toContainEqual([
    'hotel_search_city_wd',
    'city',
    '上海 3147',
  ])

  await phone.start('hotel/hotel')
  // The pattern needs city, nights, landmark, rooms and guests in this order within one element,
  // so the restarted page must have read the whole form back.
  await (await phone.shows('HotelIndex')).getByText(/上海.*共3晚.*东方明珠.*2间.*成人 2.*儿童 1/).waitFor()
})

it('keeps its rooms over an older record, and closes only the chooser on the back key', async () => {
  // The two records disagree: the form has three adults and roomData has two. The form has to win,
  // even after notifyPop announces a return to the page.
  const storage = { [HOST_FORM]: family, roomData: couple }
  const { phone, frame } = await openPage('hotel/hotel', { storage, hasClock: true })
  await phone.pass(1000)
  await phone.emit('notifyPop')
  await phone.pass(1000)
  await frame.getByText('成人 3').waitFor()

  await tapText(frame, '房间数')
  await tapButton(frame, '增加成人')
  await phone.back()
  await button(frame, '确定').waitFor({ state: 'detached' })
  expect(await phone.pages()).toEqual(['views/HotelIndex'])
  // The added fourth adult was not confirmed, so the back key discards it and the stored count
  // stays at three.
  expect(await phone.stored('roomData')).toMatchObject({ adult: 3 })
})

it('opens the city page on a double tap, and leaves it open', async () => {
  const { phone, frame } = await openPage('hotel/hotel')
  // The second tap must neither close the city page nor open another; choosing Beijing afterwards
  // works only if the page is still there.
  await button(frame, '广州').dblclick({ delay: 50 })
  await phone.page.getByRole('button', { name: '北京' }).tap()
  await button(frame, '北京').waitFor()
})

it('does not begin with a stay that has passed', async () => {
  // A stay from five to two days ago is replaced by one night from today or later, while the city
  // is kept.
  const past = { ...family, checkInDate: dateIn(-5), checkOutDate: dateIn(-2) }
  const phone = await openPhone({ storage: { [HOST_FORM]: past } })
  await phone.page.getByRole('button', { name: '酒店' }).tap()
  await (await phone.shows('HotelIndex')).getByText('共1晚').waitFor()
  const { checkInDate, city } = await hostForm(phone)
  expect([checkInDate >= dateIn(0), city]).toEqual([true, family.city])
})

it('puts its own form back after the search of a banner', async () => {
  const { phone, frame } = await openPage('hotel/hotel', { storage: { [HOST_FORM]: family } })
  // Pages of the slider that are out of view are inert and cannot be clicked, so the banner is
  // taken from the one that is not.
  await frame.locator('.page-slider-page:not([inert]) .banner').first().click()
  await expect.poll(phone.pages).toEqual(['views/HotelIndex', 'views/HotelResult'])
  // The banner's search overwrites the same stored form, which is why the family's search has to
  // be put back on return.
  expect(await hostForm(phone)).toMatchObject({ searchType: 'all', room: 1, poiData: { keyword: '' } })

  await phone.page.evaluate(() => window.host.back())
  await expect.poll(() => hostForm(phone)).toMatchObject(family)
  expect(await phone.stored('POIData')).toEqual(family.poiData)
})

describe('a search from outside', () => {
  // The destination decides which pages are stacked: list puts the result above the home page,
  // whereas listMap, and detail with backToHotelIndex false, leave no home page beneath.
  it.each([
    { platform: 'android', link: { destination: 'index' }, pages: ['HotelIndex'] },
    { platform: 'ios', link: { destination: 'list' }, pages: ['HotelIndex', 'HotelResult'] },
    { platform: 'android', link: { destination: 'listMap' }, pages: ['HotelResult'] },
    {
      platform: 'ios',
      link: { destination: 'detail', hotelId: '31471001', backToHotelIndex: false },
      pages: ['HotelResultDetail?hotelId=31471001'],
    },
  ])('by a link to $link.destination', async ({ platform, link, pages }) => {
    const query = { value: { bookingInfo, ...link } }
    const phone = await openPhone({ page: 'hotel/hotel', platform, query, storage: { [HOST_FORM]: family } })
    // Whatever the destination, the link's booking replaces the family's search: rooms and guests
    // fall back to one room for two, and the landmark is dropped.
    await expect
      .poll(() => hostForm(phone))
      .toMatchObject({ city: shanghai, checkInDate: dateIn(30), ...couple, poiData: { keyword: '' } })
    await expect.poll(phone.pages).toEqual(pages.map((page) => expect.stringContaining(`views/${page}`)))
  })

  it("by the host's marker, which is used once", async () => {
    const xsell = { ...stay, city: { code: '3147', cityName: '上海' } }
    const phone = await openPhone({ page: 'hotel/hotel', storage: { [HOST_FORM]: family, xsell } })
    await expect.poll(phone.pages).toEqual(['views/HotelIndex', 'views/HotelResult'])
    // The first call is taken, and its second argument is the saved form. The marker's cityName
    // must have become name by then.
    expect((await phone.calls('nativeModule', 'saveStorageData'))[0]![1]).toMatchObject({
      city: shanghai,
      ...couple,
      xSell: true,
    })
    expect(await phone.page.evaluate(() => localStorage.getItem('xsell'))).toBe('')
  })

  it.each([
    { hasChosen: false, city: '上海' },
    { hasChosen: true, city: '北京' },
  ])("by the gateway's suggestion, unless the user has chosen: $hasChosen", async ({ hasChosen, city }) => {
    const { prepare, release } = suggestShanghai()
    // prepare is handed to openPage so that the route can be in place before the page asks for a
    // suggestion.
    const { phone, frame } = await openPage('hotel/hotel', {
      prepare,
      hasClock: true,
      storage: { [HOST_FORM]: family },
    })
    await phone.pass(600)
    // Clearing does not touch the city, but it already counts as a choice, so the late suggestion
    // must not replace Beijing.
    if (hasChosen) await tapButton(frame, '清除')
    // Listening starts before the release; otherwise the answer could arrive unnoticed and the
    // wait would hang.
    const answered = phone.page.waitForResponse('**/api-xsell/hotel/guide*')
    release()
    await answered
    // Beijing is on the screen from the start, so without letting the answer be handled first,
    // that case would pass too early.
    await phone.settled()
    await frame.getByText(city, { exact: true }).waitFor()
    expect((await hostForm(phone)).city.name).toBe(city)
  })
})
