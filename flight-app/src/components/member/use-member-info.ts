import { getSource } from '@flight/constants/constants'
import { getUserBasicInfo, parseStored, type UserBasicInfo } from '@flight/services/localstorage'
import { getBasicMemberInfo } from '@flight/services/member/services'
import { computed, shallowRef } from 'vue'
import { useMemberLogin, type Login } from './use-member-login'

export const DEFAULT_AVATAR = getSource('images', 'avatar-default.png')

const text = (value: unknown) => (typeof value === 'string' || typeof value === 'number' ? String(value) : '')

function describe(info: UserBasicInfo | null) {
  return {
    nickname: text(info?.nickName) || text(info?.tpNickName),
    avatar: info ? text(info.avatar) || DEFAULT_AVATAR : '',
    mobile: text(info?.mobile),
    email: text(info?.email),
    hasPassword: Boolean(info?.basicAuthSupport),
  }
}

const storedInfo = async () => parseStored(await getUserBasicInfo()) || null

export const storedNickname = async () => describe(await storedInfo()).nickname

/** What the gateway tells about the member, or what it told last when it can't be asked. */
export function useMemberInfo() {
  const { unlessExpired } = useMemberLogin()
  /** Null when neither the gateway nor the storage knows anything. */
  const basicInfo = shallowRef<UserBasicInfo | null>()

  async function loadInfo({ guid, token }: Login) {
    try {
      basicInfo.value = (await unlessExpired(token, getBasicMemberInfo(guid, token))) ?? basicInfo.value
    } catch {
      basicInfo.value = (await storedInfo()) ?? basicInfo.value ?? null
    }
  }

  return {
    member: computed(() => describe(basicInfo.value ?? null)),
    userInfoLoaded: computed(() => basicInfo.value !== undefined),
    loadInfo,
  }
}
