/*
 * Holds the state of the contact editor and checks its fields one at a time. Text enters through
 * `write`, and `judge` then records the verdict in two sets: `marked` for display and `failed` for
 * `firstWrongField`.
 */
import { hotelData, type BookingContact } from '@hotel/services/hotel-data'
import { areaCodeLabel, askAreaCode, takesLatinContactsOnly } from '@hotel/utils/contacts'
import { computed, reactive, ref } from 'vue'
import { FIELDS, isAcceptable, type Field } from './contact-rules'

/** The editor's fields and what their last checks said. */
export function useContactForm() {
  const contact = reactive<BookingContact>({
    lastName: '',
    firstName: '',
    phone: '',
    email: '',
    areaCode: '86',
    country: '',
    contactId: '',
  })
  /** Shown in red. The gateway's doubts mark a field too, but don't count as a failed check. */
  const marked = reactive(new Set<Field>())
  // Not reactive, as it is read only at the moment `firstWrongField` is called.
  const failed = new Set<Field>()
  const isLatinOnly = ref(false)

  const countryCode = computed(() =>
    contact.country || contact.contactId ? areaCodeLabel(contact) : '中国(+86)',
  )

  // Not awaited: until the form data arrives, Chinese names pass as well.
  void hotelData.getFormData(({ otaCode }) => (isLatinOnly.value = takesLatinContactsOnly(otaCode)))

  function write(field: Field, text: string) {
    contact[field] = text.trim()
    // An emptied field loses its red mark at once, as `judge` skips empty fields and would leave
    // it standing.
    if (!contact[field]) marked.delete(field)
  }

  function judge(field: Field) {
    if (!contact[field]) return
    const isGood = isAcceptable(field, contact[field], {
      areaCode: contact.areaCode,
      isLatinOnly: isLatinOnly.value,
    })
    for (const fields of [marked, failed]) {
      if (isGood) fields.delete(field)
      else fields.add(field)
    }
  }

  async function chooseCode() {
    const area = await askAreaCode(contact.areaCode)
    if (!area) return
    Object.assign(contact, area)
    // The same number can be right for one area code and wrong for another, so it is judged again.
    judge('phone')
  }

  return {
    contact,
    marked,
    isLatinOnly,
    countryCode,
    write,
    judge,
    chooseCode,
    clearAll: () => FIELDS.forEach((field) => write(field, '')),
    hasText: () => FIELDS.some((field) => contact[field]),
    // Goes by the order of `FIELDS`, and an empty field counts as wrong even if it was never
    // judged.
    firstWrongField: () => FIELDS.find((field) => !contact[field] || failed.has(field)),
  }
}
