/*
 * Answers the hotel screens with data from the world modules, reshaped to the field names that
 * each screen reads. Routes about a city first resolve the code they were given through findArea,
 * which also accepts a district, and answer 404 when it leads nowhere. Banners, suggestions and
 * places are worked out anew for each request, and nothing is remembered here between requests.
 */
import { HttpAnswer, type Routes } from '../service'
import { dateText, homeToday } from '../world/clock'
import { hotelCities } from '../world/hotel-cities'
import { favouriteHotelsOf } from '../world/hotel-favourites'
import { findArea, placesOf, type HotelPlace } from '../world/hotel-places'
import { staysAfterFlights } from '../world/hotel-stays'
import { brands, hotelsIn, themes } from '../world/hotels'
import { pictureAddress } from '../world/request'

const MOST_SUGGESTIONS = 20
const MOST_HOT_ZONES = 8

const searchBanners = [
  { motif: 'pool', cityId: '3157', daysAhead: 14, nights: 3, childrenAge: [5] },
  { motif: 'night', cityId: '3147', daysAhead: 7, nights: 2, childrenAge: [] },
]

const recommendations = [
  { label: '亲子度假', picture: 12 },
  { label: '城市夜景', picture: 2 },
  { label: '丰盛早餐', picture: 13 },
  { label: '设计客房', picture: 8 },
]

/**
 * A category listed here is an area, with its English type as the value. Any other, such as
 * airport, looks up as undefined and so counts as a landmark, both in placeSuggestion and in the
 * list of places.
 */
const AREA_KINDS: Record<string, string> = { district: 'District', zone: 'Zones' }

/**
 * The 404 is part of the body. Only getCityByCode also wraps it in an HttpAnswer with that status.
 */
const unknownCity = () => ({ code: 404, message: 'There is no such city.' })

/**
 * The place's id goes out as qname, which getCityByCode takes back as its code. Longitude is
 * called lon here but lng in suggestions.
 */
const placeRecord = ({ name, nameEn, id, lat, lng }: HotelPlace) => ({
  name,
  nameEn,
  qname: id,
  lat,
  lon: lng,
})

/**
 * Filtering the brand list, instead of collecting brands from the hotels, names each brand once
 * and keeps the list's order. Brands are compared by identity, so a hotel must hold the very
 * object that is in the list.
 */
const brandsIn = (code: unknown) =>
  brands.filter((brand) => hotelsIn(code).some((hotel) => hotel.brand === brand))

/**
 * Items keep their order within a group, and a key that no item has is absent from the result, not
 * an empty list.
 */
function grouped<Item, Entry>(items: Item[], keyOf: (item: Item) => string, entryOf: (item: Item) => Entry) {
  const groups: Record<string, Entry[]> = {}
  for (const item of items) (groups[keyOf(item)] ??= []).push(entryOf(item))
  return groups
}

function placeSuggestion({ name, nameEn, id, lat, lng, category }: HotelPlace) {
  const kind = AREA_KINDS[category]
  return {
    name,
    nameEn,
    qname: id,
    lat,
    lng,
    type: kind ? '行政/商业区' : '地标',
    typeEn: kind ?? 'Landmark',
  }
}

