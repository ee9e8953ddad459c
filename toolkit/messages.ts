export type Messages = Readonly<Record<string, string>>
export type MessageValues = Readonly<Record<string, unknown>> | readonly unknown[]

export type Values = MessageValues | string | number | boolean

const PLACEHOLDER = /\{([^}]*)\}/

const parsedTexts = new Map<string, string[]>()

/** Keys can come from outside: "constructor" must not find what every object inherits. */
export function own<T>(record: Readonly<Record<string, T>>, key: unknown): T | undefined {
  return typeof key === 'string' && Object.hasOwn(record, key) ? record[key] : undefined
}

/** Of a text with two forms, "one | many", the choice 1 takes the first. */
export function pickForm(text: string, choice: number) {
  const form = text.split('|')[choice === 1 ? 0 : 1]
  return form ? form.trim() : text
}

export function fillPlaceholders(text: string, values: Values): string {
  if (typeof values !== 'object') return ''
  return parse(text)
    .map((part, index) => (index % 2 === 0 ? part : valueText(values, part)))
    .join('')
}

/** Plain text at the even places, the names of the placeholders at the odd ones. */
function parse(text: string): string[] {
  const known = parsedTexts.get(text)
  if (known) return known
  const parts = text.split(PLACEHOLDER)
  parsedTexts.set(text, parts)
  return parts
}

/** A list fills the placeholders named by a number, a record those named by a word. */
function valueText(values: MessageValues, name: string): string {
  if (Array.isArray(values)) return /^\d/.test(name) ? String(values[parseInt(name)] ?? '') : ''
  return /^[a-z_]/i.test(name) ? String((values as Record<string, unknown>)[name] ?? '') : ''
}
