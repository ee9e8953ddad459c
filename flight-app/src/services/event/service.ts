/*
 * Passes click events on to the host's event module, taken once on load; `idOf` swaps a listed
 * name for its id and leaves other texts unchanged.
 */
import { hostModule } from '@engine/host-module'
import { commonEventIdList } from '@flight/constants/event-ids'
import { idsFrom, type EventId } from './event-ids'

const host = hostModule('eventModule')
const idOf = idsFrom(commonEventIdList)

/** The app's own events. Only texts are ids here. */
const EventService = {
  mobEventClick(id?: EventId) {
    if (typeof id === 'string') host.mobEventClick?.(idOf(id))
  },
  mobEventMapClick(id?: EventId, key = '', value: string | number | boolean = '') {
    if (typeof id === 'string') host.mobEventMapClick?.(idOf(id), key, value)
  },
}

export default EventService
