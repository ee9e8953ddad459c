import { dateStrToDot } from '@flight/filters'
import { t } from '@flight/plugins/i18n'
import type { RefundableSubOrder, RefundRoute, RefundTicket } from '@flight/services/refund/records'
import { recordsOf } from '@flight/utils/records'

const NUMBERED_ROUTES = ['first_step', 'second_step', 'third_step']

/** Airports go by name in Chinese and by code elsewhere. `gap` stands before their brackets. */
export function routeText(route: RefundRoute, lang: string, gap = '') {
  const place = (city?: string, name?: string, code?: string) =>
    `${city ?? ''}${gap}(${(lang === 'ZH' ? name : code) ?? ''})`
  return [
    place(route.departureCity, route.departureAirport, route.departureAirportCode),
    place(route.arrivalCity, route.arrivalAirport, route.arrivalAirportCode),
  ].join(' - ')
}

/** The catalogue keys for the routes of an order that is refunded as a whole. */
export function routeLabels(routes: RefundRoute[]) {
  const [first, second] = routes
  if (routes.length > NUMBERED_ROUTES.length) return []
  if (!first || !second) return ['one_way']
  const isRoundTrip =
    routes.length === 2 &&
    first.departureCity === second.arrivalCity &&
    first.arrivalCity === second.departureCity
  return isRoundTrip ? ['departure', 'return'] : NUMBERED_ROUTES.slice(0, routes.length)
}

export function flightSummary({ displayAirline }: RefundableSubOrder) {
  const segments = recordsOf(displayAirline?.voyages).flatMap((voyage) => recordsOf(voyage.segments))
  const [first, last] = [segments[0], segments.at(-1)]
  return {
    times: [
      [dateStrToDot(first?.departureDate), first?.departureTime].join(' '),
      [dateStrToDot(last?.arrivalDate), last?.arrivalTime].join(' '),
    ].join(' - '),
    carriers: [...new Set(segments.map(({ carrierCode }) => carrierCode).filter(Boolean))],
    airlines: segments
      .map(({ carrierName, flightNumber }) =>
        segments.length > 2 ? carrierName : [carrierName, flightNumber].join(' '),
      )
      .join(' / '),
  }
}

/** Two names at most, and then how many there are. */
export function passengerSummary({ passengerVOList }: RefundTicket, lang: string) {
  const names = recordsOf(passengerVOList).map(({ passengerName }) => passengerName)
  const count = names.length > 2 ? t('refund_person_number', { num: names.length }) : ''
  return `${names.slice(0, 2).join(lang === 'ZH' ? '、' : ', ')} ${count}`
}

/** The first route, and then how many there are. */
export function routeSummary({ displayAirline }: RefundTicket) {
  const routes = recordsOf(displayAirline?.queries)
  if (!routes[0]) return ''
  const count = routes.length > 1 ? t('refund_route_number', { num: routes.length }) : ''
  return `${[routes[0].departureCity, routes[0].arrivalCity].join(' - ')} ${count}`
}
