import { forSampleMembers } from './members'
import { findOrder, ordersOf, type Order, type OrderedFlight } from './orders'

export type ChangeStatus = 'CHANGING' | 'CHANGED' | 'CANCEL' | 'REFUNDING' | 'PAYING'

/** A wish to fly at another time. Amounts are yuan. */
export interface Change {
  number: string
  comboOrderId: string
  status: ChangeStatus
  changeFee: number
  upgradeFee: number
  updatedAt: number
  isPaid: boolean
  /** The leg, from 0, and the flight that the member wants in its place. */
  leg: number
  flight: OrderedFlight
  rejectReason?: string
  rejectReasonDesc?: string
}

const DAY = 86_400_000

const laterBy = (time: string, days: number) => {
  const [date, clock] = time.split(' ') as [string, string]
  return `${new Date(Date.parse(date) + days * DAY).toISOString().slice(0, 10)} ${clock}`
}

/** A change of the first flight of a leg by that many days. */
function change(
  order: Order,
  number: number,
  days: number,
  fields: Partial<Change> & Pick<Change, 'status'>,
): Change {
  const flight = order.legs[0]![0]!
  return {
    number: `GQ${order.comboOrderId}${number}`,
    comboOrderId: order.comboOrderId,
    changeFee: 120,
    upgradeFee: 0,
    updatedAt: Date.now() - number * DAY,
    isPaid: true,
    leg: 0,
    flight: {
      ...flight,
      departTime: laterBy(flight.departTime, days),
      reachTime: laterBy(flight.reachTime, days),
    },
    ...fields,
  }
}

const changes: Change[] = []

// The issued round trips show a change in every status.
forSampleMembers((guid) => {
  const [coming, past] = ordersOf(guid).filter(
    ({ status, tripType }) => status === 'SUCCESS' && tripType === 'RT',
  ) as [Order, Order]

  changes.push(
    change(coming, 1, 1, { status: 'PAYING', isPaid: false, changeFee: 120.5, upgradeFee: 260 }),
    change(coming, 2, 2, { status: 'CHANGING' }),
    change(past, 1, 1, { status: 'CHANGED' }),
    change(past, 2, 3, {
      status: 'REFUNDING',
      rejectReason: '航班已售罄',
      rejectReasonDesc: '您申请的航班已售罄，改签费用将原路退回，请选择其他航班重新申请。',
    }),
    change(past, 3, 4, { status: 'CANCEL', isPaid: false }),
  )
})

export const changesOf = (comboOrderId: string) =>
  changes.filter((change) => change.comboOrderId === comboOrderId)

/** Only what has not been settled can be called off, and only by the member who asked for it. */
export function cancelChange(number: unknown, guid: unknown) {
  const change = changes.find((change) => change.number === number)
  if (!change || findOrder(change.comboOrderId)?.guid !== guid) return false
  if (change.status !== 'PAYING' && change.status !== 'CHANGING') return false
  change.status = 'CANCEL'
  change.updatedAt = Date.now()
  return true
}
