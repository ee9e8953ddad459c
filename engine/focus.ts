/** Back to the control that led away. A field would open the phone's keyboard. */
export function returnFocus(opener: Element | null) {
  if (opener instanceof HTMLElement && !opener.matches('input, textarea'))
    opener.focus({ preventScroll: true })
}
