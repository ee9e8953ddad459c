/*
 * Shows up to three recommended flights for a search in a panel, and turns the tapped button into
 * the address of the next page. The recommendations and the subjects are fetched together, and the
 * subjects are handed on only when the traveller goes for picks by preference. Closing the panel
 * or having nothing to recommend leads to no page.
 */
import { addressOf } from './bundles'
import type { PageStack } from './page-stack'
import { ask, tell } from './panel'
import { settings } from './settings'

/** As much of a recommended flight or round trip as its button shows. */
interface Leg {
  departTime: string
  segments: { flightNo: string }[]
}
type Recommended = { cheapestPrices: { fsk: string; price: number }[] } & (
  Leg | { inbound: Leg; outbound: Leg }
)

interface Picks {
  data?: { symbol: string; flightInfos: Recommended[] | null; packageFlights: Recommended[] | null }
}

const SERVICE = '/gateway/api-flight-intelligent-data-hub-open/ai-recommend'
const TITLE = 'AI帮我选 · ZyvraPick'
const MOST_CARDS = 3
const PREFERENCES = { label: '按偏好推荐 · Picks by preference', value: 'preferences' }

/**
 * Never rejects: a failed request or an unreadable answer becomes an empty record, so callers must
 * expect each field to be absent. The HTTP status isn't looked at.
 */
async function post<Answer>(call: string, fields: object): Promise<Partial<Answer>> {
  const body = JSON.stringify({ currency: settings.currency, lang: settings.lang, memberID: '', ...fields })
  const request = { method: 'POST', headers: { 'Content-Type': 'application/json' }, body }
  return fetch(`${SERVICE}/${call}`, request)
    .then((response) => response.json())
    .catch(() => ({}))
}

/**
 * Needs at least one entry in cheapestPrices, the first of which gives both the price shown and
 * the button's value. A departTime of "2099-03-05 08:30" is cut after 11 characters to "08:30".
 */
function cardOf(flight: Recommended, symbol: string) {
  const legs = 'inbound' in flight ? [flight.inbound, flight.outbound] : [flight]
  const names = legs.map(({ departTime, segments }) => `${segments[0]?.flightNo} ${departTime.slice(11)}`)
  const { fsk, price } = flight.cheapestPrices[0]!
  return { label: `${names.join(' / ')} ${symbol}${price}`, value: fsk }
}

async function choosePage(stack: PageStack, sessionId: string) {
  const covered = stack.top
  const [{ data }, { subjects = [] }] = await Promise.all([
    post<Picks>('get-flights', { sessionId, version: 'B', subjects: [] }),
    post<{ subjects: object[] }>('get-subjects', { sessionId }),
  ])
  // If the top of the stack has changed while the calls ran, the panel would open over a page that
  // did not ask for it.
  if (stack.top !== covered) return undefined
  // Only a missing or null packageFlights falls back to flightInfos. An empty list stays and ends
  // in the message below.
  const flights = data?.packageFlights ?? data?.flightInfos
  if (!data || !flights?.length) return void (await tell(TITLE, '暂无推荐 · No recommendations'))

  const cards = flights.slice(0, MOST_CARDS).map((flight) => cardOf(flight, data.symbol))
  const { button } = await ask({
    title: TITLE,
    text: '点选航班，查看相似航班\nTap a flight to see similar ones',
    buttons: [...cards, PREFERENCES, { label: '关闭 · Close', value: '' }],
  })
  // Covers the close button too, whose value is the empty string.
  if (!button) return undefined
  if (button === PREFERENCES.value) return addressOf('timelineAI', { version: 'A', subjects })
  const compared = { sessionId, fsk: button }
  // Counts from 0 among the cards shown, so it is at most 2.
  const position = cards.findIndex(({ value }) => value === button)
  return addressOf('similarAiTimeline', { nativeQueryData: compared, aiPickData: { ...compared, position } })
}

/** The host's recommendations for a search. They lead on to similar flights, and to the picks by preference. */
export function showAiPage(stack: PageStack, sessionId: string) {
  return stack.cover(choosePage(stack, sessionId).then((address) => address && stack.push(address)))
}
