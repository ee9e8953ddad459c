/*
 * Handles the end of a hotel booking: checking an order, placing it, checking the contact details,
 * then showing and paying it. Both order routes pass through forSoundOrder, which opens the offer
 * behind the session id, looks for faults in the request and only then lets the route answer. The
 * two routes for a stored order pass through forOwnOrder in the same way, which lets in the owner
 * alone. An order is turned into its reply by orderRecord, before and after payment alike.
 */
import { forCombo, HttpAnswer, type GatewayRequest, type Routes } from '../service'
import { takeHotelPayment } from '../world/fulfilment'
import type { VerifiedOffer } from '../world/hotel-offers'
import {
  datesOf,
  faultOf,
  findHotelOrder,
  guestsByRoom,
  openOffer,
  placeHotelOrder,
  stateOf,
  type HotelOrder,
  type HotelOrderRequest,
} from '../world/hotel-orders'
import { forMember } from '../world/sessions'

export type HotelOrderRecord = ReturnType<typeof orderRecord>

const success = { resultCode: 200 }

/** The sample world knows every number and address but these. */
const UNKNOWN_MOBILE = /0{8}$/
const UNKNOWN_EMAIL = /^nobody@/i

/** A price for flyers holds for the passengers of a flight that really takes place. */
function warningFor({ flightOrder }: VerifiedOffer, request: HotelOrderRequest) {
  if (!flightOrder) return undefined
  // Checked before the names, because a flight order in another state ends the price altogether
  // and the guests no longer matter.
  if (!['PAID', 'BOOKING', 'PENDING', 'SUCCESS'].includes(flightOrder.status))
    return { resultCode: 420, warningMessage: '您的机票订单已失效，不能再以机票专享价预订。' }
  // Only the guests' names are put in capitals here; a passenger's name is compared as the flight
  // order holds it.
  const guests = guestsByRoom(request)
    .flat()
    .map(({ lastName, firstName }) => `${lastName}/${firstName}`.toUpperCase())
  if (
    !flightOrder.passengers.some(({ familyName, givenName }) => guests.includes(`${familyName}/${givenName}`))
  )
    return {
      resultCode: 202,
      warningMessage: '入住人中没有乘机人本人，到店可能需要支付差价，请确认入住人信息。',
    }
  // Comes last, so a paid flight without its ticket gives 202 when no passenger is among the
  // guests, and 201 only when one is.
  if (flightOrder.status !== 'SUCCESS')
    return { resultCode: 201, warningMessage: '您的机票订单还未出票成功，是否在机票出票成功后预订酒店？' }
}

/**
 * The offer must be open before faultOf can judge the request against it. An answer given here can
 * therefore count on a signed-in member, a valid offer and a request without faults.
 */
const forSoundOrder = (answer: (guid: string, offer: VerifiedOffer, request: HotelOrderRequest) => unknown) =>
  forCombo(
    'HOTEL-DEFAULT',
    forMember<HotelOrderRequest>(({ guid }, { body }) => {
      const offer = openOffer(body.sessionId)
      if (!offer) return { resultCode: 400, promptMessage: '该价格已失效，请重新选择' }
      const promptMessage = faultOf(guid, offer, body)
      return promptMessage ? { resultCode: 500, promptMessage } : answer(guid, offer, body)
    }),
  )

function orderRecord(order: HotelOrder) {
  const { comboOrderId, offer, request, toPay } = order
  return {
    comboOrderId,
    state: stateOf(order),
    hotelName: offer.stay.hotel.name,
    roomName: offer.rate.room.name,
    ...datesOf(offer),
    guests: guestsByRoom(request).map((room) =>
      room.map(({ lastName, firstName }) => `${lastName} ${firstName}`),
    ),
    wishes: request.guestRemarksCn ?? '',
    receiptTitle: (request.invoiceInfo || {}).taxpayer ?? '',
    toPay,
  }
}

/**
 * A missing order and another member's order get the same 404, so the reply does not tell whether
 * the number exists.
 */
const forOwnOrder = (answer: (order: HotelOrder) => unknown) =>
  forMember(({ guid }, { params }) => {
    const order = findHotelOrder(params.comboOrderId)
    return order?.guid === guid ? answer(order) : new HttpAnswer(404, { message: 'There is no such order.' })
  })

/**
 * Builds a handler for one field. A missing or empty value gives 400 before the pattern is tried;
 * the mobile 13800000000 ends in eight zeros and gives 401.
 */
const check = (field: string, unknown: RegExp, unknownCode: number) => (request: GatewayRequest) => {
  const text = request.body[field]
  if (!text) return { resultCode: 400 }
  return unknown.test(String(text)) ? { resultCode: unknownCode } : success
}

export const routes: Routes = {
  'POST /api-combo-selling-auth/booking/validateOrder': forSoundOrder(
    (_, offer, request) => warningFor(offer, request) ?? success,
  ),

  'POST /api-combo-selling-auth/booking/createOrder': forSoundOrder((guid, offer, request) => {
    const warning = warningFor(offer, request)
    // Only 420 stops the order. The codes 201 and 202 are advice, so an order that draws one of
    // them is still placed.
    if (warning?.resultCode === 420) return warning
    return { ...success, result: { comboOrderId: placeHotelOrder(guid, offer, request).comboOrderId } }
  }),

  'POST /api-appapi-new-open/V3/mobile/validate': check('mobile', UNKNOWN_MOBILE, 401),

  'POST /api-appapi-new-open/V3/email/validate': check('email', UNKNOWN_EMAIL, 402),

  /** For the phone's own pages, which show and pay hotel orders. */
  'GET /sample-hotel-order/{comboOrderId}': forOwnOrder(orderRecord),

  'POST /sample-hotel-order/{comboOrderId}': forOwnOrder((order) => {
    // Payment goes first, so that the state in the record is worked out after it.
    takeHotelPayment(order)
    return orderRecord(order)
  }),
}
