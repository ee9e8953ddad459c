import { readDay, today, weekdayOf } from './clock'
import { hotelCities, type HotelCity } from './hotel-cities'
import { findArea, metresBetween, placesOf, type HotelPlace, type Point } from './hotel-places'
import { findCity } from './places'
import { between, chance, pick } from './random'

export interface Brand {
  name: string
  nameEn: string
  star: number
}

export interface Theme {
  id: string
  name: string
  category: string
}

export interface Hotel extends Point {
  id: string
  name: string
  nameEn: string
  city: HotelCity
  district: HotelPlace
  zone: HotelPlace
  address: string
  addressEn: string
  phone: string
  /** 2 to 5, in halves. */
  star: number
  /** Up to 100; 0 for a hotel that nobody has rated yet. */
  score: number
  brand?: Brand
  themes: Theme[]
  /** Paths for `pictureAddress`, the view from outside first. */
  pictures: { path: string; mark: string }[]
  /** From 0 to 1; the list is ordered by it unless the user says otherwise. */
  popularity: number
  /** Yuan for the cheapest room on an ordinary night, without tax. */
  basePrice: number
}

const brandRows = [
  ['云澜大酒店', 'Cloudcrest Grand', 5],
  ['珀悦酒店', 'Amberly', 5],
  ['澄湾度假酒店', 'Clearbay Resort', 5],
  ['岚庭酒店', 'Mistcourt', 4.5],
  ['星屿酒店', 'Starisle', 4],
  ['栖橙酒店', 'Orange Perch', 4],
  ['青禾酒店', 'Greenstalk', 3.5],
  ['筑梦公寓', 'Dreamloft Suites', 3.5],
  ['拾光酒店', 'Gleam', 3],
  ['途安酒店', 'Safeharbour', 3],
  ['小满快捷酒店', 'Grainful Express', 2],
  ['好眠旅店', 'Sleepwell Inn', 2],
] as const

export const brands: Brand[] = brandRows.map(([name, nameEn, star]) => ({ name, nameEn, star }))

export const themes: Theme[] = [
  { id: '101', name: '亲子酒店', category: '主题' },
  { id: '102', name: '商务出行', category: '主题' },
  { id: '103', name: '浪漫情侣', category: '主题' },
  { id: '104', name: '设计师酒店', category: '主题' },
  { id: '201', name: '近地铁', category: '特色' },
  { id: '202', name: '新装修', category: '特色' },
  { id: '203', name: '免费停车', category: '特色' },
]

type Words = readonly (readonly [string, string])[]

const NAMES: Words = [
  ['梧桐', 'Plane Tree'],
  ['望江', 'Riverview'],
  ['听雨', 'Rainsong'],
  ['白鹭', 'Egret'],
  ['木棉', 'Kapok'],
  ['南风', 'Southwind'],
  ['松间', 'Pinegrove'],
  ['月桂', 'Laurel'],
  ['晨曦', 'Daybreak'],
  ['半山', 'Hillside'],
  ['海棠', 'Crabapple'],
  ['竹里', 'Bamboo Lane'],
  ['灯塔', 'Lighthouse'],
  ['银杏', 'Ginkgo'],
  ['青石', 'Bluestone'],
]
const PLAIN_KINDS: Words = [
  ['客栈', 'Inn'],
  ['宾馆', 'Guesthouse'],
  ['公寓', 'Apartments'],
  ['酒店', 'Hotel'],
]
const FINE_KINDS: Words = [
  ['大酒店', 'Grand Hotel'],
  ['精品酒店', 'Boutique Hotel'],
  ['公馆', 'Residence'],
]
const STREETS: Words = [
  ['中央大道', 'Central Avenue'],
  ['花园路', 'Garden Road'],
  ['滨河路', 'Riverside Road'],
  ['迎宾路', 'Welcome Road'],
  ['文化街', 'Culture Street'],
]

const OWN_STARS = [2, 2.5, 3, 3, 3.5, 4, 4, 4.5, 5]
const BRANDED_SHARE = 0.55
const THEME_SHARE = 0.25
const UNRATED_SHARE = 0.04
/** How far a hotel lies from the middle of its zone, in degrees each way. */
const SPREAD = 0.008
const THREE_STAR_PRICE = 350
const PRICE_PER_STAR = 1.85
const FIRST_NUMBER = 1001
const [FRIDAY, SATURDAY] = [5, 6]

function picturesOf(id: string) {
  const picture = (number: number, mark: string) => ({
    path: `static/hotel/0/w/750/h/500/${number}.jpg`,
    mark,
  })
  const outside = between(0, 5, id, 'outside')
  return [
    picture(1 + outside, 'Hotel exterior'),
    ...[7, 8, 9, 10].map((number) => picture(number, 'Room facility')),
    ...[11, 12].map((number) => picture(number, 'Hotel facility')),
    picture(13, 'Food & beverage'),
    picture(1 + ((outside + 3) % 6), 'Hotel exterior'),
    picture(14, 'Nearby'),
  ]
}

