/*
 * Serves the home page banners, the campaign page they lead to and the notices shown with a chosen
 * flight, all in the language of the request. The banner texts and the page draw on the same
 * campaign record, so a change of wording reaches both. Dates are worked out at each request from
 * today's date, and nothing is stored between requests.
 */
import { HttpAnswer, type Routes } from '../service'
import { dateText, homeToday, weekdayOf } from '../world/clock'
import { readLanguage, type Language, type Name } from '../world/places'
import { pictureAddress } from '../world/request'
import { findTrip, isSelfConnected } from '../world/trips'

const FRIDAY = 5
const WEEK = 7

/** A Friday at least so many days from now. */
function fridayAfter(days: number) {
  // The remainder adds 0 to 6 days. From a Saturday, 6, it is (5 - 6 + 7) % 7 = 6, and from a
  // Friday it is 0, so that day itself is kept. Adding WEEK keeps the remainder from going
  // negative.
  const day = homeToday() + days
  return day + ((FRIDAY - weekdayOf(day) + WEEK) % WEEK)
}

/**
 * Departures fall on a Friday, so a stay of 3 ends on a Monday and a stay of 7 on the next Friday.
 */
const searchBanners = [
  { picture: 'city', departureCode: 'BJS', returnCode: 'TYO', daysAhead: 14, stay: 3 },
  { picture: 'island', departureCode: 'SHA', returnCode: 'HKT', daysAhead: 28, stay: 7 },
]

/**
 * With satisfies the record is checked but keeps its exact shape, so title can be indexed by
 * language and tips can be mapped without a cast.
 */
const campaign = {
  title: { ZH: '早订机票，更省一点', EN: 'Book early and save' },
  intro: {
    ZH: '离出发还有两周以上时，多数航线的机票更便宜。三个小办法，帮您订到好价格。',
    EN: 'Most fares are lower when two weeks or more are left before you leave. Three ways to a good price:',
  },
  tips: [
    {
      ZH: '看一眼价格日历：周二、周三出发往往比周五便宜。',
      EN: 'Look at the price calendar: a Tuesday or Wednesday often costs less than a Friday.',
    },
    {
      ZH: '避开公共假期的前一天和最后一天。',
      EN: 'Stay away from the day before a public holiday and from its last day.',
    },
    {
      ZH: '时间充裕的话，考虑中转一次的航班。',
      EN: 'If you have the time, think of flights with one change.',
    },
  ],
} satisfies Record<string, Name | Name[]>

/**
 * The banner links and the route of the page are both built from this path, so they cannot drift
 * apart.
 */
const CAMPAIGN_PATH = 'campaigns/book-early'

/** Texts are our own and hold no markup. The size of the type follows the screen, whatever its scale. */
const campaignPage = (language: Language, picture: string) => `<!doctype html>
<html lang="${language === 'ZH' ? 'zh-CN' : 'en'}">
  <head>
    <meta charset="utf-8" />
    <meta name="viewport" content="width=device-width, initial-scale=1" />
    <title>${campaign.title[language]}</title>
    <style>
      html { font-size: clamp(16px, 4.3vw, 33px); }
      body { margin: 0; color: #464646; font: 1rem/1.6 system-ui, sans-serif; }
      img { display: block; width: 100%; }
      main { max-width: 36rem; margin: 0 auto; padding: 1rem 1.2rem 3rem; }
      h1 { font-size: 1.5rem; line-height: 1.3; }
      li { margin: 0.6rem 0; }
    </style>
  </head>
  <body>
    <img src="${picture}" alt="" />
    <main>
      <h1>${campaign.title[language]}</h1>
      <p>${campaign.intro[language]}</p>
      <ol>
        ${campaign.tips.map((tip) => `<li>${tip[language]}</li>`).join('\n        ')}
      </ol>
    </main>
  </body>
</html>
`

/**
 * The result has no leading slash and names a file by picture and language, such as
 * static/banner/flight-city-en.jpg. A new picture or language therefore needs a matching file in
 * the content folder.
 */
const bannerPicture = (name: string, language: Language) =>
  `static/banner/flight-${name}-${language.toLowerCase()}.jpg`

