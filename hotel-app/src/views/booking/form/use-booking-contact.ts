import { hotelData, type BookingContact } from '@hotel/services/hotel-data'
import { isAccepted, readMemberContacts } from '@hotel/services/hotel-data/booking-readers'
import { bookingContactOf, isSameContact, memberContactOf, suitsSupplier } from '@hotel/utils/contacts'
import { computed, ref, shallowRef, type Ref } from 'vue'

/** The contact that the form is filled with, and the member's saved ones. */
export function useBookingContact(otaCode: Readonly<Ref<string>>) {
  const selectedContact = shallowRef<BookingContact | null>(null)
  const savedContacts = ref<'unknown' | 'none' | 'some'>('unknown')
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

  /** Tells whether the contact is news to the form. */
  function takeContact(contact: BookingContact) {
    if (isSameContact(contact, selectedContact.value)) return false
    selectedContact.value = contact
    return true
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

  return { selectedContact, haveContactsList, getHotelContacts, takeContact, saveFirstContact, isPreloaded }
}
