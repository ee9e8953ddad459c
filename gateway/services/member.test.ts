import { afterAll, beforeAll, expect, it } from 'vitest'
import { startGateway } from '../testing'
import { addMember } from '../world/members'

const DRAWING = '<svg xmlns="http://www.w3.org/2000/svg"><script>alert(localStorage.token)</script></svg>'

let gateway: Awaited<ReturnType<typeof startGateway>>

beforeAll(async () => {
  gateway = await startGateway()
})

afterAll(() => gateway.stop())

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
  const { avatar } = await upload(`GIF89a${DRAWING}`, 'image/svg+xml')
  const response = await fetch(`${gateway.origin}/gateway/${avatar}`)
  expect(response.headers.get('content-type')).toBe('image/gif')
})
