/**
 * Lists the cities in which hotels can be booked, with what is needed to place and price them. The
 * table holds one row for each city, and the export turns the rows into objects, working out along
 * the way whether a city counts as international.
 */
export interface HotelCity {
  code: string
  /** The same city in the world of flights. */
  flightCode: string
  name: string
  nameEn: string
  /** The province, or the country abroad. */
  region: string
  /**
   * Also true for Hong Kong, whose dialing code is 852.
   */
  isInternational: boolean
  lat: number
  lng: number
  hotelCount: number
  /** 1 for a city in which a three-star night costs about 350 yuan. */
  priceLevel: number
  /**
   * Country code, then a dash and the area code where there is one; the prefix "86-" marks the
   * mainland cities.
   */
  dialingCode: string
}

/**
 * The columns are matched by position when the rows are unpacked below. Without "as const" each
 * value would be typed as string or number, and the rows would no longer fit HotelCity.
 */
const rows = [
  ['3287346', 'CAN', '广州', 'Guangzhou', '广东', 23.1291, 113.2644, 260, 1, '86-20'],
  ['3145', 'BJS', '北京', 'Beijing', '北京', 39.9042, 116.4074, 320, 1.25, '86-10'],
  ['3147', 'SHA', '上海', 'Shanghai', '上海', 31.2304, 121.4737, 300, 1.25, '86-21'],
  ['3151', 'SZX', '深圳', 'Shenzhen', '广东', 22.5431, 114.0579, 140, 1.1, '86-755'],
  ['3153', 'HGH', '杭州', 'Hangzhou', '浙江', 30.2592, 120.165, 120, 1, '86-571'],
  ['3155', 'CTU', '成都', 'Chengdu', '四川', 30.657, 104.066, 120, 0.8, '86-28'],
  ['3157', 'SYX', '三亚', 'Sanya', '海南', 18.2528, 109.512, 36, 1.4, '86-898'],
  ['3161', 'HKG', '香港', 'Hong Kong', '中国香港', 22.3, 114.172, 110, 2.1, '852'],
  ['3168', 'SIN', '新加坡', 'Singapore', '新加坡', 1.2966, 103.852, 130, 2.2, '65'],
  ['3171', 'TYO', '东京', 'Tokyo', '日本', 35.6812, 139.7671, 220, 2, '81-3'],
  ['3174', 'BKK', '曼谷', 'Bangkok', '泰国', 13.7465, 100.535, 150, 0.75, '66-2'],
  ['3178', 'PAR', '巴黎', 'Paris', '法国', 48.8606, 2.345, 160, 2.6, '33-1'],
] as const

export const hotelCities: HotelCity[] = rows.map(
  ([code, flightCode, name, nameEn, region, lat, lng, hotelCount, priceLevel, dialingCode]) => ({
    code,
    flightCode,
    name,
    nameEn,
    region,
    isInternational: !dialingCode.startsWith('86-'),
    lat,
    lng,
    hotelCount,
    priceLevel,
    dialingCode,
  }),
)
