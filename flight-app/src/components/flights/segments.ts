/*
 * Separates the flights of a segment list from the stops between them, and builds the CSS
 * backgrounds for airline logos, which are kept for the next call with the same code.
 */
import { airlineLogoSrc } from '@flight/constants/constants'
import type { FlightLeg } from '@flight/services/flight/records'
import type { SegmentList, Stop, WithStops } from '@flight/services/localstorage'
import { pictureAddress } from '@toolkit/addresses'

export type FlightEntry = Exclude<SegmentList[number], Stop>

export type Leg = WithStops<Pick<FlightLeg, 'departTime' | 'duration' | 'crossDay' | 'segments'>>

const isFlight = (entry: SegmentList[number]): entry is FlightEntry => entry.type !== 'stop'

export const flightsOf = (segments: SegmentList) => segments.filter(isFlight)

/**
 * Lives as long as the module; `undefined` is a key like any code.
 */
const logos = new Map<string | undefined, string>()

/** An airline's logo as a background. Where it is missing, the picture below it shows. */
export function airlineLogo(code: string | undefined) {
  const known = logos.get(code)
  if (known) return known
  // The first image of a CSS list lies on top, so the general logo shows where the airline's own
  // fails to load.
  const logo = [airlineLogoSrc(code), airlineLogoSrc()]
    .map((source) => `url(${JSON.stringify(pictureAddress(source))})`)
    .join()
  logos.set(code, logo)
  return logo
}
