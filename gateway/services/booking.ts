/*
 * Serves the booking of a flight, from the form to an order that waits for payment. Generating a
 * form starts a booking for a product, and the later steps send its session id, from which
 * bookedProduct finds the product again. Ordering turns the session into an order, which abandon
 * and topay then look up by its own id and its owner. Expected failures are answered in the
 * language of the request: through refuse, or in createOrder by catching Refusal.
 */
import { forCombo, type GatewayRequest, type Routes } from '../service'
import { formRecord, verifiedRecord } from '../world/booking-records'
import { bookedProduct, startBooking } from '../world/bookings'
import { findCurrency } from '../world/currencies'
import { amount, orderEntry, totalOf } from '../world/order-records'
import { orderProduct, Refusal, type OrderRequest } from '../world/ordering'
import { findOrder } from '../world/orders'
import { COUPON_PARCEL, couponParcelText, loungesAt, parcelsFor } from '../world/parcels'
import { findAirport, type Language } from '../world/places'
import { findProduct, type Product } from '../world/products'
import { refuse } from '../world/refusals'
import { languageOf, pictureAddress } from '../world/request'
import { forMember } from '../world/sessions'

const success = { resultCode: 200 }

/**
 * A product that is not sold in the app is treated like an unknown id, so callers have one case to
 * refuse.
 */
function offerOf({ body }: GatewayRequest) {
  const product = findProduct(body.productId)
  return product?.isInApp ? product : undefined
}

/**
 * Starts a new booking as a side effect, so call it after the checks have passed.
 */
const newForm = (product: Product, request: GatewayRequest) =>
  formRecord(product, startBooking(product), languageOf(request), (path) => pictureAddress(request, path))

/**
 * Turns whatever a client sends into a whole number from 0 up: "2.7" gives 2, -1 gives 0, and text
 * or a missing value gives 0 by way of NaN.
 */
const countOf = (value: unknown) => Math.max(0, Math.floor(Number(value)) || 0)

/**
 * Takes an undefined product so that both verification routes share one refusal. The product is
 * checked before the currency, so a request wrong in both is told about the offer.
 */
function verify(product: Product | undefined, request: GatewayRequest) {
  const { adultCount, childCount, infantCount } = request.body
  const language = languageOf(request)
  const currency = findCurrency(request.body.currency)
  if (!product) return refuse('offer', language)
  if (!currency) return refuse('currency', language)
  // No adults, or an unreadable number of them, counts as one. A request for 0 adults and 1 child
  // is therefore priced for one of each.
  const party = {
    adults: countOf(adultCount) || 1,
    children: countOf(childCount),
    infants: countOf(infantCount),
  }
  return verifiedRecord(product, party, { language, currency })
}

function clashRecord({ order, passengers }: NonNullable<Refusal['clash']>, language: Language) {
  const { origin, dst } = orderEntry(order, language).majorProduct
  // Times are held as a date and a clock time with a blank between them.
  const [departDate, departTime] = order.legs[0]![0]!.departTime.split(' ')
  // The return is the first flight of the last leg. With a single leg that is the departure again,
  // so both pairs of fields are then equal.
  const [returnDate, returnTime] = order.legs.at(-1)![0]!.departTime.split(' ')
  return {
    duplicateOrderNo: order.comboOrderId,
    passengerNames: passengers.map(({ familyName, givenName }) => `${familyName}/${givenName}`),
    flight: {
      tripType: order.tripType,
      orgCityName: origin,
      dstCityName: dst,
      departDate,
      departTime,
      returnDate,
      returnTime,
    },
  }
}

