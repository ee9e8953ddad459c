// @vitest-environment happy-dom
import type { PageInstance } from '@engine/bridge'
import { startHost } from '@engine/testing'
import type { Insurance, VerifiedPrice } from '@flight/services/booking/records'
import type { Offer } from '@flight/services/flight/records'
import { useStore } from '@flight/store'
import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { effectScope, type EffectScope } from 'vue'
import {
  baggageInfo,
  child,
  coupon,
  infant,
  insurance,
  step,
  traveller,
  verifiedPrice,
} from '../../../../../tests/support/booking-records'
import { search } from '../../../../../tests/support/searches'

type Body = Record<string, unknown>
type Form = Awaited<ReturnType<typeof open>>

/** A request by the last part of its address. One that the test holds back waits for its answer. */
interface Question {
  name: string
  body: Body
  headers: Record<string, string>
  answer(value: object): Promise<unknown>
  fail(): Promise<unknown>
}

const [ann, bea] = [{ ...traveller('ann'), primary: true }, traveller('bea')]
const OK = { resultCode: 200 }
const CREATED = { ...OK, result: { comboOrderId: 'O-1' }, orderNo: 'N-1' }

const offer = (productId: string) => ({ productId, enableBooking: true }) as Offer
const INSURANCES = [insurance('INTER_TRAVEL'), insurance('INTER_FLIGHT_ACCIDENT')]
const formOf = (sessionId: string, insurances = INSURANCES) => ({
  majorProduct: { sessionId, supportCards: ['PP'], supportChild: true, supportInfant: true },
  minorProducts: { insurances },
})
const couponsOf = (...ids: string[]) => ({
  totalCount: 3,
  usableNumber: ids.length,
  couponList: ids.map((id) => coupon(id)),
})

/**
 * Answers by the last part of the address; `open` lays a test's own over them. A price of 1000
 * less the 50 of coupon A gives the 950 that several tests expect, while the other offer costs
 * 1200. The two also differ in session and in the fee for extra baggage, 100 against 70, which
 * shows whose data is in use.
 */
const USUAL = {
  generateForm: formOf('S-first'),
  priceVerification: verifiedPrice({
    baggageInfos: [baggageInfo('first', [0, 0], [20, 100])],
    insuranceInvoiceMsgs: [{ type: 'code INTER_TRAVEL', name: '保险发票' }],
    insuranceInvoiceExpressFee: 10,
    invoiceTotalFlag: true,
    supplierInvoiceMsg: { name: '行程单', transportType: 'Email' },
  }),
  priceVerificationExpress: {
    comboFormGenerationOutput: formOf('S-other'),
    priceVerificationOutput: verifiedPrice({
      totalPrice: 1200,
      baggageInfos: [baggageInfo('other', [0, 0], [20, 70])],
    }),
  },
  passengers: { result: [ann, bea, child('kid'), infant('tot')] },
  contacts: { result: [{ guid: 'C', lastName: 'LIN', mobile: '138', primary: true }] },
  listCoupons: couponsOf('A', 'B'),
  createOrder: CREATED,
}

const hostAnswers = {
  'mynavigator.push': undefined,
  'mynavigator.pop': undefined,
  'mynavigator.resetTo': undefined,
  'nativeModule.openPayment': 'success',
}
/**
 * The same array serves all tests and is emptied in place, because the host goes on recording into
 * it.
 */
const hostCalls = startHost(hostAnswers, { deviceID: 'phone-1' })
let page: PageInstance
// Catches the page that the form attaches, so that tests can send it the host's events.
window.hostBridge!.attach = (_, instance) => void (page = instance)
/**
 * Imported only here, as a static import would run before the host and the hook above are in
 * place.
 */
const { useBookingForm } = await import('./use-booking-form')

let scope: EffectScope
let openSidePage: () => void
let questions: Question[]
let answers: Record<string, object | 'held'>

/**
 * Runs the timers that fall due and the promises between them; with 0 it just lets what is pending
 * settle.
 */
const pass = (milliseconds = 0) => vi.advanceTimersByTimeAsync(milliseconds)
const asked = (name: string) => questions.filter((question) => question.name === name)
const newest = (name: string) => asked(name).at(-1)!
const opened = () => hostCalls.filter(([name]) => name === 'mynavigator.push').map(([, address]) => address)
const stored = (key: string) => JSON.parse(localStorage.getItem(key) ?? 'null')

function store(records: Body) {
  for (const [key, record] of Object.entries(records)) localStorage.setItem(key, JSON.stringify(record))
}

