import { hostMember } from '../member'
import { ask, tell } from '../panel'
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

/** Only the main app on a phone can tell the hotel pages who has logged in; elsewhere a login would lead nowhere. */
export async function logInForHotels() {
  if (settings.app === 'zyvra' && settings.platform !== 'web') return login()
  await tell(
    '登录 · Log in',
    '请在 Zyvra 手机应用中登录并预订酒店\nHotels are booked in the Zyvra app on a phone',
  )
  return false
}
