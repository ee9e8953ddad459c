/*
 * Keeps one contact together with the entries that its phone and email rows edit. `setContactVal`
 * fills both from a chosen contact, `onblur` carries a typed text back into the contact, and
 * `check` runs the rows' own checks on it. The component has to give its rows the two reference
 * names, or `check` finds nothing to ask.
 */
import type HotelInput from '@hotel/components/common/hotel-input.vue'
import type { FieldEntry } from '@hotel/components/common/hotel-input-rules'
import { t } from '@hotel/plugins/i18n'
import type { BookingContact } from '@hotel/services/hotel-data'
import { askAreaCode } from '@hotel/utils/contacts'
import { useTimer } from '@toolkit/timers'
import { computed, reactive, useTemplateRef } from 'vue'

export type InputRow = InstanceType<typeof HotelInput>

export const RECHECK_DELAY = 200
const HOME_AREA_CODE = '86'

/** A contact and its rows with the references `contactPhone` and `contactEmail`. */
export function useContactFields(phoneChanged: (phone: string) => void) {
  const rows = {
    phone: useTemplateRef<InputRow>('contactPhone'),
    email: useTemplateRef<InputRow>('contactEmail'),
  }
  const phoneCheck = useTimer()

  const contact = reactive<BookingContact>({
    firstName: '',
    lastName: '',
    email: '',
    phone: '',
    areaCode: HOME_AREA_CODE,
    country: '中国, China',
    contactId: '',
  })
  const entries = reactive<Record<'phone' | 'email', [FieldEntry]>>({
    phone: [{ name: 'phone', value: '' }],
    email: [{ name: 'email', value: '' }],
  })

  // Computed, so that the row receives a new area code as soon as the contact has one.
  const phoneRow = computed(() => ({
    num: '0',
    editTitle: '手机号码',
    placeholder: [t('placeholder_phone')],
    value: entries.phone,
    countryCode: contact.areaCode,
  }))
  const emailRow = {
    num: '1',
    editTitle: '邮箱',
    placeholder: [t('placeholder_email')],
    value: entries.email,
  }

  function setContactVal(selected: BookingContact) {
    // The last object wins, so a contact without an area code gets the home code instead of an
    // empty one. The contact is filled in place, because the rows and the caller hold this same
    // object.
    Object.assign(contact, selected, { areaCode: selected.areaCode || HOME_AREA_CODE })
    entries.phone[0].value = contact.phone
    entries.email[0].value = contact.email
  }

  /** A text reaches the contact when its field is left. */
  function onblur(name: string, value: string) {
    if (name === 'email' || name === 'firstName' || name === 'lastName') contact[name] = value
    // Leaving the field with the same number does not report a change.
    if (name !== 'phone' || value === contact.phone) return
    contact.phone = value
    phoneChanged(value)
  }

  /** Tells whether one of the fields is wrong. */
  function check(...names: ('phone' | 'email')[]) {
    // A row that is not mounted is skipped here and counts as free of errors below.
    for (const name of names) rows[name].value?.onblur(contact[name], name)
    return names.some((name) => rows[name].value?.getErrorInfo())
  }

  async function chooseCode() {
    const area = await askAreaCode(contact.areaCode)
    // Without a choice the old code and country stay.
    if (!area) return
    Object.assign(contact, area)
    // The row gets the new code only with Vue's next update, so a check at once would still judge
    // by the old one. The number is read when the timer fires and includes what was entered
    // meanwhile.
    phoneCheck.start(RECHECK_DELAY, () => rows.phone.value?.check_phone(contact.phone))
  }

  return { contact, entries, phoneRow, emailRow, setContactVal, onblur, check, chooseCode }
}