beforeEach(() => {
  vi.useFakeTimers({ now: new Date('2031-05-01T10:00') })
  localStorage.clear()
  setActivePinia(createPinia())
  scope = effectScope()
  questions = []
  hostCalls.length = 0
  vi.stubGlobal(
    'fetch',
    (url: string, { body, headers }: { body?: string; headers: Record<string, string> }) => {
      const name = url.split('/').at(-1)!
      return new Promise((resolve, reject) => {
        const answer = (value: object) => (resolve(Response.json({ ...OK, ...value })), pass())
        const fail = () => (reject(new TypeError('network')), pass())
        questions.push({ name, body: JSON.parse(body ?? '{}'), headers, answer, fail })
        // Read at the time of the request, so a change to `answers` reaches later requests only.
        // The question is on record by then, also when its answer is held back. A value's own
        // `resultCode` replaces the 200 of `OK`.
        const value = answers[name] ?? {}
        if (value !== 'held') resolve(Response.json({ ...OK, ...value }))
      })
    },
  )
})

afterEach(async () => {
  // The form's effects end while the clock is still fake, then leftovers settle. Emptying the body
  // keeps a status message of one test from being read by the next.
  scope.stop()
  await pass()
  document.body.replaceChildren()
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

/**
 * Fills the storage before the form starts, with a test's records over the usual ones. It clears
 * nothing, so a second call in one test meets what the first form left behind. Running in `scope`
 * ties the form's effects to it, and stopping the scope ends them.
 */
async function open(otherAnswers: typeof answers = {}, records: Body = {}) {
  answers = { ...USUAL, ...otherAnswers }
  store({
    guid: 'G',
    token: 'T',
    expires_in: Date.now() + 1e9,
    searchCondition: search({ sessionId: 'search-1' }),
    stepList: [step('2031-05-10', 'CA303')],
    bookingItem: offer('first'),
    bookingItems: [offer('first'), offer('other'), { ...offer('outside'), enableBooking: false }],
    ...records,
  })
  const form = scope.run(useBookingForm)!
  openSidePage = form.links.openDetail
  await pass(200)
  return form
}

/**
 * Taps in turn, with time to settle after each, since a tap can start a new verification. The chip
 * is looked up afresh each time, and tapping a selected passenger again can take them out.
 */
async function tap({ passengers }: Form, ...guids: string[]) {
  for (const guid of guids) {
    passengers.toggle(passengers.chips.find((chip) => chip.guid === guid)!)
    await pass()
  }
}

/**
 * A side page, if none is open yet, stores its records and closes; the host tells the form in both ways. It also tells
 * it of the return to a page above.
 */
async function comeBackWith(records: Body) {
  openSidePage()
  page.disappear()
  // Comes before the records are stored and has time to take effect, so a form that took this pop
  // for the end of its own side page would read too early.
  page.receive('notifyPop', undefined)
  await pass()
  store(records)
  page.appear()
  page.receive('notifyPop', undefined)
  await pass(200)
}

function buyBaggage({ baggage }: Form) {
  // A copy, because the form's own entries must change only through `save`. It selects the options
  // with weight for the first passenger on the first flight, which with the usual records is a
  // single one.
  const entries = JSON.parse(JSON.stringify(baggage.entries)) as typeof baggage.entries
  entries[0]!.baggageOptions[0]!.baggageOptions.forEach((option) => (option.selected = option.weight > 0))
  baggage.save(entries)
  return pass()
}

/**
 * Stops after the request has gone out, with the animation still running. The suggestion is
 * declined in any case, also where none was made.
 */
async function sendOrder(form: Form) {
  form.book()
  form.insuranceChecks.answerSuggestion(false)
  form.order.confirm()
  await pass(100)
}

/**
 * Payment waits for both the answer and the end of the animation, so this is the full course of an
 * order.
 */
async function order(form: Form) {
  await sendOrder(form)
  form.order.animationFinished()
  await pass()
}

describe('the start', () => {
  // The three held requests never answer, and the form must reach a price without them. The stored
  // refusal of a coupon, the empty insurances and ann's selection belong to an earlier visit: a
  // coupon in the total, two insurances and no passengers show that none of it was taken over.
  it('waits for no call but its own two, and keeps nothing of an earlier form', async () => {
    const held = { balance: 'held', contacts: 'held', 'find-single-price': 'held' } as const
    const form = await open(held, {
      selectedCoupon: null,
      insurance: [],
      zyvra_store_selectedPassengers: [ann],
    })
    await comeBackWith({})
    expect(form.bill.value?.total).toBe(950)
    expect(form.selection.passengers).toEqual([])
    expect(form.insurances.list).toHaveLength(2)
    expect(form.offer.others).toEqual([offer('other')])
    const { headers, body } = newest('priceVerification')
    expect(headers).toMatchObject({
      'Session-Id': 'search-1',
      'Device-Id': 'phone-1',
      Entrance: 'find-flights',
    })
    expect(headers).not.toHaveProperty('User-Id')
    // Without passengers the price is asked for one adult.
    expect(body).toMatchObject({ sessionId: 'S-first', adultCount: 1, childCount: 0, infantCount: 0 })
  })

  // A refused request or an answer without a balance is a failure, while an empty list and a
  // balance of 0 are proper answers.
  it('tells passengers and a balance that have not come from none, and asks again', async () => {
    const form = await open({ passengers: { resultCode: 500 }, balance: {} })
    expect([form.passengers.hasFailed, form.member.hasFailed]).toEqual([true, true])
    answers = { ...USUAL, passengers: { result: [] }, balance: { balance: 0 } }
    await comeBackWith({})
    expect([form.passengers.hasFailed, form.member.hasFailed]).toEqual([false, false])
  })

  it('can be tried again after a time-out', async () => {
    const form = await open({ generateForm: 'held' })
    await pass(60_000)
    expect(form.verification.phase).toBe('timedOut')
    void form.verification.generate()
    await pass()
    await newest('generateForm').answer(formOf('S-second'))
    expect(form.verification.phase).toBe('verified')
  })

  it.each([
    ['a form without a session', { generateForm: { majorProduct: null } }, 'failed'],
    ['a refused verification', { priceVerification: { resultCode: 500 } }, 'failed'],
    ['no seats', { priceVerification: { resultCode: 418 } }, 'noSupplier'],
  ])('of the only offer ends after %s', async (_, answers, phase) => {
    expect((await open(answers, { bookingItems: [] })).verification.phase).toBe(phase)
  })

  it('expires after a quarter of an hour, and ends without a trace', async () => {
    const form = await open()
    // `open` has used 200 ms, so the form is checked at 899.2 s and then at 900.2 s.
    await pass(899_000)
    expect(form.isExpired.value).toBe(false)
    await pass(1000)
    expect(form.isExpired.value).toBe(true)
    const keys = ['flightContact', 'selectedCoupon', 'priceVerification']
    // The records must exist first, or finding nothing after the stop would prove nothing.
    expect(keys.map(stored)).not.toContain(null)
    scope.stop()
    expect(keys.map(stored)).toEqual([null, null, null])
  })
})

describe('the price', () => {
  // Nobody and ann alone both count as one adult, so her tap asks nothing. Four passengers make
  // 211, the unchanged return repeats it and a child alone is not asked. Taking the child out
  // leads back to 100, which is asked again because 211 was the last price. The passengers are
  // fetched at the start and on each of the three returns.
  it('is asked once for each new mix, and not for one that can not fly', async () => {
    const form = await open()
    await tap(form, 'ann')
    await comeBackWith({ zyvra_store_selectedPassengers: [ann, bea, child('kid'), infant('tot')] })
    await comeBackWith({})
    await comeBackWith({ zyvra_store_selectedPassengers: [child('kid')] })
    await tap(form, 'kid')
    const mixes = asked('priceVerification').map(({ body }) =>
      [body.adultCount, body.childCount, body.infantCount].join(''),
    )
    expect(mixes).toEqual(['100', '211', '100'])
    expect(asked('passengers')).toHaveLength(4)
  })

  it.each(['answer', 'fail'] as const)(
    'is the newest one, however an older request ends: %s',
    async (end) => {
      const form = await open()
      answers.priceVerification = 'held'
      // Ann alone keeps the mix of the start, bea makes 200 and kid 210, so the second and third
      // requests are the older and the newer one. The last tap leaves ann in, as three are
      // expected.
      await tap(form, 'ann', 'bea', 'kid', 'ann')
      expect(form.selection.passengers).toHaveLength(3)
      const [, older, newer] = asked('priceVerification')
      await newer!.answer(verifiedPrice({ totalPrice: 2500 }))
      // The older request ends last, with a price or an error, and must neither replace 2500 nor
      // change the phase.
      await older![end](verifiedPrice({ totalPrice: 2000 }))
      expect(form.verification).toMatchObject({ phase: 'verified', price: { totalPrice: 2500 } })
    },
  )

  it('caps the passengers at its seats, and asks about a ticket limit once', async () => {
    const ruleList = [{ ticketLimit: true, specialTicket: { type: '学生票', ticketLimitNote: '限学生' } }]
    const form = await open({ priceVerification: verifiedPrice({ remainSeat: 2, ruleList }) })
    expect(form.notices.limitDialog).toMatchObject({ isOpen: true, content: 'question' })
    form.notices.limitDialog.close()
    // The third tap finds both seats taken. Ann comes first although bea was tapped first, and the
    // new verification brings the limit again without reopening the dialog.
    await tap(form, 'bea', 'ann', 'kid')
    expect(form.selection.passengers.map(({ guid }) => guid)).toEqual(['ann', 'bea'])
    expect(form.notices.limitDialog.isOpen).toBe(false)
  })
})

describe('another supplier', () => {
  // Buys baggage from the first offer, then lets the verification for one more passenger fail. As
  // there is another offer, the failure counts as sold out and the switch can begin. Later
  // verifications stay held.
  async function switchWith(guid: string) {
    const form = await open()
    await tap(form, 'ann')
    await buyBaggage(form)
    answers.priceVerification = 'held'
    await tap(form, guid)
    await newest('priceVerification').fail()
    expect(form.verification.phase).toBe('soldOut')
    form.verification.chooseOta(form.offer.others[0]!)
    await pass()
    return form
  }

  it('brings its own session, price and baggage, without a new verification', async () => {
    const form = await switchWith('bea')
    expect(asked('priceVerificationExpress').map(({ body }) => body)).toMatchObject([
      { productId: 'other', adultCount: 2 },
    ])
    // These are the start and the failed one; the express answer brings its price along. The 100
    // of baggage is gone, and 1200 less 50 leaves 1150.
    expect(asked('priceVerification')).toHaveLength(2)
    expect(form.bill.value).toMatchObject({ baggage: 0, total: 1150 })
    await buyBaggage(form)
    await order(form)
    expect(newest('createOrder').body).toMatchObject({
      sessionId: 'S-other',
      passengers: [{ baggageOptions: [{ baggage: { code: 'other-20', fee: 70 } }] }, { baggageOptions: [] }],
    })
  })

  // Both types were chosen, but the new supplier has only the travel insurance, under another
  // code. One choice moves over by its type and the other falls away: 2 x 45 is 90.
  it('brings its own insurances, and the choice moves to them', async () => {
    const own = [insurance('INTER_TRAVEL', { insuranceCode: 'new', price: 45 })]
    const form = await open({
      priceVerificationExpress: {
        ...USUAL.priceVerificationExpress,
        comboFormGenerationOutput: formOf('S-other', own),
      },
    })
    await tap(form, 'ann')
    INSURANCES.forEach((_, index) => form.insurances.toggle(index))
    answers.priceVerification = { remainSeat: 0 }
    await tap(form, 'bea')
    form.verification.chooseOta(form.offer.others[0]!)
    await pass()
    expect([form.insurances.codes, form.bill.value?.insurance]).toEqual([['new'], 90])
  })

  it('leaves the gift packages as the member chose them, also when their list is late', async () => {
    const listParcels = {
      parcels: ['A', 'B'].map((parcelId) => ({ type: 'COUPON', parcelId, salePrice: 9 })),
    }
    const bookingItems = ['first', 'other', 'third'].map(offer)
    const form = await open({ listParcels }, { bookingItems })
    form.parcels.list.forEach((parcel) => form.parcels.toggle(parcel))
    answers = { ...answers, priceVerification: { remainSeat: 0 }, listParcels: 'held' }
    // Ann alone asks nothing, so kid is tapped as well to start a verification; with no seats left
    // it sells out the current offer. The first round moves to `other`, the second to `third`.
    for (const guid of ['ann', 'bea']) {
      await tap(form, guid, 'kid')
      form.verification.chooseOta(form.offer.others[0]!)
      await pass()
    }
    expect([form.offer.current, form.parcels.list]).toEqual([offer('third'), []])
    // Each pack was toggled once before the switches. The list of the last offer comes late, and
    // that choice must still be applied to it.
    await newest('listParcels').answer(listParcels)
    expect(form.parcels.list.map(({ selected }) => selected)).toEqual([false, true])
  })

  describe('after receipts were asked for by e-mail', () => {
    const sentBy = (transportType: string, invoiceTotalFlag = true) =>
      verifiedPrice({
        invoiceTotalFlag,
        invoiceExpressFee: 15,
        insuranceInvoiceMsgs: [],
        supplierInvoiceMsg: {
          name: '行程单',
          transportType,
          invoiceMsg: { taxPrice: 5, invoiceItems: [{ invoiceType: 'TravelItinerary' }] },
        },
      } as Partial<VerifiedPrice>)
    const mailed = {
      invoiceChosen: ['FLIGHTS'],
      email: 'lin@example.com',
      payType: 'FREE',
      pageState: { voucherTypeCheckBoxList: [{ type: 'Flight', selected: true }] },
    }

    async function switchTo(priceVerificationOutput: VerifiedPrice) {
      const form = await open({
        priceVerification: sentBy('Email'),
        priceVerificationExpress: { comboFormGenerationOutput: formOf('S-other'), priceVerificationOutput },
      })
      await comeBackWith({ reimbursementVoucherInfo: mailed })
      answers.priceVerification = { remainSeat: 0 }
      await tap(form, 'ann', 'bea')
      form.verification.chooseOta(form.offer.others[0]!)
      await pass()
      return form
    }

    // The request was complete for an e-mail, but posting needs an address, so the order stops
    // with a message until one is given. The postage of 15 then joins the request.
    it('who posts them gets no order without an address', async () => {
      const form = await switchTo(sentBy('Express'))
      await order(form)
      expect(asked('createOrder')).toEqual([])
      expect(document.querySelector('[role=status]')?.textContent).toMatch(/^报销凭证：请选择/)

      const address = { isSelectAddress: true, name: '林', phone: '138', postalCode: '1', address: '长安街' }
      await comeBackWith({ reimbursementVoucherInfo: { ...mailed, ...address } })
      await order(form)
      expect(newest('createOrder').body.invoiceInfo).toMatchObject({ postFee: 15, address: '长安街' })
    })

    // The price is 1000 less 50. The receipt adds its tax of 5, which goes when the supplier has
    // no receipts.
    it.each([
      ['mails them too keeps the request', true, { email: mailed.email }, 955],
      ['has none charges for none', false, null, 950],
    ])('who %s', async (_, hasReceipts, invoiceInfo, total) => {
      const form = await switchTo(sentBy('Email', hasReceipts))
      await comeBackWith({})
      await order(form)
      expect(newest('createOrder').body).toMatchObject({ invoiceInfo })
      expect(form.bill.value?.total).toBe(total)
    })
  })

  it("does not show the first one's ticket limit", async () => {
    const ruleList = [{ ticketLimit: true, specialTicket: { type: '学生票', ticketLimitNote: '限学生' } }]
    const form = await open({ priceVerification: verifiedPrice({ ruleList }) })
    answers.priceVerification = { remainSeat: 0 }
    await tap(form, 'ann', 'bea')
    expect(form.notices.ticketLimit?.type).toBe('学生票')
    form.verification.chooseOta(form.offer.others[0]!)
    // No time passes after the choice, so the notice must go at once and not with the new price.
    expect(form.notices.ticketLimit).toBeUndefined()
  })

  // Unlike the switch for two adults, one with an infant has the new session verified too. That
  // request is held, hence the phase, and the slice skips the start and the failed one.
  it('is verified once more for an infant', async () => {
    const form = await switchWith('tot')
    expect(form.verification.phase).toBe('verifying')
    expect(asked('priceVerification').slice(2)).toMatchObject([
      { body: { sessionId: 'S-other', infantCount: 1 } },
    ])
  })
})

describe('coupons', () => {
  // The baggage counts towards the price the coupons are asked for, 1000 + 100. It survives the
  // new verification after bea joins: 1100 - 50 = 1050.
  it('are asked for the price with its baggage, which a new verification keeps', async () => {
    const form = await open()
    await tap(form, 'ann')
    await buyBaggage(form)
    expect(newest('listCoupons').body).toMatchObject({
      price: 1100,
      contact: '138',
      customers: ['E-ann'],
      userId: 'G',
    })
    await tap(form, 'bea')
    expect(form.bill.value).toMatchObject({ baggage: 100, total: 1050 })
  })

  // Choosing B asks nothing new, and B stays while it is listed. With only C and D on offer the
  // first takes over and is stored. A refusal lasts through the next list; the failed request ends
  // it, and the list after that sets D. Kid's taps just change the mix, so that the coupons are
  // asked for again.
  it('keep the choice while it fits, and a refusal until a request fails', async () => {
    const form = await open()
    const choose = (selectedCoupon: unknown) => (form.coupons.openList(), comeBackWith({ selectedCoupon }))
    const requests = questions.length
    await choose(coupon('B'))
    expect(opened()).toEqual([expect.stringContaining('couponAssignmentId=A-A')])
    expect(questions).toHaveLength(requests)
    await tap(form, 'ann')
    expect(form.coupons.coupon?.couponId).toBe('B')
    answers.listCoupons = couponsOf('C', 'D')
    await tap(form, 'bea')
    expect(stored('selectedCoupon')).toEqual(coupon('C'))

    await choose(null)
    await tap(form, 'kid')
    expect(form.coupons.coupon).toBeNull()
    answers.listCoupons = { resultCode: 500 }
    await tap(form, 'kid')
    answers.listCoupons = couponsOf('D')
    await tap(form, 'kid')
    expect(form.coupons.coupon?.couponId).toBe('D')
  })

  // The two copies share their coupon id and differ in the assignment, so comparing coupon ids
  // alone would pick the first. Once the chosen copy is gone, the other one takes its place.
  it('stay with the copy that was chosen, while the member has it', async () => {
    const copies = ['A-1', 'A-2'].map((couponAssignmentId) => coupon('A', { couponAssignmentId }))
    const form = await open({ listCoupons: { ...couponsOf(), couponList: copies } })
    form.coupons.openList()
    await comeBackWith({ selectedCoupon: copies[1] })
    expect(form.coupons.coupon).toEqual(copies[1])
    answers.listCoupons = { ...couponsOf(), couponList: [copies[0]] }
    await tap(form, 'ann')
    expect(form.coupons.coupon).toEqual(copies[0])
  })

  // The stored record still holds A after the return, but A is no longer listed. It must count
  // neither in the total nor in the order.
  it('do not come back from the storage once they no longer fit', async () => {
    const form = await open()
    answers.listCoupons = couponsOf()
    await tap(form, 'ann')
    form.coupons.openList()
    await comeBackWith({})
    expect(stored('selectedCoupon')).toEqual(coupon('A'))
    await order(form)
    expect([form.bill.value?.total, newest('createOrder').body.couponId]).toEqual([1000, ''])
  })
})

describe('insurances', () => {
  const receiptFor = (...types: string[]) => ({
    invoiceChosen: types.map((type) => (type === 'Flight' ? 'FLIGHTS' : 'INSURANCE')),
    address: '长安街 1 号',
    pageState: { voucherTypeCheckBoxList: types.map((type) => ({ type, selected: true })) },
  })
  const receiptTypes = () => stored('reimbursementVoucherInfo').pageState.voucherTypeCheckBoxList

  // Two passengers at 30 make 60, and posting the insurance receipt costs 10. With nobody selected
  // the insurance ends, and with it its part of the receipt request and the address; ann's return
  // does not revive it. The flight receipt stays.
  it('follow the passengers, and their receipt goes with the last one', async () => {
    const form = await open()
    await tap(form, 'ann')
    form.insurances.toggle(0)
    await comeBackWith({ reimbursementVoucherInfo: receiptFor('Flight', 'Insurance') })
    await tap(form, 'bea')
    expect(form.bill.value).toMatchObject({ insurance: 60, postage: 10 })
    await comeBackWith({ zyvra_store_selectedPassengers: [] })
    await tap(form, 'ann')
    expect(form.bill.value).toMatchObject({ insurance: 0, postage: undefined })
    expect(stored('reimbursementVoucherInfo')).toMatchObject({ invoiceChosen: ['FLIGHTS'], address: '' })
  })

  // The usual price offers a receipt for the travel insurance only. Ticking the accident insurance
  // leaves the list alone, and ticking the other adds its entry unselected, so the member still
  // has to ask for it.
  it('join the receipt request only if they come with a receipt', async () => {
    const form = await open()
    await tap(form, 'ann')
    await comeBackWith({ reimbursementVoucherInfo: receiptFor('Flight') })
    form.insurances.toggle(1)
    await pass()
    expect(receiptTypes()).toHaveLength(1)
    form.insurances.toggle(0)
    await pass()
    expect(receiptTypes()[1]).toEqual({
      type: 'Insurance',
      selected: false,
      name: '保险发票',
      value: ['code INTER_TRAVEL'],
    })
  })

  // The second cover costs 60, the insurance by itself 30. However it is given up, ticking it
  // again must start from 30 with neither cover selected.
  it.each<[string, (form: Form) => unknown]>([
    ['is unticked', ({ insurances }) => insurances.toggle(0)],
    ['loses its last passenger', (form) => tap(form, 'bea')],
    ['is given up for the order', ({ insuranceChecks }) => insuranceChecks.answerAge(true)],
    [
      'comes back with nobody',
      ({ insurances }) =>
        comeBackWith({ insurance: insurances.list.map((one) => ({ ...one, passenger: [] })) }),
    ],
  ])('without a default cover begin anew when one %s', async (_, giveUp) => {
    const bookingSubProducts = [40, 60].map((price) => ({ subProductId: `for ${price}`, price }))
    const travel = insurance('INTER_TRAVEL', { bookingSubProducts } as Partial<Insurance>)
    const form = await open({ generateForm: formOf('S-covers', [travel]) })
    await tap(form, 'bea')
    form.insurances.toggle(0)
    form.insurances.choose(0, 1)
    expect(form.bill.value?.insurance).toBe(60)
    await giveUp(form)
    if (!form.selection.passengers.length) await tap(form, 'bea')
    form.insurances.toggle(0)
    expect([form.bill.value?.insurance, form.insurances.list]).toMatchObject([
      30,
      [{ totalPrice: 30, insuranceSubCode: '', bookingSubProducts: Array(2).fill({ selected: false }) }],
    ])
  })

  // The travel insurance comes back for the child only, which opens the age dialog and holds the
  // order. Giving it up lets the order go on by itself, and the receipt request loses its
  // insurance part and the postage. The stored insurances and invoice record are used up on the
  // return.
  it('for a child alone stop the order, until they are given up', async () => {
    const form = await open()
    await tap(form, 'ann', 'kid')
    const insurance = form.insurances.list.map((one, index) => ({
      ...one,
      passenger: index ? [] : [child('kid')],
    }))
    const reimbursementVoucherInfo = receiptFor('Flight', 'Insurance')
    await comeBackWith({ insurance, reimbursementVoucherInfo, invoiceInfo: { taxId: '1' } })
    expect([stored('insurance'), stored('invoiceInfo')]).toEqual([null, null])
    form.book()
    expect([form.insuranceChecks.ageDialog.isOpen, form.order.step.name]).toEqual([true, 'editing'])
    form.insuranceChecks.answerAge(true)
    await pass(30)
    expect(form.order.request).toMatchObject({
      passengers: [{ insurances: [] }, { insurances: [] }],
      invoiceInfo: { invoiceChosen: ['FLIGHTS'], payType: 'FREE', postFee: 0 },
    })
  })

  // Reading a field of the null entries would throw, so the form has to get past them and keep
  // both its insurances and the 950.
  it('stay as they are when the side pages leave damaged records', async () => {
    const form = await open()
    await comeBackWith({
      insurance: [{ insuranceType: 'INTER_TRAVEL', bookingSubProducts: [null] }],
      reimbursementVoucherInfo: { invoiceChosen: [], pageState: { voucherTypeCheckBoxList: [null] } },
    })
    expect([form.insurances.list.length, form.bill.value?.total]).toEqual([2, 950])
  })

  // Accepting ticks the travel insurance but sends nothing yet. The second booking goes on to the
  // confirmation, even with nothing ticked.
  it('are suggested once', async () => {
    const form = await open()
    await tap(form, 'ann')
    form.book()
    form.insuranceChecks.answerSuggestion(true)
    expect([form.insurances.codes, form.order.step.name]).toEqual([['code INTER_TRAVEL'], 'editing'])
    form.insurances.toggle(0)
    form.book()
    expect(form.order.step.name).toBe('confirming')
  })

  // The first two of the list are both travel insurances. The toggles leave the second one on, so
  // giving up the first must not look like having none of that type.
  it('are not suggested while one is chosen, also after another of its type was given up', async () => {
    const both = [insurance('INTER_TRAVEL'), insurance('INTER_TRAVEL', { insuranceCode: 'other' })]
    const form = await open({ generateForm: formOf('S-both', [...both, ...INSURANCES]) })
    await tap(form, 'ann')
    for (const index of [0, 1, 0]) form.insurances.toggle(index)
    form.book()
    expect(form.order.step.name).toBe('confirming')
  })
})

describe('the order', () => {
  const PAYMENT = { topay: { result: { payParams: {} } } }

  async function filled(answers = {}) {
    const form = await open({ ...PAYMENT, ...answers })
    await tap(form, 'ann')
    return form
  }

  it('tells what is missing, the first thing first', async () => {
    const form = await open({ priceVerification: 'held', contacts: { result: [] } })
    // Books again each time and reads the message. Each step supplies one thing so that the next
    // lack shows: price, passengers, a party that may travel, contact.
    const said = () => (form.book(), document.querySelector('[role=status]')?.textContent)
    expect(said()).toBe('正在获取最新价格')
    await newest('priceVerification').answer(verifiedPrice())
    expect(said()).toBe('请添加旅客')
    useStore().SET_SELECTEDPASSENGERS({ value: [child('kid')] })
    expect(said()).toBe('请添加符合条件的旅客')
    useStore().SET_SELECTEDPASSENGERS({ value: [ann] })
    expect(said()).toBe('请添加联系人')
  })

  it.each(['answer', 'animation'])(
    'goes out once and is paid when both have ended, the %s first',
    async (first) => {
      const form = await filled({ createOrder: 'held' })
      // Not awaited: it runs up to its first wait, so the second confirmation follows in the same
      // instant, before any timer. The third attempt comes while the request is held. Only one
      // request may result.
      const sending = sendOrder(form)
      form.order.confirm()
      await sending
      await sendOrder(form)
      const ends = [
        () => newest('createOrder').answer(CREATED),
        () => (form.order.animationFinished(), pass()),
      ]
      if (first === 'animation') ends.reverse()
      await ends[0]!()
      expect([form.order.step.name, asked('topay')]).toEqual(['creating', []])
      await ends[1]!()
      expect(asked('createOrder')).toMatchObject([{ headers: { 'Timeline-Version': 'OW' } }])
      expect(asked('topay')).toMatchObject([{ body: { comboOrderId: 'O-1' } }])
      expect(opened()).toEqual([expect.stringMatching(/paymentSuccess.*comboOrderId=O-1&source=booking/)])
    },
  )

  // An answer without payment data counts like a refused one: the order exists, so its details are
  // opened and not the payment result.
  it.each([{}, { resultCode: 500 }])(
    'is shown uncovered when its payment request answers %o',
    async (topay) => {
      const form = await filled({ topay })
      await order(form)
      expect([form.payment.isCovered, form.order.step.name]).toEqual([false, 'editing'])
      expect(opened()).toEqual([expect.stringMatching(/orderDetails.*comboOrderId=O-1&source=payRes/)])
    },
  )

  // An error code fails the order even with an id in the answer, and so does a good code without
  // an id.
  it.each([{ ...CREATED, resultCode: 509 }, OK])('has failed with the answer %o', async (createOrder) => {
    const form = await filled({ createOrder })
    await order(form)
    expect([form.order.step.name, asked('topay')]).toEqual(['failed', []])
  })

  it('without an answer closes the form, and the next one starts anew', async () => {
    const form = await filled({ createOrder: 'held', balance: { balance: 20 } })
    await buyBaggage(form)
    form.insurances.toggle(0)
    form.usesCashback.value = true
    await comeBackWith({
      selectedCoupon: coupon('B'),
      flightContact: { guid: 'D', lastName: 'WU', mobile: '139' },
      reimbursementVoucherInfo: { invoiceChosen: ['FLIGHTS'], pageState: {} },
    })
    await order(form)
    await newest('createOrder').fail()
    form.order.closeFailure()
    expect(hostCalls.at(-1)![0]).toBe('mynavigator.pop')

    // Neither the storage nor the store is reset by the test between the two forms, so whatever
    // the first one leaves behind would show in the next. Contact and coupon must be back at C and
    // A, and the total at 950.
    scope.stop()
    scope = effectScope()
    const next = await open()
    expect([next.selection.passengers, next.insurances.codes, next.receipt.request]).toEqual([[], [], null])
    expect([next.contact.current?.guid, next.coupons.coupon?.couponId]).toEqual(['C', 'A'])
    expect([next.usesCashback.value, next.bill.value?.total]).toEqual([false, 950])
  })

  // Late answers still change the bill while the confirmation is open: 1000 - 50 + 9.9 - 20 =
  // 939.9. The order must carry what is shown when it is confirmed, not when booking began.
  it('costs what the price bar shows when it is confirmed', async () => {
    const form = await filled({ listCoupons: 'held', listParcels: 'held', balance: 'held' })
    form.usesCashback.value = true
    form.book()
    form.insuranceChecks.answerSuggestion(false)
    expect([form.order.step.name, form.bill.value?.total]).toEqual(['confirming', 1000])
    await newest('listCoupons').answer(couponsOf('A'))
    await newest('listParcels').answer({ parcels: [{ type: 'COUPON', parcelId: 'pack', salePrice: 9.9 }] })
    await newest('balance').answer({ balance: 20 })
    expect(form.bill.value?.total).toBe(939.9)
    form.order.confirm()
    await pass(100)
    expect(newest('createOrder').body).toMatchObject({
      couponId: 'A',
      parcels: [{ id: 'pack' }],
      cashBackUsed: 20,
    })
  })

  // The coupon leaves 950 and one yuan must remain, so 949 of the 5000 are spent.
  it('spends no more cashback than the flight costs', async () => {
    const form = await filled({ balance: { balance: 5000 } })
    form.usesCashback.value = true
    await order(form)
    expect([form.bill.value?.total, newest('createOrder').body.cashBackUsed]).toEqual([1, 949])
  })

  it('leaves the form when the price has changed twice', async () => {
    const form = await filled({ createOrder: { resultCode: 500, errorCode: 'E01' } })
    // `leavings` is how often the form has been left after each round: not after the first change,
    // once after the second.
    for (const leavings of [0, 1]) {
      await order(form)
      form.order.closeFailure()
      expect(hostCalls.filter(([name]) => name === 'mynavigator.pop')).toHaveLength(leavings)
    }
  })

  it('replaces an unpaid one with the very same request', async () => {
    const form = await filled({ createOrder: { resultCode: 500, errorCode: 'E30' } })
    await order(form)
    form.order.replaceDuplicate()
    // A repeated call must send nothing, as the comparison below allows a single replacement.
    form.order.replaceDuplicate()
    await pass(100)
    const [first, ...others] = asked('createOrder').map(({ body }) => body)
    expect(others).toEqual([{ ...first, orderAction: 'CANCEL_AND_CREATE' }])
  })

  // The request carries the answer's `orderNo`, N-1, under `comboOrderId`. Its failure must not
  // keep the form from going back to the first step and to editing.
  it('is given up at a higher price, whether or not the gateway hears of it', async () => {
    const form = await filled({
      createOrder: { ...CREATED, priceChangedAmount: 120, totalPrice: 1070 },
      abandon: 'held',
    })
    await order(form)
    await pass(300)
    void form.order.declineRise()
    await pass()
    await newest('abandon').fail()
    expect(newest('abandon').body).toEqual({ comboOrderId: 'N-1' })
    expect(hostCalls.at(-1)).toMatchObject([
      'mynavigator.resetTo',
      [expect.stringContaining('timelineStepOne')],
      undefined,
    ])
    expect(form.order.step.name).toBe('editing')
  })
})
