import { storedRecord } from '@toolkit/stored-record'
import { storageName } from './keys'

/** The member's basic information; in the main app the host's login state. */
export interface UserBasicInfo {
  token?: string
  guid?: string
  login?: unknown
  nickName?: string | null
  /** The nickname of the outside account that the member logged in with. */
  tpNickName?: string | null
  mobile?: string | null
  phone?: string | null
  email?: string | null
  avatar?: string | null
  basicAuthSupport?: unknown
  [field: string]: unknown
}

// After a logout the texts are empty, not missing.
export const { set: setMemberToken, get: getMemberToken } = storedRecord<string>(storageName.TOKEN)
export const { set: setMemberGuid, get: getMemberGuid } = storedRecord<string>(storageName.GUID)
export const { set: setMemberRefreshToken, get: getMemberRefreshToken } = storedRecord<string>(
  storageName.REFRESHTOKEN,
)
export const { set: setMemberLogined, get: getMemberLogined } = storedRecord<'true' | 'false'>(
  storageName.MEMBERLOGINED,
)
export const { set: setUserBasicInfo, get: getUserBasicInfo } = storedRecord<UserBasicInfo | ''>(
  storageName.USERBASICINFO,
)

const expires = storedRecord<number | null>(storageName.MEMBEREXPIRES)

export const getMemberExpires = expires.get

/** Takes the seconds that the token still lives and stores the moment of its end in milliseconds. */
export const setMemberExpires = (seconds?: number | string) =>
  expires.set(Date.now() + Number(seconds) * 1000)
