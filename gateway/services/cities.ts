/*
 * Answers questions about cities and airports: the hot ones, a search by text, the nearest to a
 * position and the names for a code. The routes read the language first, look places up in the
 * world's tables and turn them into records in that language. The nearest city is the exception
 * and comes back as a bare code.
 */
import type { Routes } from '../service'
import { isCheckValue } from '../world/check-value'
import {
  airportRecord,
  cityRecord,
  findAirport,
  findCity,
  nearestCity,
  readLanguage,
  searchCities,
} from '../world/places'
import { refuse } from '../world/refusals'

/** The screens show the first fifteen of either kind. */
const HOT_CITIES = `
  BJS SHA CAN SZX CTU HGH SIA CKG KMG SYX NKG WUH CSX XMN TAO HAK
  HKG TYO SIN BKK SEL OSA TPE KUL LON NYC PAR SYD LAX DXB MFM HKT
`

/**
 * Resolved once on loading, in the order written above. A code that findCity does not know would
 * go unnoticed until its record is made.
 */
const hotCities = HOT_CITIES.trim()
  .split(/\s+/)
  .map((code) => findCity(code)!)

/** Base64 comes as it is, and whoever reads the address takes a plus sign for a blank. */
const readBase64 = (text: string | null) =>
  Buffer.from((text ?? '').replaceAll(' ', '+'), 'base64').toString()

export const routes: Routes = {
  'POST /api-data-service/data/find-hot': ({ body }) => {
    const language = readLanguage(body.lang)
    if (!isCheckValue(body.timestamp)) return refuse('check', language)
    return { resultCode: 200, result: { hot: hotCities.map((city) => cityRecord(city, language)) } }
  },
  'GET /api-data-service/data/find-airport': ({ query }) => {
    const language = readLanguage(readBase64(query.get('lang')))
    const cities = searchCities(readBase64(query.get('text')))
    return { resultCode: 200, result: cities.map((city) => cityRecord(city, language)) }
  },
  'POST /api-data-service/data/find-nearest': ({ body }) => {
    const position = { latitude: Number(body.lat), longitude: Number(body.lgt) }
    // One check covers both numbers, since a NaN or an infinite value in either spoils the sum.
    if (!Number.isFinite(position.latitude + position.longitude)) return { resultCode: 400 }
    // Large cities are the default; a client has to send false to have small ones considered.
    return { code: nearestCity(position, body.largeCityOnly !== false).code }
  },
  'GET /api-data-service/find-lang-airport/{code}/{lang}': ({ params }) => {
    const language = readLanguage(params.lang)
    const code = params.code!.toUpperCase()
    const city = findCity(code)
    const airport = findAirport(code)
    // Where a code names both a city and an airport, the city wins. An unknown code leaves
    // nothing, and the answer is an empty list with 200.
    const place = city ? cityRecord(city, language) : airport && airportRecord(airport, language)
    return { resultCode: 200, result: place ? [place] : [] }
  },
}