interface Notice {
  code: string
  name: Name
  desc: Name
  /** Only for flights with tickets of their own. */
  isForSelfConnected?: boolean
}

/**
 * Notices go out in this order, since the route only filters the list.
 */
const notices: Notice[] = [
  {
    code: 'trans_notify',
    isForSelfConnected: true,
    name: { ZH: '中转提示', EN: 'Changing flights' },
    desc: {
      ZH: '各航段机票分开出票，请在中转机场重新办理登机手续，并提前确认过境签证要求。',
      EN: 'Your flights have separate tickets. Check in again where you change, and see whether you need a transit visa.',
    },
  },
  {
    code: 'trans_baggage',
    isForSelfConnected: true,
    name: { ZH: '行李提示', EN: 'Baggage' },
    desc: {
      ZH: '行李不能直挂到目的地，请在中转机场提取后重新托运。',
      EN: 'Your bags are not checked through. Collect them where you change and check them in again.',
    },
  },
  {
    code: 'ticket_notify',
    isForSelfConnected: true,
    name: { ZH: '出票提示', EN: 'Tickets' },
    desc: {
      ZH: '您将收到多个票号，请全部保存。',
      EN: 'You will get several ticket numbers. Keep them all.',
    },
  },
  {
    code: 'check_in_notify',
    name: { ZH: '值机提示', EN: 'Check-in' },
    desc: {
      ZH: '请至少在起飞前两小时到达机场。',
      EN: 'Be at the airport two hours before departure or earlier.',
    },
  },
]

export const routes: Routes = {
  'GET /api-cms/v3/app-banner/{lang}': (request) => {
    const language = readLanguage(request.params.lang)
    // Both dates derive from one departure day, so the return stays the same number of days behind
    // it. For 14 days ahead the departure lies 14 to 20 days from today.
    const searches = searchBanners.map(({ picture, departureCode, returnCode, daysAhead, stay }) => {
      const departure = fridayAfter(daysAhead)
      return {
        imageUrl: pictureAddress(request, bannerPicture(picture, language)),
        jumpType: 'search',
        reDirect: {
          departureCode,
          returnCode,
          tripType: 'RT',
          seatType: 'Economy',
          departureDate: dateText(departure),
          returnDate: dateText(departure + stay),
        },
      }
    })
    const link = {
      imageUrl: pictureAddress(request, bannerPicture('mountains', language)),
      jumpType: 'link',
      link: pictureAddress(request, `${CAMPAIGN_PATH}/${language}`),
      name: campaign.title[language],
    }
    return [...searches, link]
  },

  'GET /api-cms/hybrid-app/v1/text-banner/{lang}': (request) => {
    const language = readLanguage(request.params.lang)
    return [
      { title: campaign.title[language], link: pictureAddress(request, `${CAMPAIGN_PATH}/${language}`) },
    ]
  },

  // The key is computed, and the router reads it as GET /campaigns/book-early/{lang}.
  [`GET /${CAMPAIGN_PATH}/{lang}`]: ({ params }) => {
    const language = readLanguage(params.lang)
    // The page is loaded from the gateway itself, so a path from the root is enough. The router
    // strips the /gateway prefix and then finds the picture among the content files.
    const picture = `/gateway/${bannerPicture('mountains', language)}`
    return new HttpAnswer(200, campaignPage(language, picture), 'text/html; charset=utf-8')
  },

  'POST /api-flight-data-store/ticket-notification/get': ({ body }) => {
    const language = readLanguage(body.lang)
    // An unknown fare key leaves this undefined, and the answer then holds just the notices meant
    // for any flight.
    const trip = findTrip(body.fsuk)?.trip
    // For a self-connected trip all four notices pass; for another trip only the check-in notice
    // does.
    const fitting = notices.filter(
      ({ isForSelfConnected }) => !isForSelfConnected || (trip && isSelfConnected(trip)),
    )
    return {
      resultCode: 200,
      data: fitting.map(({ code, name, desc }) => ({ code, name: name[language], desc: desc[language] })),
    }
  },
}
