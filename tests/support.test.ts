/*
 * Tests the test helpers themselves: a phone opened with a member must show that member's guid as
 * logged in, members must not share orders, and a fresh phone must start without another test's
 * storage or routes. Other tests rely on this separation.
 */
import { expect, it } from 'vitest'
import { newMember, openPhoneAsMember, type OwnMember } from './support/members'
import { openPhone } from './support/phone'
import { tapButton } from './support/screen'

it.each(['zyvra', 'vumi'])('a member of its own is logged in on a phone of %s', async (app) => {
  const { phone, member } = await openPhoneAsMember({ app, page: 'tests/login' })
  const frame = await phone.shows('tests/login')
  await tapButton(frame, 'gate')
  await expect.poll(() => frame.locator('.events').textContent()).toBe(`success ${member.guid}`)
})

it("what one member does leaves another one's orders as they were", async () => {
  const unpaid = async ({ ask }: OwnMember) => {
    const list = '/api-meta-booker-auth/order/orderList'
    return (await ask<{ result: { comboOrderId: string }[] }>(list, { filter: 'CAN_PAY' })).result
  }
  const [one, other] = [await newMember(), await newMember()]
  // Paying takes the first payable order. The 0 afterwards shows that a new member has just one,
  // and the other member's 1 shows that theirs was untouched.
  await one.ask(`/sample-payment/${(await unpaid(one))[0]!.comboOrderId}`, {})
  expect([(await unpaid(one)).length, (await unpaid(other)).length]).toEqual([0, 1])
})

// The same body runs twice because each run leaves a stored key and a route behind, which only a
// following run can notice.
it.each([1, 2])('a phone knows nothing of the test before it (%i)', async () => {
  const phone = await openPhone()
  const status = () => phone.page.evaluate(async () => (await fetch('/gateway/nothing')).status)
  expect([await phone.stored('left'), await status()]).toEqual([null, 404])
  await phone.store({ left: 'behind' })
  await phone.page.route('**/nothing', (route) => route.fulfill({ status: 204 }))
  expect(await status()).toBe(204)
})
