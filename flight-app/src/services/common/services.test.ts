// @vitest-environment happy-dom
import { startHost } from '@engine/testing'
import type { IncomingMessage } from 'node:http'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { startGateway } from '../../../../gateway/testing'

/**
 * A request as the gateway received it. Node gives header names in lower case, so the expectations
 * use that form too.
 */
interface Sent {
  method?: string
  url: string
  headers: IncomingMessage['headers']
  body: string
}

/**
 * What the gateway is to reply. A missing status means 200 and a missing body an empty object.
 */
type Answer = { status?: number; body?: unknown }

const ADDRESS = 'http://gateway/service'
/**
 * Not an HTTP status: it makes the gateway drop the connection, which the client sees as a network
 * failure.
 */
const NO_ANSWER = 0

let sent: Sent[]
/**
 * Read anew for each request, so a test may replace it while the page is already open.
 */
let answer: (request: Sent) => Answer | Promise<Answer>
let gateway: Awaited<ReturnType<typeof startGateway>>

const respondWith = (body: unknown) => (answer = () => ({ body }))

/**
 * Writes each record as JSON, the form in which the login is kept, and leaves other keys alone. A
 * text such as `true` is therefore stored with its quotes.
 */
const store = (records: Record<string, unknown>) => {
  for (const [key, record] of Object.entries(records)) localStorage.setItem(key, JSON.stringify(record))
}

const stored = (key: string) => JSON.parse(localStorage.getItem(key) ?? 'null') as unknown

/**
 * A login of the flight edition that is good for another hour; `expires_in` is a moment in
 * milliseconds here.
 */
const loggedIn = { token: 'old', refresh_token: 'refresh-1', guid: 'me', expires_in: Date.now() + 3_600_000 }

/** Answers 401 to everything but the new token, which a refresh brings. */
const expectToken = (token: string) => (request: Sent) => {
  if (request.url.endsWith('/refreshtoken'))
    return { body: { resultCode: 200, data: { token, expires_in: 7200, refresh_token: 'refresh-2' } } }
  return request.headers.authorization === `token ${token}` ? { body: { resultCode: 200 } } : { status: 401 }
}

const sentTo = (path: string) => sent.filter(({ url }) => url.endsWith(path))

/** Each page has modules of its own. */
async function openPage() {
  // Drops the loaded modules, and with them any renewal in progress and the host headers, which
  // are fetched on loading. A test must therefore start its host before it opens the page.
  vi.resetModules()
  return import('./services')
}

beforeEach(async () => {
  localStorage.clear()
  // A message to the member is written into the document, so one left from an earlier test could
  // satisfy the next.
  document.body.innerHTML = ''
  sent = []
  respondWith({ resultCode: 200 })
  startHost({})
  gateway = await startGateway(async (request, response) => {
    let body = ''
    for await (const part of request) body += part
    const received = { method: request.method, url: request.url!, headers: request.headers, body }
    // Recorded before the answer is made, so `answer` already finds the current request in `sent`.
    sent.push(received)
    const { status = 200, body: data = {} } = await answer(received)
    if (status === NO_ANSWER) return response.destroy()
    response.writeHead(status, { 'Content-Type': 'application/json' })
    // A text goes out as it is, which allows an empty body or a page of HTML; anything else is
    // written as JSON.
    response.end(typeof data === 'string' ? data : JSON.stringify(data))
  })
})

afterEach(() => {
  gateway.stop()
  vi.useRealTimers()
})

