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

function usedByHalf(entries: string[], graph: Graph) {
  const counts = new Map<string, number>()
  for (const entry of entries)
    for (const id of modulesOf(entry, graph)) counts.set(id, (counts.get(id) ?? 0) + 1)
  return [...counts].filter(([, count]) => count > 1 && count >= entries.length / 2).map(([id]) => id)
}

/**
 * What half the pages of an app use comes in one file for each owner, since dozens of small files take longer than
 * the page itself. All else goes to just the pages that use it.
 */
export function chunksByOwner(entriesByApp: string[][], hostEntry: string): Rolldown.CodeSplittingOptions {
  let common: Set<string> | undefined
  let ofHost: Set<string> | undefined

  function name(id: string, graph: Graph) {
    common ??= new Set(entriesByApp.flatMap((entries) => usedByHalf(entries, graph)))
    ofHost ??= modulesOf(hostEntry, graph)
    if (!common.has(id)) return undefined
    // The host shares a few helpers with the pages, and must not run the whole engine for their sake.
    return ofHost.has(id) ? 'libraries' : ownerOf(id)
  }

  return { groups: [{ name, debugName: 'owners' }], includeDependenciesRecursively: false }
}
