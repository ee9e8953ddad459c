/*
 * Turns the raw fields of a flight or a stop into the short texts of the detail view. Each
 * function lists its candidate texts, lets an absent fact become a falsy value and drops those at
 * the end, so callers get only what is known. Some words come from the catalogue by its current
 * locale and others are chosen by `lang`, so the two have to agree.
 */
import { minToHHMM } from '@flight/filters'
import { t } from '@flight/plugins/i18n'
import type { Stop } from '@flight/services/localstorage'
import type { FlightEntry } from '../segments'

/** "ZH" has words of its own, every other language the English ones. */

const planeSizeName: Readonly<Record<string, string>> = { L: '大', M: '中', S: '小' }

export function planeStatus({ planeStyle, planeSize, flightYear, onTimeRate }: FlightEntry, lang: string) {
  const facts =
    lang === 'ZH'
      ? [
          (planeSize || planeStyle) && `${planeSizeName[planeSize] ?? ''}机型 ${planeStyle ?? ''}`,
          flightYear && `机龄 ${flightYear}年`,
          onTimeRate && `准点率 ${onTimeRate}`,
        ]
      : [
          planeStyle && `Type ${planeStyle}`,
          flightYear && `Age ${flightYear}`,
          onTimeRate && `${onTimeRate} On-time`,
        ]
  // Empty facts go before the joining: a plane with only the style 738 gives "Type 738" without a
  // stray bar.
  return facts.filter(Boolean).join(' | ')
}

/** Where the plane lands on the way, one text for each place. */
export function stopoverTexts({ stop, stopUnits }: FlightEntry, lang: string) {
  if (!stop) return []
  const label = t('flight_detail_layover') ?? ''
  // It is known to land but not where, so one bare label stands for the stop.
  if (!stopUnits?.length) return [label]
  return stopUnits.map(({ cityName, duration }) => {
    // A duration without a city is left out, too: `{ duration: 60 }` gives just the label.
    if (!cityName) return label
    const time = minToHHMM(duration)
    if (lang !== 'ZH') return [time, 'Stopover in', cityName].filter(Boolean).join(' ')
    return [label, cityName, time && `${t('tingliu')}${time}`].filter(Boolean).join(' ')
  })
}

export function connectionWarnings({ changeAirport, isOvernight, isChangeTickets }: Stop, lang: string) {
  // The filter drops unset flags as well as catalogue texts that are missing, so the result holds
  // strings only.
  return [
    changeAirport && t('change_airport_tip'),
    isOvernight && lang === 'ZH' && '中转过夜',
    isChangeTickets && t('change_ticket_tip'),
  ].filter((text) => typeof text === 'string')
}
