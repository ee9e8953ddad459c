import { storedRecord } from '@toolkit/stored-record'

export const storageName = { STATE: 'state' } as const

/** Whether the fare summary of the web build is in view. */
export const {
  set: setState,
  get: getState,
  remove: removeState,
} = storedRecord<'summary-appear' | 'summary-disAppear'>(storageName.STATE)
