import { t } from '@flight/plugins/i18n'
import type { SegmentList } from '@flight/services/localstorage'
import { flightsOf } from '../segments'

/** Says where the trip goes on from another airport, or nothing when it never does. */
export function changeAirportTips(legs: SegmentList[], lang: string) {
  const changes = legs.flatMap((segments) =>
    segments.flatMap((entry, index) => {
      const [arrival, departure] = [segments[index - 1], segments[index + 1]]
      if (entry.type !== 'stop' || !entry.changeAirport) return []
      if (arrival?.type !== 'flight' || departure?.type !== 'flight') return []
      const [from, to, by] = [1, 2, 3].map((part) => t(`flight_detail_change_tip${part}`))
      return `${from}${arrival.dstAirportName}${to}${departure.orgAirportName}${by}`
    }),
  )
  if (!changes.length) return ''
  return `${t('flight_detail_change_tip4')}${changes.join(lang === 'ZH' ? '，' : ', ')}${t('flight_detail_change_tip5')}`
}

/** Whether a leg leads through a city that it neither begins nor ends in. */
export const hasTransfer = (legs: SegmentList[]) =>
  legs.some((segments) => {
    const flights = flightsOf(segments)
    const ends = [flights[0]?.orgCityName, flights.at(-1)?.dstCityName]
    const between =
      flights.length > 1
        ? [...flights.slice(0, -1).map(({ dstCityName }) => dstCityName), flights.at(-1)!.orgCityName]
        : []
    return between.some((city) => !ends.includes(city))
  })
