/*
 * Feeds pages with stored records and queries of the wrong shape and checks that they still come
 * up without flaws. A phone is opened with the damaged data, the page on top is left to settle,
 * and flawsOf lists what is wrong with it. An empty list is the pass mark, except for a damaged
 * search, where a page with nothing to see is the right outcome.
 */
import { expect, it } from 'vitest'
import { asQuery, delayInsurance, wei } from './support/extras'
import { openPhone, type Phone, type PhoneOptions } from './support/phone'
import { flawsOf } from './support/screen'
import { BEIJING, search } from './support/searches'

const roundTrip = search({ tripType: 'RT', returnDate: '2031-05-15' })
const nullLegs = search({ tripType: 'CT', segments: [null, null] })

/**
 * Looks at whatever page is on top, so it works without knowing the page's name. Settling comes
 * first, as an error may appear only after the data has been read.
 */
async function flawsOnTop(phone: Phone) {
  const frame = await phone.top()
  await frame.waitForLoadState()
  await phone.settled()
  return flawsOf(frame)
}

// Each case gives its description, the page to open and the options that carry the damage.
it.each<[string, string, PhoneOptions]>([
  ['months that are none', 'calendar', { storage: { calendarMessage: { months: [null, 7] } } }],
  ['a day that does not exist', 'calendar', { lang: 'EN', query: { depDate: '2027-13-45' } }],
  [
    'steps of another form',
    'timelineStepTwo',
    { storage: { searchCondition: roundTrip, stepList: [7, {}] } },
  ],
  [
    'queues that are no lists',
    'timelineStepOne',
    { member: '1', storage: { searchCondition: search(), favorAddList: 7, favorRemoveList: [null] } },
  ],
  ['searches without legs', 'flights', { storage: { searchHistory: [nullLegs, null] } }],
  [
    'insurances with records as texts',
    'insurancesSelection',
    {
      query: asQuery({
        passengers: [{ ...wei, familyName: {} }],
        insurances: [
          {
            ...delayInsurance,
            bookingSubProducts: [{ selected: true, price: 5, priceDetails: [{ flightNo: {}, price: 5 }] }],
          },
        ],
      }),
    },
  ],
  [
    'receipts with a record as their name',
    'reimbursementVoucher',
    { query: asQuery({ queryData: { supplierInvoiceMsg: { name: {} } } }) },
  ],
])('survives %s on the page %s', async (_, page, options) => {
  expect(await flawsOnTop(await openPhone({ ...options, page }))).toEqual([])
})

it('counts a damaged search as none, which has no results to show', async () => {
  const phone = await openPhone()
  async function flawsFor(searchCondition: unknown) {
    await phone.store({ searchCondition })
    await phone.start('timelineStepOne')
    return flawsOnTop(phone)
  }
  // Exactly one flaw is expected: the page is blank, but it must not report an error besides. The
  // same phone then shows results for a sound search, so the damage leaves nothing behind.
  expect(await flawsFor(search({ depCity: null }))).toEqual(['nothing to see'])
  expect(await flawsFor(search({ depDate: 7 }))).toEqual(['nothing to see'])
  await phone.back()
  expect(await phone.stack()).toEqual([])
  expect(await flawsFor(search())).toEqual([])
})

it('offers the cities beside a bad entry', async () => {
  // The bad entries stand before and after the good one, so 成都 appears only if each entry is
  // judged by itself. The stored history is damaged in the same way around 北京.
  const hot = [null, { ...BEIJING, c: 'CTU', d: '成都' }, { c: 'XIY', d: {} }]
  const phone = await openPhone({
    page: 'city',
    storage: { mainlandCityHistory: [null, BEIJING] },
    prepare: (page) => page.route('**/find-hot', (route) => route.fulfill({ json: { result: { hot } } })),
  })
  const picker = await phone.shows('flightCity')
  for (const name of ['北京', '成都']) await picker.getByText(name, { exact: true }).waitFor()
  expect(await flawsOf(picker)).toEqual([])
})
