import { pageAddress } from './environment'

/** The full web address behind a text, or nothing: a script, a file or a data address must never open. */
export function webAddress(text: string): string | undefined {
  if (!text) return undefined
  try {
    const { protocol, href } = new URL(text, pageAddress())
    return protocol === 'https:' || protocol === 'http:' ? href : undefined
  } catch {
    return undefined
  }
}
