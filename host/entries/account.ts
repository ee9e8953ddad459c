/*
 * Offers the WeChat notices page, after a login if the host has no member yet.
 */
import { shareLogin } from '../account'
import { hostMember } from '../member'
import { login } from '../modules/login'
import type { HostEntry } from '../more-pages'
import { settings } from '../settings'

export const entries: HostEntry[] = [
  {
    label: '微信通知 · WeChat notices',
    async open(phone) {
      if (!settings.member && !(await login())) return
      // The account pages read the login from their own storage, so it has to be there before the
      // page opens.
      shareLogin()
      const record = { fromPage: 'memberHome', phone: hostMember().phone, isBindWechat: false }
      phone.open('memberWechatMainPage', { nativeQueryData: JSON.stringify(record) })
    },
  },
]
