/*
 * Checks that picture paths quoted in the screens' sources match a file in the image folder, which
 * is read once at load.
 */
import { readFileSync, readdirSync } from 'node:fs'
import { expect, it } from 'vitest'

const screens = 'flight-app/src'
const pictures = readdirSync('public/flight-app/pages/images')

/** A value put in at run time, and an ending added later, can stand for any text. */
function isPackaged(name: string) {
  // The fixed parts are escaped and joined by a wildcard: step-${n}.png becomes step-.+\.png and
  // accepts step-1.png.
  const pattern = name
    .split(/\$\{[^}]*\}/)
    .map((part) => part.replace(/[.*+?^${}()|[\]\\]/g, '\\$&'))
    .join('.+')
  // Without an ending, the name only has to match the start of a file name.
  const whole = /\.\w+$/.test(name) ? `^${pattern}$` : `^${pattern}`
  return pictures.some((picture) => new RegExp(whole).test(picture))
}

it('packages every picture that the flight screens name', () => {
  const missing = readdirSync(screens, { recursive: true, encoding: 'utf8' })
    .filter((file) => /\.(vue|ts)$/.test(file) && !file.endsWith('.test.ts'))
    .flatMap((file) =>
      [
        ...readFileSync(`${screens}/${file}`, 'utf8').matchAll(
          /['"`]\/images\/((?:\$\{[^}]*\}|[^'"`])+)['"`]/g,
        ),
      ]
        .filter(([, name]) => !isPackaged(name))
        .map(([, name]) => `${file}: ${name}`),
    )
  expect(missing).toEqual([])
})
