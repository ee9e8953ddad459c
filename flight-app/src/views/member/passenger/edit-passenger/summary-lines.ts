/*
 * Turns an edited passenger into label and value lines, in the order in which they are shown:
 * names, documents, birthday, gender, nationality. Lines that don't apply stand in the list as
 * `false` and are filtered out at the end.
 */
import type { EditedDocument } from '@flight/components/booking/passengers/passenger-bodies'
import { nameTypeOf } from '@flight/components/booking/passengers/passenger-checks'
import {
  chineseName,
  documentLine,
  genderText,
  latinName,
  type InfoLine,
} from '@flight/components/booking/passengers/passenger-texts'
import { t } from '@flight/plugins/i18n'
import type { Passenger } from '@flight/services/booking/records'

/** What the member confirms. Without `nationality`, the country's name, its line is left out. */
export function summaryLines(
  passenger: Partial<Passenger>,
  documents: EditedDocument[],
  nationality?: string,
) {
  // Decides which name leads. With "EN" the Chinese line is dropped and the primary mark moves to
  // the English line; otherwise the Chinese line carries it, so the mark doesn't appear twice.
  const isLatinOnly = nameTypeOf(documents) === 'EN'
  const isPrimary = Boolean(passenger.primary)
  const lines: (InfoLine | false)[] = [
    !isLatinOnly && { label: t('passengers_info_chinese_name'), value: chineseName(passenger), isPrimary },
    Boolean(passenger.familyName) && {
      label: t('passengers_info_english_name'),
      value: latinName(passenger),
      isPrimary: isPrimary && isLatinOnly,
    },
    ...documents.map(documentLine),
    { label: t('passenger_birthday'), value: passenger.birthday },
    { label: t('passenger_gender'), value: genderText(passenger.gender) },
    nationality !== undefined && { label: t('passenger_nationality'), value: nationality },
  ]
  return lines.filter((line) => line !== false)
}
