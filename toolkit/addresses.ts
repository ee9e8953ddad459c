import { environment, pageAddress } from '@engine/environment'
import { stringify } from '@engine/query-text'

export type PageQuery = Record<string, unknown>

export const BUNDLE_ROOT = 'pages/'
const EXTENSION = '.html'

/** Queries carry codes, tokens and document numbers, which are none of the analytics service's business. */
export const withoutQuery = (address: string) => address.split(/[?#]/)[0]!

export const withQuery = (address: string, query?: PageQuery) =>
  query ? `${address}?${stringify(query)}` : address

/** The folder that holds all page bundles of the running app, with its slash. */
export function getBaseUrl(): string {
  const address = withoutQuery(pageAddress())
  return address.slice(0, address.lastIndexOf(BUNDLE_ROOT) + BUNDLE_ROOT.length)
}

/** The same folder of the app that is installed beside the running one. */
export const siblingBaseUrl = (appFolder: string) =>
  getBaseUrl().replace(/[^/]*(?=\/[^/]+\/$)/, () => appFolder)

export const bundleAddress = (jsPath: string, query?: PageQuery, baseUrl = getBaseUrl()) =>
  withQuery(`${baseUrl}${jsPath}${EXTENSION}`, query)

/** Web addresses stay as they are; any other source is a picture that ships with the app. */
export const pictureAddress = (source: string) =>
  !source || source.includes('http') ? source : getBaseUrl() + source.replace(/^\//, '')

/** The same for an animated picture. On iOS the host finds those that ship with the app by their path alone. */
export const gifPath = (source: string) =>
  environment().platform.toLowerCase() === 'ios' ? source : pictureAddress(source)

/** A value of the running page's query; the empty text when it has none. */
export function getQueryStringByName(name: string): string {
  const literalName = name.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')
  const [, value] = new RegExp(`[?&]${literalName}(?:=([^&#]*))?(?=[&#]|$)`).exec(pageAddress()) ?? []
  return unescaped((value ?? '').replace(/\+/g, ' '))
}

/** A text without its percent-escapes; one with a lone "%" stays as it is. */
export function unescaped(text: string) {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}
