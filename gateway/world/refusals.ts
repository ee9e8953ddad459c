import type { Language, Name } from './places'

const texts = {
  /** The screens ask for a new search after this one. */
  expired: { code: 418, ZH: '搜索已过期，请重新搜索', EN: 'Your search has expired. Please search again.' },
  currency: { code: 411, ZH: '暂不支持该货币', EN: 'currency code not exists' },
  check: { code: 403, ZH: '请求无效', EN: 'This request is not valid.' },
  search: { code: 400, ZH: '请检查行程和日期', EN: 'Please check your cities and dates.' },
  offer: { code: 400, ZH: '该价格已失效，请重新搜索', EN: 'This price has expired. Please search again.' },
  unpaid: { code: 404, ZH: '没有这个待支付订单', EN: 'No such order waits for its payment.' },
  order: { code: 404, ZH: '没有这个订单', EN: 'There is no such order.' },
  receipt: { code: 400, ZH: '出票后才能申请报销凭证', EN: 'Receipts are issued for ticketed orders only.' },
} satisfies Record<string, { code: number } & Name>

export function refuse(reason: keyof typeof texts, language: Language) {
  const { code, [language]: promptMessage } = texts[reason]
  return { resultCode: code, promptMessage }
}
