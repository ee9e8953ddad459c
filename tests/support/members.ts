import { inject } from 'vitest'
import type { Member } from '../../gateway/world/members'
import type { openSession } from '../../gateway/world/sessions'
import { openPhone, type Phone, type PhoneOptions } from './phone'

export type OwnMember = Awaited<ReturnType<typeof newMember>>

/** A member whom no other test knows, with the travellers, orders and coupons that the sample member starts with. */
export async function newMember() {
  const gateway = `${inject('address')}/gateway`
  const response = await fetch(`${gateway}/sample-member`, { method: 'POST' })
  const { member, session } = (await response.json()) as {
    member: Member
    session: ReturnType<typeof openSession>
  }

  /** Asks the gateway in the member's name, past the screens: a POST with a body, else a GET. */
  async function ask<Answer>(path: string, body?: unknown, method = body ? 'POST' : 'GET') {
    const headers = { authorization: `token ${session.token}`, guid: member.guid }
    const answer = await fetch(gateway + path, { method, headers, body: JSON.stringify(body) })
    return (await answer.json()) as Answer
  }

  return { ...member, session, ask }
}

/** What a phone of this edition has stored when the member is logged in. */
export function loginRecords({ guid, nickName, mobile, email, session }: OwnMember, app?: string) {
  if (app !== 'vumi') return { 'host:member': { guid, nickName, mobile, phone: mobile, email } }
  return {
    guid,
    token: session.token,
    refresh_token: session.refresh_token,
    expires_in: Date.now() + session.expires_in * 1000,
    memberLogined: 'true',
  }
}

/** Another page covers the one on top, and gives way when these records are stored. */
export async function returnWith(phone: Phone, records: Record<string, unknown>) {
  await phone.settled()
  await phone.open('memberAboutUs')
  await phone.shows('memberAboutUs')
  await phone.store(records)
  await phone.back()
  await phone.settled()
}

/**
 * `openPhone` with a new member logged in, in either edition. In the main app `member: '0'` leaves the login to the
 * test: the host's login page then logs this member in.
 */
export async function openPhoneAsMember(options: PhoneOptions = {}, own?: OwnMember) {
  const member = own ?? (await newMember())
  const storage = { ...loginRecords(member, options.app), ...options.storage }
  const phone = await openPhone({ member: options.app === 'vumi' ? '0' : '1', ...options, storage })
  return { phone, member }
}
