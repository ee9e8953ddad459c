/*
 * Shows the points balance and the awards in a panel and opens the page behind the tapped row. The
 * member is logged in before the gateway is asked, and the choice goes to the caller's `open`, so
 * `showPoints` needs no page stack. `returnToPoints` first closes the points pages on top, then
 * shows the panel anew.
 */
import { shareLogin } from './account'
import { askGateway } from './ask-gateway'
import { addressOf } from './bundles'
import { login } from './modules/login'
import type { PageStack } from './page-stack'
import { ask, tell } from './panel'
import { settings } from './settings'

interface PointsHome {
  balance: number
  awards: { aliasId: string; name: string; englishName: string; cost: number; isTooDear: boolean }[]
}

type Query = Record<string, unknown>

type Way = { label: string; page: string; query?: Query; isTooDear?: boolean }

const WAYS: Way[] = [
  { label: '兑换休息室 · Lounge pass', page: 'flyExchangeLounge', query: { aliasId: 'LOUNGE' } },
  { label: '我的奖品 · My awards', page: 'riceAwardList' },
  { label: '来去明细 · Transactions', page: 'riceRecordList' },
]

/** The host's own page of the points programme, which is also its list of awards. */
export async function showPoints(open: (page: string, query?: Query) => void) {
  if (!settings.member && !(await login())) return
  shareLogin()
  const home = (await askGateway('sample-points', 'GET')) as PointsHome | undefined
  // Without an answer from the gateway the panel still opens, with the fixed ways but no balance
  // and no heading for awards.
  const awards = (home?.awards ?? []).map(({ aliasId, name, englishName, cost, isTooDear }): Way => ({
    label: `${name} · ${englishName}: ${cost}`,
    page: 'riceExchange',
    query: { aliasId, cost },
    isTooDear,
  }))
  const ways = [...WAYS, ...awards]
  const { button } = await ask({
    title: '航粒乐园 · Points',
    text: home && `我的航粒 · My points: ${home.balance}`,
    groups: [
      { title: '我的 · Mine', rows: WAYS.map(({ label }) => label) },
      { title: '奖品 · Awards', rows: awards.map(({ label }) => label) },
    ].filter(({ rows }) => rows.length),
    buttons: [{ label: '关闭 · Close', value: '' }],
  })
  // A row answers with its label, so equal labels would lead to the first. The empty value of a
  // closed panel matches none, and nothing opens.
  const way = ways.find(({ label }) => label === button)
  if (way?.isTooDear) await tell('航粒不足 · Not enough points', way.label)
  else if (way) open(way.page, way.query)
}

export function closePointsPages(stack: PageStack) {
  // `pop` shortens the stack at once, so the loop ends at the first other page or when no page is
  // left.
  while (stack.top?.address.includes('/riceCarnival/')) stack.pop()
}

export function returnToPoints(stack: PageStack) {
  closePointsPages(stack)
  void showPoints((page, query) => stack.push(addressOf(page, query)))
}
