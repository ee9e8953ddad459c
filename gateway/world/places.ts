/*
 * Joins the rows of regions, cities and airports into linked objects once, when the module loads,
 * and answers look-ups, distances and typed searches from them. The order of the constants
 * matters: cities need the regions, airports need the cities and add themselves to them, and the
 * search index needs both finished. Requests share these objects, so callers should treat them as
 * read-only. Answers go out as flat records in one language.
 */
import { airportRows } from './airports'
import { cityRows } from './cities'
import { pinyinOf, type Pinyin } from './pinyin'
import { regions } from './regions'

export type Language = 'ZH' | 'EN'

/** A text in both languages. */
export type Name = Record<Language, string>

export interface Airport {
  code: string
  name: Name
  /**
   * City and airport point at each other, so neither can be turned into JSON directly;
   * `airportRecord` and `cityRecord` make the form for answers.
   */
  city: City
  latitude: number
  longitude: number
}

export interface City {
  code: string
  name: Name
  /** What people see under the name: a province, a state or a country. */
  district: Name
  country: string
  countryName: Name
  timeZone: string
  /**
   * A greater number is a larger city. It breaks ties in the search and decides what `nearestCity`
   * takes for large.
   */
  size: number
  airports: Airport[]
}

/** A place as requests name it. Some codes stand for a city and for one of its airports. */
export interface PlaceCode {
  c: string
  t: 'C' | 'A'
}

/**
 * Everything except exactly 'A' is read as a city, including a missing type.
 */
export const readPlace = (code: unknown, type: unknown): PlaceCode => ({
  c: String(code),
  t: type === 'A' ? 'A' : 'C',
})

/** A city or an airport in the form of the answers. */
export interface PlaceRecord extends PlaceCode {
  d: string
  ct: string
  cy: string
  district: string
  i: boolean
  lat: number
  lon: number
  s?: PlaceRecord[]
}

/**
 * The whole value must be "en", in any case. A longer tag such as "en-US" gives Chinese, as does a
 * missing value.
 */
export const readLanguage = (value: unknown): Language => (/^en$/i.test(String(value)) ? 'EN' : 'ZH')

const regionByCode = new Map(regions.map((region) => [region[0], region]))

/**
 * The first two letters of a region's code are its country, which needs a row of its own in
 * `regions`; a missing row would stop the module from loading. A region of just two letters is its
 * own country, so district and country name are then the same.
 */
export const cities: City[] = cityRows.map(([code, zh, en, region, size]) => {
  const country = region.slice(0, 2)
  const [, districtZH, districtEN, timeZone] = regionByCode.get(region)!
  const [, countryZH, countryEN] = regionByCode.get(country)!
  return {
    code,
    name: { ZH: zh, EN: en },
    district: { ZH: districtZH, EN: districtEN },
    country,
    countryName: { ZH: countryZH, EN: countryEN },
    timeZone,
    size,
    airports: [],
  }
})

const cityByCode = new Map(cities.map((city) => [city.code, city]))

export const airports: Airport[] = airportRows.map(([code, cityCode, zh, en, latitude, longitude]) => {
  const city = cityByCode.get(cityCode)!
  const airport = { code, name: { ZH: `${zh}机场`, EN: `${en} Airport` }, city, latitude, longitude }
  // Fills the lists that `cities` left empty. The order of the rows counts, since `cityRecord`
  // takes a city's position from its first airport.
  city.airports.push(airport)
  return airport
})

const airportByCode = new Map(airports.map((airport) => [airport.code, airport]))

export const findCity = (code: string) => cityByCode.get(code)

export const findAirport = (code: string) => airportByCode.get(code)

/** The airports that a search from or to that place covers. */
export function airportsOf({ c, t }: PlaceCode): Airport[] {
  const airport = airportByCode.get(c)
  // For a code that names both, 'A' gives the one airport and 'C' all airports of the city. If the
  // type doesn't fit the code, the other meaning is tried; an unknown code gives an empty list.
  // For a city the result is its own array, not a copy.
  if (t === 'A' && airport) return [airport]
  return cityByCode.get(c)?.airports ?? (airport ? [airport] : [])
}

export const isMainland = (city: City) => city.country === 'CN'

const recordOf = (city: City, language: Language) => ({
  ct: city.name[language],
  cy: city.countryName[language],
  district: city.district[language],
  i: !isMainland(city),
})

