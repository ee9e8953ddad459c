import type { DocumentCategory, Passenger, TravelDocument } from '@flight/services/booking/records'

/** Takes over every field that both have. A field without a value leaves the target's own. */
function take<Target extends object>(target: Target, record: Partial<Target>) {
  for (const field of Object.keys(target) as (keyof Target)[])
    if (record[field] !== undefined) target[field] = record[field]
}

/** A document of a traveller; `selected` when it is the one for this trip. */
export type PassengerDocument = TravelDocument & { selected?: boolean }

/** One identity document. */
export class Credential implements PassengerDocument {
  category: DocumentCategory = 'PP'
  expiredAt = ''
  guid = ''
  issueAt = ''
  issueDate = ''
  number = ''
  selected = false

  constructor(record: Partial<Credential>) {
    take(this, record)
  }
}

/** A traveller as chosen for one booking. Names ending in Zh are Chinese characters, the others Latin letters. */
export class SelectedPassenger implements Passenger {
  birthday = ''
  familyName = ''
  familyNameZh = ''
  gender = ''
  givenName = ''
  givenNameZh = ''
  /** Empty until the gateway keeps the traveller. */
  guid = ''
  middleName = ''
  nationality = ''
  primary: Passenger['primary'] = ''
  /** The document for this trip. */
  credential: PassengerDocument = new Credential({})
  /** All saved documents, of which several can be of one category. */
  credentials: PassengerDocument[] = []
  selected = false

  constructor(record: Partial<SelectedPassenger>) {
    take(this, record)
  }
}
