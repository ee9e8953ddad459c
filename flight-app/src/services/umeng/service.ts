import { hostModule } from '@engine/host-module'
import { umengEventIdList } from '@flight/constants/event-ids'
import { idsFrom, type EventId } from '../event/event-ids'

const host = hostModule('eventModule')
const idOf = idsFrom(umengEventIdList)

const UmengService = {
  mobEventClick(id: EventId) {
    host.mobEventClick?.(idOf(id))
  },
  /** The label tells where the member came from and is an id of the same list. */
  mobEventMapClick(id: EventId, label: EventId) {
    host.mobEventLabelClick?.(idOf(id), idOf(label))
  },
}

export default UmengService
