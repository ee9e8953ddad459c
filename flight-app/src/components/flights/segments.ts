import { airlineLogoSrc } from '../../constants/constants'
import type { FlightLeg } from '../../services/flight/records'
import type { SegmentList, Stop, WithStops } from '../../services/localstorage'
import { pictureAddress } from '../../utils/pictures'

export type FlightEntry = Exclude<SegmentList[number], Stop>

export type Leg = WithStops<Pick<FlightLeg, 'departTime' | 'duration' | 'crossDay' | 'segments'>>

const isFlight = (entry: SegmentList[number]): entry is FlightEntry => entry.type !== 'stop'

export const flightsOf = (segments: SegmentList) => segments.filter(isFlight)

/** An airline's logo as a background. Where it is missing, the picture below it shows. */
export const airlineLogo = (code: string | undefined) =>
  [airlineLogoSrc(code), airlineLogoSrc()]
    .map((source) => `url(${JSON.stringify(pictureAddress(source))})`)
    .join()
