import { onScopeDispose } from 'vue'
import { hostBridge } from './bridge'
import { returnFocus } from './focus'
import type { HostEvents } from './host-modules'

type Listener<Payload> = (payload: Payload) => void
type EventName = keyof HostEvents

const eventListeners = new Map<string, Set<Listener<unknown>>>()
const appearListeners = new Set<() => void>()
const disappearListeners = new Set<() => void>()
/** The ways out of the phone's dialogs over this page, the top one last. */
const openDialogs = new Set<() => void>()

// A page is visible when it starts, so that later listeners hear of their first showing as well.
let isVisible = true
/** The host has told of a return before the page shows. */
let isReturning = false

/** Whether no other page covers this one. */
export const isPageVisible = () => isVisible

/** Host events, by name. */
export const globalEvent = {
  addEventListener<Name extends EventName>(name: Name, listener: Listener<HostEvents[Name]>) {
    let listeners = eventListeners.get(name)
    if (!listeners) eventListeners.set(name, (listeners = new Set()))
    listeners.add(listener as Listener<unknown>)
  },
  /** Removes one listener, or all of this event. */
  removeEventListener<Name extends EventName>(name: Name, listener?: Listener<HostEvents[Name]>) {
    if (listener) eventListeners.get(name)?.delete(listener as Listener<unknown>)
    else eventListeners.delete(name)
  },
}

/** Listens for a host event as long as the calling component lives. */
export function onHostEvent<Name extends EventName>(name: Name, listener: Listener<HostEvents[Name]>) {
  globalEvent.addEventListener(name, listener)
  onScopeDispose(() => globalEvent.removeEventListener(name, listener))
}

/** All keys are for the phone's dialog on top alone, from now until the answer is called. */
export function holdKeys(close: () => void) {
  const root = document.getElementById('root')
  const opener = document.activeElement
  openDialogs.add(close)
  if (root) root.inert = true
  return () => {
    openDialogs.delete(close)
    if (root) root.inert = openDialogs.size > 0
    returnFocus(opener)
  }
}

const closeDialog = () => [...openDialogs].at(-1)?.()
globalThis.addEventListener?.(
  'keydown',
  // In Safari the key that ends a composition has this code alone.
  ({ key, isComposing, keyCode }) => key === 'Escape' && !isComposing && keyCode !== 229 && closeDialog(),
)

/** Calls back at the first showing of the page and at each return to it. */
export function onViewAppear(listener: () => void) {
  appearListeners.add(listener)
  const firstShowing = setTimeout(() => isVisible && listener())
  onScopeDispose(() => {
    clearTimeout(firstShowing)
    appearListeners.delete(listener)
  })
}

/** Calls back when another page covers this one, and when it closes. */
export function onViewDisappear(listener: () => void) {
  disappearListeners.add(listener)
  onScopeDispose(() => disappearListeners.delete(listener))
}

/** The same for the life of the page. */
export const onPageHidden = (listener: () => void) => void disappearListeners.add(listener)

/** Calls back when the page is closed for good, or its owner ends before it. No time is left to wait for anything. */
export function onPageClosed(listener: () => void) {
  addEventListener('pagehide', listener)
  onScopeDispose(() => {
    removeEventListener('pagehide', listener)
    listener()
  })
}

function tell(listeners: Iterable<() => void>) {
  for (const listener of [...listeners]) listener()
}

hostBridge()?.attach(window, {
  receive(event, payload) {
    if (event === 'popBack' && openDialogs.size) return closeDialog()
    // A host may tell every open page of a return, also those that stay covered.
    if (event === 'notifyPop' && !isVisible) return void (isReturning = true)
    const own = typeof payload === 'object' && payload !== null ? structuredClone(payload) : payload
    for (const listener of [...(eventListeners.get(event) ?? [])]) {
      try {
        listener(own)
      } catch (failure) {
        // The host and the other listeners go on.
        reportError(failure)
      }
    }
  },
  appear() {
    if (isVisible) return
    isVisible = true
    tell(appearListeners)
    if (isReturning) this.receive('notifyPop', undefined)
    isReturning = false
  },
  disappear() {
    if (!isVisible) return
    isVisible = false
    tell(disappearListeners)
  },
})