export const airportRecord = ({ city, ...airport }: Airport, language: Language): PlaceRecord => ({
  c: airport.code,
  t: 'A',
  d: airport.name[language],
  ...recordOf(city, language),
  lat: airport.latitude,
  lon: airport.longitude,
})

/**
 * The city needs at least one airport, as its coordinates come from there.
 */
export const cityRecord = (city: City, language: Language): PlaceRecord => ({
  c: city.code,
  t: 'C',
  d: city.name[language],
  ...recordOf(city, language),
  lat: city.airports[0]!.latitude,
  lon: city.airports[0]!.longitude,
  s: city.airports.map((airport) => airportRecord(airport, language)),
})

const EARTH_RADIUS_KM = 6371

type Position = Pick<Airport, 'latitude' | 'longitude'>

/** Kilometres along the surface. */
export function distance(from: Position, to: Position) {
  const radians = (degrees: number) => (degrees * Math.PI) / 180
  const square = (value: number) => value * value
  // The haversine formula, with all angles in radians. One degree of latitude, for example, comes
  // to 6371 × π / 180, about 111 km.
  const half =
    square(Math.sin(radians(to.latitude - from.latitude) / 2)) +
    Math.cos(radians(from.latitude)) *
      Math.cos(radians(to.latitude)) *
      square(Math.sin(radians(to.longitude - from.longitude) / 2))
  return 2 * EARTH_RADIUS_KM * Math.asin(Math.sqrt(half))
}

const LARGE_CITY_SIZE = 5

/**
 * Measures to airports rather than city centres and returns the city of the closest one. On a tie
 * the earlier row stays.
 */
export function nearestCity(position: Position, largeOnly: boolean) {
  let nearest: Airport | undefined
  let shortest = Infinity
  for (const airport of airports) {
    if (largeOnly && airport.city.size < LARGE_CITY_SIZE) continue
    const kilometres = distance(position, airport)
    if (kilometres < shortest) [nearest, shortest] = [airport, kilometres]
  }
  return nearest!.city
}

/**
 * NFD splits an accented letter into a letter and a mark, and the marks are then removed with
 * spaces and punctuation: "São Paulo" becomes "saopaulo". Names and typed text must both pass
 * through here, or they wouldn't match.
 */
const plain = (text: string) =>
  text
    .normalize('NFD')
    .replace(/[\p{M}\s'’·.-]/gu, '')
    .toLowerCase()

interface Spelling {
  zh: string
  en: string
  /** Each word of the English name with all that follows it. */
  words: string[]
  pinyin: Pinyin
}

const spellingOf = ({ ZH, EN }: Name): Spelling => ({
  zh: plain(ZH),
  en: plain(EN),
  words: EN.split(/[\s-]/).map((_, index, all) => plain(all.slice(index).join(''))),
  pinyin: pinyinOf(ZH),
})

const index = cities.map((city) => ({
  city,
  spelling: spellingOf(city.name),
  airports: city.airports.map((airport) => ({ code: airport.code, spelling: spellingOf(airport.name) })),
}))

/** 0 for the best match. */
function rankName({ zh, en, words, pinyin }: Spelling, text: string) {
  if (text === zh || text === en || text === pinyin.full) return 0
  if (zh.startsWith(text) || en.startsWith(text) || pinyin.full.startsWith(text)) return 1
  if (pinyin.initials === text) return 2
  if (zh.includes(text) || words.some((word) => word.startsWith(text))) return 3
  return Infinity
}

/**
 * Added to the rank of an airport's name, so that even its best match, 0 + 4, comes after the
 * weakest match of a city's name, 3. Infinity stays Infinity and is filtered out.
 */
const AIRPORT_NAME_RANK = 4

/** Cities whose name, code or airport somebody has typed, perhaps only in part; the likeliest first. */
export function searchCities(typed: string) {
  const text = plain(typed)
  if (!text) return []
  const code = text.toUpperCase()
  return index
    .map(({ city, spelling, airports }) => {
      // Exact codes get negative ranks and so come before every match by name, a city's code
      // before an airport's. Equal ranks are sorted by size, the larger city first.
      if (city.code === code) return { city, rank: -2 }
      if (airports.some((airport) => airport.code === code)) return { city, rank: -1 }
      const byAirport = airports.map((airport) => rankName(airport.spelling, text) + AIRPORT_NAME_RANK)
      return { city, rank: Math.min(rankName(spelling, text), ...byAirport) }
    })
    .filter(({ rank }) => rank < Infinity)
    .sort((one, other) => one.rank - other.rank || other.city.size - one.city.size)
    .map(({ city }) => city)
}
