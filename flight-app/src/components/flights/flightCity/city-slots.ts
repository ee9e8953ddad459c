import {
  getArrCity,
  getDepCity,
  getSArrCity,
  getSDepCity,
  getTArrCity,
  getTDepCity,
  setArrCity,
  setDepCity,
  setSArrCity,
  setSDepCity,
  setTArrCity,
  setTDepCity,
} from '@flight/services/localstorage'

/** The records in which the city picker hands a city to the flight home: both ends of up to three legs. */
export const citySlots = {
  dep: { get: getDepCity, set: setDepCity },
  arr: { get: getArrCity, set: setArrCity },
  sdep: { get: getSDepCity, set: setSDepCity },
  sarr: { get: getSArrCity, set: setSArrCity },
  tdep: { get: getTDepCity, set: setTDepCity },
  tarr: { get: getTArrCity, set: setTArrCity },
} as const

export type CitySlot = keyof typeof citySlots

export const isCitySlot = (name: string): name is CitySlot => Object.hasOwn(citySlots, name)
