/*
 * Tests how the extras on the booking form change the total: insurances, coupons, cashback,
 * baggage and the postage of receipts. Each test begins with bookForTwo, which picks two
 * passengers and notes the total at that point. Extras are then chosen in the form or on a page
 * opened from it, and the new total is compared with the noted one.
 */
import type { Frame } from 'playwright-core'
import { expect, it } from 'vitest'
import { amountIn, openForm, pick, shownTotal } from './support/booking'
import { button, tapButton, tapText } from './support/screen'

async function bookForTwo() {
  const { phone, member, form } = await openForm()
  await pick(phone, form, 'ZHANG WEI')
  await pick(phone, form, 'LI NA')
  const total = await shownTotal(form)
  // The amount is counted from the total first noted, not from the last one seen. So costsMore(0)
  // means that the form is back at its starting price.
  const costsMore = (amount: number) => expect.poll(() => shownTotal(form)).toBe(total + amount)
  return { phone, member, form, costsMore }
}

const openInsurances = (form: Frame) => form.locator('.insurances').getByRole('button').first().tap()

it('one of two passengers is insured against a chosen delay, and the back key changes nothing', async () => {
  const { phone, form, costsMore } = await bookForTwo()
  async function insure(name: string) {
    await openInsurances(form)
    const page = await phone.shows('insurancesSelection')
    await page.getByRole('region', { name: '航班延误险' }).getByText(name).tap()
    return page
  }

  const page = await insure('LI/NA')
  await tapButton(page, '60分钟')
  await tapButton(page, '100元')
  await tapButton(page, '确定')
  await costsMore(12)
  expect(await button(form, '60分钟').getAttribute('aria-pressed')).toBe('true')

  // The second passenger is ticked but the page is left by the back key. The total was 12 higher
  // already, so the form must settle first, or the check would pass before a wrong change could
  // show.
  await insure('ZHANG/WEI')
  await phone.back()
  await phone.shows('flightBooking')
  await phone.settled()
  await costsMore(12)
})

it('two passengers with every insurance can still choose who has which', async () => {
  const { phone, form } = await bookForTwo()
  // Every box is ticked, so a new starting total is needed. Taking one of two passengers out of
  // the accident insurance must lower it by one share of 30.
  for (const box of await form.locator('.insurances').getByRole('checkbox').all()) await box.tap()
  const total = await shownTotal(form)
  await openInsurances(form)
  const page = await phone.shows('insurancesSelection')
  await page.getByRole('region', { name: '航空意外险' }).getByText('LI/NA').tap()
  await tapButton(page, '确定')
  await expect.poll(() => shownTotal(form)).toBe(total - 30)
})

it('a coupon is changed, declined, and weighed against cashback', async () => {
  const { phone, form, costsMore } = await bookForTwo()
  async function choose(text: string) {
    await form.locator('.savings').getByRole('button').first().tap()
    await tapText(await phone.shows('booking/coupons'), text)
  }

  // The form begins with the best coupon, of 120 yuan.
  await choose('机票立减券')
  // Amounts are relative to the best coupon. Changing 120 for 50 costs 70 more, cashback of 86.5
  // turns that into 16.5 less, and giving up the coupon with cashback still on makes it 33.5 more.
  await costsMore(120 - 50)
  await form.getByRole('switch').tap()
  await costsMore(120 - 50 - 86.5)
  await choose('不使用优惠券')
  await costsMore(120 - 86.5)
  await form.getByRole('switch').tap()
  await costsMore(120)
})

it('baggage counts only when it is saved, and for one passenger alone', async () => {
  const { form, costsMore } = await bookForTwo()
  // The second button of a passenger's group stands for one piece, as the summary at the end of
  // the test shows.
  const tile = (name: string) => form.getByRole('group', { name }).getByRole('button').nth(1)

  await tapButton(form, '立即添加')
  await tile('ZHANG/WEI').tap()
  await tapButton(form, '关闭')
  // Closing the sheet discards the tile that was tapped, so ZHANG/WEI is still without baggage
  // when the sheet is opened again.
  await form.getByText('购买托运行李额', { exact: true }).waitFor({ state: 'detached' })
  await costsMore(0)

  await tapButton(form, '立即添加')
  await tile('LI/NA').tap()
  // The fee is read from the tile, so the test holds whatever the price is. The button must name
  // the same sum for the one passenger chosen.
  const fee = amountIn(await tile('LI/NA').getByText('￥').innerText())
  await tapButton(form, `确定 ( 共计 ￥${fee} )`)
  await costsMore(fee)
  await form.getByText('购买托运行李额', { exact: true }).waitFor({ state: 'detached' })
  await tapButton(form, '详情/修改')
  await form.getByRole('group', { name: 'ZHANG/WEI' }).getByText('未选择').waitFor()
  await form.getByRole('group', { name: 'LI/NA' }).getByText('已选： 1件').waitFor()
})

it('the postage of an insurance receipt comes and goes with the insurance', async () => {
  const { phone, member, form, costsMore } = await bookForTwo()
  const saved = async (name: string) =>
    (
      await member.ask<{ result: object[] }>(
        `/api-member-service-auth-v2/api/v1/member/${member.guid}/${name}`,
      )
    ).result[0]
  await form.getByRole('checkbox', { name: '航空意外险' }).tap()
  await costsMore(60)

  // The title and the address are put where the member's lists would leave a pick, before the
  // receipt page opens and reads them.
  await phone.store({
    tempSelectedInvoice: await saved('invoices'),
    tempSelectedAddress: await saved('addresses'),
  })
  await form.getByRole('heading', { name: '报销凭证' }).tap()
  const voucher = await phone.shows('reimbursementVoucher')
  await voucher.getByRole('checkbox', { name: '保险' }).tap()
  await phone.settled()
  await tapButton(voucher, '确定')
  await costsMore(60 + 10)

  // Taking the insurance away removes its 60 and the postage of 10 together, because the receipt
  // covered nothing else, and the row says again that none is chosen.
  await form.getByRole('checkbox', { name: '航空意外险' }).tap()
  await costsMore(0)
  await form.getByText('您未选择报销凭证').waitFor()
})
