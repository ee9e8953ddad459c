import { settings } from './settings'

/** The member whom the sample gateway knows from the start. */
export const SAMPLE_MEMBER = {
  guid: 'G-100001',
  nickName: '云上旅人',
  mobile: '13800138000',
  phone: '13800138000',
  email: 'traveller@example.com',
}

let tokenNumber = 1

/** The sample gateway trusts the host's own sessions by the form of their token. */
const token = () => `host-session-${SAMPLE_MEMBER.guid}-${tokenNumber}`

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
    ? { login: true, ...SAMPLE_MEMBER, token: token() }
    : { login: false, guid: '', token: '', nickName: '', mobile: '', phone: '', email: '' }

/** Headers of a request in the member's name. */
export const memberHeaders = () => ({ authorization: `token ${session.token}`, guid: loginRecord().guid })
