import { hostMember } from '../member'
import { ask } from '../panel'
import { settings } from '../settings'

/** The host's login page. */
export async function login(): Promise<boolean> {
  const { nickName, phone } = hostMember()
  const { button } = await ask({
    title: '登录 · Log in',
    text: `${nickName}\n${phone}`,
    buttons: [{ label: '登录 · Log in', value: 'login' }],
  })
  if (button) settings.member = true
  return settings.member
}
