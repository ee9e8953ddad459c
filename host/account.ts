import { hostMember, session } from './member'
import { ask } from './panel'
import { settings } from './settings'

const YEAR = 365 * 86_400_000

function stored(key: string) {
  try {
    return JSON.parse(localStorage.getItem(key) ?? 'null')
  } catch {
    return null
  }
}

function store(records: Record<string, unknown>) {
  for (const [key, record] of Object.entries(records)) localStorage.setItem(key, JSON.stringify(record))
}

const hasLentToken = () => String(stored('token')).startsWith('host-session-')
const hasOwnLogin = () => stored('memberLogined') === 'true' && !hasLentToken()

function takeOverLogin() {
  const { nickName = '', mobile = '', email = '' } = stored('userBasicInfo') || {}
  store({ 'host:member': { guid: stored('guid'), nickName, mobile, phone: mobile, email } })
  settings.member = true
}

/** The host's member is whoever logs in or out on the account pages. */
function followPages({ key }: StorageEvent) {
  if (key !== 'memberLogined' && key !== 'userBasicInfo') return
  if (hasOwnLogin()) takeOverLogin()
  else if (key === 'memberLogined' && stored('guid') === '') settings.member = false
}

/**
 * The account pages know only the login in their own storage. The host lends them its session while it has one,
 * and takes over a login that they have made themselves.
 */
export function shareLogin() {
  addEventListener('storage', followPages)
  if (hasOwnLogin()) return takeOverLogin()
  if (settings.member)
    store({
      token: session.token,
      guid: hostMember().guid,
      expires_in: Date.now() + YEAR,
      memberLogined: 'true',
    })
  else if (hasLentToken())
    store({ token: '', guid: '', userBasicInfo: '', expires_in: 0, memberLogined: 'false' })
}

/** A page of the main app's member area finds the host's member logged in, unless the pages know better. */
export function shareLoginWith(address: string) {
  const isForMembers = /\/views\/(member|payment)\//.test(address)
  const { guid } = hostMember()
  const knowBetter =
    (stored('memberLogined') ?? stored('token')) !== null || (stored('guid') ?? guid) !== guid
  if (isForMembers && settings.app === 'zyvra' && !knowBetter) shareLogin()
}

/** In place of WeChat: following the service account turns the member's notices on. */
export async function visitWeChat() {
  const { button } = await ask({
    title: '微信 · WeChat',
    buttons: [
      { label: '关注公众号 · Follow', value: 'follow' },
      { label: '返回 · Back', value: 'back' },
    ],
  })
  if (button !== 'follow') return
  const token = settings.app === 'zyvra' ? session.token : stored('token')
  const request = { method: 'POST', headers: { authorization: `token ${token}` } }
  await fetch('/gateway/sample-wechat/follow', request).catch(() => undefined)
}

/** Answers "success" or a message. */
export async function uploadAvatar(address: string, guid: string, token: string) {
  try {
    const body = await (await fetch('/gateway/static/member/3.png')).blob()
    const response = await fetch(address, {
      method: 'POST',
      headers: { authorization: `token ${token}`, guid },
      body,
    })
    if ((await response.json()).resultCode === 200) return 'success'
  } catch {
    // The message below tells of it.
  }
  return '上传失败 · Upload failed'
}
