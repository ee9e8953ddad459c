import { pageAddress } from './environment'

/** The full web address behind a text, or nothing: a script, a file or a data address must never open. */
export function webAddress(text: string): string | undefined {
  if (!text || !URL.canParse(text, pageAddress())) return undefined
  const { protocol, href } = new URL(text, pageAddress())
  return protocol === 'https:' || protocol === 'http:' ? href : undefined
}
