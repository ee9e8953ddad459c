/*
 * Collects the quoted /images/ paths in the .vue and .ts sources of the hotel app, tests left out,
 * and fails with a list of those that match no file in the public images folder.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'
import { expect, it } from 'vitest'

const root = fileURLToPath(new URL('../../', import.meta.url))
const screens = join(root, 'hotel-app/src')
const pictures = readdirSync(join(root, 'public/hotel-app/pages/images'))

/** The local pictures that a source names, such as '/images/go-top.png' or `/images/${supplier}-logo-v2.png`. */
const picturesIn = (source: string) =>
  Array.from(
    source.matchAll(/["'`(]\/images\/((?:\$\{[^}]*\}|[^"'`()$\s])+\.[a-z]+)["'`)]/g),
    ([, name]) => name,
  )

/**
 * A placeholder may stand for any text of one character or more: ${supplier}-logo-v2.png is met by
 * agoda-logo-v2.png. One match is enough, so this doesn't prove a picture for every supplier.
 */
function isPackaged(name: string) {
  const fixedParts = name.split(/\$\{[^}]*\}/).map((part) => part.replace(/[.+]/g, '\\$&'))
  const pattern = new RegExp(`^${fixedParts.join('.+')}$`)
  return pictures.some((picture) => pattern.test(picture))
}

it('every picture that a hotel screen names is packaged', () => {
  const sources = readdirSync(screens, { recursive: true, encoding: 'utf8' }).filter((file) =>
    /(?<!\.test)\.(vue|ts)$/.test(file),
  )
  const missing = sources.flatMap((file) =>
    picturesIn(readFileSync(join(screens, file), 'utf8'))
      .filter((name) => !isPackaged(name))
      .map((name) => `${file}: ${name}`),
  )
  expect(missing).toEqual([])
})
