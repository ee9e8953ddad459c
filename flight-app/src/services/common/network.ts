import { hostModule } from '@engine/host-module'
import { t } from '@flight/plugins/i18n'
import { model } from '@flight/utils/modules/model'
import { joined } from './joined'

const askHost = joined(
  () =>
    new Promise<boolean>((resolve) => {
      const { checkNetWorkStatus } = hostModule('nativeModule')
      if (checkNetWorkStatus) checkNetWorkStatus((answer) => resolve(answer?.status !== 'NONE'))
      else resolve(true)
    }),
)

/** Whether the phone is online; on request the member hears when it is not. */
export async function validNetwork(needToast?: boolean): Promise<boolean> {
  const isOnline = await askHost()
  if (!isOnline && needToast) void model.toast({ message: t('network_err')!, duration: 0.5 })
  return isOnline
}
