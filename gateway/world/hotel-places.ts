import { hotelCities, type HotelCity } from './hotel-cities'
import { placeRows } from './hotel-place-rows'

export interface Point {
  lat: number
  lng: number
}

export interface HotelPlace extends Point {
  /** The screens call it `qname`. A district's can stand in place of a city code. */
  id: string
  name: string
  nameEn: string
  /** "district", "zone" or a category of landmarks. */
  category: string
  city: HotelCity
}

const METRES_PER_DEGREE = 111_195

const places: HotelPlace[] = hotelCities.flatMap((city) =>
  Object.entries(placeRows[city.code] ?? {})
    .flatMap(([category, rows]) =>
      rows.map(([name, nameEn, lat, lng]) => ({ name, nameEn, lat, lng, category, city })),
    )
    .map((place, index) => ({ ...place, id: `${city.code}${700 + index}` })),
)

export const placesOf = (city: HotelCity, category?: string) =>
  places.filter((place) => place.city === city && (!category || place.category === category))

export const findPlace = (id: unknown) => places.find((place) => place.id === String(id))

/** What a search's city code stands for: a whole city, or one of its districts. */
export function findArea(code: unknown): { city: HotelCity; district?: HotelPlace } | undefined {
  const city = hotelCities.find((city) => city.code === String(code))
  if (city) return { city }
  const district = findPlace(code)
  return district?.category === 'district' ? { city: district.city, district } : undefined
}

/** Within a city the earth is flat enough. */
export function metresBetween(one: Point, other: Point) {
  const east = (one.lng - other.lng) * Math.cos((one.lat * Math.PI) / 180)
  return Math.round(Math.hypot(east, one.lat - other.lat) * METRES_PER_DEGREE)
}