const createOrder = forMember<OrderRequest>(({ guid }, request) => {
  const language = languageOf(request)
  const product = bookedProduct(request.body.sessionId)
  if (!product) return refuse('offer', language)
  try {
    // The price can rise at this point; rise goes to the client as priceChangedAmount, beside the
    // new total.
    const { order, rise } = orderProduct(guid, product, request.body)
    const { comboOrderId } = order
    return {
      ...success,
      result: { comboOrderId },
      orderNo: comboOrderId,
      priceChangedAmount: rise,
      totalPrice: totalOf(order),
    }
  } catch (failure) {
    // A Refusal is an answer for the client. Other errors are passed on, so that they are not
    // mistaken for a rule of booking.
    if (!(failure instanceof Refusal)) throw failure
    const { reason, clash } = failure
    // A reason with the code 30 gives "104030". The fields of clashRecord are added when the
    // refusal carries a clash, for the client to offer a replacement.
    return {
      resultCode: 500,
      errorCode: `1040${reason.code}`,
      promptMessage: reason[language],
      ...(clash && clashRecord(clash, language)),
    }
  }
})

/**
 * An unknown order, one of another member and one that is no longer unpaid all give undefined. The
 * caller answers them alike and so does not reveal that a foreign order exists.
 */
function unpaidOrder(guid: string, { body }: GatewayRequest) {
  const order = findOrder(body.comboOrderId)
  return order?.guid === guid && order.status === 'NOT_PAID' ? order : undefined
}

export const routes: Routes = {
  'POST /api-combo-selling-public/booking/generateForm': (request) => {
    const product = offerOf(request)
    return product ? newForm(product, request) : refuse('offer', languageOf(request))
  },

  'POST /api-combo-selling-public/booking/priceVerification': forCombo('FLIGHTS-DEFAULT', (request) =>
    verify(bookedProduct(request.body.sessionId), request),
  ),

  'POST /api-combo-selling-public/booking/priceVerificationExpress': (request) => {
    const product = offerOf(request)
    // Verification runs before newForm, so a refused currency starts no booking. It has already
    // refused a missing product; the check below also tells the compiler that there is one.
    const verified = verify(product, request)
    if (!product || verified.resultCode !== 200) return verified
    return {
      ...success,
      comboFormGenerationOutput: newForm(product, request),
      priceVerificationOutput: verified,
    }
  },

  'POST /api-combo-selling-auth/booking/listParcels': forMember((_, request) => {
    const product = bookedProduct(request.body.sessionId)
    const language = languageOf(request)
    return product ? { ...success, parcels: parcelsFor(product.trip, language) } : refuse('offer', language)
  }),

  'POST /api-combo-selling-auth/booking/parcelDetail': forMember((_, request) => {
    const { type, query } = request.body
    const language = languageOf(request)
    if (type === 'COUPON' && query === COUPON_PARCEL)
      return { ...success, detail: couponParcelText(language) }
    // The value is false for types other than LOUNGE, so an unknown type, a coupon with another
    // query and an unknown airport all end in 404.
    const airport = type === 'LOUNGE' && findAirport(String(query))
    if (!airport) return { resultCode: 404 }
    const details = loungesAt(airport, language).map((lounge) => ({
      ...lounge,
      images: lounge.images.map((path) => pictureAddress(request, path)),
    }))
    return { ...success, details }
  }),

  'POST /api-combo-selling-auth/booking/createOrder': forCombo('FLIGHTS-DEFAULT', createOrder),

  'POST /api-meta-booker-auth/order/abandon': forMember(({ guid }, request) => {
    const order = unpaidOrder(guid, request)
    if (!order) return refuse('unpaid', languageOf(request))
    // The status is changed on the order itself. Abandoning it a second time is refused, as it is
    // no longer NOT_PAID.
    order.status = 'EXPIRED'
    return success
  }),

  'POST /api-meta-booker-auth/order/topay': forMember(({ guid }, request) => {
    const order = unpaidOrder(guid, request)
    if (!order) return refuse('unpaid', languageOf(request))
    const { comboOrderId } = order
    // The total is worked out anew from the order, and amount turns it into text with two
    // decimals.
    return { ...success, result: { comboOrderId, priceToPay: amount(totalOf(order)), payParams: {} } }
  }),

  'POST /api-event-tracker/event/log/submit': () => success,
}
