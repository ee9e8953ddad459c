/*
 * Recommends flights from the results of a search whose session can still be found. allResults
 * gathers the candidates, pickFor, similarTo and bestFirst choose and order them, and toRecords
 * turns the chosen ones into records with labels. Choosing works on the prices as the search holds
 * them, and toRecords converts them afterwards, so prices in two currencies are never compared.
 * Round trips are answered as combinations and in fields of their own.
 */
import type { GatewayRequest, Routes } from '../service'
import { findCurrency } from '../world/currencies'
import { startOf } from '../world/itineraries'
import { readLanguage, type Language } from '../world/places'
import { averagesOf, combinationRecord, flightRecord, inCurrency, type Telling } from '../world/records'
import { refuse } from '../world/refusals'
import { pictureAddress, soundList } from '../world/request'
import { sortResults } from '../world/results'
import {
  combinations,
  findSession,
  legResults,
  pricedAfter,
  type Priced,
  type Search,
} from '../world/searches'
import { traits, type Comparison, type Trait } from '../world/subjects'
import { fareKey, findTrip } from '../world/trips'

interface RecommendationBody {
  currency?: string
  lang?: string
  sessionId?: string
  version?: string
  subjects?: string[]
  fskList?: string[]
}

type Request = GatewayRequest<RecommendationBody>

const MOST_PICKS = 6
const MOST_OTHERS = 12
const MOST_SIMILAR = 8
const MOST_LABELS = 4

/** Picks are made from all that a search can still find. */
function allResults(search: Search) {
  // A round trip is offered as whole combinations; for other trips only the results of leg 0 are
  // used.
  const results = search.tripType === 'RT' ? combinations(search) : legResults(search, 0, [])
  return pricedAfter(results, Infinity)
}

/**
 * The results must share one currency. An empty list gives Infinity, which does no harm, as there
 * is then no result to compare with it.
 */
const comparisonOf = (results: Priced[]): Comparison => ({
  cheapest: Math.min(...results.map(({ price }) => price)),
})

/**
 * The picture is named after the trait's id, while the record's own id is the trait's label.
 */
const labelRecord = ({ id, label, name, description }: Trait, language: Language, request: Request) => ({
  id: label,
  name: name[language],
  desc: description[language],
  bgUrl: pictureAddress(request, `static/label/${id}.png`),
})

/**
 * What toRecords needs besides the chosen results. all must be the full set, because the averages
 * and the cheapest price refer to the whole search and not to the few that are shown.
 */
interface Told {
  search: Search
  all: Priced[]
  telling: Telling
  request: Request
}

function toRecords(chosen: Priced[], { search, all, telling, request }: Told) {
  // The averages are converted because they stand beside converted prices. The comparison below
  // stays unconverted, as isIn receives the unconverted result.
  const averages = averagesOf(inCurrency(all, telling.currency))
  const comparison = comparisonOf(all)
  return chosen.map((result) => {
    // inCurrency works on lists, so the single result is wrapped and unwrapped again.
    const [priced] = inCurrency([result], telling.currency) as [Priced]
    const record =
      search.tripType === 'RT'
        ? combinationRecord(priced, averages, telling)
        : flightRecord(priced, search, averages, telling)
    // The order of traits decides which labels survive when a result has more than four.
    const labels = traits.filter(({ isIn }) => isIn(result, comparison)).slice(0, MOST_LABELS)
    return { ...record, labels: labels.map((trait) => labelRecord(trait, telling.language, request)) }
  })
}

const bestFirst = (results: Priced[]) => sortResults(results, [{ sortType: 'score', sortOrder: 'des' }])

/** Those that have most of what somebody wishes for. */
function pickFor(results: Priced[], subjects: string[]) {
  const comparison = comparisonOf(results)
  // Traits without a subject can't be wished for, and unknown subject ids match nothing.
  const wishes = traits.filter(({ subject }) => subject && subjects.includes(subject.id))
  const fulfilled = (result: Priced) => wishes.filter(({ isIn }) => isIn(result, comparison)).length
  // Sorting by score comes first because toSorted is stable: results that fulfil equally many
  // wishes stay in order of score. With two wishes, results that fulfil 1, 2, 0 and 1 come out as
  // 2, 1, 1. Without a valid wish nothing is dropped, and the six best by score remain.
  return bestFirst(results)
    .filter((result) => !wishes.length || fulfilled(result) > 0)
    .toSorted((one, other) => fulfilled(other) - fulfilled(one))
    .slice(0, MOST_PICKS)
}

