// @vitest-environment happy-dom
import { startHost } from '@engine/testing'
import { settings } from '@flight/constants/settings'
import { afterEach, expect, it, vi } from 'vitest'
import { askProxy, hasProxy, sendEitherWay } from './host-proxy'

const METHOD = 'scriptRefundCancelTicket'
const { hostMethodPrefix } = settings

// The settings are one object shared by all tests, so a prefix changed in one of them has to be
// put back.
afterEach(() => void Object.assign(settings, { hostMethodPrefix }))

it('prefers the host, which hands on a refusal as an answer, with its code as a text or not', async () => {
  const client = vi.fn(async () => ({ resultCode: 200 }))
  const calls = startHost({ [`apiModule.${METHOD}`]: { status: 200, result: '{"resultCode":"510"}' } })
  // The host's status is 200, so the refusal completes the call, and its code `"510"` arrives as
  // the number 510.
  expect(await sendEitherWay(METHOD, client, { lang: 'zh' })).toEqual({ resultCode: 510 })
  expect(calls).toEqual([[`apiModule.${METHOD}`, '{"lang":"zh"}']])
  expect(client).not.toHaveBeenCalled()

  startHost({})
  expect(await sendEitherWay(METHOD, client, { lang: 'zh' })).toEqual({ resultCode: 200 })
  // Without the method there is no status at all; `toEqual` treats the undefined one as missing.
  await expect(askProxy(METHOD, {})).rejects.toEqual({})
})

// A good body does not help a status of 500, and a status of 200 does not help a body without a
// readable object. The text `null` parses, but is no answer either.
it.each([
  { status: 500, result: '{"resultCode":200}' },
  { status: 800, result: '' },
  { status: 200, result: '' },
  { status: 200, result: '<html>' },
  { status: 200, result: 'null' },
  undefined,
])('fails for %j', async (answer) => {
  startHost({ [`apiModule.${METHOD}`]: answer })
  await expect(askProxy(METHOD, {})).rejects.toEqual({ status: answer?.status })
})

it('finds the methods of a host whose names begin with another word', async () => {
  settings.hostMethodPrefix = 'page'
  // With the prefix `page`, `scriptRefundCancelTicket` is looked up as `pageRefundCancelTicket`,
  // while callers keep using the first name.
  startHost({ 'apiModule.pageRefundCancelTicket': { status: 200, result: '{"resultCode":200}' } })
  expect(hasProxy(METHOD)).toBe(true)
  expect(await askProxy(METHOD, {})).toEqual({ resultCode: 200 })
})