export const routes: Routes = {
  'GET /api-cms/hotel-app/hotel-banner/{language}': (request) => {
    const language = request.params.language === 'EN' ? 'en' : 'zh'
    const imageOf = (motif: string) => pictureAddress(request, `static/banner/hotel-${motif}-${language}.jpg`)
    const searches = searchBanners.map(({ motif, cityId, daysAhead, nights, childrenAge }) => {
      // Every cityId in searchBanners must be known to findArea; the destructuring would throw on
      // a missing area.
      const { city } = findArea(cityId)!
      // Days are plain numbers until dateText formats them: the pool banner checks in 14 days from
      // today and checks out on day 17.
      const day = homeToday() + daysAhead
      const stay = { checkInDate: dateText(day), checkOutDate: dateText(day + nights) }
      const guests = { roomCount: 1, adult: 2, children: childrenAge.length, childrenAge }
      const param = { cityId, cityZH: city.name, international: city.isInternational, ...stay, ...guests }
      return { imageUrl: imageOf(motif), jumpType: 'search', param }
    })
    const article = {
      link: pictureAddress(request, 'static/article/hotel-guide-zh.html'),
      title: '订酒店小贴士',
    }
    // The article comes last and carries a link instead of a search; jumpType tells the two kinds
    // of param apart.
    const resultData = [...searches, { imageUrl: imageOf('courtyard'), jumpType: 'jump', param: article }]
    return { resultCode: 200, total: resultData.length, resultData }
  },

  'GET /api-hotel-management/getCityByCode': ({ query }) => {
    const area = findArea(query.get('code'))
    if (!area) return new HttpAnswer(404, unknownCity())
    const { city, district } = area
    const { lat, lng } = district ?? city
    // The filter drops a missing district and the blank that stands in for the country abroad, and
    // the Set drops a region named like its city. A district of Guangzhou gives 天河区, 广州, 广东, 中国.
    const names = [district?.name, city.name, city.region, city.isInternational ? '' : '中国']
    return { lat, lng, i: city.isInternational, fullNameZh: [...new Set(names.filter(Boolean))].join(', ') }
  },

  'GET /api-hotel-management/getHotCitys': () =>
    hotelCities.map(({ code, name, isInternational }) => ({ code, city: name, i: isInternational })),

  'GET /api-hotel-static/geo/pois': ({ query }) => {
    // A district's code leads to its city, so places and shares cover the whole city, while brands
    // are looked up by the code as given.
    const city = findArea(query.get('city'))?.city
    if (!city) return unknownCity()
    const landmarks = placesOf(city).filter(({ category }) => !AREA_KINDS[category])
    const zones = placesOf(city, 'zone')
    const hotels = hotelsIn(city.code)
    // The share of the city's hotels that lie in the zone, as a whole percentage: 3 of 40 is 7.5,
    // which rounds to 8.
    const shareOf = (zone: HotelPlace) =>
      Math.round((100 * hotels.filter((hotel) => hotel.zone === zone).length) / hotels.length)
    // The sort works on the mapped copy, so zoneAll keeps the original order. It must come before
    // the cut to MOST_HOT_ZONES, or the busiest zones could be lost.
    const hotZones = zones
      .map((zone) => ({ ...placeRecord(zone), type: 'zone', recommendation: shareOf(zone) }))
      .sort((one, other) => other.recommendation - one.recommendation)
    const data = {
      landmark: landmarks.map(placeRecord),
      landmarks: grouped(landmarks, ({ category }) => category, placeRecord),
      brands: brandsIn(query.get('city')).map(({ name, nameEn }) => ({ name, nameEn })),
      district: placesOf(city, 'district').map(placeRecord),
      zoneAll: zones.map(placeRecord),
      zone: hotZones.slice(0, MOST_HOT_ZONES),
    }
    return { code: 200, data }
  },

  'GET /api-hotel-static/hotel/tags/query': ({ query }) => {
    // The city only has to exist; the themes are the same for all of them.
    if (!findArea(query.get('cityId'))) return unknownCity()
    const tagMap = grouped(
      themes,
      ({ category }) => category,
      ({ id, name }) => ({ id, nameZH: name, typeZH: '属性类' }),
    )
    return { code: 200, data: { tagMap } }
  },

  'GET /api-hotel-static/typeahead': ({ query }) => {
    const code = query.get('city')
    const city = findArea(code)?.city
    if (!city) return unknownCity()
    const text = (query.get('q') ?? '').trim().toLowerCase()
    // The order matters, because the cut to MOST_SUGGESTIONS drops from the end: places come
    // first, then brands, then hotels. Both names are searched as one text, with a line break
    // between them so that typed words don't match across the join. A blank search matches
    // nothing.
    const data = [
      ...placesOf(city).map(placeSuggestion),
      ...brandsIn(code).map(({ name, nameEn }) => ({
        name,
        nameEn,
        qname: nameEn,
        type: '集团',
        typeEn: 'Brand',
      })),
      ...hotelsIn(code).map(({ name, nameEn, id, lat, lng }) => ({
        name,
        nameEn,
        qname: id,
        lat,
        lng,
        type: '酒店',
        typeEn: 'Hotel',
      })),
    ].filter(({ name, nameEn }) => text && `${name}\n${nameEn}`.toLowerCase().includes(text))
    // A blank search and one without a match end in the same 404.
    return data.length
      ? { code: 200, data: data.slice(0, MOST_SUGGESTIONS) }
      : { code: 404, message: 'Nothing found.' }
  },

  'GET /api-xsell/hotel/guide': ({ query }) => ({
    guide: staysAfterFlights(query.get('userId') ?? '').map(({ city, firstDay, lastDay }) => ({
      specialOfferLabel: 'FLIGHTS-X',
      city: city.code,
      cityName: city.name,
      checkinDate: dateText(firstDay),
      checkoutDate: dateText(lastDay),
    })),
  }),

  'POST /api-data-cache/hotel/home/recommend': (request) => ({
    resultCode: 200,
    newLabels: (findArea(request.body.cityId) ? recommendations : []).map(({ label, picture }) => ({
      label,
      cover: pictureAddress(request, `static/hotel/0/w/750/h/500/${picture}.jpg`),
    })),
  }),

  'POST /api-member-favorites/hotel/query-summary': ({ body }) => ({
    resultCode: 200,
    hotelIds: favouriteHotelsOf(body.userId),
  }),
}
