import { clipboard } from '@engine/clipboard'
import { modal } from '@engine/modal'
import { t } from '@flight/plugins/i18n'

/** Puts a text on the clipboard and says so. */
export function copyText(text: string) {
  clipboard.setString(text)
  modal.toast({ message: t('copied') ?? '', duration: 0.3 })
}
