import { expect, it } from 'vitest'
import { pageSources } from '../../build/pages'
import { openPhoneAsMember } from './members'
import { openPhone, type PhoneOptions } from './phone'
import { flawsOf } from './screen'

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

/** Opens every page of an area on each kind of phone. */
export function sweep(area: Area) {
  const only = process.env.PAGES?.split(',')
  const keys = pageSources()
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
      for (page of keys) {
        await phone.start(page)
        await phone.settled()
        // A page may close itself or lead on at once.
        if (!(await phone.stack()).length) continue
        const frame = await phone.top()
        await frame.waitForLoadState()
        await phone.settled()
        flaws.push(...(await flawsOf(frame)).map((flaw) => `${page}: ${flaw}`))
      }
      expect(flaws).toEqual([])
    },
    240_000,
  )
}
