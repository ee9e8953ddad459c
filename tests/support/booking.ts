import type { Offers } from '@flight/services/flight/records'
import type { SearchCondition } from '@flight/services/localstorage'
import { genSummaryRequest } from '@flight/utils/service/summary_handle'
import type { Frame, Page } from 'playwright-core'
import { expect } from 'vitest'
import { sampleFare } from '../../gateway/sample-trips'
import type { Product, Trouble } from '../../gateway/world/products'
import { newMember, openPhoneAsMember } from './members'
import type { Phone, PhoneOptions } from './phone'

export interface FormOptions extends PhoneOptions {
  /** Cities: "BJS-SIN" is one way abroad, "BJS-SHA-BJS" a domestic round trip. */
  route?: string
  /** Without it: an offer that goes through. */
  trouble?: Trouble
  /** Picks the offer among those of the fare, in place of `trouble`. */
  offer?: (product: Product) => boolean
  search?: Partial<SearchCondition>
}

/**
 * Opens the booking form for a new member as the fare summary does, without waiting for its price. The member's
 * chips read "张 伟", "李 娜", ... for identity cards and "ZHANG WEI", "LI NA", ... abroad.
 */
export async function startForm({ route = 'BJS-SIN', trouble, offer, search, ...options }: FormOptions = {}) {
  const { lang = 'ZH', currency = 'CNY' } = options
  const { fsk, product, products } = sampleFare(route)
  const { productId } = offer ? products.find(offer)! : product(trouble)
  const member = await newMember()
  const offers = await member.ask<Offers>('/api-flight-polling-data-hub/find-flights-price', {
    fsk,
    lang,
    currency,
  })
  const { query, stepList, bookingItems } = genSummaryRequest(
    offers,
    fsk,
    currency,
    lang,
    1,
    0,
    'search-1',
    '',
  )
  const storage = {
    searchCondition: { ...query, ...search },
    stepList,
    bookingItems,
    bookingItem: bookingItems.find((item) => item.productId === productId),
    // The fare summary stores the host's login for the pages behind it.
    guid: member.guid,
    memberLogined: 'true',
    ...options.storage,
  }
  const { phone } = await openPhoneAsMember({ ...options, page: 'booking', storage }, member)
  return { phone, member, form: await phone.shows('flightBooking') }
}

/** The same, once the price is verified and the coupons are there. */
export async function openForm(options: FormOptions = {}) {
  const opened = await startForm(options)
  await verified(opened.phone, opened.form)
  return opened
}

export async function verified(phone: Phone, form: Frame) {
  await form.getByRole('button', { name: /^(明细|Details)$/ }).waitFor()
  await phone.settled()
}

/** Taps a passenger's chip, and waits for the price that follows. */
export async function pick(phone: Phone, form: Frame, name: string) {
  await form.getByRole('button', { name, exact: true }).tap()
  await verified(phone, form)
}

/** The number in a text such as "-¥1,234.50". */
export const amountIn = (text: string) => Number(text.replace(/[^\d.-]/g, ''))

export const shownTotal = async (form: Frame) => amountIn(await form.locator('footer .total').innerText())

/** From the Book button to the last question before the order. */
export async function confirm(form: Frame) {
  await form.getByRole('button', { name: /^(预订|Book)$/ }).tap()
  const next = form.getByRole('button', { name: /^(暂不需要|确认|Done)$/ })
  if ((await next.innerText()) === '暂不需要') await next.tap()
  await form.getByRole('button', { name: /^(确认|Done)$/ }).tap()
}

/** The same, and on to the end of the ticks. The phone must be opened with `hasClock`. */
export async function submit(phone: Phone, form: Frame) {
  await confirm(form)
  await passTicks(phone, form)
}

export async function passTicks(phone: Phone, form: Frame) {
  await expect.poll(() => form.getByText(/正在生成订单|Please wait while submitting/).count()).toBe(1)
  await phone.pass(10_000)
}

/** The bodies of the requests whose address ends so, as they go out. Call it from `prepare`, or later. */
export function requestsTo<Body>(page: Page, end: string) {
  const bodies: Body[] = []
  page.on('request', (request) => request.url().endsWith(end) && bodies.push(request.postDataJSON()))
  return bodies
}
