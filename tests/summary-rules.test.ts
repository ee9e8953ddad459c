/*
 * Checks where the two rule pages take their rules from: a request, the storage or the query. Each
 * source carries a text of its own, so the text on the screen tells which one was used. Requests
 * are answered by routes set up in `prepare`, so no case depends on real rules.
 */
import { expect, it } from 'vitest'
import { openPage, type PhoneOptions } from './support/phone'
import { tapText } from './support/screen'

const RULES = '**/rule/get'
const NO_RULES = '暂无退改签规则'

const listOf = (desc: string) => [{ name: '退票', desc }]
const rulelist = JSON.stringify(listOf('from the query'))
const hostRules = { 'host:FLIGHTS_RULE_LIST': listOf('from the host') }

/**
 * Echoes the posted `source` and `lang` as the rule's text. Thus "verify-pretty ZH" proves that a
 * request was made and also that `verify` was sent on as `verify-pretty`.
 */
const prepare: PhoneOptions['prepare'] = (page) =>
  page.route(RULES, (route) => {
    const { source, lang } = route.request().postDataJSON()
    return route.fulfill({ json: listOf(`${source} ${lang}`) })
  })

// Several cases offer two sources at once to fix their order: the host's rules win over the query,
// for instance. A `rulelist` that is cut off or has another shape must end in the notice, not in a
// broken page.
it.each<[string, PhoneOptions, string]>([
  ['flightOtaRuleNew', { query: { rulelist, productId: 'P', source: 'verify' } }, 'verify-pretty ZH'],
  ['flightOtaRuleNew', { query: { rulelist }, storage: hostRules }, 'from the host'],
  ['flightOtaRuleNew', { query: { rulelist } }, 'from the query'],
  ['flightOtaRuleNew', { query: { rulelist, productId: 'P' }, platform: 'ios' }, 'from the query'],
  ['flightOtaRuleNew', { query: { rulelist: '{"rules' }, platform: 'ios' }, NO_RULES],
  ['flightOtaRule', { query: { rulelist, productId: 'P' }, lang: 'EN' }, 'search-upgrade EN'],
  [
    'flightOtaRule',
    { query: { productId: 'P' }, storage: { rulelist: listOf('from storage') } },
    'from storage',
  ],
  ['flightOtaRule', { query: { rulelist: '{"rules":{"refund":{"name":"退票"}}}' } }, NO_RULES],
])('%s with %j shows "%s"', async (page, options, text) => {
  const { frame } = await openPage(page, { ...options, prepare })
  await frame.getByText(text).waitFor()
})

it("uses the host's rules for one visit", async () => {
  const { phone, frame } = await openPage('flightOtaRuleNew', { storage: hostRules })
  await frame.getByText('from the host').waitFor()
  // The entry is emptied, not removed, so a later visit finds no rules of an earlier offer.
  expect(await phone.stored('host:FLIGHTS_RULE_LIST')).toEqual({})
})

it('shows each leg of a domestic round trip under its tab, which stays in view', async () => {
  // Eighty lines of text make the page long enough to scroll; otherwise the check of the tabs'
  // position would prove nothing.
  const leg = (desc: string) => ({
    segmentRuleList: [{ adultRuleInfo: { refund: { desc }, other: { desc: '很长的说明\n'.repeat(80) } } }],
  })
  const json = { domestic: true, rules: [leg('去程免费'), leg('返程收费')], status: 200, msg: 'success' }
  const { frame } = await openPage('flightOtaRuleNew', {
    query: { productId: 'P' },
    prepare: (page) => page.route(RULES, (route) => route.fulfill({ json })),
  })
  await frame.getByText('去程免费').waitFor()
  await tapText(frame, '返程说明')
  await frame.getByText('返程收费').waitFor()
  await frame.locator('.i-root-content').evaluate((content) => content.scrollTo(0, 900))
  // After scrolling by 900 pixels, a top of 0 means that the tabs stick to the upper edge.
  expect(await frame.getByRole('tablist').evaluate((tabs) => tabs.getBoundingClientRect().top)).toBe(0)
})

it("doesn't take a failed request for an offer without rules", async () => {
  const { frame } = await openPage('flightOtaRuleNew', {
    query: { productId: 'P' },
    prepare: (page) => page.route(RULES, (route) => route.fulfill({ status: 500 })),
  })
  // The notice about the network must appear here, not `NO_RULES`, which would tell the traveller
  // something untrue about the offer.
  await frame.getByText('网络已失联').waitFor()
})
