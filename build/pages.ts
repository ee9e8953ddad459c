import { existsSync, readdirSync } from 'node:fs'
import { basename, join, resolve } from 'node:path'
import type { Connect, Plugin } from 'vite'
import { routerPage as flightPages } from '../flight-app/src/router/page.ts'
import { routerPage as hotelPages } from '../hotel-app/src/router/page.ts'
import { chunksByOwner } from './chunks.ts'

/** A page bundle as the host knows it. */
export interface PageBundle {
  /** How a link or a test names the page. */
  key: string
  /** Its route in the web build. */
  path: string
  /** Its address below the server's root. */
  address: string
}

interface PageSource extends PageBundle {
  /** The screen and the page start, or nothing for a page that `PAGES` leaves out. */
  modules?: { screen: string; start: string }
}

const root = resolve(import.meta.dirname, '..')
const apps = [
  // The screens under `more` are opened by the host alone and have no row in their table.
  { folder: 'flight-app', prefix: '', pages: flightPages, more: ['views/member/order/lounge'] },
  { folder: 'hotel-app', prefix: 'hotel/', pages: hotelPages, more: ['views/HotelResultDetail2'] },
]

export function pageSources(): PageSource[] {
  return apps.flatMap(({ folder, prefix, pages, more }) => {
    const source = (key: string, path: string, jsPath: string): PageSource => {
      const screen = `/${folder}/src/${jsPath}.vue`
      const start = `/${folder}/src/mixins/start.ts`
      if (!existsSync(join(root, screen)))
        throw new Error(`The page "${prefix}${key}" has no screen ${screen}`)
      return {
        key: prefix + key,
        path,
        address: `/${folder}/pages/${jsPath}.html`,
        modules: { screen, start },
      }
    }
    return [
      ...Object.entries(pages).map(([key, { path, jsPath }]) => source(key, path, jsPath)),
      ...more.map((jsPath) => source(jsPath, '', jsPath)),
    ]
  })
}

/** Screens that only the tests open, to try single components. */
function testSources(): PageSource[] {
  const folder = join(root, 'tests/pages')
  if (!process.env.TEST_PAGES || !existsSync(folder)) return []
  return readdirSync(folder)
    .filter((file) => file.endsWith('.vue'))
    .map((file) => {
      const name = basename(file, '.vue')
      const app = name.startsWith('hotel-') ? 'hotel-app' : 'flight-app'
      return {
        key: `tests/${name}`,
        path: `/tests/${name}`,
        address: `/${app}/pages/tests/${name}.html`,
        modules: { screen: `/tests/pages/${file}`, start: `/${app}/src/mixins/start.ts` },
      }
    })
}

const html = ({ key, address, modules }: PageSource) => `<!doctype html>
<html lang="zh" data-page="${key}">
  <head>
    <meta charset="utf-8" />
    <meta name="viewport" content="width=750" />
    <link rel="icon" href="data:," />
    <title>${key}</title>
  </head>
  <body>
    ${modules ? `<div id="root"></div><script type="module" src="${address}.js"></script>` : ''}
  </body>
</html>
`

const entry = ({ screen, start }: NonNullable<PageSource['modules']>) => `
import { startPage } from '${start}'
import Screen from '${screen}'
startPage(Screen)
`

const MANIFEST = 'virtual:page-bundles'

/** Writes one HTML file for each row of the page tables, and tells the host which there are. */
export function pageBundles(): Plugin {
  // Someone who works on a few screens can leave the others out: PAGES=city,flights npm run dev
  const only = process.env.PAGES?.split(',')
  const pages = [...pageSources(), ...testSources()]
  const sources = new Map<string, PageSource>()
  for (const source of pages) {
    const isLeftOut = only && !only.includes(source.key) && !source.key.startsWith('tests/')
    if (!sources.has(source.address))
      sources.set(source.address, isLeftOut ? { ...source, modules: undefined } : source)
  }

  /** Sends the page's HTML during development, where no file is written. */
  const serve =
    (transform: (address: string, html: string) => Promise<string>): Connect.NextHandleFunction =>
    async (request, response, next) => {
      const address = decodeURI(request.url!.split('?')[0]!)
      const source = sources.get(address)
      if (!source) return next()
      response.setHeader('Content-Type', 'text/html')
      response.end(await transform(request.url!, html(source)))
    }

  return {
    name: 'page-bundles',

    config(_, { command }) {
      if (command !== 'build') return
      const host = join(root, 'index.html')
      const entryOf = ({ address }: PageSource) => join(root, address)
      const bundles = [...sources.values()]
      const screens = bundles.filter(({ key, modules }) => modules && !key.startsWith('tests/'))
      const entriesByApp = apps.map(({ folder }) =>
        screens.filter(({ address }) => address.startsWith(`/${folder}/`)).map(entryOf),
      )
      const output = { codeSplitting: chunksByOwner(entriesByApp, host) }
      return { build: { rolldownOptions: { input: [host, ...bundles.map(entryOf)], output } } }
    },

    resolveId(id) {
      if (id === MANIFEST) return `\0${MANIFEST}`
      const address = id.startsWith(root) ? id.slice(root.length) : id
      const page = address.replace(/\.js$/, '')
      return sources.has(page) ? join(root, address) : undefined
    },

    load(id) {
      if (id === `\0${MANIFEST}`) {
        const bundles = pages.map(({ key, path, address }) => ({ key, path, address }))
        return `export default ${JSON.stringify(bundles)}`
      }
      if (!id.startsWith(root)) return
      const address = id.slice(root.length)
      const source = sources.get(address.replace(/\.js$/, ''))
      if (!source) return
      return address.endsWith('.js') ? entry(source.modules!) : html(source)
    },

    configurePreviewServer(server) {
      // A changed script has another name, so nobody needs to ask for it twice.
      server.middlewares.use('/assets', (_, response, next) => {
        response.setHeader('Cache-Control', 'max-age=31536000, immutable')
        next()
      })
    },

    configureServer(server) {
      server.middlewares.use(serve((url, text) => server.transformIndexHtml(url, text)))
    },
  }
}
