import { ask } from './panel'
import type { PhoneControl } from './phone'

/** A way into a page that no screen leads to, with a query that shows something real. */
export interface HostEntry {
  /** In both languages: "城市 · City". */
  label: string
  open(phone: PhoneControl): unknown
}

const files = import.meta.glob<HostEntry[]>('./entries/*.ts', { eager: true, import: 'entries' })

/** The headings of the list. Each names its files in `entries`. */
const AREAS = [
  { title: '机票 · Flights', names: ['flights', 'rules', 'booking-extras'] },
  { title: '订单 · Orders', names: ['orders'] },
  { title: '示例会员的订单 · Orders of the sample member', names: ['sample-orders', 'receipts'] },
  { title: '酒店 · Hotels', names: ['hotels', 'hotel-list', 'hotel-detail', 'hotel-booking'] },
  { title: '会员 · Members', names: ['points', 'travellers', 'account'] },
]

/** The plain list behind the start screen. */
export async function chooseEntry(phone: PhoneControl) {
  const groups = AREAS.map(({ title, names }) => ({
    title,
    rows: names.flatMap((name) => files[`./entries/${name}.ts`]!).map(({ label }) => label),
  }))
  const buttons = [{ label: '关闭 · Close', value: '' }]
  const { button } = await ask({ title: '更多页面 · More pages', groups, buttons })
  const entries = Object.values(files).flat()
  await entries.find(({ label }) => label === button)?.open(phone)
}
