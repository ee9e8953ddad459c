import { hostModule } from '@engine/host-module'
import { setMemberGuid, setUserBasicInfo } from '@flight/services/localstorage'

/** Stores the host's member. Gives the guid, or the empty text while nobody is logged in. */
const takeMember = () =>
  new Promise<string>((resolve) => {
    const { isLogin } = hostModule('memberModule')
    if (!isLogin) return resolve('')
    isLogin((member) => {
      if (!member?.login || !member.guid) return resolve('')
      setUserBasicInfo({ ...member })
      setMemberGuid(member.guid)
      resolve(member.guid)
    })
  })

const openLoginPage = () =>
  new Promise<boolean>((resolve) => {
    const { openLoginPage: open } = hostModule('nativeModule')
    if (open) open((answer) => resolve(answer === 'SUCCESS'))
    else resolve(false)
  })

/** Has the host log a visitor in. Gives the member's guid, or the empty text when no login came about. */
export async function logInWithHost() {
  const guid = await takeMember()
  if (guid) return guid
  return (await openLoginPage()) ? takeMember() : ''
}
