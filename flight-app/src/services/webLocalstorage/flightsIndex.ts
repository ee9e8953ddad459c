import { storedRecord } from '@toolkit/stored-record'

/** What the flight home of the web build finds again when it starts anew. */
export const storageName = {
  INDEX: 'index',
  NAVPAGE: 'navPage',
  CABINTYPE: 'cabinType',
} as const

/** The trip tab: one way, round trip, several cities. */
export const { set: setIndex, get: getIndex, remove: removeIndex } = storedRecord<number>(storageName.INDEX)

/** The side screen that was opened last, for a city with the name of its slot. */
export const {
  set: setNavPage,
  get: getNavPage,
  remove: removeNavPage,
} = storedRecord<string>(storageName.NAVPAGE)

/** The place of the chosen cabin in its list. */
export const {
  set: setCabinType,
  get: getCabinType,
  remove: removeCabinType,
} = storedRecord<number>(storageName.CABINTYPE)
