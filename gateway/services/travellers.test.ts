import { afterAll, beforeAll, expect, it } from 'vitest'
import { startGateway } from '../testing'

interface Answer {
  resultCode: number
  promptMessage?: string
  // The tests know what they asked for.
  // eslint-disable-next-line @typescript-eslint/no-explicit-any
  result?: any
}

const MEMBER = '/api-member-service-auth-v2/api/v1/member/G-100001'

let gateway: Awaited<ReturnType<typeof startGateway>>

beforeAll(async () => {
  gateway = await startGateway()
})

afterAll(() => gateway.stop())

const send = (method: string, path: string, body?: BodyInit, contentType = 'application/json') =>
  fetch(`${gateway.origin}/gateway${path}`, {
    method,
    body,
    headers: { authorization: 'token host-session-G-100001-1', 'Content-Type': contentType, Language: 'EN' },
  })

const ask = async (method: string, path: string, body?: object): Promise<Answer> =>
  (await send(method, MEMBER + path, body && JSON.stringify(body))).json()

it('keeps a new passenger with its documents until it is deleted', async () => {
  const passenger = {
    familyName: 'LIN',
    givenName: 'YU',
    middleName: 'X',
    birthday: '1999-01-02',
    guid: '',
    primary: '',
  }
  const { guid } = (await ask('POST', '/passenger', passenger)).result
  const document = { category: 'PP', number: 'E1', issueAt: 'CN', expiredAt: '2040-01-01' }
  await ask('POST', `/passenger/${guid}/credential`, document)
  await ask('POST', '/passenger', { ...passenger, guid, middleName: '' })
  expect((await ask('GET', `/passenger/${guid}`)).result).toMatchObject({
    familyName: 'LIN',
    middleName: '',
    primary: false,
    credentials: [document],
  })
  expect(await ask('DELETE', `/passenger/${guid}`)).toEqual({ resultCode: 200 })
  expect((await ask('GET', `/passenger/${guid}`)).resultCode).toBe(404)
})

it.each([
  [
    'contact',
    'contacts',
    { lastName: 'LIN', firstName: 'YU', mobile: '13300133000', areaCode: '86', email: 'l@e.com' },
  ],
  [
    'address',
    'addresses',
    { name: '林', mobile: '13300133000', postcode: '200000', province: '上海市', address: '一号' },
  ],
  ['invoice', 'invoices', { invoiceType: 'PERSONS', title: '林' }],
])('has one %s of the member’s choice', async (path, list, record) => {
  const chosen = async () =>
    (await ask('GET', `/${list}`)).result.filter(({ primary }: { primary: boolean }) => primary)
  expect(await chosen()).toHaveLength(1)
  const { guid } = (await ask('POST', `/${path}`, { ...record, primary: 'true' })).result
  expect(await chosen()).toMatchObject([{ guid, ...record }])
  await ask('POST', `/${path}`, { ...record, guid, primary: 'false' })
  expect(await chosen()).toEqual([])
})

it.each([
  ['contact', { mobile: '123', areaCode: '86' }, 'The mobile number is not valid'],
  [
    'address',
    { name: 'A', province: 'B', address: 'C', mobile: '13300133000', postcode: '1' },
    'The postcode is not valid',
  ],
  ['invoice', { invoiceType: 'ENTERPRISE', title: 'A' }, 'Please fill in all fields'],
])('refuses a faulty %s', async (path, record, promptMessage) => {
  expect(await ask('POST', `/${path}`, record)).toEqual({ resultCode: 400, promptMessage })
})

it('shows members their own records alone', async () => {
  const path = MEMBER.replace('G-100001', 'G-100002')
  expect((await send('GET', `${path}/passengers`)).status).toBe(401)
})

it('shows the picture that a member has sent', async () => {
  const picture = new Uint8Array([255, 216, 0, 200, 1])
  await send('POST', '/api-appapi-new-open/V3/avatar/G-100001/upload', picture, 'image/jpeg')
  const { avatar } = (await ask('GET', '/info')).result
  expect(new Uint8Array(await (await fetch(avatar)).arrayBuffer())).toEqual(picture)
})
