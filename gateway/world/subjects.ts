/*
 * Decides which marks a search result earns, such as nonstop or overnight, from one table of
 * bilingual texts and tests. A test gets a priced result and the comparison for its whole search.
 * The price test alone reads that comparison; the others go through `ofAll`, which applies a test
 * of one itinerary to all that the result shows. Tests are independent of each other and keep no
 * state, so one result can earn several marks.
 */
import { DAY_MINUTES, localTime } from './clock'
import { endOf, layoversOf, mainFlight, startOf, type Itinerary } from './itineraries'
import type { Name } from './places'
import type { Priced } from './searches'

/** What all results of a search have in common. */
export interface Comparison {
  /**
   * Yuan for the whole trip, the same measure as the `price` it is held against.
   */
  cheapest: number
}

export interface Trait {
  /** Names its pictures, too. */
  id: string
  name: Name
  description: Name
  /** What people are asked about; without one it only marks flights. */
  subject?: { id: string; name: Name }
  label: string
  /**
   * The price in a `Priced` result is that of an offer already in, so the answer can change while
   * offers still arrive.
   */
  isIn: (result: Priced, comparison: Comparison) => boolean
}

/**
 * A combined round trip shows two itineraries and both must pass; a result for a single leg shows
 * one. The second argument of `isIn` is dropped here, so these tests can't depend on the other
 * results.
 */
const ofAll =
  (test: (itinerary: Itinerary) => boolean) =>
  ({ shown }: Priced) =>
    shown.every(test)

/**
 * Local clock time at the first airport as a fraction of hours: half past eight is minute 510 of
 * the day, so 8.5.
 */
const departureHour = (itinerary: Itinerary) =>
  (localTime(startOf(itinerary), itinerary.flights[0]!.from.city.timeZone) % DAY_MINUTES) / 60

/**
 * Uses the time zone of the last airport. The remainder drops the date, so a landing at one in the
 * morning gives 1, not 25; a test for late arrivals therefore needs a lower bound as well.
 */
const arrivalHour = (itinerary: Itinerary) =>
  (localTime(endOf(itinerary), itinerary.flights.at(-1)!.to.city.timeZone) % DAY_MINUTES) / 60

/**
 * Minutes between two flights. The comfort test uses the upper bound alone, so short changes pass
 * there.
 */
const EASY_CHANGE = { least: 90, most: 240 }

export const traits: Trait[] = [
  {
    id: 'saving',
    subject: { id: 'S01_', name: { ZH: '越便宜越好', EN: 'Lowest price' } },
    label: 'A14_BestPrice',
    name: { ZH: '超值低价', EN: 'Great value' },
    description: {
      ZH: '价格与本次搜索的最低价相差不到一成',
      EN: 'Within a tenth of the lowest price of this search',
    },
    // The limit itself counts: with a cheapest price of 1000, a price of 1100 passes and 1101
    // doesn't.
    isIn: ({ price }, { cheapest }) => price <= cheapest * 1.1,
  },
  {
    id: 'direct',
    subject: { id: 'S02_', name: { ZH: '直飞不折腾', EN: 'Nonstop' } },
    label: 'A01_Direct',
    name: { ZH: '直飞', EN: 'Nonstop' },
    description: { ZH: '全程直飞，无需中转', EN: 'No change on the way' },
    isIn: ofAll(({ flights }) => flights.length === 1 && !flights[0]!.stop),
  },
  {
    id: 'comfort',
    subject: { id: 'S03_', name: { ZH: '舒适第一', EN: 'Comfort first' } },
    label: 'A02_Comfort',
    name: { ZH: '舒适出行', EN: 'Comfortable' },
    description: { ZH: '全服务航空公司，中转不超过四小时', EN: 'Full service, and no wait above four hours' },
    isIn: ofAll(
      (itinerary) =>
        itinerary.flights.every(({ airline }) => !airline.isBudget) &&
        layoversOf(itinerary).every((minutes) => minutes <= EASY_CHANGE.most),
    ),
  },
  {
    id: 'punctual',
    subject: { id: 'S04_', name: { ZH: '准点到达', EN: 'On time' } },
    label: 'A03_OnTime',
    name: { ZH: '准点率高', EN: 'Punctual' },
    description: { ZH: '各航段准点率均在85%以上', EN: 'Each flight is on time in 85 of 100 cases or more' },
    isIn: ofAll(({ flights }) => flights.every(({ onTime }) => onTime >= 85)),
  },
  {
    id: 'spacious',
    subject: { id: 'S05_', name: { ZH: '偏爱大飞机', EN: 'Large aircraft' } },
    label: 'A04_LargePlane',
    name: { ZH: '大飞机', EN: 'Large aircraft' },
    description: { ZH: '主要航段由宽体客机执飞', EN: 'A wide-body aircraft on the longest flight' },
    isIn: ofAll((itinerary) => mainFlight(itinerary).plane.size === 'L'),
  },
  {
    id: 'daylight',
    subject: { id: 'S06_', name: { ZH: '不要早起晚到', EN: 'Daytime flights' } },
    label: 'A05_Daytime',
    name: { ZH: '时间友好', EN: 'Good hours' },
    description: {
      ZH: '上午八点后出发，晚上十点前到达',
      EN: 'Leaves after 8 a.m. and arrives before 10 p.m.',
    },
    isIn: ofAll(
      (itinerary) =>
        departureHour(itinerary) >= 8 && arrivalHour(itinerary) >= 8 && arrivalHour(itinerary) < 22,
    ),
  },
  {
    id: 'overnight',
    subject: { id: 'S07_', name: { ZH: '睡一觉就到', EN: 'Overnight flights' } },
    label: 'A06_Overnight',
    name: { ZH: '夜间飞行', EN: 'Overnight' },
    description: { ZH: '晚上出发，早晨到达', EN: 'Leaves in the evening and arrives in the morning' },
    isIn: ofAll((itinerary) => departureHour(itinerary) >= 20 && arrivalHour(itinerary) < 12),
  },
  {
    id: 'luggage',
    subject: { id: 'S08_', name: { ZH: '行李比较多', EN: 'Much luggage' } },
    label: 'A07_Baggage',
    name: { ZH: '含托运行李', EN: 'Baggage included' },
    description: { ZH: '全程包含免费托运行李额', EN: 'Checked baggage is free on all flights' },
    isIn: ofAll(
      ({ flights, isSelfConnected }) => !isSelfConnected && flights.every(({ airline }) => !airline.isBudget),
    ),
  },
  {
    id: 'modern',
    label: 'A08_NewPlane',
    name: { ZH: '新飞机', EN: 'New aircraft' },
    description: { ZH: '机龄不超过三年', EN: 'Aircraft of three years or less' },
    isIn: ofAll(({ flights }) => flights.every(({ age }) => age <= 3)),
  },
  {
    id: 'transfer',
    label: 'A09_EasyTransfer',
    name: { ZH: '轻松中转', EN: 'Easy change' },
    description: { ZH: '中转时间充裕又不过长', EN: 'Enough time to change, and not too much' },
    isIn: ofAll((itinerary) => {
      // `every` is true for an empty list, so without the length check a nonstop itinerary would
      // count as an easy change. Waits of exactly 90 and 240 minutes pass. On a round trip both
      // ways need a change.
      const waits = layoversOf(itinerary)
      return (
        waits.length > 0 &&
        waits.every((minutes) => minutes >= EASY_CHANGE.least && minutes <= EASY_CHANGE.most)
      )
    }),
  },
]
