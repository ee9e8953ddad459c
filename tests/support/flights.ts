/*
 * Makes flight search results out of short codes, with every name in the language given to
 * `flightMaker`. A test builds segments and stops first and hands them to `flight`, which takes
 * its departure, arrival and day difference from them. Everything is placed around one fixed day,
 * and a last argument can replace any derived or default field.
 */
import type { Flight, FlightSegment } from '@flight/services/flight/records'
import type { SegmentList, Stop, WithStops } from '@flight/services/localstorage'

type Text = readonly [zh: string, en: string]

const airports: Record<string, { name: Text; city: Text; terminal: string }> = {
  PEK: { name: ['首都机场', 'Capital'], city: ['北京', 'Beijing'], terminal: 'T3' },
  PKX: { name: ['大兴机场', 'Daxing'], city: ['北京', 'Beijing'], terminal: '' },
  PVG: { name: ['浦东机场', 'Pudong'], city: ['上海', 'Shanghai'], terminal: 'T1' },
  SHA: { name: ['虹桥机场', 'Hongqiao'], city: ['上海', 'Shanghai'], terminal: 'T2' },
  CGO: { name: ['新郑机场', 'Xinzheng'], city: ['郑州', 'Zhengzhou'], terminal: 'T2' },
  HKG: { name: ['香港国际机场', 'Hong Kong'], city: ['香港', 'Hong Kong'], terminal: 'T1' },
  KUL: { name: ['吉隆坡国际机场', 'Kuala Lumpur'], city: ['吉隆坡', 'Kuala Lumpur'], terminal: 'T1' },
  SIN: { name: ['樟宜机场', 'Changi'], city: ['新加坡', 'Singapore'], terminal: 'T3' },
}

const airlines: Record<string, Text> = {
  CA: ['中国国航', 'Air China'],
  MU: ['东方航空', 'China Eastern'],
  '9C': ['春秋航空', 'Spring Airlines'],
  HX: ['香港航空', 'Hong Kong Airlines'],
  MH: ['马来西亚航空', 'Malaysia Airlines'],
  SQ: ['新加坡航空', 'Singapore Airlines'],
  XX: ['无标志航空', 'Airline without a logo'],
}

/**
 * The day of the month also appears as a bare 10 in `moment` and in `flight`, so all three must
 * change together.
 */
const DAY = '2031-05-10'

/**
 * `moment('06:10', 1)` gives "2031-05-11 06:10". The day is neither padded nor carried into the
 * next month, so `days` must lie between 0 and 21.
 */
const moment = (hours: string, days = 0) => `2031-05-${10 + days} ${hours}`

/** Flights as the gateway and the stops between them make them, with names in one language. */
export function flightMaker(lang: string) {
  // Any language but "ZH" gets the English names.
  const say = ([zh, en]: Text) => (lang === 'ZH' ? zh : en)

  function segment(
    flightNo: string,
    from: string,
    to: string,
    startTime: string,
    endTime: string,
    more: Partial<FlightSegment> = {},
  ): FlightSegment & { type: 'flight' } {
    // The code is the first two characters, "9C" for a Spring Airlines flight. It must be a key of
    // `airlines`, or `say` throws on the missing pair.
    const airlineCode = flightNo.slice(0, 2)
    const [org, dst] = [airports[from]!, airports[to]!]
    // The airport code doubles as the city code, so PEK and PKX have different city codes but the
    // same city name. Any time off the fixed day is marked "+1", even two days later, unless
    // `more` says otherwise.
    return {
      type: 'flight',
      flightNo,
      airlineCode,
      airlineName: say(airlines[airlineCode]!),
      orgAirportCode: from,
      orgAirportName: say(org.name),
      orgCityCode: from,
      orgCityName: say(org.city),
      orgTerminal: org.terminal,
      dstAirportCode: to,
      dstAirportName: say(dst.name),
      dstCityCode: to,
      dstCityName: say(dst.city),
      dstTerminal: dst.terminal,
      startTime,
      endTime,
      flightTime: '02:20',
      depCrossDay: startTime.startsWith(DAY) ? '' : '+1',
      arrCrossDay: endTime.startsWith(DAY) ? '' : '+1',
      isOvernight: false,
      codeShare: false,
      isCodeshare: false,
      isBudgetAir: airlineCode === '9C',
      cabinType: 'Economy',
      planeStyle: '32N',
      planeSize: 'M',
      flightYear: 6,
      onTimeRate: '78%',
      stop: false,
      ...more,
    }
  }

  const stop = (at: string, ft: number, more: Partial<Stop> = {}): Stop => {
    const { name, city } = airports[at]!
    return {
      type: 'stop',
      name: say(name),
      code: at,
      changeAirport: false,
      ctName: say(city),
      ctCode: at,
      ft,
      isOvernight: false,
      ...more,
    }
  }

  function flight(
    id: string,
    segments: SegmentList,
    more: Partial<WithStops<Flight>> = {},
  ): WithStops<Flight> {
    // Stops are left out, so that the times come from real flights even if the list begins or ends
    // with a stop.
    const flights = segments.filter((entry) => entry.type !== 'stop')
    const arriveTime = flights.at(-1)?.endTime ?? moment('00:00')
    // Characters 8 and 9 are the day of the month: an arrival at "2031-05-11 06:10" gives 11 - 10
    // = 1 and so "+1". The same day gives 0 and an empty text, as does a list without flights,
    // through the fallback above.
    const days = Number(arriveTime.slice(8, 10)) - 10
    return {
      id,
      fuk: id,
      segments,
      departTime: flights[0]?.startTime ?? '',
      arriveTime,
      duration: '02:20',
      crossDay: days ? `+${days}` : '',
      isOvernight: false,
      cheapestPrices: [
        { fsk: `fare ${id}`, price: 1280, from: lang === 'ZH' ? '航司直销' : 'Airline direct' },
      ],
      score: '8.6',
      scoreComment: '',
      ...more,
    }
  }

  return { segment, stop, flight, moment }
}
