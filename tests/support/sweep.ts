import { expect, it } from 'vitest'
import { pageSources } from '../../build/pages'
import { openPhoneAsMember } from './members'
import { openPhone, type PhoneOptions } from './phone'
import { flawsOf } from './screen'
import { BEIJING, DEPARTURE, RETURN, search, SINGAPORE } from './searches'

/** Each area has a test file, so that they run side by side. A page belongs to the first that fits its address. */
const AREAS = {
  hotel: /^\/hotel-app\//,
  member: /\/member\//,
  booking: /\/booking\//,
  flights: /./,
}

type Area = keyof typeof AREAS

const areaOf = (address: string) => (Object.keys(AREAS) as Area[]).find((area) => AREAS[area].test(address))

const PHONES: PhoneOptions[] = [
  { app: 'zyvra', platform: 'android', lang: 'ZH', member: '1' },
  { app: 'vumi', platform: 'ios', device: 'iPhone X', lang: 'EN' },
  { app: 'zyvra', platform: 'ios', lang: 'ZH' },
  { app: 'vumi', platform: 'web', lang: 'EN' },
]

const LOGIN = 'memberHomeNoLogin'

/** Where pages lead at once that have nothing to show to this person. An empty text: they close. */
const LEADS_ON: Record<'member' | 'visitor', Record<string, string>> = {
  member: { [LOGIN]: 'member', orderDetails: '', paymentSuccess: '' },
  visitor: {
    member: LOGIN,
    memberProfile: LOGIN,
    memberCoupon: LOGIN,
    memberCashback: LOGIN,
    cashbackDetail: LOGIN,
    orderDetails: LOGIN,
    paymentSuccess: LOGIN,
  },
}

const legs = [DEPARTURE, DEPARTURE, RETURN].map((date) => ({ depCity: BEIJING, arrCity: SINGAPORE, date }))
const results = { storage: { searchCondition: search() } }
const laterResults = {
  storage: { searchCondition: search({ tripType: 'CT', segments: legs }), stepList: null },
}
const webPage = { query: { url: '/gateway/static/article/fare-guarantee-en.html', showTitle: 'true' } }
const hotelText = (key: string) => ({ query: { key }, storage: { hotelDetail: { data: { hotelId: 1 } } } })

/** What it takes for pages to show anything. The first phone gives it to them; on the others they stay empty. */
const NEEDS: Record<string, { query?: Record<string, unknown>; storage?: Record<string, unknown> }> = {
  timelineStepOne: results,
  timelineStepTwo: laterResults,
  timelineStepThree: laterResults,
  timelineC: results,
  timelineAI: results,
  webview: webPage,
  insurancesIntroduce: { query: { type: 'yanwuxian' } },
  'hotel/DetailDescription': hotelText('intro'),
  'hotel/DetailPolicy': hotelText('policy'),
  'hotel/DetailFacility': hotelText('facility'),
  'hotel/webview': webPage,
  'hotel/pathfindingCard': { storage: { pathfindingCardData: { nameZh: '云澜大酒店' } } },
}

/** Opens every page of an area on each kind of phone. */
export function sweep(area: Area) {
  const only = process.env.PAGES?.split(',')
  const sources = pageSources()
  const pathOf = (page: string) => sources.find(({ key }) => key === page)?.address ?? ''
  const keys = sources
    .filter(({ key, address }) => areaOf(address) === area && (!only || only.includes(key)))
    .map(({ key }) => key)

  it.skipIf(!keys.length).each(PHONES)(
    'every page opens without a query: $app, $platform, $lang',
    async (settings) => {
      const phone = settings.member ? (await openPhoneAsMember(settings)).phone : await openPhone(settings)
      const flaws: string[] = []
      let page = ''
      phone.page.on('response', (response) => {
        // A page may ask for what only members get.
        if (response.status() === 401 && settings.member !== '1') return
        if (response.status() >= 400) flaws.push(`${page}: ${response.status()} ${response.url()}`)
      })
      const isFirst = settings === PHONES[0]
      const leadsOn = LEADS_ON[settings.member ? 'member' : 'visitor']
      for (page of keys) {
        const { query, storage } = (isFirst && NEEDS[page]) || {}
        if (storage) await phone.store(storage)
        await phone.start(page, query)
        await phone.settled()
        const address = (await phone.stack()).at(-1)
        const path = address ? new URL(address).pathname : ''
        if (path !== pathOf(leadsOn[page] ?? page)) flaws.push(`${page}: leads to "${path}"`)
        if (!address) continue
        const frame = await phone.top()
        await frame.waitForLoadState()
        await phone.settled()
        const mayBeEmpty = !isFirst && page in NEEDS
        const found = (await flawsOf(frame)).filter((flaw) => !mayBeEmpty || flaw !== 'nothing to see')
        flaws.push(...found.map((flaw) => `${page}: ${flaw}`))
      }
      expect(flaws).toEqual([])
    },
    240_000,
  )
}
