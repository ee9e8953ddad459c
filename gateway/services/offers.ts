/*
 * Answers with the prices and rules of flights, and renders the page that a booking link opens.
 * The price routes check the currency first, then look up the trip or product, and answer with the
 * code for a lost price when it isn't found. The other two cope with a missing product
 * differently: the rules become an empty list, and the page is still shown with a notice. JSON
 * answers follow the request's language, while the page follows the language inside the data
 * handed to it.
 */
import { HttpAnswer, type GatewayRequest, type Routes } from '../service'
import { findCurrency } from '../world/currencies'
import { commentsOn, offerRecord, queryRecord } from '../world/offer-records'
import { domesticRules, inLanguage, internationalRules, keyedRules } from '../world/order-rules'
import { readLanguage } from '../world/places'
import { findOpenTrip, findProduct, isDomestic, productsOf, routeText } from '../world/products'
import { legRecord } from '../world/records'
import { refuse } from '../world/refusals'
import { languageOf } from '../world/request'

/** The screens take this code for an answer, and show that the price is gone. */
const gone = { resultCode: 418 }

/**
 * Domestic rules need only the number of legs, international ones the route text of each.
 */
function rulesOf(request: GatewayRequest) {
  const product = findProduct(request.body.fsuk)
  if (!product) return []
  const language = languageOf(request)
  const legs = product.trip.itineraries.map(({ flights }) => routeText(flights, language, ' - '))
  if (isDomestic(product.trip)) return domesticRules(language, legs.length)
  // Keyed rules need both a source that ends in -pretty and a product sold in the app; otherwise
  // the plain international rules go out. A missing source becomes the text undefined and doesn't
  // match.
  const knowsKeys = String(request.body.source).endsWith('-pretty')
  return knowsKeys && product.isInApp ? keyedRules(language, legs) : internationalRules(language, legs)
}

function readHandOver(query: URLSearchParams): Record<string, unknown> {
  // The Base64 text is not percent-encoded, so its plus signs arrive as blanks.
  const text = (query.get('jsonFlightsRequest') ?? '').replaceAll(' ', '+')
  // Broken input ends in an empty object, so the page can still be drawn. The fallback covers the
  // text null, which parses without an error.
  try {
    return JSON.parse(Buffer.from(text, 'base64').toString()) ?? {}
  } catch {
    return {}
  }
}

/**
 * Turns each sign into a numeric character reference, so an ampersand becomes number 38. One pass
 * handles all four, so the ampersands it adds aren't escaped again.
 */
const escaped = (text: string) => text.replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`)

/** Stands for the supplier's own site. */
function supplierPage({ query }: GatewayRequest) {
  const handedOver = readHandOver(query)
  const language = readLanguage(handedOver.lang)
  const say = inLanguage(language)
  const product = findProduct(handedOver.fid)
  const title = product?.supplier.name[language] ?? say('该报价已失效', 'This offer is gone')
  // Stays undefined without a product, which is why the lines below fall back to an empty list.
  // Each leg becomes one line with its route, departure time and flight numbers, such as CZ1 +
  // CZ2.
  const legs = product?.trip.itineraries.map((itinerary) => {
    const numbers = itinerary.flights.map(({ no }) => no).join(' + ')
    return `${routeText(itinerary.flights, language)} · ${legRecord(itinerary, language).departTime} · ${numbers}`
  })
  const lines = [
    ...(legs ?? []),
    ...(product
      ? [say(`1成人含税总价 ¥${product.price}`, `¥${product.price} for one adult, with taxes`)]
      : []),
    say(
      '这是供应商网站的示例页面。它收到了：',
      "This sample page stands for the supplier's site. It was handed:",
    ),
  ]
  // The title, the lines and the dump of the handed-over data all pass through escaped, since the
  // data comes straight from the query.
  const page = `<!doctype html>
<html lang="${language.toLowerCase()}">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>${escaped(title)}</title>
<link rel="stylesheet" href="/gateway/static/article.css">
<h1>${escaped(title)}</h1>
${lines.map((line) => `<p>${escaped(line)}</p>`).join('')}
<pre>${escaped(JSON.stringify(handedOver, null, 2))}</pre>`
  return new HttpAnswer(200, page, 'text/html; charset=utf-8')
}

export const routes: Routes = {
  'POST /api-flight-polling-data-hub/find-flights-price': (request) => {
    const language = languageOf(request)
    const currency = findCurrency(request.body.currency)
    if (!currency) return refuse('currency', language)
    const trip = findOpenTrip(request.body.fsk)
    if (!trip) return gone
    return {
      resultCode: 200,
      symbol: currency.symbol,
      items: productsOf(trip).map((product) => offerRecord(product, { language, currency })),
      comments: commentsOn(trip, language),
      queryObj: queryRecord(trip, language),
      steps: trip.itineraries.map((itinerary) => legRecord(itinerary, language)),
    }
  },

  'POST /api-flight-polling-data-hub/find-single-price': (request) => {
    const language = languageOf(request)
    const currency = findCurrency(request.body.currency)
    if (!currency) return refuse('currency', language)
    // The product leads to its trip, so no trip key is needed. The steps name each airline of a
    // leg once: flights by CZ, CZ and SQ give CZ and SQ.
    const product = findProduct(request.body.productId)
    if (!product) return gone
    return {
      resultCode: 200,
      items: [offerRecord(product, { language, currency })],
      comments: commentsOn(product.trip, language),
      steps: product.trip.itineraries.map(({ flights }) => ({
        airlineCodes: [...new Set(flights.map(({ airline }) => airline.code))],
      })),
    }
  },

  'POST /api-flight-data-store/rule/get': rulesOf,

  'GET /api-meta-booker-open/redirectBooking': supplierPage,
}
