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

/** No form shows the date of issue. It is that of the saved document, until a renewed one brings another number. */
export function documentBody(document: EditedDocument, saved: readonly EditedDocument[]): EditedDocument {
  const { guid, category, issueAt, expiredAt } = document
  const number = isResidentCard(category) ? capitals(document.number) : document.number
  const unchanged = saved.find((one) => one.category === category && one.number === document.number)
  return { guid, category, number, issueAt, expiredAt, issueDate: unchanged?.issueDate ?? '' }
}
