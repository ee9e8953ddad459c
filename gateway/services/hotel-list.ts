/*
 * Searches the hotels of a city for a stay and returns one page of rows. The request is turned
 * into nights, findOffers prices, filters and sorts the hotels, arrivedOf cuts the result to what
 * has arrived so far, and rowOf writes the rows of the page. The cut comes after the sorting, so a
 * growing list keeps its order. The one state kept between requests is the count of requests for
 * each search.
 */
import type { GatewayRequest, Routes } from '../service'
import { findArea, findPlace, metresBetween, type HotelPlace } from '../world/hotel-places'
import { ratesOf } from '../world/hotel-rates'
import { hotelsIn, isSoldOut, nightsOf, stayPrice, taxOn, type Hotel } from '../world/hotels'
import { createMemory } from '../world/memory'
import { chance } from '../world/random'
import { pictureAddress } from '../world/request'

type Corner = { lat?: unknown; lon?: unknown }

/**
 * Everything is optional, as the body comes from outside. Filters are text: ranges as "200-400",
 * choices joined by colons as "5:1:2".
 */
interface ListRequest {
  city?: string
  checkInDate?: string
  checkOutDate?: string
  keyword?: string
  sort?: { by?: string; order?: string }
  geo?: { distance?: unknown; topLeft?: Corner; bottomRight?: Corner }
  limiter?: { bookable?: boolean; xsell?: boolean }
  filter?: Partial<Record<'price' | 'star' | 'score' | 'brand' | 'label', string>>
  pag?: { size?: unknown; from?: unknown }
}

/**
 * A hotel with what this search worked out for it. The distance is in metres and the price is
 * without tax.
 */
interface Offer {
  hotel: Hotel
  price: number
  distance: number
  isFull: boolean
}

const NOTHING_FOUND = { code: 200, subCode: 'E70002', total: 0, data: [] }
const PAGE_SIZE = 20
const FIRST_ARRIVALS = 12
const SECOND_SHARE = 0.6
const REMEMBERED_SEARCHES = 500
const HIGH_SCORE = 94
const ADVERTISED_SHARE = 0.25
const USUAL_SUPPLIER = 'ean'

const searches = createMemory<{ requests: number }>(REMEMBERED_SEARCHES)

/**
 * The suppliers of a new stay answer one by one, over six requests, and later hotels only join at the end. A screen
 * accepts the third answer and pages by its total, so those that come after it all belong to the last page.
 */
function arrivedOf(count: number, { headers, body }: GatewayRequest<ListRequest>) {
  // Filters and sorting are not part of the key, so changing them goes on with the same count,
  // while other dates or another tracking id start again.
  const key = [headers.trackingid, body.city, body.checkInDate, body.checkOutDate].join()
  const search = searches(key, () => ({ requests: 0 }))
  // How many hotels may come after the third answer. For 260 hotels it is 259 % 20 = 19, so the
  // third total is 241, which already makes the same 13 pages as 260.
  const late = count > PAGE_SIZE ? (count - 1) % PAGE_SIZE : 0
  // With 50 hotels, late is 9 and the totals are 12, 25, 41, 44, 47 and then 50. With 20 hotels or
  // fewer nothing is late, and the slice in the route takes care of totals above the count.
  const arrivals = [
    FIRST_ARRIVALS,
    Math.max(PAGE_SIZE, Math.round((count - late) * SECOND_SHARE)),
    ...[3, 2, 1].map((thirds) => count - Math.floor((late * thirds) / 3)),
  ]
  // Counts the request as it reads. Past the five listed steps there is no entry, so the sixth and
  // later requests get the full count.
  return arrivals[search.requests++] ?? count
}

/**
 * Both the xsell filter and the label in a row ask this, so the two agree.
 */
const hasFlightPrice = ({ id }: Hotel) => chance(id, 'flight price') < 0.3

const listOf = (text: unknown) => (text ? String(text).split(':') : [])

/**
 * No wish lets everything pass. Otherwise one matching value is enough, which lets a brand be
 * named in either language.
 */
const isOneOf = (wanted: unknown, ...values: unknown[]) =>
  !wanted || values.some((value) => listOf(wanted).includes(String(value)))

function isInRange(range: unknown, value: number) {
  // No range means 0 to Infinity, and "200" alone means 200 or more. Both ends belong to the
  // range.
  const [low = 0, high = Infinity] = range ? String(range).split('-').map(Number) : []
  return value >= low && value <= high
}

function isOnMap({ lat, lng }: Hotel, { topLeft, bottomRight }: ListRequest['geo'] = {}) {
  const corners = [topLeft?.lat, topLeft?.lon, bottomRight?.lat, bottomRight?.lon]
  const [north = NaN, west = NaN, south = NaN, east = NaN] = corners.map((value) => parseFloat(String(value)))
  // A single missing or unreadable corner makes the sum NaN, and then the map does not limit the
  // search at all.
  if (Number.isNaN(north + west + south + east)) return true
  return lat <= north && lat >= south && lng >= west && lng <= east
}

/** Around a landmark every hotel counts; a zone or a district keeps to its own, unless a radius says how far. */
function isNear({ hotel, distance }: Offer, place: HotelPlace, kilometres: number) {
  // A radius of 0, or one that is missing and so NaN, falls through to the rule by category.
  if (kilometres) return distance <= kilometres * 1000
  return !['zone', 'district'].includes(place.category) || [hotel.zone, hotel.district].includes(place)
}

function matchesName(hotel: Hotel, name: string, kind: string | undefined) {
  if (kind === 'brands') return [hotel.brand?.name, hotel.brand?.nameEn].includes(name)
  // The line breaks keep a name from matching across the end of one field and the start of the
  // next. An empty name is found in every hotel, so a search without a keyword keeps them all.
  return `${hotel.name}\n${hotel.nameEn}\n${hotel.address}`.toLowerCase().includes(name.trim().toLowerCase())
}

