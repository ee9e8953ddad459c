import { modal } from '@engine/modal'
import { t } from '@hotel/plugins/i18n'

/** Says that something could not be loaded, on a screen that has no place of its own for that. */
export const toastFailure = () => modal.toast({ message: t('pop_error') })
