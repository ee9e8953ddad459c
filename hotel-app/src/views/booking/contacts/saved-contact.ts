/*
 * Loads, saves and deletes a member's contacts on the server and carries the changes over to the
 * contact stored for the open booking. Each operation first asks for the member's guid and token,
 * and touches the stored contact only after the server has accepted the change.
 */
import { hotelData, readRecord, type MemberContact } from '@hotel/services/hotel-data'
import { isAccepted, readBookingContact, readMemberContact } from '@hotel/services/hotel-data/booking-readers'
import { bookingContactOf } from '@hotel/utils/contacts'
import { answerOf, askMember, askToken, loadedResult } from '@hotel/utils/member'

const EXISTS_ALREADY = 400

const askLogin = async () => ({ guid: (await askMember())?.guid ?? '', token: await askToken() })

const storedContact = async () => readBookingContact(await hotelData.getBookingContact())

export async function loadContact(contactId: string) {
  const { guid, token } = await askLogin()
  // Without a member there is nobody to load for, so no request is sent.
  if (!guid) return undefined
  const result = readRecord(await loadedResult(hotelData.getContact(guid, contactId, token)))
  return result && readMemberContact(result)
}

/** Saves a contact with its default flag, and keeps the contact of the open booking in step. */
export async function saveContact(contact: MemberContact, isDefault: boolean) {
  const { guid, token } = await askLogin()
  const answer = await answerOf(hotelData.addContact(guid, contact, token))
  // Looked at before the general check, so that the caller can tell a duplicate from other
  // failures.
  if (Number(answer?.resultCode) === EXISTS_ALREADY) return 'exists'
  const saved = readMemberContact(readRecord(answer?.result) ?? {})
  if (!isAccepted(answer) || !saved.guid) return 'failed'

  // The flag needs the guid that the server gave the saved contact, so it can only be set in a
  // second request.
  const setFlag = isDefault ? hotelData.setPrimaryContact : hotelData.cancelPrimaryContact
  if (!isAccepted(await answerOf(setFlag(guid, saved.guid, token)))) return 'failed'

  const booked = await storedContact()
  // With a contact in the booking, only an edit of that same one replaces it; the test for ""
  // keeps a new contact from matching a booked one without an id. With none, a new default contact
  // fills the place.
  const isOfBooking = booked ? contact.guid !== '' && booked.contactId === contact.guid : isDefault
  if (isOfBooking) hotelData.setBookingContact(bookingContactOf(saved))
  return 'saved'
}

/** Tells whether the contact is gone. */
export async function deleteContact(contactId: string) {
  const { guid, token } = await askLogin()
  // A request that throws counts as a refusal, and the booking keeps its contact.
  if (!isAccepted(await hotelData.deleteContact(guid, contactId, token).catch(() => undefined))) return false
  if ((await storedContact())?.contactId === contactId) hotelData.setBookingContact(null)
  return true
}
