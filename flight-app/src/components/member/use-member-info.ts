import { getSource } from '@flight/constants/constants'
import { getUserBasicInfo, parseStored, type UserBasicInfo } from '@flight/services/localstorage'
import { getBasicMemberInfo } from '@flight/services/member/services'
import { textOf } from '@toolkit/shapes'
import { computed, shallowRef } from 'vue'
import { useMemberLogin, type Login } from './use-member-login'

export const DEFAULT_AVATAR = getSource('images', 'avatar-default.png')

function describe(info: UserBasicInfo | null) {
  return {
    nickname: textOf(info?.nickName) || textOf(info?.tpNickName),
    avatar: info ? textOf(info.avatar) || DEFAULT_AVATAR : '',
    mobile: textOf(info?.mobile),
    email: textOf(info?.email),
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
