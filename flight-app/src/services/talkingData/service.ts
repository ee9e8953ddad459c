/*
 * Passes flight events to the host under the ids that `idsFrom` gives, and does nothing where the
 * host lacks `onFlightEvent`.
 */
import { hostModule } from '@engine/host-module'
import { idsFrom, type EventId } from '../event/event-ids'

const talkingDataEventList = {
  findFlight: 'findFlight',
  goBooking: 'goBooking',
  createOrder: 'createOrder',
}

const host = hostModule('nativeModule')
const idOf = idsFrom(talkingDataEventList)

const TalkingDataService = {
  onFlightEvent(id: EventId) {
    host.onFlightEvent?.(idOf(id))
  },
}

export default TalkingDataService
