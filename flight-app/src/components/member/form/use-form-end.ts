import { usePage } from '@flight/mixins'
import { model } from '@flight/utils/modules/model'
import { useBackKey } from '@toolkit/back-key'
import { useLeaveOnce } from '@toolkit/tap-lock'
import { useTimer } from '@toolkit/timers'

const NOTICE_SECONDS = 0.5
const READING_MILLISECONDS = 800

/** A form's page ends once: by its first success or by the way back, which is a pop unless `back` says otherwise. */
export function useFormEnd(back?: () => unknown) {
  const { jumpBack, t } = usePage()
  const { isLeaving, leave } = useLeaveOnce()
  const timer = useTimer()
  let hasSucceeded = false

  const isOver = () => hasSucceeded || isLeaving.value
  const goBack = useBackKey(() => leave(back ?? jumpBack))

  /** Shows the catalogue text of `notice`, and goes on when it has been read. */
  function succeed(
    notice: string,
    next: () => unknown = jumpBack,
    { seconds = NOTICE_SECONDS, milliseconds = READING_MILLISECONDS } = {},
  ) {
    if (isOver()) return
    hasSucceeded = true
    void model.toast({ message: t(notice)!, duration: seconds })
    timer.start(milliseconds, () => leave(next))
  }

  return { isOver, succeed, leave, goBack }
}

export type FormEnd = ReturnType<typeof useFormEnd>
