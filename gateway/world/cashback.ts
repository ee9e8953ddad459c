import { forSampleMembers } from './members'
import { ordersOf } from './orders'
import type { Name } from './places'
import type { Purchase } from './purchases'

type Operation = 'CONSUME' | 'CANCEL' | 'REFUND' | 'CASHBACK' | 'HUMAN_INTERVENTION'

type Origin = Pick<Purchase, 'orderId' | 'source'>

interface Entry extends Origin {
  operation: Operation
  /** Yuan, below 0 for what was spent. */
  amount: number
  /** In milliseconds. */
  at: number
}

interface Ledger {
  entries: Entry[]
  /** What has been spent and comes back if its purchase is given up. */
  spent: { amount: number; purchase: Purchase }[]
}

const DAY = 86_400_000

export const operationNames: Record<Operation, Name> = {
  CASHBACK: { ZH: '订单返现', EN: 'Cashback for an order' },
  CONSUME: { ZH: '订单抵扣', EN: 'Spent on an order' },
  CANCEL: { ZH: '订单取消，返现退回', EN: 'Back from a cancelled order' },
  REFUND: { ZH: '订单退款，返现退回', EN: 'Back from a refunded order' },
  HUMAN_INTERVENTION: { ZH: '客服补偿', EN: 'From our customer service' },
}

/** Each belongs to the sample order that was made so many days ago. */
const sampleEntries: [daysAgo: number, Operation, amount: number, orderDaysAgo: number][] = [
  [463, 'CASHBACK', 48, 500],
  [395, 'CASHBACK', 8.5, 410],
  [188, 'CASHBACK', 18, 210],
  [98, 'HUMAN_INTERVENTION', 20, 130],
  [48, 'CASHBACK', 12, 62],
  [9, 'CONSUME', -20, 9],
]

const ledgers = new Map<string, Ledger>()

forSampleMembers((guid) => {
  const ago = (days: number) => Date.now() - days * DAY
  const entries = sampleEntries.map(([daysAgo, operation, amount, orderDaysAgo]): Entry => {
    const order = ordersOf(guid).find(({ orderedAt }) => orderedAt <= ago(orderDaysAgo))
    return { operation, amount, orderId: order?.comboOrderId ?? '', source: 'flights', at: ago(daysAgo) }
  })
  ledgers.set(guid, { entries, spent: [] })
})

const entryOf = (operation: Operation, amount: number, { orderId, source }: Origin): Entry => ({
  operation,
  amount,
  orderId,
  source,
  at: Date.now(),
})

function ledgerOf(guid: string): Ledger {
  const ledger = ledgers.get(guid) ?? { entries: [], spent: [] }
  ledgers.set(guid, ledger)
  const givenUp = ledger.spent.filter(({ purchase }) => purchase.state() === 'void')
  ledger.entries.push(...givenUp.map(({ amount, purchase }) => entryOf('CANCEL', amount, purchase)))
  ledger.spent = ledger.spent.filter((spending) => !givenUp.includes(spending))
  return ledger
}

/** Newest first. */
export const statementOf = (guid: string) => ledgerOf(guid).entries.toReversed()

export const balanceOf = (guid: string) =>
  ledgerOf(guid).entries.reduce((cents, { amount }) => cents + Math.round(amount * 100), 0) / 100

/** The caller has made sure that the balance is enough. */
export function spendCashback(guid: string, amount: number, purchase: Purchase) {
  const { entries, spent } = ledgerOf(guid)
  entries.push(entryOf('CONSUME', -amount, purchase))
  spent.push({ amount, purchase })
}

/** What an order has earned, or the part of its refund that had been paid with cashback. */
export function creditCashback(
  guid: string,
  operation: 'CASHBACK' | 'REFUND',
  amount: number,
  origin: Origin,
) {
  if (amount) ledgerOf(guid).entries.push(entryOf(operation, amount, origin))
}

/** Yuan: what a hotel booking costs, and earns when all of that is paid in money. */
export interface CashbackPromise {
  price: number
  cashback: number
}

/** By booking session. */
export const cashbackPromises = new Map<string, CashbackPromise>()

/** Cashback moves in whole tenths of a yuan, since the hotel form shows no more when it is spent. */
export const inTenths = (yuan: number) => Math.floor(yuan * 10) / 10

/** What is paid by coupon or cashback earns nothing. */
export const earnedCashback = ({ price, cashback }: CashbackPromise, deducted: number) =>
  Math.max(0, inTenths((cashback * (price - deducted)) / price))
