import { forgetTravellers } from '@flight/store/storage'
import { parseStored, storedRecord } from '@toolkit/stored-record'
import { storageName } from '../localstorage/keys'
import {
  getMemberGuid,
  getMemberRefreshToken,
  setMemberExpires,
  setMemberGuid,
  setMemberLogined,
  setMemberRefreshToken,
  setMemberToken,
  setUserBasicInfo,
  type UserBasicInfo,
} from '../localstorage/session'

export interface RenewedSession {
  token: string
  /** In seconds. */
  expires_in: number
  refresh_token: string
}

export interface Session extends RenewedSession {
  guid: string
}

/** When the login or logout began that wrote the session last; stored, because pages share the session. */
const lastChange = storedRecord<number>('sessionChange')

let latestMoment = 0

/** The present time, later at each call. */
const moment = () => (latestMoment = Math.max(Date.now(), latestMoment + 1))

/** Tells later whether a stored record is still what it is now. */
function watch(get: () => Promise<string>, before: Promise<string> | string = get()) {
  return async () => (await before) === (await get())
}

function storeTokens({ token, expires_in, refresh_token }: RenewedSession) {
  setMemberToken(token)
  setMemberExpires(expires_in)
  setMemberRefreshToken(refresh_token)
}

/** Begins a login. Its session is dropped when a login or logout that began later has already ended. */
export function beginLogin() {
  const begin = moment()
  return async (session: Session) => {
    const last = parseStored(await lastChange.get()) ?? 0
    const previousGuid = parseStored(await getMemberGuid())
    // A time to come was written before the phone's clock was set back.
    if (last > begin && last < moment()) return

    lastChange.set(begin)
    if (previousGuid && previousGuid !== session.guid) setUserBasicInfo('')
    storeTokens(session)
    setMemberGuid(session.guid)
    setMemberLogined('true')
  }
}

/** Begins a refresh, which counts only for the session with this stored refresh token. */
export function beginRefresh(storedToken: string) {
  const isSameSession = watch(getMemberRefreshToken, storedToken)
  return {
    async succeed(session: RenewedSession) {
      if (await isSameSession()) storeTokens(session)
    },
    async fail() {
      if (await isSameSession()) setMemberLogined('false')
    },
  }
}

/** Begins to ask for the member's information, which nobody needs once the member has left. */
export function beginInformation() {
  const isSameMember = watch(getMemberGuid)
  return async (information: UserBasicInfo) => {
    if (await isSameMember()) setUserBasicInfo(information)
  }
}

/** Travellers' documents, apart from those in the state store, and who gets the invoice. */
const PERSONAL_RECORDS = [
  'CREATEDPASSENGERS',
  'FLIGHTPASSENGERS',
  'PASSENGERBAGGAGES',
  'INVOICEINFO',
] as const

/** The member's own wish. A login that expires leaves the travellers, since a booking may be open. */
export function logout() {
  lastChange.set(moment())
  setMemberToken('')
  setMemberGuid('')
  setMemberExpires(0)
  setMemberRefreshToken('')
  setUserBasicInfo('')
  setMemberLogined('false')
  forgetTravellers()
  for (const name of PERSONAL_RECORDS) storedRecord(storageName[name]).remove()
}
