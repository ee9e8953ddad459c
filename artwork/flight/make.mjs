/*
 * Gathers the pictures of all the modules by file name and writes them one after another into the
 * public image folder.
 */
import { mkdirSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import { banners } from './banners.mjs'
import { cards } from './cards.mjs'
import { guide } from './guide.mjs'
import { signs } from './signs.mjs'
import { states } from './states.mjs'
import { waits } from './waits.mjs'
import { write } from './write.mjs'

/**
 * Resolved from the place of this module, so the script can be started from any directory.
 */
const folder = fileURLToPath(new URL('../../public/flight-app/pages/images/', import.meta.url))
/**
 * If two sets share a name, the later one wins.
 */
const pictures = { ...waits, ...states, ...signs, ...banners, ...cards, ...guide }
/** A part of a name as argument draws only the pictures that hold it. */
const [, , only = ''] = process.argv

mkdirSync(folder, { recursive: true })
for (const [name, picture] of Object.entries(pictures)) {
  if (name.includes(only)) await write(picture, folder + name)
}
