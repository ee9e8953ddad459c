/*
 * Tells in a panel what the app would show in place of a page that the host doesn't have. The
 * title and text are looked up by name, and the promise returned settles when the panel is closed,
 * so callers can cover a page until then.
 */
import { tell } from './panel'

export const OWN_PAGE = '应用页面 · A page of the app'

/** Pages that belong to the app around the screens. The stand-in only says what a phone would show. */
const PAGES: Record<string, [title: string, text: string]> = {
  whereToFly: [
    '探索世界 · Explore the world',
    '应用在这里按预算推荐目的地。\nHere the app suggests places within your budget.',
  ],
  whenToFly: [
    '价格趋势 · Price trend',
    '应用在这里推荐票价最低的日期。\nHere the app suggests the cheapest days to fly.',
  ],
  explore: ['发现 · Explore', '应用在这里展示旅行灵感。\nHere the app shows ideas for your next trip.'],
  bindPhone: [
    '绑定手机 · Bind your phone',
    '应用在这里绑定手机号。\nHere the app asks for your phone number.',
  ],
  feedback: ['意见反馈 · Feedback', '应用在这里收集您的意见。\nHere the app takes your feedback.'],
  service: [
    '在线客服 · Customer service',
    '应用在这里接通在线客服。\nHere the app opens a chat with customer service.',
  ],
}

export function tellOfOwnPage(name = '') {
  // `Object.hasOwn` keeps a name like "toString" from finding an inherited member; it gets the
  // general text, as an unknown or empty name does.
  const [title, text] = Object.hasOwn(PAGES, name)
    ? PAGES[name]!
    : [OWN_PAGE, '应用在这里打开自己的页面。\nHere the app opens a page of its own.']
  return tell(title, text)
}
