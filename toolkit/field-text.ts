export const withoutBlanks = (text: string) => text.replaceAll(' ', '')

/**
 * Corrects what was just typed and keeps the cursor where the user is writing. What is then too long loses the
 * end of what was put in. A `maxlength` would cut a pasted text before its blanks are gone. What was `given`
 * has its room, however long it is.
 */
export function correctField(
  field: HTMLInputElement | HTMLTextAreaElement,
  correct: (text: string) => string,
  longest = Infinity,
  given = '',
) {
  const room = Math.max(longest, correct(given).length)
  const typed = field.value
  const whole = correct(typed)
  // Fields for numbers and e-mail addresses don't tell their cursor.
  const cursor = field.selectionStart
  const before = cursor === null ? whole : correct(typed.slice(0, cursor))
  const after = whole.slice(before.length)
  const kept = before.slice(0, Math.max(0, room - after.length))
  const text = (kept + after).slice(0, room)
  if (text === typed) return text
  field.value = text
  if (cursor !== null) field.setSelectionRange(kept.length, kept.length)
  return text
}

/**
 * Chinese is composed letter by letter; only the chosen characters are an edit. Safari marks the key that ends the
 * composition by its code alone.
 */
export const isComposing = (event: Event) =>
  ('isComposing' in event && event.isComposing === true) || ('keyCode' in event && event.keyCode === 229)

/** The key in the corner of a phone's keyboard ends the editing. */
export function leaveOnEnter(event: KeyboardEvent) {
  if (!isComposing(event)) (event.target as HTMLElement).blur()
}

/** On iOS a tap on a button leaves the focus in a field, and with it whatever waits for the field to be left. */
export function endTyping() {
  if (document.activeElement instanceof HTMLInputElement) document.activeElement.blur()
}
