import { developerTools as sharedTools } from '@toolkit/developer-tools'
import { model } from '@toolkit/dialogs'

/** Follows a path such as "legs[0].city"; `defaultValue` stands in for anything that tests false. */
function deepGet(object: unknown, path: string | readonly (string | number)[], defaultValue?: unknown) {
  const keys = typeof path === 'string' ? path.split(/[.[\]]+/).filter(Boolean) : path
  const value = keys.reduce<unknown>(
    (record, key) => (record as Record<string, unknown> | undefined)?.[key],
    object,
  )
  return value || defaultValue
}

/** Members that help while a page is being written. */
export const developerTools = { ...sharedTools, model, deepGet }
