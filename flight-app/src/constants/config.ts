import { settings } from './settings'

/** What the whole page goes by; the host changes language and currency. */
export const config = {
  lang: 'ZH',
  currency: 'CNY',
  symbol: '¥',
  customerServicePhone: settings.customerServicePhone,
}
