import { hostModule } from '@engine/host-module'
import type { EventId } from './keys'

export { umengKey, type EventId } from './keys'

/** Tells the host's analytics what the user does. A host without them hears nothing. */
export class UmengService {
  private readonly umengModule = hostModule('eventModule')

  mobEventClick(id: EventId) {
    this.umengModule.mobEventClick?.(id)
  }

  mobEventMapClick(id: EventId, name: string, value: string | number | boolean | object | undefined) {
    this.umengModule.mobEventMapClick?.(id, name, value as string | number | boolean)
  }

  mobEventLabelClick(id: EventId, label: string) {
    this.umengModule.mobEventLabelClick?.(id, label)
  }
}

export const umengService = new UmengService()
