/*
 * The hotel's detail page is tested here from the list that leads to it up to the form that takes
 * over a rate. Hotel, dates and expected values come from sampleStay, so the page is compared with
 * sample data instead of copied texts. Most tests begin with openDetail, which returns only when
 * the rates are there, and go on to filters, side pages, favourites or booking. What one page
 * hands to the next is checked in the address, the stored values or the requests.
 */
import type { Frame } from 'playwright-core'
import { expect, it } from 'vitest'
import { sampleStay } from '../gateway/sample-stays'
import { swipe } from './support/gestures'
import { openPhoneAsMember } from './support/members'
import { openPhone, type Phone, type PhoneOptions } from './support/phone'
import { button, fill, flawsOf, sees, tapButton, tapText } from './support/screen'

const DETAIL = 'views/HotelResultDetail'

const { request, stay, rate } = sampleStay({ hotelId: '31571001', nights: 2 })
const { hotelId, cityId, checkInDate, checkOutDate } = request
const link = { hotelId, cityId, checkin: checkInDate, checkout: checkOutDate }

/**
 * The match is exact, so a longer text that merely contains the room's name does not count.
 */
const room = (frame: Frame, name: string) => frame.getByText(name, { exact: true })
/**
 * Rates arrive after the page itself, so it is ready for a test only when this room is listed.
 * That also makes it a check that a filter has been lifted.
 */
async function withRates(phone: Phone) {
  const frame = await phone.shows(DETAIL)
  await room(frame, '标准大床房').waitFor()
  return frame
}

/**
 * The options come last and can replace the page or the query set here.
 */
async function openDetail(options: PhoneOptions = {}) {
  const { phone } = await openPhoneAsMember({ page: 'hotel/hotelResultDetail', query: link, ...options })
  return { phone, frame: await withRates(phone) }
}

async function book(frame: Frame, name: string) {
  await room(frame, name).click()
  await button(frame, '预订').first().click()
}

it('leads from the list to the rates, and the list keeps the dates and rooms that were chosen there', async () => {
  const city = { code: cityId, name: '三亚', international: false }
  const search = {
    city,
    checkInDate,
    checkOutDate,
    room: 1,
    adult: 2,
    child: 0,
    childAge: [],
    poiData: { keyword: '' },
  }
  const phone = await openPhone({
    page: 'hotel/hotelResult',
    storage: { 'host:HOTEL_SEARCH_DATA': search, formData: search },
  })
  const list = await phone.shows('views/HotelResult')
  await list.locator('article').first().click()
  const frame = await withRates(phone)
  const address = new URL(frame.url()).searchParams
  const cheapest = frame.getByRole('tab', { selected: true })
  // Stripping all but digits turns a tab reading ¥688 into 688, the form in which the address
  // carries the price.
  expect((await cheapest.innerText()).replace(/\D/g, '')).toBe(address.get('price'))

  await frame.getByRole('tab', { name: 'ctrip' }).click()
  await frame.getByText('查看已售完的房型').click()
  await room(frame, '花园大床房').waitFor()
  await button(frame, '双床').first().click()
  // Waiting for the twin room first proves that the filter has worked; only then does a count of
  // zero for the other room mean anything.
  await room(frame, '标准双床房').waitFor()
  expect(await room(frame, '标准大床房').count()).toBe(0)
  // While the filter is on, 双床 appears a second time, and the last button takes it off again.
  await button(frame, '双床').last().click()
  await withRates(phone)

  const later = sampleStay({ hotelId: address.get('hotelId')!, daysAhead: 20, nights: 3 }).request
  // The reply of the date page is laid ready before 共2晚 is tapped, and its three nights turn the
  // text into 共3晚.
  await phone.answer('pageModule', 'openPage', {
    checkInDate: later.checkInDate,
    checkOutDate: later.checkOutDate,
  })
  await tapText(frame, '共2晚')
  await sees(frame, '共3晚')
  await frame.getByText('每间2成人').click()
  const rooms = await phone.shows('roomchoose')
  await tapButton(rooms, '增加成人')
  await tapButton(rooms, '确定')
  await sees(frame, '最大入住3人 | 双床')
  await sees(frame, '每间3成人')

  // The promise is made before going back and awaited afterwards, because the list may ask at
  // once. The condition on three adults passes over requests with the old number.
  const asked = phone.page.waitForRequest(
    (sent) => sent.url().endsWith('referPrice') && sent.postDataJSON().adult === 3,
  )
  await phone.back()
  expect((await asked).postDataJSON()).toMatchObject({
    checkInDate: later.checkInDate,
    checkOutDate: later.checkOutDate,
  })
}, 60_000)

it('offers the filters that leave no room for removal', async () => {
  const { phone, frame } = await openDetail({ hasClock: true })
  await frame.getByRole('button', { name: '筛选' }).click()
  const filters = await phone.shows('DetailFilters')
  await tapButton(filters, '免费取消')
  // The limits are entered the wrong way round, and the page turns them into ¥ 1 ~ 9. No room is
  // that cheap, so none is left.
  await fill(filters, '最低价', '9')
  await fill(filters, '最高价', '1')
  await tapButton(filters, '确定')
  await frame.locator('.rate-wait').waitFor()
  // Moving the clock ends the wait for rates without the test sitting through fourteen seconds.
  await phone.pass(14_000)
  await sees(frame, '无符合要求的房型')

  await tapButton(frame, '¥ 1 ~ 9')
  await tapButton(frame, '确定')
  await room(frame, '标准大床房').click()
  await sees(frame, '限时免费取消')
  expect(await frame.getByText('不可取消').count()).toBe(0)
  // Removing the price filter must leave free cancellation in force.
  expect(await phone.stored('rateplanfilter')).toMatchObject({
    price: null,
    cancelable: true,
    isChange: false,
  })
})

