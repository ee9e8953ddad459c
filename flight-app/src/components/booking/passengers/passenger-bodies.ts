import type { Passenger, TravelDocument } from '@flight/services/booking/records'
import { isResidentCard } from '@flight/utils/service/passengers'
import type { Person } from './passenger-checks'

/** One that was added through the member's sheet has no guid at all. */
export type EditedDocument = Omit<TravelDocument, 'guid'> & { guid?: string }
export type DocumentField = 'number' | 'expiredAt' | 'issueAt'

export const capitals = (text: string | undefined) => (text ?? '').toUpperCase()

export const passengerBody = (person: Person & { guid?: string }, primary: Passenger['primary']) => ({
  guid: person.guid ?? '',
  familyNameZh: capitals(person.familyNameZh),
  givenNameZh: capitals(person.givenNameZh),
  familyName: capitals(person.familyName),
  givenName: capitals(person.givenName),
  middleName: capitals(person.middleName),
  nationality: person.nationality ?? '',
  gender: capitals(person.gender),
  birthday: person.birthday ?? '',
  primary,
})

export const documentBody = (document: EditedDocument): EditedDocument => ({
  guid: document.guid,
  category: document.category,
  number: isResidentCard(document.category) ? capitals(document.number) : document.number,
  issueAt: document.issueAt,
  expiredAt: document.expiredAt,
  // No form shows it, and a save would wipe it.
  issueDate: document.issueDate ?? '',
})