describe('an answer', () => {
  // The limits differ by method: 414 fails a `get` but not a `post`, and a deletion accepts 200
  // but not 201. A code sent as text is judged and handed on as a number, so `'404'` fails with
  // 404.
  it.each([
    ['get', 200, true],
    ['get', 300, true],
    ['get', 301, false],
    ['get', 414, false],
    ['get', 418, true],
    ['get', 509, true],
    ['get', '200', true],
    ['get', '404', false],
    ['get', undefined, true],
    ['get', 0, true],
    ['post', 300, true],
    ['post', 400, false],
    ['post', 414, true],
    ['post', 420, true],
    ['delet', 200, true],
    ['delet', 201, false],
  ] as const)('to %s with the code %s counts as a success: %s', async (method, resultCode, isSuccess) => {
    const services = await openPage()
    respondWith({ resultCode, name: 'x' })
    const call = method === 'post' ? services.post(ADDRESS, {}) : services[method](ADDRESS)
    // An answer without a code stays without one, so the key is added only where the case has it.
    // Failures reject with the whole answer, not just its code.
    const result = { name: 'x', ...(resultCode !== undefined && { resultCode: Number(resultCode) }) }
    if (isSuccess) await expect(call).resolves.toEqual(result)
    else await expect(call).rejects.toEqual(result)
  })

  // Deletions fill in the code 200 where it is absent or empty, even for a 204 without a body, so
  // callers can rely on it.
  it.each([
    [200, {}],
    [200, { resultCode: '' }],
    [200, ''],
    [204, ''],
  ])('to a deletion with the status %i may leave out its code: %j', async (status, body) => {
    const { delet } = await openPage()
    answer = () => ({ status, body })
    expect(await delet(ADDRESS)).toEqual({ resultCode: 200 })
  })

  it('can be a list, but not a page of a proxy', async () => {
    const { get, delet } = await openPage()
    respondWith([1, 2])
    expect(await get(ADDRESS)).toEqual([1, 2])
    respondWith('<html>')
    // The status was 200 but the body is no JSON, so the call fails with the response itself.
    await expect(get(ADDRESS)).rejects.toMatchObject({ ok: true, status: 200 })
    await expect(delet(ADDRESS)).rejects.toMatchObject({ ok: true, status: 200 })
  })

  it('that takes a minute comes too late', async () => {
    const { get } = await openPage()
    // Only the timeouts are faked; the rest of the clock and the exchange with the gateway run on.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
    let release = () => {}
    answer = () => new Promise((resolve) => (release = () => resolve({})))
    // Turns the failure into a value at once, so that the rejection has a handler when the clock
    // is moved on.
    const call = get(ADDRESS).catch((failure: unknown) => failure)
    // The gateway must hold the request before the minute passes, or the test would not show a
    // late answer.
    await vi.waitFor(() => expect(sent).toHaveLength(1))
    vi.advanceTimersByTime(60_000)
    expect(await call).toEqual({ obj: '', msg: 'timeout' })
    // Lets the waiting gateway handler finish.
    release()
  })
})

describe('headers', () => {
  it('come from the request, the host and the member, in this order', async () => {
    startHost(
      {
        'nativeModule.getHeaderInfo': {
          'Content-Type': 'application/host',
          authorization: 'of the host',
          Kind: 'x',
        },
        'nativeModule.getWToken': (body: unknown) => `over ${body}`,
        'memberModule.getToken': { token: 'secret' },
        'memberModule.isLogin': { guid: 'me' },
      },
      { appName: 'Zyvra' },
    )
    const { post } = await openPage()
    await post(ADDRESS, { a: 1 }, true, { Kind: 'own', Count: 0, Size: 5, Flag: false, None: undefined })
    // The host's `Kind` and content type replace those of the request, and the member's token
    // replaces the host's `authorization`. Among the values, 5 becomes `5`, while 0, false and
    // undefined become empty. The request token is made over the text of the body.
    expect(sent[0]!.headers).toMatchObject({
      'content-type': 'application/host',
      'zyvra-client': 'android_vue',
      kind: 'x',
      count: '',
      size: '5',
      flag: '',
      none: '',
      authorization: 'token secret',
      guid: 'me',
      wtoken: 'over {"a":1}',
    })
  })

  it('stay with their own request when two start at the same moment', async () => {
    // The first request waits 20 ms for its token and the second none, so the second overtakes it.
    // Headers kept in a shared place would get mixed up here.
    const delays = [20, 0]
    const getWToken = async (body: string) => {
      await new Promise((resolve) => setTimeout(resolve, delays.shift()))
      return `over ${body}`
    }
    startHost({ 'nativeModule.getWToken': getWToken })
    const { post } = await openPage()
    await Promise.all([post(ADDRESS, 1, false, { Name: 'one' }), post(ADDRESS, 2, false, { Name: 'two' })])
    expect(sent.map(({ body, headers }) => [body, headers.name, headers.wtoken])).toEqual([
      ['2', 'two', 'over 2'],
      ['1', 'one', 'over 1'],
    ])
  })

  it('are not for services outside the gateway', async () => {
    store(loggedIn)
    const { get, rapApiProxy } = await openPage()
    await get(ADDRESS, true, { Device: 'x' })
    await rapApiProxy({ type: 'GET', url: ADDRESS })
    expect(sent[0]!.headers).toMatchObject({ authorization: 'token old', guid: 'me', device: 'x' })
    // Holds only if not a single header name matches the pattern; one match would fail it.
    expect(Object.keys(sent[1]!.headers)).not.toEqual(
      expect.arrayContaining([expect.stringMatching(/authorization|guid|device|zyvra-client/)]),
    )
    // A type that the proxy does not know is refused with a plain text, not an `Error`.
    await expect(rapApiProxy({ type: 'PUT', url: ADDRESS })).rejects.toBe('暂未支持该请求类型')
  })
})

