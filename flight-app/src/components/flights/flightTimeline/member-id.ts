import { hostModule } from '@engine/host-module'
import { joined } from '@flight/services/common/joined'
import { getMemberGuid, parseStored } from '@flight/services/localstorage'
import { askHost } from '@toolkit/ask-host'
import { readonly, ref } from 'vue'

const guid = ref('')

/** Empty for a visitor. One value serves the whole page. */
export const memberId = readonly(guid)

export const setMemberId = (id: string) => (guid.value = id)

/** Asks again who is logged in, which can have changed while another page was open. */
export const learnMemberId = joined(async () => {
  const id = hostModule('memberModule').isLogin
    ? (await askHost('memberModule', 'isLogin'))?.guid
    : parseStored(await getMemberGuid())
  return setMemberId(id ?? '')
})

void learnMemberId()
