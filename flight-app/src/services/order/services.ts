/*
 * Asks the gateway for the member's orders and changes of flights, and prepares the legs of an
 * order for display. The list goes through `sendInTime`, which limits the wait, and its answer is
 * checked here; the details go through `post`; the calls about changes share `sendChange`, which
 * leaves a refusal for the caller to read in `resultCode`. `stepsAdapter` sends nothing: it works
 * on the `steps` of an order that has already arrived.
 */
import { order } from '@flight/api'
import { dateStrToMin } from '@flight/utils/tools/dateTool'
import { sendDirectly, sendInTime } from '../common/direct'
import { post, type Answer } from '../common/services'
import { rejected } from '../member/request'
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

/** An expired login completes the call, and the answer's `status` tells of it. */
export function getOrderList(request: OrderListRequest) {
  const headers = {
    'Content-Type': 'application/json;charset=UTF-8',
    authorization: `token ${request.token}`,
  }
  const listRequest = { url: order.getOrderList, body: JSON.stringify(request), headers }
  // The order of the checks matters: 401 is not `ok` either, so testing `ok` first would turn an
  // expired login into "network_err". An empty body becomes an empty record, whose missing
  // `resultCode` gives NaN and fails as well.
  return sendInTime(listRequest, (response): Answer<OrderList> => {
    if (response.status === 401) return response
    if (!response.ok) throw rejected('network_err')
    const answer = (response.data ?? {}) as Answer<OrderList>
    if (Number(answer.resultCode) !== 200) throw rejected('')
    return answer
  })
}

export const getOrderDetails = (request: { lang: string; memberId: string; comboOrderId: string }) =>
  post<{ result: Order }>(order.getOrderDetails, request, true)

/** Completes with any answer, also with a refusal, and fails with the body of a failed exchange. */
async function sendChange<Data>(url: string, request: object) {
  const headers = { 'Content-Type': 'application/json' }
  const { ok, data } = await sendDirectly({ url, body: JSON.stringify(request), headers })
  if (!ok) throw data
  // An empty body becomes an empty record, so callers can take fields out of the answer without a
  // check.
  return (data ?? {}) as Answer<Data>
}

export const getchangeTicketInfo = (request: { lang: string; orderIdList: string[] }) =>
  sendChange<{ orderItems: { changeSupportTickets: ChangeTicket[] }[] }>(order.getchangeTicketInfo, request)

export const cancleFhangeTicket = (request: { changeSupportTicketNo: string; memberId: string }) =>
  sendChange<object>(order.cancleFhangeTicket, request)

/**
 * Equal texts are named once: "PVG" and "PVG" give "PVG", "PVG" and "NRT" give "PVG/NRT".
 */
const both = (one: string, other: string) => (one === other ? one : `${one}/${other}`)

function stopBetween(arrival: OrderSegment, departure: OrderSegment): StopItem {
  // With two airports in one city this is true, yet `ctName` still names the city once.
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
      // Undefined after the last flight, so no stop follows it. `segments` is the list as it was
      // before, since `flatMap` builds a new one.
      const next = segments[index + 1]
      return next ? [flight, stopBetween(segment, next)] : [flight]
    })
  return legs as unknown as OrderLeg<FlightItem | StopItem>[]
}
