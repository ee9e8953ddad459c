// @vitest-environment happy-dom
import { hostedPage, startHost } from '@engine/testing'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { startGateway } from '../../../gateway/testing'

let gateway: Awaited<ReturnType<typeof startGateway>>
/**
 * Counts every request that reaches the gateway, refused ones included.
 */
let refreshes: number

/**
 * Records are written as JSON, so the flag 'true' lies in the storage with its quotes.
 */
const store = (records: Record<string, unknown>) => {
  for (const [key, record] of Object.entries(records)) localStorage.setItem(key, JSON.stringify(record))
}

/**
 * A key that was never stored reads as null.
 */
const stored = (key: string) => JSON.parse(localStorage.getItem(key) ?? 'null') as unknown

/** A page in this host, and what it asks of the host's navigator. */
async function openPage(answers: Record<string, unknown> = {}, appName = 'vumi') {
  const hostCalls = startHost(
    {
      'mynavigator.push': undefined,
      'mynavigator.resetTo': undefined,
      'mynavigator.goToFlightHome': undefined,
      ...answers,
    },
    { appName },
  )
  // `session.ts` remembers in module variables that it is returning or has pushed the flight home.
  // Without fresh modules, a push in one case would suppress the push in the next.
  vi.resetModules()
  const { usePage } = await import('./index')
  // Reduces each navigator call to its method and the bare bundle names: an address ending in
  // `/memberLogin.html` becomes `memberLogin`. Lists are joined with commas, and a plain argument
  // such as `true` turns into text.
  const visited = () =>
    hostCalls
      .filter(([name]) => String(name).startsWith('mynavigator'))
      .map(([name, target]) => [
        String(name).split('.')[1],
        [target]
          .flat()
          .map((address) => String(address).replace(/^.*\/|\.html.*$/g, ''))
          .join(),
      ])
  return { ...usePage(), visited, instance: hostedPage() }
}

const text = () => document.body.textContent

beforeEach(async () => {
  localStorage.clear()
  document.body.innerHTML = ''
  refreshes = 0
  gateway = await startGateway(async (request, response) => {
    refreshes += 1
    let body = ''
    for await (const part of request) body += part
    // An empty refresh token is refused, as there is no login to renew.
    if (!JSON.parse(body).refreshToken) return response.writeHead(401).end()
    response.end(
      JSON.stringify({ resultCode: 200, data: { token: 'new', expires_in: 7200, refresh_token: 'r2' } }),
    )
  })
})

afterEach(() => {
  gateway.stop()
  vi.useRealTimers()
})

describe('the token', () => {
  // An expiry equal to the present moment already counts as expired, yet the empty records of a
  // logout must not cause a request. The times are worked out when the table is built, so the
  // valid token has a minute to spare.
  it.each([
    ['of a visitor', {}, undefined, 0],
    ['after a logout', { token: '', refresh_token: '', expires_in: Date.now() }, undefined, 0],
    ['that is valid', { token: 'old', refresh_token: 'r1', expires_in: Date.now() + 60_000 }, 'old', 0],
    ['that has expired', { token: 'old', refresh_token: 'r1', expires_in: Date.now() - 1 }, 'new', 1],
  ])('%s', async (_, records, token, expectedRefreshes) => {
    store(records)
    const { getToken } = await openPage()
    expect(await getToken()).toBe(token)
    expect(refreshes).toBe(expectedRefreshes)
  })

  // Nothing is stored here, and a missing expiry is treated like a past one. The network is
  // checked before the refresh token is read, and the caller gets a plain object, with no notice
  // on the page.
  it('cannot be had without a network once it has expired', async () => {
    const { getToken } = await openPage({ 'nativeModule.checkNetWorkStatus': { status: 'NONE' } })
    await expect(getToken()).rejects.toEqual({ msg: 'network_err' })
    expect(text()).toBe('')
  })
})

it.each([
  [undefined, [['resetTo', 'memberHomeNoLogin']]],
  ['false', [['resetTo', 'memberHomeNoLogin']]],
  ['true', []],
])('sends a member whose login flag is %s to %o', async (memberLogined, expected) => {
  if (memberLogined) store({ memberLogined })
  const { checkLogin, visited } = await openPage()
  await checkLogin()
  expect(visited()).toEqual(expected)
})

it('asks for a new login, as a member whom the visitor home lets stay', async () => {
  store({ memberLogined: 'true' })
  const { alertToLogin, visited } = await openPage()
  // Not awaited yet: the promise waits for the button, which is clicked below.
  const answered = alertToLogin('no_such_key')
  // The unknown key has no text, so the general message takes its place; the button's label
  // follows it directly.
  expect(text()).toBe('您的账号信息已过期，请重新登录确定')
  expect(visited()).toEqual([])
  document.querySelector('button')!.click()
  await answered
  // Both pages go in one reset, the visitor's home first and the login after it.
  expect(visited()).toEqual([['resetTo', 'memberHomeNoLogin,memberLogin']])
  expect(stored('memberLogined')).toBe('false')
})

describe('an expired login', () => {
  it.each([
    ['vumi', ['push', 'flightsIndex']],
    ['Zyvra', ['goToFlightHome', 'true']],
  ])('leads once to the flight home of %s', async (appName, home) => {
    store({ memberLogined: 'true' })
    vi.useFakeTimers()
    const { toFlightHome, visited } = await openPage({}, appName)
    toFlightHome()
    toFlightHome()
    expect(stored('memberLogined')).toBe('false')
    expect(text()).toBe('登录已失效，请重新登录')
    // One millisecond before the notice ends, the third call still finds a return under way and
    // starts no second timer.
    vi.advanceTimersByTime(999)
    toFlightHome()
    expect(visited()).toEqual([])
    // Long enough for a timer started by the third call to run out too, so a single visit proves
    // there was none.
    vi.advanceTimersByTime(5000)
    expect(visited()).toEqual([home])
  })

  it('does not lead away from a page that lies above', async () => {
    vi.useFakeTimers()
    const { toFlightHome, visited, instance } = await openPage()
    // A covered page still clears the login flag, but shows no notice and starts no timer. Nothing
    // marks it as returning, so the same call works once it shows again.
    instance.disappear()
    toFlightHome()
    vi.advanceTimersByTime(1000)
    expect([stored('memberLogined'), text(), visited()]).toEqual(['false', '', []])

    instance.appear()
    toFlightHome()
    vi.advanceTimersByTime(1000)
    expect(visited()).toEqual([['push', 'flightsIndex']])
  })
})
