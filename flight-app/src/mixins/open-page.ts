import type { PageKey } from '@flight/router/page'
import type { PageQuery } from '@flight/utils/modules/navigator'
import { useWayOut } from '@toolkit/way-out'
import { usePage } from './index'

export type OpenPage = (key: PageKey, query?: PageQuery) => void

/** Opens a page on top of this one; a double tap opens it once. */
export function useOpenPage(opened?: (key: PageKey) => void) {
  const { router, routerPage } = usePage()
  const leave = useWayOut()
  return (key: PageKey, query?: PageQuery) =>
    leave(() => {
      router.push({ page: routerPage[key], query })
      opened?.(key)
      return true
    })
}
