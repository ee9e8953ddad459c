/*
 * Loads the member's contacts, keeps one as the current contact and opens the pages to choose or
 * edit it. The primary contact is filled in from the first usable answer only; after that the
 * choice changes through what the side pages have stored.
 */
import { usePage } from '@flight/mixins'
import type { OpenPage } from '@flight/mixins/open-page'
import type { Contact } from '@flight/services/booking/records'
import { getContacts } from '@flight/services/booking/services'
import GrowingIOService from '@flight/services/growingIO/service'
import { getFlightContact, parseStored, setFlightContact } from '@flight/services/localstorage'
import { recordsOf } from '@flight/utils/records'
import { useNewest } from '@toolkit/newest'
import { reactive, shallowRef } from 'vue'
import type { Verification } from './use-verification'

/** Who gets the notices of the order: the member's primary contact, until another one is chosen. */
export function useContact(verification: Verification, openPage: OpenPage) {
  const { toFlightHome } = usePage()
  const requests = useNewest()

  const current = shallowRef<Contact>()
  /** Unknown until the gateway has answered. */
  let saved: Contact[] | undefined

  return reactive({ current, load, takeBack, openList, openEditor })

  async function load() {
    const isNewest = requests.begin()
    const answer = await getContacts().catch(() => undefined)
    // An answer overtaken by a later request is dropped whole, even a 401.
    if (!isNewest()) return
    if (answer?.status === 401) return toFlightHome()
    // A failed request leaves saved untouched, so the next good answer still counts as the first.
    if (!answer?.result) return
    const isFirst = !saved
    saved = recordsOf(answer.result)
    const primary = saved.find((contact) => contact.primary)
    if (!isFirst || !primary || current.value) return
    // Stored as well, because takeBack clears the current contact when it finds nothing in
    // storage.
    setFlightContact(primary)
    current.value = primary
  }

  async function takeBack() {
    const stored = parseStored(await getFlightContact())
    if (!stored) current.value = undefined
    else if (stored.lastName) current.value = stored
  }

  function openList() {
    if (!verification.product) return
    // Only a list known to be empty leads straight to the editor; while it is unknown, the contact
    // list opens.
    if (saved?.length === 0) {
      openPage('editContacts', { frombooking: 'true' })
      return GrowingIOService.mobEventClick('booking_editcontact_page')
    }
    openPage('contacts')
    GrowingIOService.mobEventClick('booking_selectcontact_page')
  }

  function openEditor() {
    if (verification.product) openPage('editContacts', { contactid: current.value?.guid, selected: true })
  }
}
