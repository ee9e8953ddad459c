import { isText, optional, recordWith } from '@toolkit/shapes'
import { storedRecord } from '@toolkit/stored-record'
import type { Contact, Passenger } from '../booking/records'
import { storageName } from './keys'
import { storedList } from './list'

export const {
  set: setFlightContact,
  get: getFlightContact,
  remove: removeFlightContact,
} = storedRecord<Contact>(storageName.FLIGHTCONTACT, recordWith({ lastName: optional(isText) }))

/** The newest first. */
export const {
  set: setCreatedPassengers,
  get: getCreatedPassengers,
  remove: removeCreatedPassengers,
  update: updateCreatedPassengers,
} = storedList<Passenger>(storageName.CREATEDPASSENGERS)

export const {
  set: setFlightPassengers,
  get: getFlightPassengers,
  remove: removeFlightPassengers,
} = storedList<Passenger>(storageName.FLIGHTPASSENGERS)

export const {
  set: setTempFlightPassengers,
  get: getTempFlightPassengers,
  remove: removeTempFlightPassengers,
} = storedRecord<Passenger[]>(storageName.TEMPFLIGHTPASSENGERS)
