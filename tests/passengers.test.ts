/*
 * Walks through the choice of passengers and their editor, and checks what is ticked, what the
 * server keeps and what lies in the phone's storage. Two stored lists matter:
 * `zyvra_store_selectedTravellers` follows the choice while it is being made, and
 * `zyvra_store_selectedPassengers` holds what was confirmed for the booking. `openChoice` starts
 * at the list, `addByScan` goes on to a filled editor, and `save` sends it off. Failures are set
 * up with `failOnce` before the save or deletion they should hit, so a repeated attempt can go
 * through.
 */
import type { Traveller } from '@flight/store'
import type { Frame } from 'playwright-core'
import { describe, expect, it } from 'vitest'
import { openForm, pick, requestsTo } from './support/booking'
import { dateIn } from './support/dates'
import { drag } from './support/gestures'
import { openPhoneAsMember } from './support/members'
import type { Phone, PhoneOptions } from './support/phone'
import { button, fill, flawsOf, hears, tapButton, tapText, tick } from './support/screen'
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

const MEMBER = '/api-member-service-auth-v2/api/v1/member'
/**
 * 30 days ahead keeps the trip in the future whenever the tests run. '2031-05-04' becomes
 * '2031/05/04 08:00'.
 */
const departure = `${dateIn(30).replaceAll('-', '/')} 08:00`

async function openChoice(query: Record<string, unknown> = {}, options: PhoneOptions = {}) {
  const trip = { remainSeat: 9, supportChild: true, firstTripTime: departure, lastTripTime: departure }
  // What the test passes wins over the trip's defaults, but `page` and a `query` inside `options`
  // are overwritten.
  const opened = await openPhoneAsMember({ ...options, page: 'passengers', query: { ...trip, ...query } })
  return { ...opened, list: await arrivesAt(opened.phone, 'passengers') }
}

/**
 * Takes the last word of each label, which is the name, and sorts, so that the order of ticking
 * doesn't show here. `booked` keeps the order.
 */
const ticked = (list: Frame) =>
  list
    .getByRole('checkbox', { checked: true })
    .evaluateAll((boxes) => boxes.map((box) => box.ariaLabel!.split(' ').at(-1)).sort())

async function booked(phone: Phone) {
  const passengers = (await phone.stored('zyvra_store_selectedPassengers')) as Traveller[]
  return passengers.map(({ givenName, credential }) => `${givenName} ${credential.category}`)
}

async function addByScan(phone: Phone, list: Frame) {
  // The passport has to lie before the camera before the scan is tapped.
  await holdPassport(phone)
  await tapButton(list, '新增旅客')
  const editor = await arrivesAt(phone, 'editPassengers')
  await tapButton(editor, '拍照识别')
  await confirmScan(editor)
  return editor
}

async function save(editor: Frame) {
  await tapButton(editor, '保存')
  // Saving takes two steps, as the editor first shows the data again for confirming.
  await tapButton(editor, '确认保存')
}

