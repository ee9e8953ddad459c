/*
 * Draws toasts and dialogs as plain elements at the end of the page's body. At most one toast
 * stands at a time, held in `shown`; when the page is hidden, the host gets it for the time it has
 * left. Alert, confirm and prompt all go through `ask`, which holds the keys until a button or the
 * back key closes the layer, and then answers.
 */
import { hostBridge } from './bridge'
import './modal.css'
import { holdKeys, onPageHidden } from './page'

interface ToastOptions {
  message: string
  /** In seconds. */
  duration?: number
}

interface AlertOptions {
  message: string
  okTitle?: string
}

interface ConfirmOptions extends AlertOptions {
  cancelTitle?: string
}

const DEFAULT_SECONDS = 2

interface Toast {
  element: HTMLElement
  message: string
  endsAt: number
}

let shown: Toast | undefined

function element<Tag extends keyof HTMLElementTagNameMap>(tag: Tag, className: string, text = '') {
  const created = document.createElement(tag)
  created.className = className
  created.textContent = text
  return created
}

function removeToast(toast: Toast | undefined) {
  toast?.element.remove()
  // The timer of a replaced toast still fires; the comparison keeps it from clearing its
  // successor.
  if (shown === toast) shown = undefined
}

function toast({ message, duration = DEFAULT_SECONDS }: ToastOptions) {
  const milliseconds = duration * 1000
  removeToast(shown)
  const toast = {
    element: element('div', 'engine-toast', message),
    message,
    endsAt: Date.now() + milliseconds,
  }
  toast.element.setAttribute('role', 'status')
  shown = toast
  document.body.append(toast.element)
  setTimeout(() => removeToast(toast), milliseconds)
}

// A page often says something and opens the next page at once; the words stay for their time.
onPageHidden(() => {
  if (!shown) return
  // A toast of 2 seconds hidden after 500 ms is handed over with 1500 ms.
  hostBridge()?.keepToast(shown.message, shown.endsAt - Date.now())
  removeToast(shown)
})

/**
 * Shows a dialog until one of its buttons is tapped, and answers with that button's title. The back key stands for the
 * first button, the one that changes nothing.
 */
function ask(message: string, titles: string[], answer: (title: string) => void, field?: HTMLInputElement) {
  const layer = element('div', 'engine-dialog-layer')
  const box = element('div', 'engine-dialog')
  box.setAttribute('role', 'alertdialog')
  box.setAttribute('aria-modal', 'true')
  box.setAttribute('aria-label', message)
  box.append(element('p', 'engine-dialog-message', message))
  if (field) box.append(field)

  // Comes before the focus moves below, since `holdKeys` notes the focused element to return to
  // it.
  const freeKeys = holdKeys(() => close(titles[0]!))
  function close(title: string) {
    // Keys and layer go before the answer, so a callback that opens another dialog keeps the focus
    // there; freeing later would pull it back to the opener.
    freeKeys()
    layer.remove()
    answer(title)
  }

  const buttons = element('div', 'engine-dialog-buttons')
  for (const title of titles) {
    const button = element('button', 'engine-dialog-button', title)
    button.type = 'button'
    button.onclick = () => close(title)
    buttons.append(button)
  }
  box.append(buttons)
  layer.append(box)
  document.body.append(layer)
  const last = buttons.lastElementChild
  if (last instanceof HTMLElement) last.focus({ preventScroll: true })
}

/** The dialogs of the phone. */
export const modal = {
  toast,
  alert({ message, okTitle = 'OK' }: AlertOptions, callback?: (title: string) => void) {
    ask(message, [okTitle], (title) => callback?.(title))
  },
  confirm(
    { message, okTitle = 'OK', cancelTitle = 'Cancel' }: ConfirmOptions,
    callback?: (title: string) => void,
  ) {
    // The order matters: `ask` gives the back key the first title and the focus to the last
    // button.
    ask(message, [cancelTitle, okTitle], (title) => callback?.(title))
  },
  prompt(
    { message, okTitle = 'OK', cancelTitle = 'Cancel' }: ConfirmOptions,
    callback?: (answer: { result: string; data: string }) => void,
  ) {
    const field = element('input', 'engine-dialog-field')
    field.setAttribute('aria-label', message)
    // The field is read when the dialog closes, so a cancelled prompt also passes on what was
    // typed.
    ask(message, [cancelTitle, okTitle], (result) => callback?.({ result, data: field.value }), field)
  },
}
