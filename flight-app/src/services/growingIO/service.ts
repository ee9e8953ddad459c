/*
 * Forwards clicks to the host's `eventModule` with their ids mapped by `idOf`; where the host
 * lacks a method, the optional call does nothing.
 */
import { hostModule } from '@engine/host-module'
import { growingIOIdList } from '@flight/constants/event-ids'
import { idsFrom, type EventId } from '../event/event-ids'

const host = hostModule('eventModule')
const idOf = idsFrom(growingIOIdList)

const GrowingIOService = {
  mobEventClick(id: EventId) {
    host.mobEventClick?.(idOf(id))
  },
  mobEventMapClick(id: EventId, key = '', value: string | number | boolean = '') {
    host.mobEventMapClick?.(idOf(id), key, value)
  },
}

export default GrowingIOService
