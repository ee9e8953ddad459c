/*
 * Makes one production build in memory, then follows static imports from a page's entry chunk to
 * list the source paths that come with it. The tests match these lists against patterns of what
 * must stay out.
 */
import { build, type Rolldown } from 'vite'
import { beforeAll, expect, it, vi } from 'vitest'
import { pathOf } from './chunks'
import { pageSources } from './pages'

let chunks: Rolldown.OutputChunk[]
const pages = pageSources()

beforeAll(async () => {
  vi.stubEnv('NODE_ENV', 'production')
  // A `PAGES` filter from the shell would build the left-out pages without a script, and so
  // without an entry chunk to start from.
  vi.stubEnv('PAGES', undefined)
  const { output } = (await build({ logLevel: 'error', build: { write: false } })) as Rolldown.RolldownOutput
  chunks = output.filter((file) => file.type === 'chunk')
}, 180_000)

/** The scripts and styles that come with a page, whether it uses them or not. */
function loadedBy(address: string) {
  const entry = chunks.find(({ facadeModuleId }) => facadeModuleId?.endsWith(address))!
  const loaded = new Set([entry])
  // A Set also yields what is added during its loop, so indirect imports are reached, and a circle
  // ends because each chunk enters once. Dynamic imports aren't in `imports`.
  for (const { imports } of loaded)
    for (const chunk of chunks) if (imports.includes(chunk.fileName)) loaded.add(chunk)
  return [...loaded].flatMap(({ moduleIds }) => moduleIds.map(pathOf))
}

const strays = (address: string, foreign: RegExp) =>
  loadedBy(address)
    .filter((path) => foreign.test(path))
    .map((path) => `${address} loads ${path}`)

it('lets no page load the other app or the host', () => {
  const foreign = (address: string) =>
    address.startsWith('/hotel-app/') ? /^(flight-app|host)\// : /^(hotel-app|host)\//
  expect(pages.flatMap(({ address }) => strays(address, foreign(address)))).toEqual([])
  // The checks for strays would also pass on lists that lack the page's real modules; this one
  // wouldn't.
  expect(loadedBy('/flightsIndex.html')).toContain('flight-app/src/mixins/start.ts')
})

it('lets the host load neither app, nor the life of a page', () => {
  expect(strays('/index.html', /^(flight-app\/|hotel-app\/|engine\/page\.ts|toolkit\/page\.css)/)).toEqual([])
})

it('leaves what one screen needs to that screen, and the map to the moment it shows', () => {
  expect(strays('/flights/webview.html', /flightTimeline|flightCalendar/)).toEqual([])
  expect(pages.flatMap(({ address }) => strays(address, /node_modules\/leaflet\//))).toEqual([])
})
