/** What arrives by SMS or mail after each request for a code. */
export const SAMPLE_CODE = '1234'

export interface Member {
  guid: string
  nickName: string
  /** From an outside account. */
  tpNickName: string
  /** A web address, or a path below the gateway. */
  avatar: string
  mobile: string
  email: string
  /** Empty for members who have only ever logged in by code. */
  password: string
  hasWeChatNotices: boolean
  /** What the member's account is an example of, if it can't be used like any other. */
  example?: 'locked' | 'code asked too soon' | 'out of codes'
}

const member = (fields: Partial<Member> & Pick<Member, 'guid'>): Member => ({
  nickName: '',
  tpNickName: '',
  avatar: '',
  mobile: '',
  email: '',
  password: '',
  hasWeChatNotices: false,
  ...fields,
})

/** The first one is also the member of the phone around the pages, and has travellers and orders. */
const members: Member[] = [
  member({
    guid: 'G-100001',
    nickName: '云上旅人',
    avatar: 'static/member/1.png',
    mobile: '13800138000',
    email: 'traveller@example.com',
    password: 'clouds-2030',
  }),
  member({
    guid: 'G-100002',
    nickName: 'Ada Rivers',
    avatar: 'static/member/2.png',
    mobile: '13900139000',
    email: 'ada@example.com',
    password: 'rivers-2030',
    hasWeChatNotices: true,
  }),
  member({ guid: 'G-100003', mobile: '13700137000' }),
  member({ guid: 'G-100004', mobile: '13600136000', password: 'locked-2030', example: 'locked' }),
  member({
    guid: 'G-100005',
    mobile: '13500135000',
    password: 'sooner-2030',
    example: 'code asked too soon',
  }),
  member({ guid: 'G-100006', mobile: '13400134000', password: 'codes-2030', example: 'out of codes' }),
]

const outsideAccounts = new Map<string, Member>()
const accountsWithCode = new Set<string>()

export const findMember = (guid: string) => members.find((member) => member.guid === guid)

/** By mobile number or e-mail address. */
export const findAccount = (account: unknown) =>
  account ? members.find(({ mobile, email }) => account === mobile || account === email) : undefined

export function addMember(fields: Partial<Member>) {
  const created = member({ guid: `G-${100001 + members.length}`, ...fields })
  members.push(created)
  return created
}

const sampleMembers = [members[0]!]
const furnishings: ((guid: string) => void)[] = []

/** Whether a member began with travellers, orders, coupons and so on, as the first one and its doubles do. */
export const hasSampleData = (guid: string) => sampleMembers.some((member) => member.guid === guid)

/** Runs once for each member with sample data, also for those to come. */
export function forSampleMembers(furnish: (guid: string) => void) {
  furnishings.push(furnish)
  for (const { guid } of sampleMembers) furnish(guid)
}

const firstMember = { ...members[0]! }

/** A new member with all that the first one had at the start, under a number and an address of its own. */
export function addSampleMember() {
  const number = 100001 + members.length
  const created = addMember({
    ...firstMember,
    guid: `G-${number}`,
    mobile: `19800${number}`,
    email: `traveller${number}@example.com`,
  })
  sampleMembers.push(created)
  for (const furnish of furnishings) furnish(created.guid)
  return created
}

/** The member behind an account of another service, who is new at the first login. */
export function memberOfOutsideAccount(id: string, fields: Partial<Member>) {
  const known = outsideAccounts.get(id) ?? addMember(fields)
  outsideAccounts.set(id, known)
  return known
}

export const sendCode = (account: string) => void accountsWithCode.add(account)

/** A code serves all steps of one task, such as signing up and setting the first password. */
export const isRightCode = (account: string, code: unknown) =>
  accountsWithCode.has(account) && code === SAMPLE_CODE
