import { setMemberGuid, setUserBasicInfo } from '@flight/services/localstorage'
import { askHost } from '@toolkit/ask-host'

/** Stores the host's member. Gives the guid, or the empty text while nobody is logged in. */
async function takeMember() {
  const member = await askHost('memberModule', 'isLogin')
  if (!member?.login || !member.guid) return ''
  setUserBasicInfo({ ...member })
  setMemberGuid(member.guid)
  return member.guid
}

/** Has the host log a visitor in. Gives the member's guid, or the empty text when no login came about. */
export async function logInWithHost() {
  const guid = await takeMember()
  if (guid) return guid
  return (await askHost('nativeModule', 'openLoginPage')) === 'SUCCESS' ? takeMember() : ''
}