function meetsConditions({ hotel, price, isFull }: Offer, { filter, limiter, geo }: ListRequest) {
  return (
    isInRange(filter?.price, price) &&
    isInRange(filter?.score, hotel.score) &&
    isOneOf(filter?.star, Math.floor(hotel.star)) &&
    isOneOf(filter?.brand, hotel.brand?.name, hotel.brand?.nameEn) &&
    isOneOf(filter?.label, ...hotel.themes.map(({ id }) => id)) &&
    !(limiter?.bookable && isFull) &&
    (!limiter?.xsell || hasFlightPrice(hotel)) &&
    isOnMap(hotel, geo ?? undefined)
  )
}

function rankOf({ hotel, price, distance, isFull }: Offer, by: string | undefined) {
  if (by === 'price') return price
  if (by === 'distance') return distance
  if (by === 'score') return hotel.score
  // A full hotel counts for half: with a popularity of 80 it ranks as 40, so it sinks but stays in
  // the list.
  return isFull ? hotel.popularity / 2 : hotel.popularity
}

function findOffers(body: ListRequest, nights: number[]): Offer[] {
  const area = findArea(body.city)
  // A keyword has up to three parts. "name::brands" puts the kind in the second, while
  // "name::id::landmarks" has the id there and the kind in the third, and only that form looks for
  // a place.
  const [name = '', qualifier, kind] = String(body.keyword ?? '').split('::')
  const place = kind ? findPlace(qualifier) : undefined
  if (!area) return []
  // Any order but 'asc' sorts from high to low, which puts the most popular hotels first by
  // default.
  const direction = body.sort?.order === 'asc' ? 1 : -1
  return hotelsIn(body.city)
    .map((hotel) => ({
      hotel,
      price: stayPrice(hotel, nights),
      distance: metresBetween(hotel, place ?? area.city),
      isFull: isSoldOut(hotel, nights),
    }))
    .filter((offer) =>
      place ? isNear(offer, place, Number(body.geo?.distance)) : matchesName(offer.hotel, name, qualifier),
    )
    .filter((offer) => meetsConditions(offer, body))
    .sort((one, other) => direction * (rankOf(one, body.sort?.by) - rankOf(other, body.sort?.by)))
}

/** Some hotels tell in the list already what their cheapest rate saves. */
function advertisedRate(hotel: Hotel, nights: number[], price: number) {
  // Most hotels leave here, before the costlier step of working out all their rates. For the
  // others the rate is recognised by having the price of the list.
  if (chance(hotel.id, 'advertises') >= ADVERTISED_SHARE) return undefined
  return ratesOf({ hotel, nights, roomCount: 1, adult: 2 }).find((rate) => rate.price === price)
}

function labelsOf(hotel: Hotel, discount: number) {
  const label = (type: string, displayText: string) => ({ type, displayText, special: false })
  return [
    ...(discount ? [label('优惠类', '限时特惠')] : []),
    ...(hotel.score >= HIGH_SCORE ? [label('推荐类', '住客力荐')] : []),
    ...hotel.themes.map(({ name }) => label('属性类', name)),
  ]
}

function rowOf(
  { hotel, price, distance, isFull }: Offer,
  nights: number[],
  request: GatewayRequest<ListRequest>,
) {
  const advertised = advertisedRate(hotel, nights, price)
  const tax = taxOn(hotel, price)
  // Zero or a negative number: 400 that used to be 480 gives -80. Without an advertised rate the
  // price is taken from itself, which leaves 0 and no discount label.
  const discount = price - (advertised?.priceBeforeDiscount ?? price)
  return {
    hotelID: hotel.id,
    nameChn: hotel.name,
    nameEng: hotel.nameEn,
    images: hotel.pictures.slice(0, 1).map(({ path }) => ({ url: pictureAddress(request, path) })),
    star: hotel.star,
    score: hotel.score,
    district: hotel.district.name,
    locationCn: hotel.zone.name,
    addressCn: hotel.address,
    address: hotel.addressEn,
    distance,
    refPrice: price + tax,
    refPriceWithoutTax: price,
    tax,
    discount,
    status: isFull ? 'SELLOUT' : 'AVAILABLE',
    otaCode: advertised?.otaCode ?? USUAL_SUPPLIER,
    ...(advertised?.cashback && { cashback: advertised.cashback }),
    ...(hasFlightPrice(hotel) && { specialOfferLabel: 'FLIGHTS-X' }),
    labels: labelsOf(hotel, discount),
    lat: hotel.lat,
    lng: hotel.lng,
  }
}

export const routes: Routes = {
  'POST /web-gateway/api-hotel-polling-datahub/api/referPrice': (request: GatewayRequest<ListRequest>) => {
    const { body } = request
    const nights = nightsOf(body.checkInDate, body.checkOutDate)
    // Dates without a night end here, before arrivedOf, so such a request does not count towards
    // the growing answers.
    if (!nights.length) return { code: 400, message: 'These dates are no stay.' }
    const offers = findOffers(body, nights)
    const arrived = offers.slice(0, arrivedOf(offers.length, request))
    // A missing or unreadable start means 0, and a size that is missing or 0 means the usual page.
    const from = Number(body.pag?.from) || 0
    const page = arrived.slice(from, from + (Number(body.pag?.size) || PAGE_SIZE))
    // Also the answer for a page past the end, which then says a total of 0.
    if (!page.length) return NOTHING_FOUND
    return { code: 200, total: arrived.length, data: page.map((offer) => rowOf(offer, nights, request)) }
  },
}
