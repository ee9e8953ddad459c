import type { Subject } from '@flight/services/flight/records'
import { parseStored } from '@flight/services/localstorage'
import { normalSubjects } from '@flight/utils/service/timeline_handle'
import { isText, optional, recordWith, soundEntries } from '@toolkit/shapes'

const isSubject = recordWith({ id: isText, name: optional(isText), bgUrl: optional(isText) })

/** The preferences in the JSON text of a page's query; none for any other text. */
export const readSubjects = (text: string) =>
  normalSubjects(soundEntries(parseStored<Subject[]>(text), isSubject))
