/*
 * Draws the hotel pictures into the public images folder, one after the other. An argument on the
 * command line limits the run to the file names that contain it.
 */
import { mkdirSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import { write } from '../flight/write.mjs'
import { scenes } from './scenes.mjs'
import { signs } from './signs.mjs'
import { suppliers } from './suppliers.mjs'
import { waits } from './waits.mjs'

const folder = fileURLToPath(new URL('../../public/hotel-app/pages/images/', import.meta.url))
const pictures = { ...signs, ...suppliers, ...scenes, ...waits }
const [, , only = ''] = process.argv

mkdirSync(folder, { recursive: true })
for (const [name, picture] of Object.entries(pictures)) {
  if (name.includes(only)) await write(picture, folder + name)
}
