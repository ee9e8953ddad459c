import { fillPlaceholders, own, pickForm, type MessageValues } from '@toolkit/messages'
import ZH from './zh'

/** The hotel screens speak Chinese, whatever language the host has. */
export const LANGUAGE = 'ZH'

/** The text of a key. A key that the catalogue lacks stands for itself. */
export function t(key: string | null | undefined, values?: MessageValues): string {
  if (!key) return ''
  const text = own(ZH, key) ?? key
  return values ? fillPlaceholders(text, values) : text
}

/** As `t`, for texts with two forms, "one | other": the choice 1 takes the first. */
export function tc(key: string | null | undefined, choice = 1, values?: MessageValues): string {
  const text = t(key)
  const form = text.includes('|') ? pickForm(text, choice) : text
  return values ? fillPlaceholders(form, values) : form
}
