/*
 * Assembles the written description of a hotel: facilities, years, distances, policies, fees, tags
 * and introduction. factsOf is the centre: it takes one Hotel, lets its star class choose the
 * facilities, has the helpers work out the rest, and joins the results into one object of Chinese
 * and English texts. Details the Hotel doesn't carry, such as the number of rooms or whether pets
 * are welcome, are drawn from its id and a label. Nothing is stored between calls, and the hotel
 * is only read.
 */
import { homeToday } from './clock'
import { metresBetween, placesOf } from './hotel-places'
import type { Hotel } from './hotels'
import { between, chance } from './random'

/** Names in both languages, and the class from which a hotel has it. */
type FacilityRow = [nameChn: string, nameEng: string, star: number]

/**
 * A hotel has each row whose class is at or below its own: 3.5 stars gives everything down to the
 * fitness centre, but no bar. Filtering keeps the order of the rows, so this is also the order in
 * the introduction. The recreation text in factsOf names the fitness centre and the bar from 4
 * stars on; raising either row above 4 would make that text contradict the list.
 */
const HOTEL_FACILITIES: FacilityRow[] = [
  ['免费WiFi', 'Free WiFi', 2],
  ['24小时前台', '24-hour front desk', 2],
  ['行李寄存', 'Luggage storage', 2],
  ['电梯', 'Elevator', 2],
  ['餐厅', 'Restaurant', 2.5],
  ['洗衣服务', 'Laundry service', 3],
  ['停车场', 'Parking', 3],
  ['会议室', 'Meeting rooms', 3.5],
  ['健身中心', 'Fitness centre', 3.5],
  ['酒吧', 'Bar', 4],
  ['游泳池', 'Swimming pool', 4.5],
  ['水疗中心', 'Spa', 5],
]

const ROOM_FACILITIES: FacilityRow[] = [
  ['空调', 'Air conditioning', 2],
  ['电视', 'Television', 2],
  ['电热水壶', 'Kettle', 2],
  ['吹风机', 'Hair dryer', 2],
  ['书桌', 'Desk', 3],
  ['保险箱', 'Safe', 3.5],
  ['迷你吧', 'Minibar', 4],
  ['浴缸', 'Bathtub', 4.5],
]

/**
 * Must equal the theme's name in hotels.ts character for character, since yearsOf finds the theme
 * by this text.
 */
const NEWLY_RENOVATED = '新装修'
const NEAREST_PLACES = 4

export const CHECK_IN_NOTES =
  '<p><b>入住须知</b><br />办理入住时请出示所有入住人的有效身份证件。<br />酒店可能收取押金，退房时退还。</p>' +
  '<p><b>加床与儿童</b><br />加床视房型而定，请提前联系酒店。</p>'
/**
 * Plain text, unlike the HTML above. The hour is repeated in English in importantNotices, so
 * change both together.
 */
export const SPECIAL_CHECK_IN_NOTES = '如预计在22:00之后抵达，请提前致电酒店，以免房间被取消。'

const facilitiesOf = (rows: FacilityRow[], hotel: Hotel) =>
  rows.filter(([, , star]) => star <= hotel.star).map(([nameChn, nameEng]) => ({ nameChn, nameEng }))

export const roomFacilitiesOf = (hotel: Hotel) => facilitiesOf(ROOM_FACILITIES, hotel)

/** Yuan for a room and night, paid at the hotel. */
export const cityTaxOf = (hotel: Hotel) => (hotel.city.isInternational ? Math.floor(hotel.star) * 5 : 0)

function yearsOf(hotel: Hotel) {
  // The day number times the milliseconds of a day is midnight UTC, so the year is read in UTC
  // too; a local reading west of Greenwich would give the old year on 1 January.
  const thisYear = new Date(homeToday() * 86_400_000).getUTCFullYear()
  const yearOpened = between(1995, 2016, hotel.id, 'opened')
  // A hotel with the theme must look recently renovated, so it gets last year instead of a draw.
  if (hotel.themes.some(({ name }) => name === NEWLY_RENOVATED))
    return { yearOpened, renovation: thisYear - 1 }
  const isRenovated = chance(hotel.id, 'is renovated') < 0.5
  // Counted from the opening, so it can't precede it: opened in 2010 with a draw of 4 gives 2014.
  // A 0 means no renovation.
  return { yearOpened, renovation: isRenovated ? yearOpened + between(3, 6, hotel.id, 'renovated') : 0 }
}

/**
 * Sorts by whole metres before turning them into text, as the finished strings wouldn't sort by
 * distance. Districts and zones are left out because they are areas, not sights. 1234 metres
 * becomes "约1.2公里".
 */
