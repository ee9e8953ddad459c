export type PlaneSize = 'L' | 'M' | 'S'

export interface Aircraft {
  code: string
  size: PlaneSize
  /** Kilometres that it flies with passengers and reserves. */
  range: number
}

type AircraftRow = [code: string, size: PlaneSize, range: number]

const rows: AircraftRow[] = [
  ['AT7', 'S', 1500],
  ['909', 'S', 2200],
  ['CR9', 'S', 2700],
  ['E90', 'S', 3900],
  ['E95', 'S', 4200],
  ['919', 'M', 4000],
  ['319', 'M', 6000],
  ['320', 'M', 5400],
  ['32N', 'M', 6200],
  ['321', 'M', 5200],
  ['32Q', 'M', 7200],
  ['738', 'M', 5200],
  ['7M8', 'M', 6200],
  ['739', 'M', 5200],
  ['332', 'L', 12500],
  ['333', 'L', 11300],
  ['339', 'L', 13000],
  ['359', 'L', 15500],
  ['35K', 'L', 16100],
  ['388', 'L', 14500],
  ['763', 'L', 10500],
  ['772', 'L', 13500],
  ['77W', 'L', 14600],
  ['748', 'L', 14000],
  ['788', 'L', 13300],
  ['789', 'L', 14700],
  ['78X', 'L', 11700],
]

export const aircraft = new Map(
  rows.map(([code, size, range]): [string, Aircraft] => [code, { code, size, range }]),
)
