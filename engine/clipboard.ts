/** Browsers offer their clipboard on safe addresses only; the phone is also opened over plain HTTP. */
function copyFromField(text: string) {
  const field = document.createElement('textarea')
  field.value = text
  field.style.cssText = 'position: fixed; opacity: 0'
  document.body.append(field)
  field.select()
  document.execCommand('copy')
  field.remove()
}

export const clipboard = {
  setString(text: string) {
    const { clipboard: safe } = globalThis.navigator
    if (!safe) return copyFromField(text)
    safe.writeText(text).catch(() => copyFromField(text))
  },
}
