/*
 * Opens the date, country and gender pickers of a passenger form and passes each choice to the
 * owner through `FormChanges`. Every opening first ends typing and marks the form as touched; the
 * value follows later, through a callback or a setter. It keeps no passenger data itself, only the
 * sheets and the countries picked so far.
 */
import { pickDate } from '@engine/date-picker'
import type { Country } from '@flight/constants/countries'
import type { AreaCode } from '@flight/constants/countriesAreacode'
import { t } from '@flight/plugins/i18n'
import { addDate } from '@flight/utils/tools/dateTool'
import { endTyping } from '@toolkit/field-text'
import { useSheet } from '@toolkit/sheet'
import { shallowRef } from 'vue'
import type { DocumentField, EditedDocument } from './passenger-bodies'
import type { PersonField } from './passenger-checks'

/** How a form tells the owner of the record what the user did. */
export interface FormChanges {
  setField(field: PersonField, value: string): void
  setDocumentField(document: EditedDocument, field: DocumentField, value: string): void
  touch(): void
}

const EARLIEST_BIRTHDAY = '1900-01-01'
const SUGGESTED_VALID_DAYS = 180

/** The fields of a passenger that are chosen, not typed. */
export function usePassengerPickers({ setField, setDocumentField, touch }: FormChanges) {
  // Taken once, so the suggested expiry and the latest birthday stay the same while the form is in
  // use.
  const openedAt = Date.now()
  const genderSheet = useSheet()
  const countryPicker = useSheet<(code: string) => void>()
  /** The picker has a list of its own, with countries that the list of nationalities may lack. */
  const pickedCountries = shallowRef<Country[]>([])

  // Runs before a picker shows, so a form counts as touched even if the picker is then cancelled.
  function begin() {
    endTyping()
    touch()
  }

  function selectDate(dates: { value?: string; min?: string; max?: string }, take: (date: string) => void) {
    begin()
    const titles = { okTitle: t('confirm')!, cancelTitle: t('btn_cancel')! }
    // `take` runs only for a success that carries a date; any other result leaves the field as it
    // was.
    pickDate({ ...dates, ...titles }, ({ result, data }) => result === 'success' && data && take(data))
  }

  // The callback becomes the sheet's content, so one picker can serve several fields; `setCountry`
  // calls it with the code.
  function selectCountry(take: (code: string) => void) {
    begin()
    countryPicker.open(take)
  }

  return {
    genderSheet,
    countryPicker,
    pickedCountries,
    selectCountry,

    // A document without an expiry date starts the picker 180 days after the form was set up. That
    // is only a suggestion: the field is set when the user confirms.
    selectExpiredAt: (document: EditedDocument) =>
      selectDate({ value: document.expiredAt || addDate(openedAt, SUGGESTED_VALID_DAYS) }, (date) =>
        setDocumentField(document, 'expiredAt', date),
      ),

    // An offset of 0 days makes the day of setup the last one that can be picked.
    selectBirthday: (value: string | undefined) =>
      selectDate({ value, min: EARLIEST_BIRTHDAY, max: addDate(openedAt, 0) }, (date) =>
        setField('birthday', date),
      ),

    setCountry({ code, cnName, enName }: AreaCode) {
      // Without an open picker there is no callback to receive the code.
      if (!countryPicker.isOpen) return
      // Put in front and assigned as a new array, since a shallow ref doesn't notice a change
      // inside the old one.
      pickedCountries.value = [{ id: code, ZH: cnName, EN: enName }, ...pickedCountries.value]
      countryPicker.content!(code)
      countryPicker.close()
    },

    selectGender() {
      begin()
      genderSheet.open()
    },

    setGender(gender: string) {
      setField('gender', gender)
      genderSheet.close()
    },
  }
}
