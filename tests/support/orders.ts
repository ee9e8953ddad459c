import type { OrderList } from '@flight/services/order/records'
import { newMember, openPhoneAsMember } from './members'
import type { PhoneOptions } from './phone'

/** The sample orders by their first flights. */
export const UNPAID = 'CA975'
export const PAID_ABROAD = 'MU523'
export const FAMILY_TRIP = 'HU7281'
export const WITH_REFUNDS = 'CA1501'
export const WITH_PAST_CHANGES = 'MU5138'

/** Opens a page for one of a new member's sample orders, as the host does. */
export async function openOrderPage(page: string, flight: string, options: PhoneOptions = {}) {
  const member = await newMember()
  const { result } = await member.ask<OrderList>('/api-meta-booker-auth/order/orderList', { size: 50 })
  const { comboOrderId } = result.find(
    ({ majorProduct }) => majorProduct.steps[0]!.segments[0]!.flightsNo === flight,
  )!
  const query = { comboOrderId, orderNo: comboOrderId, ...options.query }
  const storage = { guid: member.guid, memberLogined: 'true', ...options.storage }
  const { phone } = await openPhoneAsMember({ ...options, page, query, storage }, member)
  return { phone, member, comboOrderId, frame: await phone.shows(page) }
}
