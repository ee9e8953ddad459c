/** All that lies below another layer is inert, so that one is left for the keyboard. */
const TOP_LAYER = ':is(.start, .page, .panel):not([inert], [inert] *)'

let layer: HTMLElement | undefined

/** Where the keyboard was in each layer before another one came. */
const places = new WeakMap<HTMLElement, HTMLElement | undefined>()

/** The control that has the focus. There is no return to a field, which would open the phone's keyboard. */
function placeIn(layer: HTMLElement) {
  const page = layer instanceof HTMLIFrameElement ? layer.contentDocument : document
  const place = page?.activeElement as HTMLElement | null | undefined
  return !place || place === layer || place.matches('body, iframe, input, textarea') ? undefined : place
}

/** The controls there keep the keyboard, so that they can be pressed again. */
const isBesidePhone = (control: Element | null | undefined) => !!control?.closest('.desk > aside')

/** Passes the keyboard to the layer on top, and there to the control that it left. */
export function passKeyboard() {
  if (layer) places.set(layer, placeIn(layer))
  layer = document.querySelector<HTMLElement>(TOP_LAYER) ?? undefined
  // A page can have found its own control by now.
  if (!layer || layer.contains(document.activeElement) || isBesidePhone(document.activeElement)) return
  layer.focus({ preventScroll: true })
  places.get(layer)?.focus({ preventScroll: true })
}

/** What has just lost the focus, for as long as the script runs that moved it. */
let loser: HTMLElement | undefined

function rememberLoser({ target }: FocusEvent) {
  loser = target as HTMLElement
  queueMicrotask(() => (loser = undefined))
}
addEventListener('focusout', rememberLoser)

/**
 * A script can move the focus to a page that is covered, or away from a control beside the phone. That place counts
 * once the page has the keyboard again.
 */
export function keepKeyboard(page: HTMLIFrameElement) {
  const isCovered = () => !!page.closest('[inert]')
  page.contentWindow?.addEventListener('focusout', (event) => isCovered() || rememberLoser(event))
  page.contentWindow?.addEventListener('focusin', () => {
    if (!isCovered() && !isBesidePhone(loser)) return
    places.set(page, placeIn(page))
    if (loser) return loser.focus({ preventScroll: true })
    // The host's document still counts the layer on top as focused, and would not focus it again.
    const view = layer instanceof HTMLIFrameElement ? layer.contentWindow : window
    view?.focus()
  })
}