function surroundingsOf(hotel: Hotel) {
  return placesOf(hotel.city)
    .filter(({ category }) => category !== 'district' && category !== 'zone')
    .map((place) => ({ name: place.name, metres: metresBetween(hotel, place) }))
    .sort((one, other) => one.metres - other.metres)
    .slice(0, NEAREST_PLACES)
    .map(({ name, metres }) => `${name}约${(metres / 1000).toFixed(1)}公里`)
}

function policiesOf(hotel: Hotel) {
  // Drawn once, so that both languages give the same answer.
  const takesPets = chance(hotel.id, 'takes pets') < 0.2
  return [
    ['CheckInFrom', 'Check-in time starts at 2:00 PM', '入住时间：14:00以后'],
    ['CheckOutTo', 'Check-out time is 12:00 PM', '退房时间：12:00以前'],
    ['Payment', 'Credit card', '信用卡'],
    ['Payment', 'Cash', '现金'],
    ['Child', 'Children are welcome', '6岁及以下儿童使用现有床铺可免费入住。'],
    ['Meal', 'Breakfast buffet', '自助早餐供应时间为07:00至10:00。'],
    ['Pet', takesPets ? 'Pets allowed' : 'No pets', takesPets ? '可携带小型宠物。' : '不可携带宠物。'],
    ['Notice', 'Minimum age 18', '办理入住的客人须年满18周岁。'],
  ].map(([type, nameEng, nameChn]) => ({ type, nameEng, nameChn }))
}

/** All that the detail tells about a hotel but its pictures. */
export function factsOf(hotel: Hotel) {
  const { city, zone, district } = hotel
  const facilities = facilitiesOf(HOTEL_FACILITIES, hotel)
  const roomFacilities = roomFacilitiesOf(hotel)
  const namesOf = (list: typeof facilities) => list.map(({ nameChn }) => nameChn).join('、')
  const surroundings = surroundingsOf(hotel)
  const paragraphs = [
    ['酒店位置', `酒店位于${city.name}${zone.name}，距${surroundings[0]}。`],
    ['客房', `酒店共有${between(40, 420, hotel.id, 'rooms')}间客房，均配有${namesOf(roomFacilities)}。`],
    ['设施', `住客可使用${namesOf(facilities)}等设施与服务。`],
  ]
  // 0 for a hotel at home, which switches the fee texts to extra beds. Abroad, 4.5 stars count as
  // 4 and give 20 yuan.
  const cityTax = cityTaxOf(hotel)
  const fees = cityTax ? `城市税每间每晚约${cityTax}元，在酒店支付。` : '加床每晚150元，在酒店支付。'
  return {
    hotelID: hotel.id,
    nameChn: hotel.name,
    nameEng: hotel.nameEn,
    star: hotel.star,
    score: hotel.score,
    refPrice: hotel.basePrice,
    otaCode: 'dida',
    ...yearsOf(hotel),
    international: city.isInternational,
    lat: hotel.lat,
    lng: hotel.lng,
    phone: hotel.phone,
    addressCn: hotel.address,
    address: hotel.addressEn,
    locationCn: zone.name,
    location: zone.nameEn,
    district: district.name,
    tags: [
      ...(hotel.score >= 90 ? [{ nameZH: '住客推荐', typeZH: '推荐类', special: false }] : []),
      { nameZH: '限时特惠', typeZH: '优惠类', special: true },
      ...hotel.themes.map(({ name }) => ({ nameZH: name, typeZH: '属性类', special: false })),
    ],
    intro: paragraphs.map(([title, text]) => `<p><b>${title}</b><br />${text}</p>`).join(''),
    simpleIntroCn: `${hotel.name}坐落于${district.name}，周边餐饮与购物选择丰富，交通便利，商务出行和休闲度假都很合适。`,
    noticesZh: [SPECIAL_CHECK_IN_NOTES],
    importantNotices: 'Please call the hotel if you expect to arrive after 10 PM.',
    feePolicyZh: [fees],
    feePolicyEn: [cityTax ? 'A city tax is paid at the hotel.' : 'Extra beds are paid at the hotel.'],
    feePolicyCn: fees,
    checkInTimeCn: '2:00 PM',
    checkInTime: '2:00 PM',
    checkOutTimeCn: '12:00 PM',
    checkOutTime: '12:00 PM',
    policies: policiesOf(hotel),
    facilities,
    roomFacilities,
    detail: {
      areaAttractionsCn: `<p>${surroundings.join('；')}。</p>`,
      recreationCn: hotel.star >= 4 ? '<p>健身中心全天开放，酒吧每晚营业至24:00。</p>' : '',
      dining: hotel.star >= 3 ? '餐厅供应本地菜和西式简餐，并提供客房送餐。' : '',
      policyCn: '<p><b>吸烟规定</b> <br /><ul><li>所有客房及室内公共区域禁止吸烟。</li></ul></p>',
    },
  }
}