it('opens the pictures, the texts, the questions and the direction card of this hotel', async () => {
  const { phone, frame } = await openDetail({ platform: 'ios', device: 'iPhone X' })
  await tapButton(frame, '酒店图片')
  await tapButton(await phone.shows('HotelDetailPics'), '第10张')
  // The index counts from 0, so the tenth picture has index 9. A swipe to the left from the last
  // picture goes round to the first.
  const previewer = await phone.shows('PicsPreviewer?index=9')
  await sees(previewer, '10/10')
  await phone.drawn()
  await swipe(phone.page, previewer.getByRole('group'), { x: -120 })
  await sees(previewer, '1/10')
  await phone.back()
  await phone.shows('HotelDetailPics')
  await phone.back()

  for (const [control, text] of [
    ['查看更多', '酒店位置'],
    ['设施服务', '免费WiFi'],
    ['特殊提示', '22:00之后抵达'],
    ['Zyvra酒店问答', '400-000-0000'],
    ['问路卡', stay.hotel.addressEn],
  ] as const) {
    await tapText(frame, control)
    // The side page has to be on the stack before it is looked up, or the detail page could still
    // be the one found.
    await expect.poll(phone.pages).toHaveLength(2)
    const side = await phone.shows('')
    await sees(side, text)
    expect(await flawsOf(side)).toEqual([])
    await tapButton(side, '关闭')
    await expect.poll(phone.pages).toHaveLength(1)
  }
})

it('keeps a favourite for the next visit, and calls the hotel after a question', async () => {
  const { phone, frame } = await openDetail()
  await tapButton(frame, '收藏')
  await frame.getByRole('button', { name: '收藏', pressed: true }).waitFor()
  await tapText(frame, '酒店电话')
  // Escape must close the question without a call; the single makeCall entry below comes from the
  // second round.
  await phone.page.keyboard.press('Escape')
  await frame.getByRole('alertdialog').waitFor({ state: 'detached' })
  await tapText(frame, '酒店电话')
  await phone.answer('nativeModule', 'makeCall', null)
  await tapButton(frame, '呼叫')
  expect(await phone.calls('nativeModule', 'makeCall')).toEqual([[stay.hotel.phone]])

  // A fresh start of the page shows that the favourite was kept and was not just the state of the
  // button.
  await phone.start('hotel/hotelResultDetail', link)
  await (await withRates(phone)).getByRole('button', { name: '收藏', pressed: true }).waitFor()
})

it('copies the address after a long press', async () => {
  const { phone, frame } = await openDetail()
  await phone.page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  const address = frame.locator('.street-text p')
  await address.hover()
  // The button stays down until 复制 appears, since releasing it earlier would end the press as a
  // click.
  await phone.page.mouse.down()
  await button(frame, '复制').waitFor()
  await phone.page.mouse.up()
  await tapButton(frame, '复制')
  await expect
    .poll(() => frame.evaluate(() => navigator.clipboard.readText()))
    .toBe(await address.innerText())
})

const promotion = {
  hotelId,
  bookingInfo: { city: cityId, cityName: '三亚', checkIn: checkInDate, checkOut: checkOutDate },
}

// The two addresses take the same stay in different shapes: flat parameters, or one value that
// holds the hotel and a bookingInfo.
it.each([
  { page: 'hotel/hotelResultDetail', query: link },
  { page: `hotel/${DETAIL}2`, query: { value: promotion } },
])('$page hands a verified rate to the booking form', async (options) => {
  const { phone, frame } = await openDetail({ ...options, storage: { roomRegisters: [{ roomNum: 1 }] } })
  await book(frame, '特价房')
  await sees(await phone.shows('HotelBooking?otaCode=dida&firstPayRice=1'), stay.hotel.name)
  // The message is JSON inside the stored object and needs its own parse. Its total must be that
  // of the sample rate.
  const { message } = (await phone.stored('hotelBooking')) as { message: string }
  expect(JSON.parse(message)).toMatchObject({ hotelId, checkInDate, totalAmount: rate.total })
  expect(await phone.stored('formData')).toMatchObject({ otaCode: 'dida', roomName: '特价房' })
})

it('says why a rate was refused, and shows it sold out after a new poll', async () => {
  const { phone, frame } = await openDetail()
  await book(frame, '行政套房')
  await sees(frame, '剩余房量不足')
  // The refusal stays open on the back key and is left only through 我知道了, after which the rate
  // turns to 售完.
  await phone.back()
  await tapButton(frame, '我知道了')
  await button(frame, '售完').waitFor()
  // One page means that the booking form was not opened and that the back key did not leave the
  // hotel.
  expect(await phone.pages()).toHaveLength(1)
})
