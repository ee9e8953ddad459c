/*
 * Checks avatar uploads through a running gateway, and session renewal by calling the world's
 * functions directly. The upload tests create members in the test itself and read their avatars
 * afterwards, which works because the gateway shares the same world state.
 */
import { afterAll, afterEach, beforeAll, expect, it, vi } from 'vitest'
import { startGateway } from '../testing'
import { addMember } from '../world/members'
import { memberOf, openSession, renewSession } from '../world/sessions'

const DAY = 86_400_000
const DRAWING = '<svg xmlns="http://www.w3.org/2000/svg"><script>alert(localStorage.token)</script></svg>'

let gateway: Awaited<ReturnType<typeof startGateway>>

beforeAll(async () => {
  gateway = await startGateway()
})

// Runs after a failed test too, so a faked clock never reaches the next one.
afterEach(() => vi.useRealTimers())
afterAll(() => gateway.stop())

/**
 * Encoding as latin1 turns each character into one byte, so a signature such as GIF89a arrives
 * unchanged.
 */
async function upload(content: string, contentType: string) {
  const member = addMember({})
  const response = await fetch(
    `${gateway.origin}/gateway/api-appapi-new-open/V3/avatar/${member.guid}/upload`,
    {
      method: 'POST',
      headers: { authorization: `token host-session-${member.guid}-1`, 'Content-Type': contentType },
      body: Buffer.from(content, 'latin1'),
    },
  )
  return { answer: await response.json(), avatar: member.avatar }
}

it.each(['image/svg+xml', 'image/png'])('refuses a drawing that is sent as %s', async (contentType) => {
  expect(await upload(DRAWING, contentType)).toEqual({ answer: { resultCode: 400 }, avatar: '' })
})

it('serves an avatar as what it is, whatever its sender has called it', async () => {
  // The bytes begin like a GIF, and that outweighs both the declared type and the drawing behind
  // it.
  const { avatar } = await upload(`GIF89a${DRAWING}`, 'image/svg+xml')
  const response = await fetch(`${gateway.origin}/gateway/${avatar}`)
  expect(response.headers.get('content-type')).toBe('image/gif')
})

it('answers a refresh token that comes again with the same session, until that is renewed in turn', () => {
  const member = addMember({})
  const memberWith = (token: string) => memberOf({ headers: { authorization: `token ${token}` } })
  const first = openSession(member)
  const second = renewSession(first.refresh_token)!

  // A day passes for Date alone; real timers keep running.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + DAY })
  expect(renewSession(first.refresh_token)).toEqual(second)
  expect(memberWith(second.token)).toBe(member)
  expect(renewSession(first.refresh_token)).toEqual(second)

  const third = renewSession(second.refresh_token)!
  expect(memberWith(third.token)).toBe(member)
  // By now the second session has been renewed, so the first token is refused. Presenting it also
  // ends the third session, as the next check shows.
  expect(renewSession(first.refresh_token)).toBeUndefined()
  expect(memberWith(third.token)).toBeUndefined()
})
