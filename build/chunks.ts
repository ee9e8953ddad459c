import { relative, resolve } from 'node:path'
import { normalizePath, type Rolldown } from 'vite'

type Graph = Pick<Rolldown.ChunkingContext, 'getModuleInfo'>

const root = resolve(import.meta.dirname, '..')

const OWNERS = {
  libraries: /(^|\/)node_modules\/|^\0/,
  toolkit: /^(engine|toolkit)\//,
  flight: /^flight-app\/src\//,
  hotel: /^hotel-app\/src\//,
}

export const pathOf = (id: string) => (id.startsWith('\0') ? id : normalizePath(relative(root, id)))

const ownerOf = (id: string) => Object.entries(OWNERS).find(([, own]) => own.test(pathOf(id)))?.[0]

/** What a page needs before it can start: nothing that it imports later on. */
function modulesOf(entry: string, graph: Graph) {
  const found = new Set([entry])
  for (const id of found)
    for (const imported of graph.getModuleInfo(id)?.importedIds ?? []) found.add(imported)
  return found
}

function usedBy(share: number, entries: string[], graph: Graph) {
  const counts = new Map<string, number>()
  for (const entry of entries)
    for (const id of modulesOf(entry, graph)) counts.set(id, (counts.get(id) ?? 0) + 1)
  return [...counts].filter(([, count]) => count > 1 && count >= entries.length * share).map(([id]) => id)
}

/** Shares of an app's pages. Two steps keep the simplest pages small, and the largest ones in few files. */
const MOST_PAGES = 3 / 4
const MANY_PAGES = 1 / 7

/**
 * What most pages of an app use comes in one file for each owner, and what many use in a second one, since dozens of
 * small files take longer than the page itself. All else goes to just the pages that use it.
 */
export function chunksByOwner(entriesByApp: string[][], hostEntry: string): Rolldown.CodeSplittingOptions {
  let used: Record<'byMost' | 'byMany' | 'byHost', Set<string>> | undefined

  function name(id: string, graph: Graph) {
    const inAnyApp = (share: number) => new Set(entriesByApp.flatMap((pages) => usedBy(share, pages, graph)))
    used ??= {
      byMost: inAnyApp(MOST_PAGES),
      byMany: inAnyApp(MANY_PAGES),
      byHost: modulesOf(hostEntry, graph),
    }
    // The host shares a few helpers with the pages, and must not run the whole engine for their sake.
    if (used.byHost.has(id)) return used.byMost.has(id) ? 'libraries' : undefined
    if (used.byMost.has(id)) return ownerOf(id)
    return used.byMany.has(id) && ownerOf(id) ? `${ownerOf(id)}-more` : undefined
  }

  return { groups: [{ name, debugName: 'owners' }], includeDependenciesRecursively: false }
}
