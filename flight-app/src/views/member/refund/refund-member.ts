import { hostModule } from '@engine/host-module'
import { memberSession, NO_TOKEN } from '@flight/services/common/session'
import { getMemberGuid, getMemberToken, parseStored } from '@flight/services/localstorage'
import { askHost } from '@toolkit/ask-host'

/** The stored token may have ended while the form was open. */
const validToken = () =>
  memberSession()
    .token()
    .catch(async (failure) => {
      if (failure !== NO_TOKEN) throw failure
      return parseStored(await getMemberToken()) ?? ''
    })

/** The refund service reads who asks from the request itself. Guid and token are empty for a visitor. */
export async function refundMember() {
  if (!hostModule('memberModule').isLogin)
    return { guid: parseStored(await getMemberGuid()) ?? '', token: validToken }
  const { guid = '', token = '' } = (await askHost('memberModule', 'isLogin')) ?? {}
  return { guid, token: async () => token }
}
