import { environment, pageAddress } from '@engine/environment'
import { hostModule } from '@engine/host-module'
import { navigator as engineNavigator } from '@engine/navigator'
import { config } from '@hotel/constants/config'
import { isWeb } from '@hotel/utils/instance'
import {
  BUNDLE_ROOT,
  bundleAddress,
  getBaseUrl as ownFolder,
  siblingBaseUrl,
  withQuery,
  type PageQuery,
} from '@toolkit/addresses'
import type { RoutePage } from './page'

const FLIGHT_FOLDER = 'flight-app'
const DEVELOPMENT_PORT = 8081

const host = hostModule('mynavigator')
const log = (answer?: unknown) => console.log('navigator', answer)

/** Where a server keeps the bundles of the web build. The addresses of a home network are a developer's. */
export function servedBaseUrl(address: string, appName: string) {
  const server = /\/\/([^/]+)\//.exec(address)?.[1] ?? `${new URL(config).hostname}:${DEVELOPMENT_PORT}`
  const isReleased = appName.toLowerCase() === 'zyvra' && !server.includes('192.168.')
  return `http://${server}/${isReleased ? 'HYBRIDAPP/bundlejs' : 'dist'}/${BUNDLE_ROOT}`
}

/** A page in a window or on a phone finds the other bundles beside its own. */
export const getBaseUrl = () =>
  isWeb() && !globalThis.window ? servedBaseUrl(pageAddress(), environment().appName) : ownFolder()

function open(address: string, animation: string) {
  if (host.push) host.push(address, animation, log)
  else engineNavigator.push({ url: address }, log)
}

export const push = (page: RoutePage, query?: PageQuery, animation = 'right') =>
  open(bundleAddress(page.jsPath, query, getBaseUrl()), animation)

export function pushByUrl(url: string, query?: PageQuery) {
  const address = withQuery(url, query)
  if (environment().platform === 'android' && host.push) host.push(address, log)
  else engineNavigator.push({ url: address, animated: 'true' }, log)
}

export function pop() {
  if (host.pop) host.pop('', log)
  else engineNavigator.pop({}, log)
}

/** The host finds an open page by its address without a query. */
export function popToUrl(page: RoutePage) {
  const address = bundleAddress(page.jsPath, undefined, getBaseUrl())
  if (host.popToUrl) host.popToUrl(address)
  else engineNavigator.push({ url: address }, log)
}

export const popHomePage = () => host.popToHotelFrontPage?.()

/** Opens pages of the flight project, whose bundles lie beside ours. */
export const flightRouter = {
  push(jsPath: string, query?: PageQuery, animation = 'right') {
    const address = bundleAddress(jsPath, query, siblingBaseUrl(FLIGHT_FOLDER))
    open(address, animation)
    hostModule('eventModule').baiduMobViewDidAppearWithTitle?.(address)
  },
}
