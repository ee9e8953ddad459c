/*
 * Looks up the terminal that an airline uses at an airport. The flight is turned into a list of
 * tags, and the first terminal whose users share a tag with it is the answer. Order in the table
 * therefore matters: "*" fits any flight and has to stay in the last entry of its airport.
 */
import type { Airline } from './airlines'
import type { Airport } from './places'

/**
 * Terminals of the larger airports with the airlines that use them, by code or alliance. "domestic" stands for
 * flights inside the country, "*" for all others.
 */
const terminals: Record<string, Record<string, string>> = {
  PEK: { T2: 'HU JD GS 8L SC 3U KE', T3: '*' },
  PVG: { T1: 'MU FM JL KL AF', T2: '*' },
  SHA: { T1: '9C KE OZ JL NH', T2: '*' },
  CAN: { T2: 'CZ MF CI GA KE AF', T1: '*' },
  SZX: { T3: '*' },
  TFU: { T2: 'domestic', T1: '*' },
  CTU: { T1: 'CZ EU KY', T2: '*' },
  CKG: { T2: '9C PN', T3: '*' },
  HGH: { T3: '9C MU FM HO', T4: '*' },
  XIY: { T5: 'MU FM HO', T3: '*' },
  WUH: { T3: '*' },
  NKG: { T2: 'MU CA HO', T1: '*' },
  CSX: { T2: '*' },
  CGO: { T2: '*' },
  XMN: { T3: 'MF CZ skyteam', T4: '*' },
  HAK: { T1: 'CZ 9C', T2: '*' },
  TSN: { T2: 'domestic', T1: '*' },
  URC: { T4: '*' },
  HRB: { T2: 'domestic', T1: '*' },
  SHE: { T3: '*' },
  HKG: { T1: '*' },
  TPE: { T2: 'CI BR star-alliance', T1: '*' },
  HND: { T1: 'domestic:JL', T2: 'domestic:NH', T3: '*' },
  NRT: { T1: 'star-alliance KE MF VN GA ZG', T3: '9C GK', T2: '*' },
  KIX: { T2: 'MM 9C', T1: '*' },
  ICN: { T2: 'KE DL AF KL CI MF OZ LJ BX', T1: '*' },
  SIN: { T3: 'SQ CA MU GA BI', T4: 'CX KE AK FD QZ HO VN', T1: 'TR BA QF QR TK JQ 3U FM', T2: '*' },
  KUL: { T2: 'AK D7 QZ FD', T1: '*' },
  DXB: { T3: 'EK', T1: '*' },
  LHR: { T5: 'BA', T2: 'star-alliance', T4: 'AF KL KE CZ HU MF EY QR MH SV VN GA AZ MU', T3: '*' },
  CDG: { '2E': 'AF CZ MU MF KE DL VN', '2F': 'KL', T1: 'star-alliance', '2A': '*' },
  FRA: { T1: 'star-alliance EY WY', T2: '*' },
  MUC: { T2: 'star-alliance', T1: '*' },
  FCO: { T1: 'AZ', T3: '*' },
  MXP: { T1: '*' },
  MAD: { T4S: 'IB BA AA QR CX JL AY', T1: '*' },
  JFK: { T8: 'AA BA QR CX IB JL AY', T4: 'DL CA KE VS SQ EK AF KL', T1: '*' },
  LAX: { T4: 'AA', T7: 'UA', T3: 'DL', TB: '*' },
  SYD: { T3: 'domestic:QF', T2: 'domestic', T1: '*' },
  MEL: { T1: 'domestic:QF', T4: 'domestic', T2: '*' },
}

/**
 * `other` is the far end of the flight; its country alone is read, to tell domestic flights apart.
 */
export function terminalOf({ code, city }: Airport, airline: Airline, other: Airport) {
  // User lists are split at blanks, so the blank in an alliance name becomes a hyphen to match
  // entries such as "star-alliance".
  const uses = [airline.code, airline.alliance.replace(' ', '-'), '*']
  if (city.country === other.city.country) uses.push('domestic', `domestic:${airline.code}`)
  // At SYD a domestic QF flight stops at T3, another airline's domestic flight at T2, and an
  // international one falls through to T1.
  const match = Object.entries(terminals[code] ?? {}).find(([, users]) =>
    users.split(' ').some((user) => uses.includes(user)),
  )
  // Empty for an airport that the table doesn't have.
  return match?.[0] ?? ''
}
