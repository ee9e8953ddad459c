/*
 * Guards the country list and the calling codes, grouped by letter, against lost, doubled or
 * misplaced entries. It also pins where the two differ, so a change to either table has to be
 * matched here.
 */
import { expect, it } from 'vitest'
import countries from './countries'
import areaCodes from './countriesAreacode'

/**
 * HOT stays out of `entries`, so only its length is checked, not its order or repeats.
 */
const { HOT, ...letters } = areaCodes
const entries = Object.values(letters).flat()
const codes = entries.map((entry) => entry.code)
const ids = countries.map((country) => country.id)

it('lists each country once, in the order of the lists', () => {
  expect(Object.keys(areaCodes).join(' ')).toBe('HOT A B C D E F G H I J K L M N O P Q R S T U V W Y Z')
  expect(HOT).toHaveLength(14)
  expect(codes).toHaveLength(253)
  // One comparison finds both faults: the Set drops a repeated code, and sorting moves a misplaced
  // one.
  expect(codes).toEqual([...new Set(codes)].sort())

  expect(ids).toHaveLength(240)
  expect(new Set(ids).size).toBe(240)
  // The first 11 countries stand outside the alphabet; the other 229 must follow it.
  const namesBelowTheHead = countries.slice(11).map((country) => country.EN)
  expect(namesBelowTheHead).toEqual([...namesBelowTheHead].sort())
})

it('gives a calling code to one country, but for those that share one', () => {
  const users: Record<string, string> = {}
  for (const { code, countryCode } of entries) {
    const callingCode = countryCode ?? 'none'
    // Codes gather in table order, "GB", then "GB GG", so a space marks a calling code with
    // several users.
    users[callingCode] = callingCode in users ? `${users[callingCode]} ${code}` : code
  }
  const shared = Object.entries(users).filter(([, countries]) => countries.includes(' '))
  expect(Object.fromEntries(shared)).toEqual({
    1: 'CA US',
    7: 'KZ RU',
    44: 'GB GG IM JE',
    61: 'AU CC CX',
    212: 'EH MA',
    262: 'RE YT',
    590: 'BL GP MF',
    672: 'AQ NF',
    none: 'AN AX BV CD EU FW GF GS GW HM IO KV PN SH SJ TK UM WF YU',
  })
})

it('names every country that can be chosen, but for the known ones', () => {
  const choices = entries.filter((entry) => entry.countryCode).map((entry) => entry.code)
  expect(choices.filter((code) => !ids.includes(code)).join(' ')).toBe('BL BQ CW GG IM JE ME MF RS SS SX TL')
})
