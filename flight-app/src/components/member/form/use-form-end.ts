import { onViewAppear } from '@engine/page'
import { usePage } from '@flight/mixins'
import { model } from '@toolkit/dialogs'
import { useBackKey } from '@toolkit/back-key'
import { useTimer } from '@toolkit/timers'

const NOTICE_SECONDS = 0.5
const READING_MILLISECONDS = 800

/** A form's page ends once: by its first success or by the way back, which is a pop unless `back` says otherwise. */
export function useFormEnd(back?: () => unknown) {
  const { jumpBack, t } = usePage()
  const timer = useTimer()
  let phase: 'open' | 'succeeded' | 'left' = 'open'

  const isOver = () => phase !== 'open'
  const goBack = useBackKey(() => leave(back ?? jumpBack))

  // The web build has no reset of its pages: it opens the next one on top, and the member can come back.
  onViewAppear(() => phase === 'left' && (phase = 'open'))

  function leave(close: () => unknown) {
    if (phase === 'left') return
    phase = 'left'
    timer.stop()
    close()
  }

  /** Shows the catalogue text of `notice`, and goes on when it has been read. */
  function succeed(
    notice: string,
    next: () => unknown = jumpBack,
    { seconds = NOTICE_SECONDS, milliseconds = READING_MILLISECONDS } = {},
  ) {
    if (isOver()) return
    phase = 'succeeded'
    void model.toast({ message: t(notice)!, duration: seconds })
    timer.start(milliseconds, () => leave(next))
  }

  return { isOver, succeed, leave, goBack }
}

export type FormEnd = ReturnType<typeof useFormEnd>
