import { t } from '@flight/plugins/i18n'
import { textOf } from '@toolkit/shapes'

/** A heading of the catalogue with its three numbered lines, as the properties of `lounge-notes`. */
export const notesOf = (key: 'exchange_notice' | 'use_guide') => ({
  title: t(key),
  lines: [1, 2, 3].map((number) => t(`${key}_${number}`)),
})

export const phoneText = (countryCode: unknown, phoneNum: unknown) =>
  `+${textOf(countryCode)} ${textOf(phoneNum)}`
