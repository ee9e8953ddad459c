import { pageAddress } from '@engine/environment'

/** A value of the running page's query; the empty text when it has none. */
export function getQueryStringByName(name: string): string {
  const literalName = name.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')
  const [, value] = new RegExp(`[?&]${literalName}(?:=([^&#]*))?(?=[&#]|$)`).exec(pageAddress()) ?? []
  const text = (value ?? '').replace(/\+/g, ' ')
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}
