import { readdirSync, readFileSync } from 'node:fs'
import { dirname, join } from 'node:path/posix'
import { expect, it } from 'vitest'

const FOLDERS = ['engine', 'toolkit', 'host', 'gateway', 'flight-app/src', 'hotel-app/src']
const ALIASES: Record<string, string> = { '@flight': 'flight-app/src', '@hotel': 'hotel-app/src' }

const files = new Set(
  FOLDERS.flatMap((folder) =>
    readdirSync(folder, { recursive: true }).map((file) => join(folder, String(file).replaceAll('\\', '/'))),
  ).filter((file) => /\.(ts|vue)$/.test(file)),
)

/** What a file imports of our own, also if it is only a type. */
function importsOf(file: string) {
  const names = [...readFileSync(file, 'utf8').matchAll(/ from '([.@][^']+)'/g)].map(([, name]) => name!)
  return names.flatMap((name) => {
    const alias = name.split('/')[0]!
    const path = name.startsWith('.')
      ? join(dirname(file), name)
      : name.replace(alias, ALIASES[alias] ?? alias.slice(1))
    return [path, `${path}.ts`, `${path}/index.ts`].filter((candidate) => files.has(candidate)).slice(0, 1)
  })
}

it('has no circle of imports', () => {
  const imports = new Map([...files].map((file) => [file, importsOf(file)]))
  // A file that imports none of the others, or that none imports, is in no circle. What stays in the end is.
  for (let size = 0; size !== imports.size;) {
    size = imports.size
    const imported = new Set([...imports.values()].flat())
    for (const [file, names] of [...imports])
      if (!imported.has(file) || !names.some((name) => imports.has(name))) imports.delete(file)
  }
  expect([...imports.keys()]).toEqual([])
})
