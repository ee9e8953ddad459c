import { t } from '@flight/plugins/i18n'
import { model } from '@toolkit/dialogs'
import type { ListOutcome } from '@toolkit/paged-list'

/** For what the member has asked of a list. An empty one tells of a failure by itself. */
export function tellOfFailure(outcome: ListOutcome, rows: readonly unknown[]) {
  if (outcome === 'failed' && rows.length) void model.toast({ message: t('network_err')! })
}
