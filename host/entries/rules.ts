/*
 * One entry that opens the ticket policy page with sample rules, passed as JSON text in its query.
 */
import type { HostEntry } from '../more-pages'

const trip = (before: string, after: string) => [
  {
    name: '北京 - 新加坡',
    periods: [
      { name: '起飞前', desc: before },
      { name: '起飞后', desc: after },
    ],
  },
]

/**
 * Refund and change differ before and after take-off and carry trips, while baggage has one plain
 * desc.
 */
const rules = [
  { name: '退票', trips: trip('每人800元', '不可退') },
  { name: '改签', trips: trip('每人500元', '不可改') },
  { name: '行李', desc: '每位旅客1件，23公斤' },
]

export const entries: HostEntry[] = [
  {
    label: '退改签规则（旧版） · Earlier ticket policy',
    open: (phone) => phone.open('flightOtaRule', { rulelist: JSON.stringify(rules) }),
  },
]