/** `attempt` counts the names that other hotels of the city have taken already. */
function identityOf(id: string, city: HotelCity, zone: HotelPlace, attempt: number) {
  const key = `${id}/${attempt}`
  const place = zone.name.startsWith(city.name) ? zone.name : city.name + zone.name
  if (chance(key, 'is branded') < BRANDED_SHARE) {
    const brand = pick(brands, key, 'brand')
    const name = `${brand.name}(${place}店)`
    return { brand, star: brand.star, name, nameEn: `${brand.nameEn} ${city.nameEn} ${zone.nameEn}` }
  }
  const star = pick(OWN_STARS, key, 'star')
  const [word, wordEn] = pick(NAMES, key, 'name')
  const [kind, kindEn] = pick(star < 4 ? PLAIN_KINDS : FINE_KINDS, key, 'kind')
  return {
    star,
    name: `${place}${word}${kind}`,
    nameEn: `${wordEn} ${kindEn} ${zone.nameEn}`,
  }
}

function createHotel(city: HotelCity, id: string, takenNames: Set<string>): Hotel {
  const zones = placesOf(city, 'zone')
  // More hotels stand in the popular zones.
  const zone = zones[Math.floor(chance(id, 'zone') ** 1.4 * zones.length)]!
  const near = (degrees: number, axis: string) =>
    Number((degrees + (chance(id, axis) * 2 - 1) * SPREAD).toFixed(5))
  const point = { lat: near(zone.lat, 'lat'), lng: near(zone.lng, 'lng') }
  const [district] = placesOf(city, 'district').sort(
    (one, other) => metresBetween(point, one) - metresBetween(point, other),
  ) as [HotelPlace]

  let identity = identityOf(id, city, zone, 0)
  for (let attempt = 1; takenNames.has(identity.name); attempt++)
    identity = identityOf(id, city, zone, attempt)
  takenNames.add(identity.name)

  const { star } = identity
  const score =
    chance(id, 'is rated') < UNRATED_SHARE ? 0 : Math.min(99, between(56, 82, id, 'score') + star * 4)
  const [street, streetEn] = pick(STREETS, id, 'street')
  const houseNumber = between(1, 388, id, 'house')
  const priceFactor = PRICE_PER_STAR ** (star - 3) * city.priceLevel * (0.8 + chance(id, 'price') * 0.45)
  return {
    id,
    ...identity,
    city,
    district,
    zone,
    ...point,
    address: `${city.name}${district.name}${street}${houseNumber}号`,
    addressEn: `${houseNumber} ${streetEn}, ${district.nameEn}, ${city.nameEn}`,
    phone: `+${city.dialingCode}-0000${id.slice(-4)}`,
    score,
    themes: themes.filter((theme) => chance(id, theme.id) < THEME_SHARE),
    pictures: picturesOf(id),
    popularity: (score / 100 + chance(id, 'popularity')) / 2,
    basePrice: Math.round(THREE_STAR_PRICE * priceFactor),
  }
}

const hotelsByCity = new Map<HotelCity, Hotel[]>()

/** The same hotels every time. A hotel's id is its city's code and a number from 1001 on. */
export function hotelsOf(city: HotelCity): Hotel[] {
  let hotels = hotelsByCity.get(city)
  if (!hotels) {
    const takenNames = new Set<string>()
    hotels = Array.from({ length: city.hotelCount }, (_, index) =>
      createHotel(city, `${city.code}${FIRST_NUMBER + index}`, takenNames),
    )
    hotelsByCity.set(city, hotels)
  }
  return hotels
}

/** The hotels that a search's city code stands for, which may be that of a district. */
export function hotelsIn(code: unknown): Hotel[] {
  const area = findArea(code)
  if (!area) return []
  return hotelsOf(area.city).filter((hotel) => !area.district || hotel.district === area.district)
}

export function findHotel(id: unknown): Hotel | undefined {
  const city = hotelCities.find(({ code }) => code === String(id).slice(0, -String(FIRST_NUMBER).length))
  return city && hotelsOf(city).find((hotel) => hotel.id === String(id))
}

/** The days of a stay's nights; none for dates that are no stay. */
export function nightsOf(checkInDate: unknown, checkOutDate: unknown): number[] {
  const [first, end] = [readDay(checkInDate), readDay(checkOutDate)]
  if (first === undefined || end === undefined) return []
  return Array.from({ length: end - first }, (_, index) => first + index)
}

/** Yuan for the cheapest room in the night after this day, without tax. Weekends are dearer. */
export function nightlyPrice(hotel: Hotel, day: number) {
  const isWeekend = [FRIDAY, SATURDAY].includes(weekdayOf(day))
  return Math.round(hotel.basePrice * (isWeekend ? 1.15 : 1) * (0.96 + chance(hotel.id, day) * 0.08))
}

/** The same for an average night of a stay: the price that the list shows and the cheapest rate has. */
export function stayPrice(hotel: Hotel, nights: number[]) {
  if (!nights.length) return hotel.basePrice
  return Math.round(nights.reduce((sum, day) => sum + nightlyPrice(hotel, day), 0) / nights.length)
}

/** Tax and fees that come on top of a price. At home they are part of it. */
export const taxOn = (hotel: Hotel, price: number) =>
  hotel.city.isInternational ? Math.round(price * 0.12) : 0

const havePassed = ({ city }: Hotel, nights: number[]) => {
  const cityToday = today(findCity(city.flightCode)!.timeZone)
  return nights.some((day) => day < cityToday)
}

/**
 * Now and then a hotel has no room left for a stay that begins on this day. A city's first hotel always has:
 * the sample links lead there. Nobody can stay in a night that has passed.
 */
export const isSoldOut = (hotel: Hotel, nights: number[]) =>
  havePassed(hotel, nights) ||
  (hotel.id !== `${hotel.city.code}${FIRST_NUMBER}` && chance(hotel.id, 'is full', nights[0] ?? 0) < 0.04)
