/*
 * Turns a page and its query into a bundle address and hands that to the host's navigation method,
 * or to the engine's navigator where the host lacks the method. The engine is only asked to push
 * or pop here, so a replace, a reset or a return to an earlier page then becomes a push and the
 * old pages stay below. Opening and replacing by address also report the page to the event module;
 * going back, resetTo and replaceAtIndex don't.
 */
import { environment } from '@engine/environment'
import { hostModule } from '@engine/host-module'
import { navigator as engineNavigator } from '@engine/navigator'
import { webAddress } from '@engine/web-address'
import { routerPage, type RoutePage } from '@flight/router/page'
import { bundleAddress, siblingBaseUrl, withoutQuery, withQuery, type PageQuery } from '@toolkit/addresses'

export { getBaseUrl, withoutQuery, type PageQuery } from '@toolkit/addresses'

export interface PageItem {
  page: RoutePage
  query?: PageQuery
}

const HOTEL_FOLDER = 'hotel-app'
const EDITION_APP_NAME = 'ZyvraPelora'

const host = hostModule('mynavigator')
const events = hostModule('eventModule')
const log = (answer?: unknown) => console.log('navigator', answer)

const addressOf = ({ jsPath }: Pick<RoutePage, 'jsPath'>, query?: PageQuery) => bundleAddress(jsPath, query)

/**
 * The query is cut off first, so one page opened with different queries is reported under one
 * address.
 */
const report = (address: string) => events.baiduMobViewDidAppearWithTitle?.(withoutQuery(address))

const openWithEngine = (url: string) => engineNavigator.push({ url }, log)

/**
 * Shared with hotelRouter, whose addresses start from another base; hence it takes a finished
 * address, not a page.
 */
function open(address: string, animation: string) {
  if (host.push) host.push(address, animation, log)
  else openWithEngine(address)
  report(address)
}

export const push = (page: RoutePage, query?: PageQuery, animation = 'right') =>
  open(addressOf(page, query), animation)

export function pop() {
  if (host.pop) host.pop('', log)
  else engineNavigator.pop({}, log)
}

export function popToUrl(page: RoutePage, query?: PageQuery) {
  const address = addressOf(page, query)
  if (host.popToUrl) host.popToUrl(address)
  else openWithEngine(address)
}

/** The pages replace the whole stack, the last one on top. For an empty list the host shows its own home. */
export function resetTo(items: PageItem[], animation?: string) {
  const addresses = items.map(({ page, query }) => addressOf(page, query))
  // The engine gets just the last address, the page that would have ended on top. An empty list
  // has no last one, so routerPage.flights takes its place.
  if (host.resetTo) host.resetTo(addresses, animation)
  else openWithEngine(addresses.at(-1) ?? addressOf(routerPage.flights))
}

export function replace(page: RoutePage, query?: PageQuery, animation?: string) {
  const address = addressOf(page, query)
  if (host.replace) host.replace(address, animation)
  else openWithEngine(address)
  report(address)
}

/** The name of the page that the host shows; fails where the host does not tell. */
export function getCurrentRoute(): Promise<string> {
  // Rejects with an empty text, not an Error, so a caller must catch it and finds no reason in it.
  return new Promise((resolve, reject) => {
    if (host.getCurrentRoute) host.getCurrentRoute(resolve)
    else reject('')
  })
}

export function replaceAtIndex(page: RoutePage, index: number, query?: PageQuery) {
  const address = addressOf(page, query)
  if (host.replaceAtIndex) host.replaceAtIndex(address, index)
  else openWithEngine(address)
}

export function replaceByUrl(page: RoutePage, target: RoutePage, query?: PageQuery) {
  const address = addressOf(page, query)
  // The target is addressed without a query, while the report below names the new page.
  if (host.replaceByUrl) host.replaceByUrl(address, addressOf(target))
  else openWithEngine(address)
  report(address)
}

export function popHomePage() {
  if (environment().appName === EDITION_APP_NAME) host.popToHotelFrontPage?.()
  else engineNavigator.pop({ animated: 'true' }, log)
}

export function pushByUrl(url: string, query?: PageQuery) {
  const address = withQuery(url, query)
  const { platform, appName } = environment()
  // Both conditions must hold besides host.push existing; any other app goes through the engine
  // even if its host could push.
  if (platform === 'android' && appName === EDITION_APP_NAME && host.push) host.push(address, 'right', log)
  else engineNavigator.push({ url: address, animated: 'true' }, log)
  report(address)
}

export function pushWeb(url: string, query: PageQuery = {}) {
  // The url is spread last, so it wins over a url field in the query.
  if (environment().platform !== 'Web') return push(routerPage.webview, { ...query, url })
  // In a browser the query isn't used, and without a usable address the current page stays.
  const address = webAddress(url)
  if (address) location.assign(address)
}

/** Opens pages of the hotel project, whose bundles lie beside ours. */
export const hotelRouter = {
  push(jsPath: string, query?: PageQuery, animation = 'right') {
    open(bundleAddress(jsPath, query, siblingBaseUrl(HOTEL_FOLDER)), animation)
  },
}
