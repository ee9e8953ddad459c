import type { Frame } from 'playwright-core'
import { expect } from 'vitest'
import type { Travellers } from '../../gateway/world/travellers'
import type { OwnMember } from './members'
import type { Phone } from './phone'
import { tapButton } from './screen'

/** What the gateway keeps for the member. */
export async function kept<List extends keyof Travellers>(member: OwnMember, list: List) {
  const path = `/api-member-service-auth-v2/api/v1/member/${member.guid}/${list}`
  return (await member.ask<{ result: Travellers[List] }>(path)).result
}

export const rowOf = (list: Frame, text: string) => list.getByRole('listitem').filter({ hasText: text })

/** Waits until the page on top is this one and has all its answers. */
export async function arrivesAt(phone: Phone, bundle: string) {
  await expect
    .poll(async () => (await phone.pages()).at(-1)?.split('?')[0])
    .toMatch(new RegExp(`/${bundle}$`))
  const frame = await phone.shows(bundle)
  await phone.settled()
  return frame
}

export async function edit(phone: Phone, list: Frame, text: string, bundle: string) {
  await rowOf(list, text).getByRole('button', { name: '编辑' }).tap()
  return arrivesAt(phone, bundle)
}

export async function remove(editor: Frame) {
  await tapButton(editor, '删除')
  await tapButton(editor, '确定删除')
}

/** The next request of this kind gets this answer in place of the gateway's; without one it is lost. */
export async function failOnce(phone: Phone, method: string, address: RegExp, json?: object) {
  let hasFailed = false
  await phone.page.route(address, (route) => {
    if (hasFailed || route.request().method() !== method) return route.fallback()
    hasFailed = true
    return json ? route.fulfill({ json }) : route.abort()
  })
}

/** Goes through the three cards of a scan as they are. */
export async function confirmScan(editor: Frame) {
  for (const card of ['证件号码', '签发地', '姓(拼音/英文)']) {
    const overlay = editor.getByRole('dialog', { name: '拍照识别' })
    await overlay.getByText(card, { exact: true }).waitFor()
    await overlay.getByRole('button', { name: '确认无误' }).tap()
  }
}

/** What the host reads from the next passport. */
export const holdPassport = (phone: Phone, fields: Record<string, string> = {}) =>
  phone.answer(
    'nativeModule',
    'passportRecognize',
    JSON.stringify({
      number: 'E55501234',
      expiryDate: `${new Date().getFullYear() + 8} 1 5`,
      birthDate: '1990  7 3',
      issuePlace: 'CN',
      issuePlaceOriginal: 'BEIJING',
      firstName: 'LIU',
      lastName: 'YANG',
      country: 'CN',
      gender: 'MALE',
      ...fields,
    }),
  )
