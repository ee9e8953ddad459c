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

async function findMember() {
  if (!hostModule('memberModule').isLogin)
    return { guid: parseStored(await getMemberGuid()) ?? '', token: validToken }
  const { guid = '', token = '' } = (await askHost('memberModule', 'isLogin')) ?? {}
  return { guid, token: async () => token }
}

/** The refund service reads who asks from the request itself. Both are empty until known, and for a visitor. */
export function refundMember(): Readonly<Awaited<ReturnType<typeof findMember>>> {
  const member = { guid: '', token: async () => '' }
  void findMember().then((found) => Object.assign(member, found))
  return member
}
