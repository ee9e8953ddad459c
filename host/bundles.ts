import { stringify } from '@engine/query-text'
import bundles from 'virtual:page-bundles'

const byKey = new Map(bundles.map((bundle) => [bundle.key, bundle]))

/** Query values are texts; a record travels as JSON text. */
function queryText(query: Record<string, unknown> | undefined) {
  if (!query) return ''
  const texts = Object.entries(query).map(([key, value]) => [
    key,
    typeof value === 'object' && value !== null ? JSON.stringify(value) : value,
  ])
  return `?${stringify(Object.fromEntries(texts))}`
}

/** The address of a page by its key, or by its bundle path when it has none. */
export function addressOf(page: string, query?: Record<string, unknown>) {
  const known = byKey.get(page)?.address
  const [folder, jsPath] = page.startsWith('hotel/') ? ['hotel-app', page.slice(6)] : ['flight-app', page]
  const address = known ?? `/${folder}/pages/${encodeURI(jsPath)}.html`
  return new URL(address + queryText(query), location.href).href
}

/** The address behind a route path of the web build, in the app that asks. */
export function addressOfRoute(page: Window, path: string) {
  const isOwn = (address: string) => page.location.pathname.split('/')[1] === address.split('/')[1]
  return bundles.find((bundle) => bundle.path === path && isOwn(bundle.address))?.address ?? path
}