/** Near in time and price. */
function similarTo(result: Priced, results: Priced[]) {
  // A smaller sum means more alike. It adds the gaps between the starts of matching legs, a third
  // of the gap in price and the gap in minutes, so 300 in price weighs as much as 100 minutes.
  // Both results need the same number of legs.
  const difference = (other: Priced) =>
    other.shown.reduce(
      (sum, itinerary, leg) => sum + Math.abs(startOf(itinerary) - startOf(result.shown[leg]!)),
      0,
    ) +
    Math.abs(other.price - result.price) / 3 +
    Math.abs(other.minutes - result.minutes)
  // The result is left out by identity, so it has to be an element of this same list and not a
  // copy.
  return results
    .filter((other) => other !== result)
    .toSorted((one, other) => difference(one) - difference(other))
    .slice(0, MOST_SIMILAR)
}

/**
 * Undefined means that the currency is unknown; the callers refuse the request then.
 */
const tellingOf = ({ body }: Request): Telling | undefined => {
  const currency = findCurrency(body.currency)
  return currency && { language: readLanguage(body.lang), currency }
}

export const routes: Routes = {
  'POST /api-flight-intelligent-data-hub-open/ai-recommend/get-subjects': (request: Request) => {
    const language = readLanguage(request.body.lang)
    // The subjects are the same for every search, yet they are given out only while the session
    // can be found.
    if (!findSession(request.body.sessionId)) return refuse('expired', language)
    return {
      resultCode: 200,
      subjects: traits.flatMap(({ id, subject }) =>
        subject
          ? [
              {
                id: subject.id,
                name: subject.name[language],
                bgUrl: pictureAddress(request, `static/subject/${id}.jpg`),
              },
            ]
          : [],
      ),
    }
  },

  'POST /api-flight-intelligent-data-hub-open/ai-recommend/get-flights': (request: Request) => {
    const { body } = request
    const search = findSession(body.sessionId)?.search
    const telling = tellingOf(request)
    if (!search) return refuse('expired', readLanguage(body.lang))
    if (!telling) return refuse('currency', readLanguage(body.lang))
    const all = allResults(search)
    // Only version A gets picks. For any other version the recommended list is empty and the
    // others are drawn from all results.
    const picks = body.version === 'A' ? pickFor(all, soundList(body.subjects)) : []
    // The picks are taken out first, so no result appears in both lists.
    const others = bestFirst(all.filter((result) => !picks.includes(result))).slice(0, MOST_OTHERS)
    const [recommended, further] = [picks, others].map((chosen) =>
      toRecords(chosen, { search, all, telling, request }),
    )
    const isRoundTrip = search.tripType === 'RT'
    return {
      resultCode: 200,
      data: {
        symbol: telling.currency.symbol,
        tripType: search.tripType,
        recFlightInfos: isRoundTrip ? null : recommended,
        flightInfos: isRoundTrip ? null : further,
        recPackageFlights: isRoundTrip ? recommended : null,
        packageFlights: isRoundTrip ? further : null,
      },
    }
  },

  'POST /api-flight-polling-data-hub/smart-similar': (request: Request) => {
    const { body } = request
    const search = findSession(body.sessionId)?.search
    const telling = tellingOf(request)
    if (!telling) return refuse('currency', readLanguage(body.lang))
    const fsk = body.fskList?.[0]
    const trip = findTrip(fsk)?.trip
    // resultCode comes after the spread in order to replace the code that refuse has set.
    if (!search || !trip) return { ...refuse('expired', telling.language), resultCode: 230 }
    const all = allResults(search)
    // The trip may be known and yet be absent from this search. The eight best by score then stand
    // in for the similar ones.
    const result = all.find((each) => fareKey(each.trip) === fsk)
    const similar = toRecords(result ? similarTo(result, all) : bestFirst(all).slice(0, MOST_SIMILAR), {
      search,
      all,
      telling,
      request,
    })
    const isRoundTrip = search.tripType === 'RT'
    return {
      resultCode: 200,
      symbol: telling.currency.symbol,
      tripType: search.tripType,
      results: [
        {
          relatedFsk: fsk,
          flightInfos: isRoundTrip ? [] : similar,
          packageFlights: isRoundTrip ? similar : [],
        },
      ],
    }
  },
}
