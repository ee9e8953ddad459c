import { onScopeDispose, ref, watch } from 'vue'

interface Parts {
  scroller(): HTMLElement | undefined
  /** Header and rows. The header stands above it, out of sight. */
  body(): HTMLElement | undefined
  header(): HTMLElement | undefined
}

interface RefreshState {
  isRefreshing(): boolean
  /** How far the header must be pulled. */
  distance(): number
  pulled(distance: number): void
  refresh(): void
}

/** The content follows the finger at half its speed. */
const PULL_RATIO = 0.5
/** The owner may have to look at the network before it refreshes. */
const ANSWER_MS = 400
const GLIDE_MS = 250

/** The header of a list that is pulled down, stays open during a refresh, and closes. */
export function useRefreshHeader({ scroller, body, header }: Parts, state: RefreshState) {
  const isVisible = ref(false)
  let isOpen = false
  /** What the open header takes from the rows. */
  let room = 0
  let pulled = 0
  let glide: Animation | undefined
  let answer: ReturnType<typeof setTimeout> | undefined

  watch(
    [state.isRefreshing, body],
    () => {
      if (pulled) return
      clearTimeout(answer)
      settle(state.isRefreshing())
    },
    { flush: 'post' },
  )
  onScopeDispose(() => clearTimeout(answer))

  return { isVisible, canPull: () => Boolean(header()) && !isOpen, pull, release }

  /** `way` is that of the finger, since the rows have reached their top. */
  function pull(way: number) {
    if (way <= 0 && !pulled) return
    glide?.cancel()
    pulled = Math.max(0, way * PULL_RATIO)
    isVisible.value = pulled > 0
    body()!.style.transform = pulled ? `translateY(${pulled}px)` : ''
    state.pulled(pulled)
  }

  function release() {
    if (!pulled) return
    const isFarEnough = pulled > state.distance()
    if (isFarEnough) {
      state.refresh()
      answer = setTimeout(() => settle(state.isRefreshing()), ANSWER_MS)
    }
    settle(isFarEnough || state.isRefreshing())
  }

  /** Gives the header its room or takes it back, and lets the rows glide there from where they are drawn. */
  function settle(willBeOpen: boolean) {
    const element = body()
    if (!element || (willBeOpen === isOpen && !pulled)) return
    const drawnAt = room + pulled
    isOpen = willBeOpen
    room = isOpen ? (header()?.offsetHeight ?? 0) : 0
    pulled = 0
    isVisible.value = true
    element.style.transform = ''
    element.style.marginTop = `${room}px`
    // Further down the browser keeps the rows in view where they are.
    const shift = scroller()!.scrollTop > 0 ? 0 : drawnAt - room
    glide?.cancel()
    glide = element.animate([{ transform: `translateY(${shift}px)` }, { transform: 'none' }], {
      duration: GLIDE_MS,
      easing: 'ease-out',
    })
    glide.onfinish = () => (isVisible.value = isOpen)
  }
}
