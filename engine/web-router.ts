/*
 * Turns route paths into addresses and has the host bridge open, replace or close the page;
 * without a bridge these calls do nothing.
 */
import { stringify } from './query-text'
import { hostBridge } from './bridge'
import { pageAddress } from './environment'

export interface WebLocation {
  path: string
  params?: Record<string, unknown>
  query?: Record<string, unknown>
}

function addressOf({ path, query }: WebLocation) {
  const address = hostBridge()?.resolveRoute(window, path) ?? path
  return query ? `${address}?${stringify(query)}` : address
}

/** The page router of the web build: pages are named by route path. */
export const webRouter = {
  push: (to: WebLocation) => hostBridge()?.open(window, addressOf(to)),
  replace: (to: WebLocation) => hostBridge()?.replace(window, addressOf(to)),
  back: () => hostBridge()?.close(window),
  get query(): Record<string, string> {
    // Read afresh at each access. Of a repeated key the last value wins.
    return Object.fromEntries(new URL(pageAddress()).searchParams)
  },
}
