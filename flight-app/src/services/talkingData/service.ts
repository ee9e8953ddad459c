import { hostModule } from '@engine/host-module'
import { idsFrom, type EventId } from '../event/eventIds'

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
