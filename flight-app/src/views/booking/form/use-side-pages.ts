/*
 * Gives the form one function that opens another page by key: the push goes through useWayOut, and
 * the key is reported to the caller right after the push, so a way out that isn't taken reports
 * nothing.
 */
import { usePage } from '@flight/mixins'
import type { routerPage } from '@flight/router/page'
import type { PageQuery } from '@flight/utils/modules/navigator'
import { useWayOut } from '@toolkit/way-out'

export type PageKey = keyof typeof routerPage

export type OpenPage = (key: PageKey, query?: PageQuery) => void

/** Opens the pages around the form, one at a time. */
export function useSidePages(opened: (key: PageKey) => void): OpenPage {
  const { router, routerPage } = usePage()
  const leave = useWayOut()

  return (key, query) =>
    void leave(() => {
      router.push({ page: routerPage[key], query })
      opened(key)
      return true
    })
}
