/*
 * Covers the records a member keeps: passengers, addresses and receipt titles, from their lists
 * through their editors and into a booking. Most tests open a list or an editor on a phone signed
 * in as a member, act by visible label, and then compare three places: the screen, what the
 * account holds according to kept, and what the phone has stored for other pages. Many make one
 * request fail or wait, because the editors save in several steps and must neither lose nor double
 * a record on a second try. When an editor is the first page, an empty stack shows that it has
 * closed.
 */
import type { Frame } from 'playwright-core'
import { describe, expect, it } from 'vitest'
import { holdRequests } from './support/account'
import { openForm, pick, requestsTo, submit, verified } from './support/booking'
import { newMember, openPhoneAsMember } from './support/members'
import type { Phone, PhoneOptions } from './support/phone'
import { button, fill, hears, tapButton, tapText, toastAfter } from './support/screen'
import {
  arrivesAt,
  confirmScan,
  edit,
  failOnce,
  holdPassport,
  kept,
  remove,
  rowOf,
} from './support/travellers'

/**
 * Whatever page the options name is the one opened and waited for, so lists is the frame of an
 * editor when a test asks for an editor.
 */
async function openLists(options: PhoneOptions = {}) {
  const opened = await openPhoneAsMember({ page: 'memberPassengers', ...options })
  return { ...opened, lists: await arrivesAt(opened.phone, options.page ?? 'memberPassengers') }
}

async function fillAll(editor: Frame, entries: Record<string, string>) {
  for (const [label, text] of Object.entries(entries)) await fill(editor, label, text)
}

async function addDocument(editor: Frame, name: string) {
  await tapButton(editor, '添加证件')
  await editor.getByRole('dialog').getByText(name, { exact: true }).tap()
}

async function saveBack(phone: Phone, editor: Frame) {
  await tapButton(editor, '保存')
  return arrivesAt(phone, 'memberPassengers')
}

