import { order } from '../../api'
import { within } from '../../utils/modules/stream'
import { dateStrToMin } from '../../utils/tools/dateTool'
import { ANSWER_LIMIT, sendDirectly } from '../common/direct'
import { post, type Answer } from '../common/services'
import type { RejectedCall } from '../member/services'
import type {
  ChangeTicket,
  FlightItem,
  Order,
  OrderLeg,
  OrderList,
  OrderListRequest,
  OrderSegment,
  StopItem,
} from './records'

const rejected = (msg: string): RejectedCall => ({ obj: '', msg })

function send(url: string, request: object, headers: Record<string, string>) {
  const body = JSON.stringify(request)
  return sendDirectly({ url, body, headers, tokenSubject: body })
}

/** An expired login completes the call, and the answer's `status` tells of it. */
export const getOrderList = (request: OrderListRequest): Promise<Answer<OrderList>> =>
  within(ANSWER_LIMIT, rejected('member_timeout'), async () => {
    const response = await send(order.getOrderList, request, {
      'Content-Type': 'application/json;charset=UTF-8',
      authorization: `token ${request.token}`,
    })
    if (response.status === 401) return response
    if (!response.ok) throw rejected('network_err')
    const answer = (response.data ?? {}) as Answer<OrderList>
    if (Number(answer.resultCode) !== 200) throw rejected('')
    return answer
  })

export const getOrderDetails = (request: { lang: string; memberId: string; comboOrderId: string }) =>
  post<{ result: Order }>(order.getOrderDetails, request, true)

/** Completes with any answer, also with a refusal, and fails with the body of a failed exchange. */
async function sendChange<Data>(url: string, request: object) {
  const { ok, data } = await send(url, request, { 'Content-Type': 'application/json' })
  if (!ok) throw data
  return (data ?? {}) as Answer<Data>
}

export const getchangeTicketInfo = (request: { lang: string; orderIdList: string[] }) =>
  sendChange<{ orderItems: { changeSupportTickets: ChangeTicket[] }[] }>(order.getchangeTicketInfo, request)

export const cancleFhangeTicket = (request: { changeSupportTicketNo: string; memberId: string }) =>
  sendChange<object>(order.cancleFhangeTicket, request)

const both = (one: string, other: string) => (one === other ? one : `${one}/${other}`)

function stopBetween(arrival: OrderSegment, departure: OrderSegment): StopItem {
  const changeAirport = arrival.to !== departure.from
  return {
    type: 'stop',
    name: changeAirport ? `${arrival.toName}/${departure.fromName}` : arrival.toName,
    ctName: both(arrival.toCity, departure.fromCity),
    code: both(arrival.to, departure.from),
    changeAirport,
    ft: dateStrToMin(departure.departTime)! - dateStrToMin(arrival.reachTime)!,
    country: changeAirport ? departure.orgCountryName : arrival.dstCountryName,
    isOvernight: !!departure.isOvernight,
  }
}

/** Puts the stops between the flights of each leg, in the legs themselves. */
export function stepsAdapter(legs?: OrderLeg[]) {
  if (!legs) return undefined
  for (const leg of legs as OrderLeg<OrderSegment | FlightItem | StopItem>[])
    leg.segments = (leg.segments as OrderSegment[]).flatMap((segment, index, segments) => {
      const flight: FlightItem = { ...segment, type: 'flight' }
      const next = segments[index + 1]
      return next ? [flight, stopBetween(segment, next)] : [flight]
    })
  return legs as unknown as OrderLeg<FlightItem | StopItem>[]
}
