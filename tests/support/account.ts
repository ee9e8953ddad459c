/*
 * Drives the login and account forms as a member would, with boxes found by their Chinese labels,
 * and lets a test hold requests back. The form helpers work on the frame of a page, whereas the
 * hold is set on the whole browser page.
 */
import { randomInt } from 'node:crypto'
import type { Frame, Page } from 'playwright-core'
import { SAMPLE_CODE } from '../../gateway/world/members'
import { fill, tapButton } from './screen'

export const HOME = 'views/member/memberHome'
export const VISITOR_HOME = 'views/member/memberHomeNoLogin'

/** A number that no member has. */
export const freeNumber = () => `188${randomInt(10_000_000, 100_000_000)}`

export const sees = (frame: Frame, text: string) => frame.getByText(text, { exact: true }).first().waitFor()

/** Has a code sent to the account and types it. */
export async function prove(
  frame: Frame,
  account: string,
  [accountBox, codeBox] = ['手机号码', '短信验证码'],
) {
  await fill(frame, accountBox, account)
  await tapButton(frame, '获取验证码')
  // The `:focus` makes the fill wait until the code box has the focus, which nothing here gives it
  // directly.
  await frame.locator(`input[aria-label="${codeBox}"]:focus`).fill(SAMPLE_CODE)
}

export async function typePassword(frame: Frame, account: string, password: string) {
  await frame.getByRole('tab', { name: '密码登录' }).tap()
  await fill(frame, '手机号码/电子邮箱', account)
  await fill(frame, '密码', password)
}

/** Keeps the requests to an address waiting until they are released. */
export async function holdRequests(page: Page, address: string) {
  let release!: () => void
  const released = new Promise<void>((resolve) => (release = resolve))
  const bodies: unknown[] = []
  await page.route(address, async (route) => {
    // Recorded before the wait, so a test can read a body while its request is still held. Once
    // released, later requests pass straight through.
    bodies.push(route.request().postDataJSON())
    await released
    await route.continue()
  })
  return { bodies, release }
}
