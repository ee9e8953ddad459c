import { t } from '@flight/plugins/i18n'
import { model } from '@flight/utils/modules/model'
import { askHost } from '@toolkit/ask-host'
import { joined } from './joined'

const networkStatus = joined(() => askHost('nativeModule', 'checkNetWorkStatus'))

/** Whether the phone is online; on request the member hears when it is not. */
export async function validNetwork(needToast?: boolean): Promise<boolean> {
  const isOnline = (await networkStatus())?.status !== 'NONE'
  if (!isOnline && needToast) void model.toast({ message: t('network_err')!, duration: 0.5 })
  return isOnline
}