describe('saved passengers', () => {
  it('adds one with two documents, marks them as the member, edits and deletes them', async () => {
    const { phone, member, lists } = await openLists()
    // Reads the account anew at each call, so it can be used before and after every change. The
    // Latin family name comes from the scanned passport.
    const own = async () =>
      (await kept(member, 'passengers')).filter(({ familyName }) => familyName === 'LIU')
    await remove(await edit(phone, lists, 'ZHANG/WEI', 'memberEditPassengers'))
    await arrivesAt(phone, 'memberPassengers')

    await holdPassport(phone)
    await tapButton(lists, '新增旅客')
    let editor = await arrivesAt(phone, 'memberEditPassengers')
    await tapButton(editor, '拍照识别')
    await confirmScan(editor)
    await addDocument(editor, '身份证')
    // The passport has a field with the same label, hence the last one. An identity number carries
    // the birthday in its digits 7 to 14, here 19900307, and the editor corrects the passenger by
    // it to 1990-03-07.
    await editor.getByLabel('证件号码').last().fill('110101199003077774')
    await fillAll(editor, { '姓(中文)': '刘', '名(中文)': '洋' })
    await tapButton(editor, '保存')
    await editor.getByText('您的出生日期/性别与身份证不符，已为您自动更正。').waitFor()
    await tapButton(editor, '我知道了')
    await editor.getByText('1990-03-07').waitFor()

    // The passenger is saved but one of the documents is refused. The second 确认 has to finish the
    // job with the same passenger: one record with two documents is expected, not two records.
    await failOnce(phone, 'POST', /\/credential$/)
    await tapButton(editor, '保存')
    await tapButton(editor, '确认')
    await hears(editor, '证件保存失败')
    await tapButton(editor, '确认')
    await arrivesAt(phone, 'memberPassengers')
    expect(await own()).toMatchObject([{ birthday: '1990-03-07', primary: false, credentials: [{}, {}] }])

    await tapText(lists, '关联')
    await lists.getByRole('dialog').getByText('刘洋 LIU/YANG').tap()
    // Counting starts here so that earlier loads of the list are left out.
    const loads = requestsTo(phone.page, '/passengers')
    await tapButton(lists, '确认')
    // One of the two loads that follow empties the list, and a tap at that moment would be lost.
    await expect.poll(() => loads).toHaveLength(2)
    await phone.settled()
    await lists.getByRole('listitem').first().filter({ hasText: 'LIU/YANG' }).getByText('本人').waitFor()

    // Stands for a passenger already chosen in a booking. The editor has to keep this copy in step
    // with the account, without losing its selected mark.
    await phone.store({ flightPassengers: [{ guid: (await own())[0]!.guid, selected: true }] })
    editor = await edit(phone, lists, 'LIU/YANG', 'memberEditPassengers')
    // Finds the passport by its scan button, since both documents have a button called 减少.
    await editor.locator('section', { hasText: '拍照识别' }).getByRole('button', { name: '减少' }).tap()
    await fill(editor, '名(中文)', '阳')
    await failOnce(phone, 'DELETE', /\/credential\//)
    await tapButton(editor, '保存')
    await tapButton(editor, '确认')
    await hears(editor, '证件保存失败')
    await tapButton(editor, '确认')
    await arrivesAt(phone, 'memberPassengers')
    // With the passport gone the identity card alone remains, and the passenger is still the
    // member in person although the first try failed halfway.
    const edited = { givenNameZh: '阳', primary: true, credentials: [{ category: 'ID' }] }
    expect(await own()).toMatchObject([edited])
    expect(await phone.stored('flightPassengers')).toMatchObject([{ ...edited, selected: true }])

    editor = await edit(phone, lists, 'LIU/YANG', 'memberEditPassengers')
    // After a refused deletion the stored copy must stay; it may go only when the account has
    // really let the passenger go.
    await failOnce(phone, 'DELETE', /\/passenger\//)
    await remove(editor)
    await hears(editor, '操作失败')
    expect(await phone.stored('flightPassengers')).toHaveLength(1)
    await remove(editor)
    await arrivesAt(phone, 'memberPassengers')
    expect([await own(), await phone.stored('flightPassengers')]).toEqual([[], []])
  }, 90_000)

  // The query carries its flags as text, so "false" has to be understood as no, although any text
  // that is not empty counts as true in JavaScript. The last case would otherwise save the
  // passenger as the member.
  it.each([
    [{ isDefault: 'true', showPrimarySign: 'false' }, 0, true],
    [{ showPrimarySign: 'true' }, 1, true],
    [{ isDefault: 'false' }, 0, false],
  ])(
    'opened with %j shows %i switches and saves the member in person: %s',
    async (query, switches, primary) => {
      const { phone, lists: editor } = await openLists({ page: 'memberEditPassengers', query })
      const sent = requestsTo(phone.page, '/passenger')
      expect(await editor.getByRole('switch').count()).toBe(switches)
      // A new passenger begins with one document. Taking it away shows that saving without any is
      // refused before a request is sent, as the single entry in sent confirms later.
      await tapButton(editor, '减少')
      await tapButton(editor, '保存')
      await hears(editor, '请至少添加1个证件')
      await addDocument(editor, '身份证')
      await fillAll(editor, { 证件号码: '110101199003077774', '姓(中文)': '刘', '名(中文)': '洋' })
      await tapButton(editor, '保存')
      await tapButton(editor, '确认')
      await expect.poll(phone.stack).toEqual([])
      // Nobody entered a gender: digit 17 of the identity number is 7, and an odd digit there
      // means male.
      expect(sent).toMatchObject([{ primary, gender: 'MALE', nationality: 'CN' }])
      expect(await phone.stored('createdPassengers')).toMatchObject([{ familyNameZh: '刘' }])
    },
  )

  it('saves the new document of a passenger whose old one was removed without an answer', async () => {
    const member = await newMember()
    // With a single document to begin with, the result tells clearly whether the old one was
    // replaced or merely joined by another.
    const one = (await kept(member, 'passengers')).find(({ credentials }) => credentials.length === 1)!
    const query = { passengerid: one.guid }
    const { phone } = await openPhoneAsMember({ page: 'memberEditPassengers', query }, member)
    const editor = await arrivesAt(phone, 'memberEditPassengers')
    await tapButton(editor, '减少')
    await addDocument(editor, '护照')
    await holdPassport(phone)
    await tapButton(editor, '拍照识别')
    await confirmScan(editor)
    await tapButton(editor, '保存')

    // The deletion is carried out by the server and then its answer is thrown away, so the page
    // believes that it failed. This happens once; later requests pass as usual.
    await phone.page.route('**/credential/*', (route) => route.fetch().then(() => route.abort()), {
      times: 1,
    })
    // Loading the passenger fails as well, so the editor can not find out that the old document is
    // gone. The next 确认 still has to get through and save the new one.
    await failOnce(phone, 'GET', /\/passenger\/[\w-]+$/)
    await tapButton(editor, '确认')
    await hears(editor, '证件保存失败')
    await tapButton(editor, '确认')
    await expect.poll(phone.stack).toEqual([])
    expect(await kept(member, 'passengers')).toContainEqual(
      expect.objectContaining({
        guid: one.guid,
        credentials: [expect.objectContaining({ number: 'E55501234' })],
      }),
    )
  })

  it('tells of a list and of a passenger that did not load, and asks again', async () => {
    const { phone, lists } = await openLists()
    await rowOf(lists, 'ZHANG/WEI').waitFor()
    await failOnce(phone, 'GET', /\/passengers$/, {})
    // Makes the list load again, this time with the empty answer prepared above, and that brings
    // up 重试.
    await phone.emit('notifyPop')
    await tapButton(lists, '重试')

    await failOnce(phone, 'GET', /\/passenger\/[\w-]+$/)
    const editor = await edit(phone, lists, 'ZHANG/WEI', 'memberEditPassengers')
    await tapButton(editor, '重试')
    expect(await editor.getByLabel('姓(中文)').inputValue()).toBe('张')
    expect(await editor.getByText('服务错误').count()).toBe(0)
  })

  it('keeps each list alive behind its tab', async () => {
    const { phone, lists } = await openLists()
    // Registered after the list has arrived, so the first load does not count. Coming back to the
    // tab must not add one.
    const loads = requestsTo(phone.page, '/passengers')
    await tapText(lists, '联系人')
    await rowOf(lists, '7700900123').waitFor()
    await tapText(lists, '旅客')
    await rowOf(lists, 'ZHANG/XIAOYU').getByText('儿童').waitFor()
    await phone.settled()
    expect(loads).toEqual([])
  })
})

describe('addresses and receipt titles', () => {
  it('go from their editors through the voucher into the order', async () => {
    const { phone, form } = await openForm({
      route: 'BJS-SHA',
      hasClock: true,
    })
    const orders = requestsTo<{ invoiceInfo: object }>(phone.page, '/createOrder')
    await pick(phone, form, '张 伟')
    await form.getByRole('checkbox', { name: /意外/ }).tap()
    await tapText(form, '报销凭证')
    const voucher = await arrivesAt(phone, 'reimbursementVoucher')
    await voucher.getByRole('checkbox', { name: /保险/ }).check()

    await voucher.getByText('抬头信息').tap()
    let list = await arrivesAt(phone, 'memberPassengers')
    // Opened from the voucher, the page serves to choose a title and offers no way to the other
    // lists.
    expect(await list.getByRole('tab').count()).toBe(0)
    await tapButton(list, '新增发票抬头')
    let editor = await arrivesAt(phone, 'memberEditReceipts')
    await tapText(editor, '发票类型')
    await tapButton(editor, '企业')
    await fillAll(editor, {
      发票抬头: 'Hills Tea Ltd',
      纳税人识别号: '9133 0100 MA00 0000 2Y',
      开户银行: 'Sample Bank',
    })
    await saveBack(phone, editor)
    await tapButton(list, 'Hills Tea Ltd')
    await arrivesAt(phone, 'reimbursementVoucher')

    await voucher.getByText('地址信息').tap()
    list = await arrivesAt(phone, 'memberPassengers')
    await tapButton(list, '新增地址信息')
    editor = await arrivesAt(phone, 'memberEditAddresses')
    await fillAll(editor, {
      姓名: '周婷',
      手机号码: '13700137001',
      邮政编码: '310013',
      详细地址: '1 Garden Road',
    })
    await editor.getByText('所在地区').first().tap()
    // Each level appears after the one above it is chosen: province, city, district.
    for (const name of ['浙江省', '杭州市', '西湖区']) await tapButton(editor, name)
    await saveBack(phone, editor)
    await tapButton(list, '周婷')
    await arrivesAt(phone, 'reimbursementVoucher')

    await tapButton(voucher, '确定')
    await arrivesAt(phone, 'flightBooking')
    await verified(phone, form)
    await submit(phone, form)
    await expect.poll(() => orders).toHaveLength(1)
    // Looks at the values alone, whatever their fields are called. The tax number was typed in
    // groups and must arrive without spaces, as 91330100MA0000002Y.
    expect(Object.values(orders[0]!.invoiceInfo)).toEqual(
      expect.arrayContaining([
        ...['Hills Tea Ltd', '91330100MA0000002Y', 'Sample Bank'],
        ...['周婷', '西湖区', '1 Garden Road'],
      ]),
    )
  }, 90_000)

  it.each([
    ['地址', '文二路', 'memberEditAddresses', 'addresses', '该地址已存在'],
    ['发票抬头', '云途', 'memberEditReceipts', 'invoices', '该发票抬头已存在'],
  ] as const)('under %s explains refusals, and deletes', async (tab, row, bundle, list, existsText) => {
    const { phone, member, lists } = await openLists()
    await tapText(lists, tab)
    const editor = await edit(phone, lists, row, bundle)
    await editor.getByText('编辑').waitFor()
    await phone.settled()
    // Code 400 without a message means a duplicate, 400 with a message means bad input, and a
    // different code gets the general text. The editor has to stay open after each refusal, as the
    // next round saves from it again.
    for (const [answer, message] of [
      [{ resultCode: 400 }, existsText],
      [{ resultCode: 400, promptMessage: 'no' }, '请检查输入'],
      [{ resultCode: 201 }, '操作失败'],
    ] as const) {
      await failOnce(phone, 'POST', /\/(address|invoice)$/, answer)
      await tapButton(editor, '保存')
      await hears(editor, message)
    }
    await remove(editor)
    await arrivesAt(phone, 'memberPassengers')
    expect(await kept(member, list)).toHaveLength(1)
  })

  // An editor without the identity of its record would save it as a new one, so it has to close by
  // itself.
  it('leaves an editor whose record came empty, before it can become a second one', async () => {
    const { phone } = await openPhoneAsMember({
      page: 'memberEditReceipts',
      query: { invoiceid: 'gone' },
      prepare: (page) => page.route('**/invoice/gone', (route) => route.fulfill({ json: { result: {} } })),
    })
    await phone.page.getByText('信息不存在').waitFor()
    await expect.poll(phone.stack).toEqual([])
  })

  it('closes the editor of an address that is saved under another page, and not that page', async () => {
    const { phone, lists } = await openLists()
    await tapText(lists, '地址')
    const editor = await edit(phone, lists, '文二路', 'memberEditAddresses')
    await editor.getByText('编辑').waitFor()
    // The save is held until another page lies on top of the editor. Its answer then arrives while
    // the editor is no longer in front, and closing simply the topmost page would hit the wrong
    // one.
    const save = await holdRequests(phone.page, '**/address')
    await tapButton(editor, '保存')
    await expect.poll(() => save.bodies).toHaveLength(1)
    await phone.open('memberAboutUs')
    await phone.shows('memberAboutUs')
    save.release()
    await phone.settled()
    await phone.shows('memberAboutUs')
    // Leads straight to the list, which proves that the editor underneath was removed when its
    // save came through.
    await phone.back()
    await arrivesAt(phone, 'memberPassengers')
  })

  it('saves no second address while the first is on its way', async () => {
    const member = await newMember()
    const { guid } = (await kept(member, 'addresses'))[1]!
    let release = () => {}
    // Keeps the saved address from loading until release is called, so the form can be filled in
    // and saved before its record is there.
    const released = new Promise<void>((resolve) => (release = resolve))
    const { phone } = await openPhoneAsMember(
      {
        page: 'memberEditAddresses',
        query: { addressid: guid },
        prepare: (page) => page.route(`**/address/${guid}`, (route) => released.then(() => route.fallback())),
      },
      member,
    )
    const editor = await phone.shows('memberEditAddresses')
    const sent = requestsTo(phone.page, '/address')
    await fillAll(editor, {
      姓名: '周婷',
      手机号码: '13700137001',
      邮政编码: '310013',
      详细地址: '龙井路1号',
    })
    await editor.getByText('所在地区').first().tap()
    for (const name of ['浙江省', '杭州市', '西湖区']) await tapButton(editor, name)
    await tapButton(editor, '保存')

    release()
    // The record replaces what was typed in the meantime. Only after that may a save go out.
    await expect.poll(() => editor.getByLabel('姓名').inputValue()).toBe('李娜')
    await tapButton(editor, '保存')
    await expect.poll(phone.stack).toEqual([])
    // A single request, carrying the guid of the loaded record: the 保存 tapped too early sent
    // nothing and so created no second address.
    expect(sent).toMatchObject([{ guid, name: '李娜', primary: 'false' }])
  })

  // On android one change is not enough to bring up the question, but a second one is; on ios the
  // first change already does.
  it.each([
    ['android', ['云'], false],
    ['android', ['云', '云途'], true],
    ['ios', ['云'], true],
  ])('on %s after typing %j asks before leaving: %s', async (platform, texts, asks) => {
    const { phone, lists: editor } = await openLists({ page: 'memberEditReceipts', platform })
    for (const text of texts) await fill(editor, '发票抬头', text)
    await phone.back()
    if (asks) await tapButton(editor, '确定退出')
    await expect.poll(phone.stack).toEqual([])
  })

  it.each([
    ['addresses', 4, 10, '新增地址信息', 'memberEditAddresses', '最多只能添加10个地址信息'],
    ['invoices', 3, 15, '新增发票抬头', 'memberEditReceipts', '最多只能添加15个发票抬头信息'],
  ])('keeps no more %s than its limit', async (list, activeIndex, most, add, bundle, message) => {
    // Each row has both a name and a title, so the same rows can serve as addresses and as
    // invoices.
    const result = Array.from({ length: most }, (_, guid) => ({ guid, name: '张伟', title: '张伟' }))
    const { phone, lists } = await openLists({
      query: { queryData: JSON.stringify({ activeIndex }) },
      // The rows are turned into an answer at each request, so a change to the array shows at the
      // next load.
      prepare: (page) => page.route(`**/${list}`, (route) => route.fulfill({ json: { result } })),
    })
    await expect.poll(() => rowOf(lists, '张伟').count()).toBe(most)
    expect(await toastAfter(button(lists, add))).toContain(message)

    // One below the limit: with 10 allowed, 9 are left, and the same button now opens the editor
    // instead of giving the message.
    result.pop()
    await phone.emit('notifyPop')
    await expect.poll(() => rowOf(lists, '张伟').count()).toBe(most - 1)
    await tapButton(lists, add)
    await arrivesAt(phone, bundle)
  })

  it('hands a title to the hotel booking', async () => {
    const { phone, member, lists } = await openLists({ page: 'receiptSelect', query: { from: 'hotel' } })
    await button(lists, '云途样品科技有限公司').tap()
    await expect.poll(phone.stack).toEqual([])
    // The whole record is handed over as the account holds it, not just the title that was tapped.
    expect(await phone.stored('zyvra_hotel_invoice')).toEqual((await kept(member, 'invoices'))[1])
  })
})
