/*
 * Describes the receipts that can be had for an order and checks requests to issue them again.
 * Both routes that concern an order go through forOrder, which finds the order, turns away those
 * of other members and passes on a flight order or undefined. That undefined is what selects the
 * hotel's receipt.
 */
import type { GatewayRequest, Routes } from '../service'
import { POSTAGE, supplierReceipt } from '../world/bookings'
import { inLanguage } from '../world/order-rules'
import { findOrder, type Order } from '../world/orders'
import type { Language } from '../world/places'
import { refuse } from '../world/refusals'
import { languageOf } from '../world/request'
import { forMember } from '../world/sessions'

/**
 * The first flight of the first leg decides the supplier's text: for supplier HU, a flight number
 * that begins with HU gives true. The order must therefore have a flight there. Without insurance
 * the list of insurance receipts is empty.
 */
function flightReceipts(order: Order, language: Language) {
  return {
    supplierInvoiceMsg: supplierReceipt(
      order.legs[0]![0]!.flightNo.startsWith(`${order.supplier}`),
      language,
    ),
    insuranceInvoiceMsgs: Object.keys(order.insured ?? {}).map((type) => ({
      type,
      name: inLanguage(language)('保险发票', 'Insurance invoice'),
    })),
    invoiceExpressFee: POSTAGE.flights,
    insuranceInvoiceExpressFee: POSTAGE.insurance,
  }
}

function hotelReceipt(language: Language) {
  const say = inLanguage(language)
  return {
    hotelInvoiceMsg: {
      name: say('增值税普通发票（电子）', 'Electronic VAT invoice'),
      noticeMsgs: [
        say('发票内容为“代订房费”，金额为实付金额。', 'The invoice shows the amount that you have paid.'),
        say('发票将在3个工作日内发送至您的邮箱。', 'We send it by e-mail within 3 working days.'),
      ],
    },
  }
}

/** The request doesn't name the kind of its order: any number that is no flight order counts as a hotel's. */
const forOrder = (answer: (flightOrder: Order | undefined, request: GatewayRequest) => unknown) =>
  forMember(({ guid }, request) => {
    const { orderId } = request.body
    const order = findOrder(orderId)
    // A missing number and another member's order get the same refusal, so the answer doesn't
    // reveal that the order exists.
    return !orderId || (order && order.guid !== guid)
      ? refuse('order', languageOf(request))
      : answer(order, request)
  })

export const routes: Routes = {
  'POST /api-invoice-service/invoice/queryInvoice': forOrder((order, request) => {
    const language = languageOf(request)
    return { resultCode: 200, ...(order ? flightReceipts(order, language) : hotelReceipt(language)) }
  }),

  'POST /api-invoice-service/invoice/reopenInvoice': forOrder((order, request) => {
    const { invoiceChosen } = request.body
    if (!Array.isArray(invoiceChosen) || !invoiceChosen.length) return refuse('check', languageOf(request))
    // Only a flight order has a status to check here; for a hotel's number the choice of receipts
    // is the only condition.
    if (order && order.status !== 'SUCCESS') return refuse('receipt', languageOf(request))
    return { resultCode: 200 }
  }),

  'POST /api-meta-booker-open/invoice/switch': () => ({ resultCode: 200, show: true }),
}
