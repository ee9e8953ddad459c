import { usePage } from '@flight/mixins'
import type { RoutePage } from '@flight/router/page'
import type { PageQuery } from '@flight/utils/modules/navigator'
import { useWayOut } from '@toolkit/way-out'

/** Opens a list's editor, once for a double tap. */
export function useOpenEditor(page: RoutePage) {
  const { router } = usePage()
  const wayOut = useWayOut()

  return (query: PageQuery) =>
    wayOut(() => {
      router.push({ page, query })
      return true
    })
}
