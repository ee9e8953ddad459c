import { mkdirSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import { states } from './states.mjs'
import { banners } from './banners.mjs'
import { signs } from './signs.mjs'
import { waits } from './waits.mjs'
import { write } from './write.mjs'

const folder = fileURLToPath(new URL('../../public/flight-app/pages/images/', import.meta.url))
const pictures = { ...waits, ...states, ...signs, ...banners }
const [, , only = ''] = process.argv

mkdirSync(folder, { recursive: true })
for (const [name, picture] of Object.entries(pictures)) {
  if (name.includes(only)) await write(picture, folder + name)
}
