/*
 * Takes a hotel booking from a verified price to a paid order. `openHotelForm` has the gateway
 * verify a rate, stores the answer as the form expects to find it and opens the form over another
 * page. The other helpers then fill in guests, read the form and confirm; `payOrder` comes after
 * `confirmOrder`, since it starts on the payment page. The member's own requests go to the same
 * gateway, so a test can compare the screen with the gateway's record.
 */
import type { Frame } from 'playwright-core'
import type { HotelOrderRecord } from '../../gateway/services/hotel-booking'
import { dateIn } from './dates'
import { newMember, openPhoneAsMember, type OwnMember } from './members'
import type { Phone, PhoneOptions } from './phone'
import { tapButton } from './screen'

const HOTELS = {
  home: { hotelId: '32873461001', city: { code: '3287346', name: '广州', international: false } },
  abroad: { hotelId: '31681001', city: { code: '3168', name: '新加坡', international: true } },
}

interface Stay {
  where?: keyof typeof HOTELS
  /**
   * How many rooms to ask for. The occupancy sent along stays a single entry of two adults
   * whatever the number.
   */
  room?: number
  /** Supplier, room type and plan, as the gateway's rate codes name them. */
  rate?: string
  otaCode?: string
  /** In place of what the gateway says about the rate. */
  ratePlan?: object
}

/** What the detail screen stores after a verification. */
async function verify(member: OwnMember, stay: Stay) {
  const { where = 'home', room = 1, rate = 'zyvra-deluxe-flex', otaCode = 'ean', ratePlan } = stay
  const { hotelId, city } = HOTELS[where]
  // Two nights, counted from today so that the stay is always in the future.
  const dates = { checkInDate: dateIn(20), checkOutDate: dateIn(22) }
  const verified = await member.ask<{ message: string }>(
    '/api-combo-selling-public/booking/priceVerification',
    {
      comboCode: 'HOTEL-DEFAULT',
      userId: member.guid,
      hotelId,
      ...dates,
      roomCount: room,
      occupancyDetails: [{ adult: 2 }],
      rateCode: `${hotelId}-${rate}`,
    },
  )
  // The answer carries its details as JSON text inside `message`, so they are unpacked here and
  // packed again after the change.
  const detail = JSON.parse(verified.message) as { totalAmount: number; ratePlan: object }
  // Fields of the test's `ratePlan` replace those of the gateway one by one, and the rest of the
  // plan stays. `totalAmount` isn't recalculated, so the returned price is still the gateway's.
  const message = JSON.stringify({ ...detail, ratePlan: { ...detail.ratePlan, ...ratePlan } })
  const storage = {
    hotelBooking: { ...verified, message },
    hotelDetail: await member.ask(`/api-hotel/detail?hotelId=${hotelId}`),
    formData: { city, ...dates, room, adult: 2, child: 0, childAge: [], otaCode, roomName: '豪华景观房' },
  }
  return { storage, otaCode, price: detail.totalAmount }
}

/** The booking form of a new member, on top of another page, with all its requests answered. */
export async function openHotelForm(stay: Stay = {}, options: PhoneOptions = {}, own?: OwnMember) {
  // Pass `own` when the member must exist beforehand, for instance to prepare something for them.
  const member = own ?? (await newMember())
  const { storage, otaCode, price } = await verify(member, stay)
  // The query is emptied for the page underneath, because `options.query` is meant for the form
  // opened below. Stored values from the options replace whole entries, such as all of `formData`.
  const { phone } = await openPhoneAsMember(
    { page: 'hotel/historical', ...options, query: {}, storage: { ...storage, ...options.storage } },
    member,
  )
  // Listening starts before the form opens, so that `sent` also knows the requests the form makes
  // while loading.
  const sent = listenToRequests(phone)
  await phone.open('hotel/hotelBooking', { otaCode, ...options.query })
  const form = await phone.shows('HotelBooking')
  await form.getByText('明细').waitFor()
  await phone.settled()
  return { phone, member, form, price, sent }
}

/** Answers the bodies of all POSTs from now on whose address ends so. */
export function listenToRequests(phone: Phone) {
  // Bodies are kept as text and parsed only when asked for, so a POST without JSON does no harm
  // unless its address matches. The whole address is compared, including any query.
  const requests: { url: string; body: string }[] = []
  phone.page.on('request', (request) => {
    if (request.method() === 'POST') requests.push({ url: request.url(), body: request.postData() ?? '' })
  })
  return (end: string) =>
    requests
      .filter(({ url }) => url.endsWith(end))
      .map(({ body }) => JSON.parse(body) as Record<string, unknown>)
}

/**
 * `line` counts from 0. The last name goes into the line's first input and the first name into its
 * last.
 */
export async function nameGuest(form: Frame, line: number, lastName: string, firstName: string) {
  const fields = form.locator('.guest-line').nth(line).locator('input')
  await fields.first().fill(lastName)
  await fields.last().fill(firstName)
}

/**
 * One flat list in page order, not grouped by guest line.
 */
export const guestNames = (form: Frame) =>
  form
    .locator('.guest-line input')
    .evaluateAll((fields: HTMLInputElement[]) => fields.map(({ value }) => value))

export const phoneField = (frame: Frame) => frame.getByPlaceholder('用于接收短信通知')
export const emailField = (frame: Frame) => frame.getByPlaceholder('用于接收确认函')

/**
 * "1,234" becomes 1234. Anything else that isn't part of a number, such as a currency sign, would
 * give NaN.
 */
export const shownAmount = async (form: Frame) =>
  Number((await form.locator('.price-bar strong').innerText()).replaceAll(',', ''))

export async function confirmOrder(form: Frame) {
  await tapButton(form, '去支付')
  await tapButton(form, '确认')
}

/** Pays on the host's page, and answers the order as the gateway has it then. */
export async function payOrder(phone: Phone, member: OwnMember) {
  // These buttons are looked up on the page itself and not in the form's frame, because the
  // payment belongs to the host.
  await phone.page.getByRole('button', { name: '支付 · Pay' }).tap()
  await phone.page.getByRole('dialog', { name: '支付成功 · Paid' }).getByRole('button').tap()
  await phone.shows('HotelIndex')
  // The order id is in the third argument of the latest `openPage` call, so earlier openings don't
  // matter.
  const [, , { orderId }] = (await phone.calls('pageModule', 'openPage')).at(-1) as [
    string,
    string,
    { orderId: string },
  ]
  return member.ask<HotelOrderRecord>(`/sample-hotel-order/${orderId}`)
}
