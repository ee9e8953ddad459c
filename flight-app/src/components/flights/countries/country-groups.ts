import type { AreaCode } from '@flight/constants/countriesAreacode'

export const HOT = 'HOT'
export const TITLE_HEIGHT = 74
export const ROW_HEIGHT = 130

export interface CountryGroup {
  key: string
  countries: AreaCode[]
  /** Its place in the list, in units of the design. */
  top: number
  height: number
}

const rank = (key: string) => (key === HOT ? '0' : key)

/** The frequent countries first, then the letters. A country that can't be called is left out. */
export function countryGroups(table: Readonly<Record<string, readonly AreaCode[]>>): CountryGroup[] {
  let bottom = 0
  return Object.keys(table)
    .sort((one, other) => (rank(one) < rank(other) ? -1 : 1))
    .map((key) => {
      const entries = table[key]
      const countries: AreaCode[] = Array.isArray(entries)
        ? entries.filter((entry) => entry?.countryCode)
        : []
      const group = { key, countries, top: bottom, height: TITLE_HEIGHT + countries.length * ROW_HEIGHT }
      bottom += group.height
      return group
    })
}
