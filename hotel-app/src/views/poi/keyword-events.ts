/*
 * Turns the ending of an event's name into a report for the home or the list, and joins a place's
 * two names into one text.
 */
import { umengKey, umengService, type EventId } from '@hotel/services/umeng'
import type { Place } from '@hotel/services/hotel-data'

/**
 * Works on each id of the union: `hotel_home_keywd_click` gives `click`, and an id without this
 * prefix drops out as `never`.
 */
type EndingOf<Id> = Id extends `hotel_home_keywd_${infer Ending}` ? Ending : never

/** The keyword screen reports to the account of the screen that opened it. */
export function keywordEvents(isFromHome: boolean) {
  const idOf = (ending: EndingOf<EventId>) =>
    umengKey[`hotel_${isFromHome ? 'home' : 'list'}_keywd_${ending}`]
  return {
    report: (ending: EndingOf<EventId>) => umengService.mobEventClick(idOf(ending)),
    reportValue: (ending: EndingOf<EventId>, name: string, value: string) =>
      umengService.mobEventMapClick(idOf(ending), name, value),
  }
}

export type KeywordEvents = ReturnType<typeof keywordEvents>

/**
 * An absent or empty name leaves no stray space.
 */
export const bothNames = ({ name, nameEn }: Place) => [name, nameEn].filter(Boolean).join(' ')
