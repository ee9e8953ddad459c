import { settings } from './settings'

/** The member whom the sample gateway knows from the start. */
const SAMPLE_MEMBER = {
  guid: 'G-100001',
  nickName: '云上旅人',
  mobile: '13800138000',
  phone: '13800138000',
  email: 'traveller@example.com',
}

/** Whom the host logs in: the sample member, unless a script has stored another one of the gateway's. */
export function hostMember(): typeof SAMPLE_MEMBER {
  try {
    return { ...SAMPLE_MEMBER, ...JSON.parse(localStorage.getItem('host:member') ?? '{}') }
  } catch {
    return SAMPLE_MEMBER
  }
}

let tokenNumber = 1

/** The sample gateway trusts the host's own sessions by the form of their token. */
const token = () => `host-session-${hostMember().guid}-${tokenNumber}`

export const session = {
  get token() {
    return settings.member ? token() : ''
  },
  refresh() {
    tokenNumber += 1
    return session.token
  },
}

export const loginRecord = () =>
  settings.member
    ? { login: true, ...hostMember(), token: token() }
    : { login: false, guid: '', token: '', nickName: '', mobile: '', phone: '', email: '' }

/** Headers of a request in the member's name. */
export const memberHeaders = () => ({ authorization: `token ${session.token}`, guid: loginRecord().guid })