it('sends nothing without a network, and says so', async () => {
  const calls = startHost({
    'nativeModule.checkNetWorkStatus': { status: 'NONE' },
    'nativeModule.getWToken': 'w',
  })
  const { get } = await openPage()
  await expect(get(ADDRESS, true)).rejects.toBe('network_err')
  expect(document.body.textContent).toBe('网络已失联，请检查网络设置')
  // The host offers a request token too, yet only the network check was called: the check comes
  // first and ends the call.
  expect(calls).toEqual([['nativeModule.checkNetWorkStatus']])
  expect(sent).toEqual([])
})

describe('an expired login in the flight edition', () => {
  it('is renewed once for all requests of the moment', async () => {
    store(loggedIn)
    const { get, post } = await openPage()
    answer = expectToken('new')
    // All three leave with the old token and are refused. They share one renewal, and each is then
    // repeated with the new token.
    const answers = await Promise.all([get(ADDRESS, true), post(ADDRESS, { a: 1 }, true), get(ADDRESS, true)])
    expect(answers).toEqual([{ resultCode: 200 }, { resultCode: 200 }, { resultCode: 200 }])
    expect(sentTo('/refreshtoken').map(({ body }) => body)).toEqual(['{"refreshToken":"refresh-1"}'])
    // The body tells the `post` apart from the two `get` requests. It appears twice, since the
    // repeat must send the same body again.
    expect(sentTo('/service').filter(({ body }) => body)).toMatchObject([
      { body: '{"a":1}' },
      { body: '{"a":1}' },
    ])
    expect([stored('token'), stored('refresh_token')]).toEqual(['new', 'refresh-2'])
  })

  it('is not renewed again for a request that hears of it late', async () => {
    store(loggedIn)
    const { get } = await openPage()
    let release = () => {}
    const held = new Promise<void>((resolve) => (release = resolve))
    const answerAtOnce = expectToken('new')
    answer = async (request) => {
      // Holds back only the first attempt, so the repeat with the new token passes at once.
      if (request.url === '/slow' && request.headers.authorization === 'token old') await held
      return answerAtOnce(request)
    }
    const slow = get('http://gateway/slow', true)
    // Makes sure that the slow request has left with the old token before the other one renews it.
    await vi.waitFor(() => expect(sent).toHaveLength(1))
    await get(ADDRESS, true)
    release()
    expect(await slow).toEqual({ resultCode: 200 })
    // The slow request is refused after the renewal is over. It has to notice that a newer token
    // exists and repeat with that, instead of spending another refresh.
    expect(sentTo('/refreshtoken')).toHaveLength(1)
  })

  it('is renewed before the request when its time has passed', async () => {
    store({ ...loggedIn, expires_in: Date.now() - 1 })
    const { get } = await openPage()
    answer = expectToken('new')
    expect(await get(ADDRESS, true)).toEqual({ resultCode: 200 })
    // The renewal goes first, so the request is sent once and never with the expired token.
    expect(sent.map(({ url }) => url.split('/').at(-1))).toEqual(['refreshtoken', 'service'])
  })

  it('completes the call when it cannot be renewed', async () => {
    const { get } = await openPage()
    answer = () => ({ status: 401 })
    store({ ...loggedIn, refresh_token: '' })
    // With no refresh token there is nothing to try, so only the request itself is sent. The call
    // completes with the 401, and callers must look at the status.
    expect(await get(ADDRESS, true)).toMatchObject({ status: 401 })
    expect(sent).toHaveLength(1)

    store(loggedIn)
    expect(await get(ADDRESS, true)).toMatchObject({ status: 401 })
    // The gateway refuses the renewal as well, which marks the member as logged out.
    expect(stored('memberLogined')).toBe('false')
  })

  it('ends with a refusal to renew it before the request, but not when nobody answers', async () => {
    store({ ...loggedIn, memberLogined: 'true', expires_in: Date.now() - 1 })
    const { get } = await openPage()
    answer = ({ url }) => (url.endsWith('/refreshtoken') ? { body: { resultCode: 401 } } : { status: 401 })
    expect(await get(ADDRESS, true)).toMatchObject({ status: 401 })

    store({ memberLogined: 'true' })
    gateway.stop()
    // With the gateway gone there is no answer to complete with, so the call rejects.
    await expect(get(ADDRESS, true)).rejects.toBe('get_error')
  })

  it('has not ended when nobody answers its renewal', async () => {
    store({ ...loggedIn, memberLogined: 'true' })
    const { get } = await openPage()
    // The renewal loses its connection, which says nothing about the login. The call fails, but
    // the member stays logged in.
    answer = ({ url }) => ({ status: url.endsWith('/refreshtoken') ? NO_ANSWER : 401 })
    await expect(get(ADDRESS, true)).rejects.toBe('network_err')
    expect(stored('memberLogined')).toBe('true')
  })

  it('completes the call also when the second attempt is refused', async () => {
    store(loggedIn)
    const { get } = await openPage()
    const answerOnce = expectToken('new')
    answer = async (request) => {
      const { status, body } = await answerOnce(request)
      // The first attempt gets 401 for the old token. By the second, two requests to the service
      // are recorded, so it gets 404. A first answer of 404 would reject the call, but that of a
      // repeat completes it.
      return sentTo('/service').length > 1 ? { body: { resultCode: 404 } } : { status, body }
    }
    expect(await get(ADDRESS, true)).toEqual({ resultCode: 404 })
  })
})