describe('choosing passengers', () => {
  it('refuses more passengers than seats, and a passport that expires too soon', async () => {
    const { phone, list } = await openChoice({ remainSeat: 2 })
    await list.getByText('余票2张，最多选2人').waitFor()
    await tapButton(list, '确定')
    await hears(list, '请至少添加1个旅客')

    await rowOf(list, 'WANG/LEI').getByText('证件有效期不符合要求').waitFor()
    // Four are tried with two seats: WANG/LEI fails for the passport and takes no seat, the next
    // two fit, and TAYLOR/EMMA is one too many.
    for (const name of ['WANG/LEI', 'LI/NA', 'ZHANG/WEI', 'TAYLOR/EMMA']) await tick(list, name)
    await hears(list, '最多可选2人')
    await phone.settled()
    expect(await ticked(list)).toEqual(['LI/NA', 'ZHANG/WEI'])
  })

  it('books them in the order of first ticking, each with the document that was chosen', async () => {
    const { phone, list } = await openChoice()
    await rowOf(list, 'LI/NA')
      .getByRole('button', { name: /身份证/ })
      .tap()
    await list.getByRole('dialog').getByText('港澳通行证').tap()
    await rowOf(list, 'LI/NA').getByText('港澳通行证 C61234567').waitFor()
    // Choosing a document doesn't tick the passenger, but it settles their place in the order, as
    // the result below shows.
    expect(await ticked(list)).toEqual([])

    // CHAN is ticked twice and so drops out. EMMA is ticked three times and stays, with her first
    // place before WEI. NA comes ahead of both, since her document was chosen before any ticking.
    for (const name of [
      'TAYLOR/EMMA',
      'ZHANG/WEI',
      'CHAN/CHIMING',
      'TAYLOR/EMMA',
      'LI/NA',
      'TAYLOR/EMMA',
      'CHAN/',
    ])
      await tick(list, name)
    await tapButton(list, '确定')
    expect(await booked(phone)).toEqual(['NA GA', 'EMMA PP', 'WEI ID'])
  })

  it('books the second passport of a passenger, and keeps to it in the list and the editor', async () => {
    const { phone, member, form } = await openForm()
    const na = (await kept(member, 'passengers')).find(({ givenName }) => givenName === 'NA')!
    const passport = na.credentials.find(({ category }) => category === 'PP')!
    // Adds a second passport beside the first, so the category 'PP' no longer tells which document
    // is meant.
    const renewed = { ...passport, guid: '', number: 'E99999999' }
    await member.ask(`${MEMBER}/${member.guid}/passenger/${na.guid}/credential`, renewed)

    await form.getByRole('button', { name: /更多/ }).first().tap()
    const list = await arrivesAt(phone, 'passengers')
    await rowOf(list, 'LI/NA').getByRole('button', { name: /护照/ }).tap()
    await list.getByRole('dialog').getByText('E99999999').tap()
    await rowOf(list, 'LI/NA').getByText('护照 E99999999').waitFor()
    await tick(list, 'LI/NA')
    await tapButton(list, '确定')
    await arrivesAt(phone, 'flightBooking')
    await form.getByText('护照 E99999999').waitFor()

    await form.getByRole('button', { name: /更多/ }).first().tap()
    const again = await arrivesAt(phone, 'passengers')
    await rowOf(again, 'LI/NA').getByRole('button', { name: /护照/ }).tap()
    const pressed = again.getByRole('dialog').getByRole('button', { pressed: true })
    // Exactly one document may be marked, and it has to be the second passport.
    await expect.poll(() => pressed.allInnerTexts()).toEqual([expect.stringContaining('E99999999')])
    await phone.back()
    await arrivesAt(phone, 'flightBooking')

    await form.getByRole('button', { name: '编辑' }).first().tap()
    const editor = await arrivesAt(phone, 'editPassengers')
    await tapText(editor, '护照')
    await editor.getByRole('dialog').getByText('E99999999').tap()
    expect(await editor.getByLabel('证件号码').inputValue()).toBe('E99999999')
  })

  it('offers a friend who has filled in the invitation once, and ticks them on the back key', async () => {
    const { phone, list } = await openChoice({ shareDesc: '北京-新加坡' })
    await phone.answer('nativeModule', 'openShare', '')
    await tapButton(list, '邀请好友填写')
    await tapButton(list, '请好友填写乘机人')
    await expect.poll(() => phone.calls('nativeModule', 'openShare')).toHaveLength(1)
    // Takes the first call apart and skips its third argument.
    const [[kind, link, , description]] = (await phone.calls('nativeModule', 'openShare')) as [unknown[]]
    expect([kind, description]).toEqual([3, '北京-新加坡'])
    expect(link).toMatch(/\/#\/addPassenger\?sessionKey=[\w-]+&domestic=false$/)

    await phone.settled()
    await drag(phone.page, rowOf(list, 'ZHANG/WEI'), { y: 300 })
    await list.getByText('收到1条好友填写的乘客信息').waitFor()
    // This back key answers the offer and ticks the friend. The next one finds no second offer and
    // leaves the page.
    await phone.back()
    await expect.poll(() => ticked(list)).toEqual(['ZHAO/MIN'])
    await phone.back()
    await expect.poll(phone.stack).toEqual([])
  })

  it('returns to the open booking form on the web, with and without confirming', async () => {
    const { phone, form } = await openForm({ platform: 'web', app: 'vumi' })
    // Leaving either way has to restore this same stack, so no page is left over or opened twice.
    const before = await phone.stack()
    for (const [name, confirms] of [
      ['ZHANG/WEI', false],
      ['LI/NA', true],
    ] as const) {
      await form.getByRole('button', { name: /更多/ }).first().tap()
      const list = await arrivesAt(phone, 'passengers')
      await tick(list, name)
      await (confirms ? tapButton(list, '确定') : phone.back())
      await expect.poll(phone.stack).toEqual(before)
    }
    await form.getByText('护照 E30067890').waitFor()
    // WEI was ticked but left with the back key, and so isn't booked.
    expect(await booked(phone)).toEqual(['NA PP'])
  })

  // The outer list holds the cases, the next one the arguments: the stored value is first the
  // number 7, then a list of `null` and an object without names or document.
  it.each([[7], [[null, { guid: 'bare' }]]])(
    'begins with nobody when the booking holds %j',
    async (stored) => {
      const { list } = await openChoice({}, { storage: { zyvra_store_selectedPassengers: stored } })
      await tick(list, 'LI/NA')
      expect([await ticked(list), await flawsOf(list)]).toEqual([['LI/NA'], []])
    },
  )
})

describe('the passenger editor', () => {
  it('takes a scanned and corrected passport to the booking form, also after a lost connection', async () => {
    const { phone, member, form } = await openForm()
    await form.getByRole('button', { name: /更多/ }).first().tap()
    const list = await arrivesAt(phone, 'passengers')
    await holdPassport(phone, { number: 'E5550I234', firstName: 'LIV' })
    await tapButton(list, '新增旅客')
    const editor = await arrivesAt(phone, 'editPassengers')
    await tapButton(editor, '拍照识别')

    const overlay = editor.getByRole('dialog', { name: '拍照识别' })
    // The space is dropped on the way: 'E555 01234' is 'E55501234' further down.
    await overlay.getByLabel('证件号码').fill('E555 01234')
    // The back key asks before it throws the scan away, and the answer here keeps the overlay
    // open.
    await phone.back()
    await tapButton(editor, '我点错了')
    await tapButton(editor, '确认无误')
    await overlay.getByText('签发地：BEIJING').waitFor()
    await overlay.getByRole('button', { name: /签发地/ }).tap()
    await button(editor, '(HK) 中国香港').first().tap()
    await tapButton(editor, '确认无误')
    await overlay.getByText('“LIV” 不符合汉语拼音规则').waitFor()
    await overlay.getByLabel('姓(拼音/英文)').fill('Liu')
    await tapButton(editor, '确认无误')
    await fill(editor, '名(拼音/英文)', 'yang')

    // The passenger is saved in the first attempt and the document fails. The second attempt has
    // to add the document to that passenger, not create another.
    await failOnce(phone, 'POST', /\/credential$/)
    await save(editor)
    await hears(editor, '保存失败')
    expect(await editor.getByLabel('证件号码').inputValue()).toBe('E55501234')
    await save(editor)

    await arrivesAt(phone, 'passengers')
    await expect.poll(() => ticked(list)).toContain('LIU/YANG')
    // `toMatchObject` compares the length of a list too, so a second LIU would fail here.
    expect((await kept(member, 'passengers')).filter(({ familyName }) => familyName === 'LIU')).toMatchObject(
      [{ birthday: '1990-07-03', nationality: 'CN', credentials: [{ number: 'E55501234', issueAt: 'HK' }] }],
    )
    await tapButton(list, '确定')
    await arrivesAt(phone, 'flightBooking')
    await form.getByText('护照 E55501234').waitFor()
    expect(await booked(phone)).toEqual(['YANG PP'])
  }, 90_000)

  it('leaves who the member is to the saved passengers', async () => {
    const { phone, member, form } = await openForm()
    // An empty list vanishes in `flatMap`, so what remains are the names of those marked as
    // `primary`.
    const me = async () =>
      (await kept(member, 'passengers')).flatMap(({ primary, givenName }) => (primary ? givenName : []))
    const [wei] = await kept(member, 'passengers')
    await member.ask(`${MEMBER}/${member.guid}/passenger/${wei!.guid}/cancel`, undefined, 'DELETE')
    // The form takes its copy of NA before she is linked to the member. If the editor saved that
    // old copy, the mark would be lost again.
    await pick(phone, form, 'LI NA')

    await form.getByRole('button', { name: /更多/ }).first().tap()
    const list = await arrivesAt(phone, 'passengers')
    await tapText(list, '关联')
    await list.getByRole('dialog').getByText('LI/NA').tap()
    await tapButton(list, '确认')
    await rowOf(list, 'LI/NA').getByText('本人').waitFor()
    // The form has to know it even while its own list doesn't come.
    await phone.page.route('**/passengers', (route) => route.abort())
    await phone.back()
    await arrivesAt(phone, 'flightBooking')
    await form.getByRole('button', { name: '编辑' }).first().tap()
    await save(await arrivesAt(phone, 'editPassengers'))
    await arrivesAt(phone, 'flightBooking')
    expect(await me()).toEqual(['NA'])
  })

  it.each([
    [/\/passenger$/, '保存失败', []],
    [/\/credential$/, '证件保存失败', ['YANG']],
  ])('says beyond its page that %s was refused', async (address, message, selection) => {
    const { phone, list } = await openChoice()
    const editor = await addByScan(phone, list)
    await failOnce(phone, 'POST', address, { resultCode: 418 })
    await save(editor)
    // Searched in the outer page, because the message has to outlive the editor.
    await phone.page.getByText(message, { exact: true }).waitFor()
    // A refused document leaves the passenger saved and chosen, a refused passenger leaves
    // nothing.
    const travellers = (await phone.stored('zyvra_store_selectedTravellers')) as Traveller[]
    expect(travellers.map(({ givenName }) => givenName)).toEqual(selection)
  })

  it('keeps the form while the answers neither save nor refuse', async () => {
    const { phone, member, list } = await openChoice()
    const editor = await addByScan(phone, list)
    await failOnce(phone, 'POST', /\/passenger$/, { resultCode: 200 })
    await failOnce(phone, 'POST', /\/credential$/, {})
    // The first save stops at the passenger and the second at the document, and the third goes
    // through. A single passenger with one document must come of it.
    for (let failures = 0; failures < 2; failures++) {
      await save(editor)
      await editor.getByRole('alertdialog').waitFor({ state: 'detached' })
    }
    await save(editor)
    await arrivesAt(phone, 'passengers')
    const own = (await kept(member, 'passengers')).filter(({ familyName }) => familyName === 'LIU')
    expect(own).toMatchObject([{ credentials: [{ number: 'E55501234' }] }])
  })

  it('takes dates and countries from their pickers', async () => {
    const { phone, member, list } = await openChoice()
    await tapButton(list, '新增旅客')
    const editor = await arrivesAt(phone, 'editPassengers')
    await fill(editor, '证件号码', 'FR123456')
    await fill(editor, '姓(拼音/英文)', 'Martin')
    await fill(editor, '名(拼音/英文)', 'Zoe')
    await tapText(editor, '证件有效期')
    // Clicking near the left edge puts the cursor into the first part of the date field. The
    // digits then fill month, day and year: 02, 09, 2090 gives 2090-02-09.
    await editor.getByLabel('日期', { exact: true }).click({ position: { x: 20, y: 20 } })
    await phone.page.keyboard.type('02092090')
    await tapButton(editor, '确定')
    await tapText(editor, '出生日期')
    // Only the last one can be chosen, and closes the picker.
    for (const date of ['', '1899-12-31', '2999-01-01', '1984-02-09']) {
      await fill(editor, '日期', date)
      await tapButton(editor, '确定')
    }
    for (const [row, country] of Object.entries({ 签发地: '(BE) 比利时', 国籍: '(FR) 法国' })) {
      await tapText(editor, row)
      await tapText(editor, country)
    }
    await tapText(editor, '性别')
    await tapButton(editor, '女')
    await save(editor)
    await arrivesAt(phone, 'passengers')
    expect((await kept(member, 'passengers')).at(-1)).toMatchObject({
      familyName: 'MARTIN',
      birthday: '1984-02-09',
      nationality: 'FR',
      gender: 'FEMALE',
      credentials: [{ category: 'PP', expiredAt: '2090-02-09', issueAt: 'BE' }],
    })
  })

  it.each([
    ['editPassengers', ['证件类型', '出生日期', '国籍', '性别']],
    ['memberEditPassengers', ['添加证件', '证件有效期', '签发地', '性别']],
    ['memberEditReceipts', ['发票类型']],
  ])('of %s gives the back key to what is open over it: %j', async (page, rows) => {
    const storage = { zyvra_store_passenger: { credential: { category: 'PP' }, credentials: [] } }
    const { phone } = await openPhoneAsMember({ page, storage })
    const editor = await arrivesAt(phone, page)
    // A dialog can stay in the page after closing, but is inert then.
    const opened = editor.locator('[role=dialog]:not([inert])')
    for (const row of rows) {
      await tapText(editor, row)
      await opened.waitFor()
      await phone.back()
      await expect.poll(() => opened.count()).toBe(0)
    }
    // The back keys were used up by the dialogs: the one page is still open, and nothing asks
    // about leaving it.
    expect([await editor.getByRole('alertdialog').count(), await phone.pages()]).toEqual([
      0,
      [expect.any(String)],
    ])
  })

  it('needs only the number and the Chinese name for an identity card', async () => {
    const { phone, member, list } = await openChoice({ domestic: true, remainSeat: -1 })
    await tapButton(list, '新增旅客')
    const editor = await arrivesAt(phone, 'editPassengers')
    // The number carries the rest: its digits 19491231 are the birthday, and the 17th, 2, is even,
    // which stands for a woman. The small x is stored as X.
    await fill(editor, '证件号码', '11010519491231002x')
    await fill(editor, '姓(中文)', '刘')
    await tapButton(editor, '保存')
    await hears(editor, '请输入中文名')
    await fill(editor, '名(中文)', '芳')
    await tapButton(editor, '保存')
    await editor.getByText('110105 19491231 002x').waitFor()
    await tapButton(editor, '确认保存')

    await arrivesAt(phone, 'passengers')
    await rowOf(list, '刘芳').waitFor()
    // No row is ticked, yet the new passenger is in the stored choice.
    expect(await ticked(list)).toEqual([])
    expect(await phone.stored('zyvra_store_selectedTravellers')).toMatchObject([
      { credential: { number: '11010519491231002X' } },
    ])
    expect((await kept(member, 'passengers')).at(-1)).toMatchObject({
      birthday: '1949-12-31',
      gender: 'FEMALE',
      credentials: [{ number: '11010519491231002X' }],
    })
  })

  it('warns of data that contradicts the identity card, and keeps the date of issue of an old passport', async () => {
    const { phone, member, list } = await openChoice({ supportCards: '["PP"]' })
    const { guid, credentials } = (await kept(member, 'passengers')).find(
      ({ givenName }) => givenName === 'NA',
    )!
    const path = `/api-member-service-auth-v2/api/v1/member/${member.guid}/passenger/${guid}/credential`
    await member.ask(path, { ...credentials[1], issueDate: '2020-08-31' })
    // Makes the list fetch the passport again, now with its date of issue.
    await phone.emit('notifyPop')
    await phone.settled()

    const editor = await edit(phone, list, 'LI/NA', 'editPassengers')
    // Starts after the test's own request, so it records just what the editor sends.
    const sent = requestsTo(phone.page, '/credential')
    await tapText(editor, '性别')
    await tapButton(editor, '男')
    await tapButton(editor, '保存')
    await editor.getByText('部分信息与常用信息不匹配，请重新确认').waitFor()
    await tapButton(editor, '确认保存')
    await arrivesAt(phone, 'passengers')
    await phone.settled()

    const renewal = await edit(phone, list, 'LI/NA', 'editPassengers')
    await fill(renewal, '证件号码', 'E99999999')
    await save(renewal)
    await arrivesAt(phone, 'passengers')
    // The old number keeps its date of issue. The changed number means another passport, so the
    // old date isn't sent along.
    expect(sent).toEqual([
      { ...credentials[1], issueDate: '2020-08-31' },
      { ...credentials[1], number: 'E99999999' },
    ])
  })

  it('deletes a ticked passenger at the second try, and only then unticks them', async () => {
    const { phone, list } = await openChoice()
    await tick(list, 'LI/NA')
    const editor = await edit(phone, list, 'LI/NA', 'editPassengers')
    await failOnce(phone, 'DELETE', /\/passenger\//)
    // The first deletion fails and the tick stays. After the second the entry is still stored, but
    // with `selected` false.
    for (const isTicked of [true, false]) {
      await remove(editor)
      if (isTicked) await hears(editor, '保存失败')
      await expect
        .poll(() => phone.stored('zyvra_store_selectedTravellers'))
        .toMatchObject([{ selected: isTicked }])
    }
    await arrivesAt(phone, 'passengers')
    await rowOf(list, 'LI/NA').waitFor({ state: 'detached' })
  })
})
