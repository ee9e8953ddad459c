import { ask } from './panel'
import type { PhoneControl } from './phone'

/** A way into a page that no screen leads to, with a query that shows something real. */
export interface HostEntry {
  /** In both languages: "城市 · City". */
  label: string
  open(phone: PhoneControl): unknown
}

/** One file for each area. */
const areas = import.meta.glob<HostEntry[]>('./entries/*.ts', { eager: true, import: 'entries' })
const entries = Object.values(areas).flat()

/** The plain list behind the start screen. */
export async function chooseEntry(phone: PhoneControl) {
  const buttons = entries.map(({ label }) => ({ label, value: label }))
  const { button } = await ask({ title: '更多页面 · More pages', buttons })
  await entries.find(({ label }) => label === button)?.open(phone)
}
