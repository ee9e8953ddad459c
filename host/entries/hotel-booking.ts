/*
 * Opens hotel pages outside a booking: the cashback, the receipt title and an article in the web
 * view. Only the cashback asks for a login.
 */
import { login } from '../modules/login'
import type { HostEntry } from '../more-pages'
import { settings } from '../settings'

export const entries: HostEntry[] = [
  {
    label: '酒店返现 · Hotel cashback',
    // A member goes straight on; otherwise the page opens only if the login succeeds.
    open: async (phone) => (settings.member || (await login())) && phone.open('hotel/memberCashback'),
  },
  {
    label: '酒店发票抬头 · Hotel receipt title',
    open(phone) {
      const invoiceInfo = { invoiceTitle: 'INDIVIDUAL', taxpayer: '张伟', email: 'traveller@example.com' }
      phone.open('hotel/invoice', { invoiceInfo: JSON.stringify(invoiceInfo) })
    },
  },
  {
    label: '酒店网页 · Web page of the hotels',
    // The origin makes the article's address a full one.
    open: (phone) =>
      phone.open('hotel/webview', {
        url: `${location.origin}/gateway/static/article/hotel-guide-zh.html`,
        webTitle: '订酒店小贴士',
        showTitle: true,
      }),
  },
]