// In the main app the token comes from the host's member module and not from storage, and the host
// does the renewal.
it('has the main app renew an expired login, once for all requests of the moment', async () => {
  let token = 'old'
  const calls = startHost(
    {
      'memberModule.getToken': () => ({ token }),
      'memberModule.isLogin': { guid: 'me' },
      'memberModule.refreshToken': () => (token = 'new'),
    },
    { appName: 'zyvra' },
  )
  const { get, getNeedGuid } = await openPage()
  answer = expectToken('new')
  const address = (guid: string, id: string | number) => `http://gateway/member/${guid}/${id}`
  expect(await Promise.all([get(ADDRESS, true), getNeedGuid(address, 'c1')])).toHaveLength(2)
  // Once with the old token and once as the repeat, both with the guid and the id in the path.
  expect(sentTo('/member/me/c1')).toHaveLength(2)
  expect(calls.filter(([name]) => name === 'memberModule.refreshToken')).toHaveLength(1)
})

it('asks the main app anew for the token of a repeat, also while another request waits for an older one', async () => {
  let token = 'old'
  let other: Promise<unknown> | undefined
  startHost(
    {
      'memberModule.getToken': async () => {
        // Taken before the wait, so a lookup that starts before the renewal still delivers the old
        // token after it.
        const answer = { token }
        if (other) await new Promise((resolve) => setTimeout(resolve, 20))
        return answer
      },
      'memberModule.isLogin': { guid: 'me' },
      'memberModule.refreshToken': async () => {
        // Starts a second request during the renewal. Its lookup takes 20 ms and the renewal 10,
        // so the repeat begins while the old token is still on its way. Sharing that lookup would
        // repeat the request with `old` and be refused again.
        other = get(ADDRESS, true)
        await new Promise((resolve) => setTimeout(resolve, 10))
        token = 'new'
      },
    },
    { appName: 'zyvra' },
  )
  const { get } = await openPage()
  answer = expectToken('new')
  expect(await get(ADDRESS, true)).toEqual({ resultCode: 200 })
  await other
})

describe('the guid', () => {
  const address = (guid: string) => `http://gateway/${guid}`

  // An absent guid and an empty one count the same. Asking for it gives an empty text, while the
  // senders that need it reject with a text of their own and send nothing.
  it.each([[{}], [{ guid: '' }]])('of a visitor, stored as %o, is none', async (records) => {
    store(records)
    const { getGuid, getNeedGuid, postNeedGuid, deletNeedGuid } = await openPage()
    expect(await getGuid()).toBe('')
    await expect(getNeedGuid(address)).rejects.toBe('get_guid_error')
    await expect(postNeedGuid(address, {})).rejects.toBe('post_error')
    await expect(deletNeedGuid(address)).rejects.toBe('delete_error')
    expect(sent).toEqual([])
  })

  it('of the main app comes as JSON text, or fails', async () => {
    const login = { guid: 'me' }
    startHost({ 'memberModule.isLogin': () => login }, { appName: 'zyvra' })
    const { getGuid } = await openPage()
    // The quotes are part of the value, so it cannot be put into an address as it is.
    expect(await getGuid()).toBe('"me"')
    // The host hands out this same object, so the change takes effect at the next question. Here
    // an empty guid is a failure and not an empty text as in the flight edition.
    login.guid = ''
    await expect(getGuid()).rejects.toBe('get_guid_error')
  })
})
