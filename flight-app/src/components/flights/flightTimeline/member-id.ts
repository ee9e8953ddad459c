import { hostModule } from '@engine/host-module'
import { joined } from '@flight/services/common/joined'
import { getMemberGuid, parseStored } from '@flight/services/localstorage'
import { readonly, ref } from 'vue'

const guid = ref('')

/** Empty for a visitor. One value serves the whole page. */
export const memberId = readonly(guid)

export const setMemberId = (id: string) => (guid.value = id)

/** Asks again who is logged in, which can have changed while another page was open. */
export const learnMemberId = joined(async () => {
  const { isLogin } = hostModule('memberModule')
  return setMemberId(
    isLogin
      ? await new Promise<string>((resolve) => isLogin((login) => resolve(login?.guid ?? '')))
      : (parseStored(await getMemberGuid()) ?? ''),
  )
})

void learnMemberId()
