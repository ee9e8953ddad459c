import { hostModule } from '@engine/host-module'
import { getMemberGuid, getMemberToken, parseStored } from '@flight/services/localstorage'
import { askHost } from '@toolkit/ask-host'

async function findMember() {
  if (hostModule('memberModule').isLogin) return askHost('memberModule', 'isLogin')
  return { guid: parseStored(await getMemberGuid()), token: parseStored(await getMemberToken()) }
}

/** The refund service reads who asks from the request itself. Both texts are empty until known, and for a visitor. */
export function refundMember(): Readonly<{ guid: string; token: string }> {
  const member = { guid: '', token: '' }
  void findMember().then((found) =>
    Object.assign(member, { guid: found?.guid ?? '', token: found?.token ?? '' }),
  )
  return member
}
