/*
 * Builds the lines that a member reads through before confirming. Gender, nationality and birthday
 * are compared with what an identity number says of the passenger. The category of the trip's
 * document then decides the layout: separate lines marked one by one, or two lines with one shared
 * mark.
 */
import { identityFacts } from '@flight/components/booking/passengers/passenger-checks'
import {
  chineseName,
  documentLine,
  genderText,
  latinName,
  type InfoLine,
} from '@flight/components/booking/passengers/passenger-texts'
import { t } from '@flight/plugins/i18n'
import type { TravelDocument } from '@flight/services/booking/records'
import type { Traveller } from '@flight/store'
import { isResidentCard } from '@flight/utils/service/passengers'

/** What the member confirms, set against the identity card: the one for this trip, or else a saved one. */
export function summaryLines(passenger: Traveller, saved: TravelDocument[], countryName: string): InfoLine[] {
  const { credential } = passenger
  // The trip's own document stands first in the search, so its number wins over a saved identity
  // card.
  const facts = identityFacts([credential, ...saved].find(({ category }) => category === 'ID')?.number)
  // Without facts to compare with, nothing is marked as wrong.
  const differs = (field: keyof NonNullable<typeof facts>) => !!facts && facts[field] !== passenger[field]

  const name = isResidentCard(credential.category)
    ? { label: t('passengers_info_chinese_name'), value: chineseName(passenger) }
    : { label: t('passengers_info_english_name'), value: latinName(passenger) }
  const nameLine = { ...name, isPrimary: Boolean(passenger.primary) }
  const personal = [
    { label: t('passenger_gender'), value: genderText(passenger.gender), isWrong: differs('gender') },
    { label: t('passenger_nationality'), value: countryName, isWrong: differs('nationality') },
    { label: t('passenger_birthday'), value: passenger.birthday, isWrong: differs('birthday') },
  ]

  if (credential.category !== 'ID') return [nameLine, ...personal, documentLine(credential)]
  // An identity card drops the personal lines: a wrong birthday marks the card's line instead.
  return [nameLine, { ...documentLine(credential), isWrong: personal.some(({ isWrong }) => isWrong) }]
}
