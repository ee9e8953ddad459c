/*
 * Handles refunds of flight orders from the choice of tickets to the confirmed fee. submit checks
 * an application and hands it to applyForRefund, and the number it returns identifies the refund
 * in later requests. Cancelling and confirming both go through decide, which reports whether the
 * change was possible. Pictures have to be uploaded before the application that names them,
 * because submit looks up their keys in the uploads map, which lives only in memory.
 */
import { randomUUID } from 'node:crypto'
import type { GatewayRequest, Routes } from '../service'
import { findOrder } from '../world/orders'
import type { Language, Name } from '../world/places'
import { passengerId, refundableOrder, refundDetail, refundEntry } from '../world/refund-records'
import {
  applyForRefund,
  decide,
  findRefund,
  hindrance,
  isAutomatic,
  latestRefundOf,
  reasons,
  refundsOf,
  subOrdersOf,
} from '../world/refunds'
import { languageOf, pictureAddress } from '../world/request'
import { forMember, memberOf } from '../world/sessions'

const REFUND = 'POST /api-flight-order-refund/refund'

const success = { resultCode: 200 }

/**
 * satisfies checks that each entry has a code and both languages, yet keeps the exact keys, from
 * which refuse derives its reasons.
 */
const refusals = {
  noOrder: { code: 404, ZH: '订单不存在', EN: 'There is no such order.' },
  noRefund: { code: 404, ZH: '退票申请不存在', EN: 'There is no such refund.' },
  login: { code: 403, ZH: '请先登录', EN: 'Please log in first.' },
  incomplete: { code: 400, ZH: '退票申请不完整', EN: 'The application is incomplete.' },
  settled: { code: 409, ZH: '该申请已无法更改', EN: 'This application can no longer be changed.' },
} satisfies Record<string, { code: number } & Name>

const SUBMITTED: Name = {
  ZH: '供应商审核后会通知您确认退票费用，请留意退票详情。',
  EN: 'Once the supplier has looked at it, you will be asked to confirm the fee.',
}

/** Addresses by the keys of the uploaded pictures. */
const uploads = new Map<string, string>()

/**
 * The computed key picks the text in the wanted language, and the same text fills both message
 * fields.
 */
function refuse(reason: keyof typeof refusals, language: Language) {
  const { code, [language]: text } = refusals[reason]
  return { resultCode: code, errorDescription: text, promptMessage: text }
}

/**
 * Null and undefined count as a record without keys, so callers needn't check for a missing list.
 */
const keysOf = (record: unknown) => Object.keys(record ?? {})

function submit(request: GatewayRequest) {
  const { orderId, subOrderId, passengerVoList, refundReasonTypeCode, refundReasonDes, token } = request.body
  const language = languageOf(request)
  // The token arrives in the body here, so it is put into the header form that memberOf reads.
  const member = memberOf({ headers: { authorization: `token ${token}` } })
  if (!member) return refuse('login', language)
  const order = findOrder(orderId)
  // An unknown order has no guid and fails this comparison too, so it gets the same answer as
  // another member's order.
  if (order?.guid !== member.guid) return refuse('noOrder', language)

  const subOrder = subOrdersOf(order).find(({ id }) => id === subOrderId)
  // One id or a list is accepted. Filtering the order's own passengers means that repeated ids
  // count once and unknown ones are ignored; if none is left, the application is incomplete.
  const passengers = order.passengers.filter((passenger) =>
    [passengerVoList].flat().includes(passengerId(order, passenger)),
  )
  const reason = reasons.find(({ key }) => key === refundReasonTypeCode)
  const description = String(refundReasonDes ?? '')
  // Only the keys matter; the addresses come from uploads. Keys that were never uploaded or have
  // been deleted drop out and don't count as attachments.
  const attachments = keysOf(request.body.attachmentUrlList).flatMap((key) => uploads.get(key) ?? [])
  if (!subOrder || !passengers.length || !reason) return refuse('incomplete', language)
  // Each reason states for itself whether it needs a description or pictures. Attachments are
  // counted after the unknown keys have dropped out.
  if ((reason.mustRefundReason && !description) || (reason.mustAttachments && !attachments.length))
    return refuse('incomplete', language)
  // A single passenger with an obstacle stops the whole application, so nothing is refunded in
  // part. The first obstacle found is the one reported.
  const obstacle = passengers.map((passenger) => hindrance(order, subOrder, passenger)).find(Boolean)
  if (obstacle) return { resultCode: 510, promptMessage: obstacle[language] }

  const { number } = applyForRefund({ order, subOrder, passengers, reason, description, attachments })
  return {
    ...success,
    channel: isAutomatic(order) ? 'AUTO' : 'NORMAL',
    canConfirmFee: isAutomatic(order),
    refundTicketNo: number,
    promptMessage: SUBMITTED[language],
  }
}

export const routes: Routes = {
  [`${REFUND}/querySubOrder`]: (request) => {
    const order = findOrder(request.body.orderNo)
    const language = languageOf(request)
    return order ? { ...success, ...refundableOrder(order, language) } : refuse('noOrder', language)
  },

  [`${REFUND}/submitTicket`]: submit,

  [`${REFUND}/queryTicketList`]: (request) => ({
    ...success,
    refundTicketList: refundsOf(request.body.orderNo).map((refund) =>
      refundEntry(refund, languageOf(request)),
    ),
  }),

  [`${REFUND}/queryTicketDetail`]: (request) => {
    const refund = findRefund(request.body.refundTicketNo)
    if (!refund) return refuse('noRefund', languageOf(request))
    // Looking at the details marks the refund as read. It happens before the record is built, so
    // the answer already shows the new state.
    refund.unread = false
    return { ...success, ...refundDetail(refund, languageOf(request)) }
  },

  // A wrong member and a refund that is too far along get the same answer, as decide only tells
  // whether it went through.
  [`${REFUND}/cancelTicket`]: (request) =>
    decide(request.body.refundTicketNo, request.body.userId, 'CANCEL')
      ? success
      : refuse('settled', languageOf(request)),

  // The member's id is called operator in this request and userId in the one above; decide takes
  // either in the same place.
  [`${REFUND}/confirmFee`]: (request) =>
    decide(request.body.refundTicketNo, request.body.operator, 'TICKETREFUNDING')
      ? success
      : refuse('settled', languageOf(request)),

  /** The phone's album holds pictures of the gateway's own, so an upload only has to name one. */
  [`${REFUND}/uploadImage`]: (request) => {
    // Cuts the gateway's prefix off: /gateway/static/a/b.jpg becomes static/a/b.jpg. A source of
    // any other form, or none, leads to the sample picture.
    const [, path = 'static/APP/images/sample-750x560.jpg'] =
      /^\/gateway\/(static\/.+)/.exec(request.body.src) ?? []
    const data = { key: randomUUID(), url: pictureAddress(request, path) }
    uploads.set(data.key, data.url)
    // This answer carries status where the others have resultCode.
    return { status: 200, data }
  },

  [`${REFUND}/deletePictureAttachments`]: ({ body }) => {
    // Deleting an unknown key does nothing, so a repeated request succeeds as well.
    for (const key of keysOf(body.attachmentUrlList)) uploads.delete(key)
    return success
  },

  /** For the host's own list. */
  'GET /sample-latest-refund': forMember(({ guid }) => ({ refundTicketNo: latestRefundOf(guid)?.number })),
}
