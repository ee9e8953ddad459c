// @vitest-environment happy-dom
import { startHost } from '@engine/testing'
import { mount } from '@vue/test-utils'
import { expect, it } from 'vitest'
import type { EditedDocument } from './passenger-bodies'
import PassengerForm from './passenger-form.vue'

const passport = (guid: string, number: string): EditedDocument => ({
  guid,
  category: 'PP',
  number,
  issueAt: 'SG',
  expiredAt: '2040-01-01',
  issueDate: '',
})

// One passport number is acceptable and the other is not, in both orders, so that each row leaves
// a different one behind.
it.each([
  ['护照', 'E12345678', 'false'],
  ['E12345678', '护照', 'true'],
])(
  'of the passports "%s" and "%s" the second, when it is left alone, is marked: %s',
  async (first, second, isMarked) => {
    startHost({})
    const documents = [passport('a', first), passport('b', second)]
    const form = mount(PassengerForm, {
      props: {
        passenger: {},
        documents,
        credentialRightIcon: '',
        nameType: 'BOTH',
        countries: [],
        showsValidityNotice: false,
        offersPrimary: false,
      },
      global: { stubs: { CountriesPicker: true } },
    })
    form.vm.save()
    // The second passport moves up to the first place. A mark tied to the place would pass from 护照
    // to E12345678 in the first row, so the mark has to follow the document.
    await form.setProps({ documents: documents.slice(1) })
    expect(form.get('input').attributes('aria-invalid')).toBe(isMarked)
  },
)
