import { hotelData, readRecord, type BookingContact } from '@hotel/services/hotel-data'
import {
  isAccepted,
  readBookingContact,
  readMemberContacts,
} from '@hotel/services/hotel-data/booking-readers'
import { bookingContactOf, isSameContact, memberContactOf, suitsSupplier } from '@hotel/utils/contacts'
import { useNewest } from '@toolkit/newest'
import { computed, ref, shallowRef, type Ref } from 'vue'

/** The contact that the form is filled with, and the member's saved ones. */
export function useBookingContact(otaCode: Readonly<Ref<string>>) {
  const selectedContact = shallowRef<BookingContact | null>(null)
  const savedContacts = ref<'unknown' | 'none' | 'some'>('unknown')
  const returns = useNewest()
  let preloaded: BookingContact | null = null

  const haveContactsList = computed(() => savedContacts.value === 'some')

  /** Answers the primary contact, if it has been put on the form. */
  async function getHotelContacts(guid: string, token: string, keepsTyped: () => boolean) {
    const answer = await hotelData.getContacts(guid, token).catch(() => undefined)
    if (!isAccepted(answer)) return undefined
    const contacts = readMemberContacts(answer?.result)
    savedContacts.value = contacts.length ? 'some' : 'none'
    const primary = contacts.findLast((contact) => contact.primary && suitsSupplier(contact, otaCode.value))
    if (!primary || keepsTyped()) return undefined
    return (selectedContact.value = preloaded = bookingContactOf(primary))
  }

  /**
   * Takes what was chosen on the contact screens, and answers it. A taken one is marked, since the same one can be
   * chosen again, over what was typed meanwhile.
   */
  async function readChoice() {
    // One return is told twice, by the engine and by the host.
    const isNewest = returns.begin()
    const stored = await hotelData.getBookingContact()
    const contact = readBookingContact(stored)
    const isNew = contact !== null && isNewest() && !readRecord(stored)?.isOnForm
    if (isNew) {
      hotelData.setBookingContact({ ...contact, isOnForm: true })
      selectedContact.value = contact
    }
    return { contact, isNew }
  }

  /** A member's first contact becomes the default one. Tells whether that has happened; it never fails. */
  async function saveFirstContact(contact: BookingContact, guid: string, token: string) {
    if (savedContacts.value !== 'none') return false
    try {
      const saved = await hotelData.addContact(guid, memberContactOf({ ...contact, contactId: '' }), token)
      if (!isAccepted(saved) || !saved.result?.guid) return false
      savedContacts.value = 'some'
      return isAccepted(await hotelData.setPrimaryContact(guid, saved.result.guid, token))
    } catch {
      return false
    }
  }

  const isPreloaded = (contact: BookingContact) => isSameContact(contact, preloaded)

  return { selectedContact, haveContactsList, getHotelContacts, readChoice, saveFirstContact, isPreloaded }
}
