import { environment } from '@engine/environment'
import { hostModule } from '@engine/host-module'
import { navigator as engineNavigator } from '@engine/navigator'
import { bundleAddress, siblingBaseUrl, withQuery, type PageQuery } from '@toolkit/addresses'
import type { RoutePage } from './page'

export { getBaseUrl } from '@toolkit/addresses'

const FLIGHT_FOLDER = 'flight-app'

const host = hostModule('mynavigator')
const log = (answer?: unknown) => console.log('navigator', answer)

function open(address: string, animation: string) {
  if (host.push) host.push(address, animation, log)
  else engineNavigator.push({ url: address }, log)
}

export const push = (page: RoutePage, query?: PageQuery, animation = 'right') =>
  open(bundleAddress(page.jsPath, query), animation)

export function pushByUrl(url: string, query?: PageQuery) {
  const address = withQuery(url, query)
  if (environment().platform === 'android' && host.push) host.push(address, 'right', log)
  else engineNavigator.push({ url: address, animated: 'true' }, log)
}

export function pop() {
  if (host.pop) host.pop('', log)
  else engineNavigator.pop({}, log)
}

/** The host finds an open page by its address without a query. */
export function popToUrl(page: RoutePage) {
  const address = bundleAddress(page.jsPath)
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
