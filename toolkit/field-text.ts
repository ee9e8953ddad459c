/** Corrects what was just typed and keeps the cursor where the user is writing. */
export function correctField(
  field: HTMLInputElement | HTMLTextAreaElement,
  correct: (text: string) => string,
) {
  const typed = field.value
  const text = correct(typed)
  if (text === typed) return text
  // Fields for numbers and e-mail addresses don't tell their cursor.
  const cursor = field.selectionStart
  field.value = text
  if (cursor !== null) {
    const place = correct(typed.slice(0, cursor)).length
    field.setSelectionRange(place, place)
  }
  return text
}

/** Chinese is composed letter by letter; only the chosen characters are an edit. */
export const isComposing = (event: Event) => 'isComposing' in event && event.isComposing === true

/** The key in the corner of a phone's keyboard ends the editing. */
export function leaveOnEnter(event: KeyboardEvent) {
  if (!isComposing(event)) (event.target as HTMLElement).blur()
}

/** On iOS a tap on a button leaves the focus in a field, and with it whatever waits for the field to be left. */
export function endTyping() {
  if (document.activeElement instanceof HTMLInputElement) document.activeElement.blur()
}
