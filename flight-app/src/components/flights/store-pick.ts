import { lang } from '@flight/mixins/host-values'
import {
  holdsSearchCondition,
  holdsStepList,
  setSearchCondition,
  setStepList,
  type SearchCondition,
  type Step,
} from '@flight/services/localstorage'
import { model } from '@flight/utils/modules/model'

const NO_ROOM = {
  ZH: '存储空间不足，请先清理手机空间',
  EN: 'The storage is full. Please free some space first.',
}

export const tellOfFullStorage = () =>
  void model.toast({ message: lang.value === 'ZH' ? NO_ROOM.ZH : NO_ROOM.EN })

/** Leaves the picked flights in the phone's storage for the next page. Without room there is nothing to go on with. */
export async function storePick(stepList: Step[], query: SearchCondition) {
  setStepList(stepList)
  setSearchCondition(query)
  const checks = await Promise.all([holdsStepList(stepList), holdsSearchCondition(query)])
  const isStored = checks.every(Boolean)
  if (!isStored) tellOfFullStorage()
  return isStored
}
