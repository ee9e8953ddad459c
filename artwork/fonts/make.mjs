// Writes the icon fonts of both projects and the glyph maps that name their characters.
// Run by hand after a change of a glyph table or drawing: node artwork/fonts/make.mjs
import { copyFileSync, createReadStream, existsSync, writeFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import svg2ttf from 'svg2ttf'
import { SVGIcons2SVGFontStream } from 'svgicons2svgfont'
import { flightGlyphs } from './flight-glyphs.mjs'
import { formCodes } from './form-codes.mjs'
import { hotelGlyphs } from './hotel-glyphs.mjs'

const root = fileURLToPath(new URL('../../', import.meta.url))

function drawingFile(drawing) {
  const own = `${root}artwork/fonts/drawings/${drawing}.svg`
  return existsSync(own) ? own : `${root}node_modules/@mdi/svg/svg/${drawing}.svg`
}

async function writeFont(family, glyphs, folder) {
  // The descent sets a glyph level with the text beside it.
  const font = new SVGIcons2SVGFontStream({
    fontName: family,
    fontHeight: 1000,
    descent: 140,
    normalize: true,
  })
  for (const [code, drawing] of glyphs) {
    const file = createReadStream(drawingFile(drawing))
    // The font writer reads the glyph's name and character from this property, so it has to be set
    // before the write. Code 0xe601 gives the name ue601.
    file.metadata = { name: `u${code.toString(16)}`, unicode: [String.fromCodePoint(code)] }
    font.write(file)
  }
  // Without this end the loop below would go on waiting for further parts.
  font.end()

  let svg = ''
  for await (const part of font) svg += part
  // A fixed time stamp makes every run write the same bytes.
  writeFileSync(`${folder}/iconfont.ttf`, svg2ttf(svg, { ts: 0 }).buffer)
  copyFileSync(`${root}artwork/fonts/LICENSE.txt`, `${folder}/LICENSE.txt`)
}

/**
 * A row holds a code, a drawing and then its names: [0xe601, 'x', 'a', 'b'] gives both a and b the
 * code 0xe601. A row without names is in the font but not in the map, and the last row wins for a
 * repeated name.
 */
const namedCodes = (glyphs) =>
  Object.fromEntries(glyphs.flatMap(([code, , ...names]) => names.map((name) => [name, code])))

function writeGlyphMap(codes, file) {
  // The written glyph function undoes this form: it cuts the three leading characters, and
  // parseInt stops at the semicolon.
  const entries = Object.entries(codes).map(([name, code]) => `  '${name}': '&#x${code.toString(16)};',`)
  writeFileSync(
    file,
    `// Written by artwork/fonts/make.mjs. Change the tables there, not this file.

/** The character reference of each glyph of the icon font, by the glyph's name. */
export const iconItems: Readonly<Record<string, string>> = Object.freeze({
${entries.join('\n')}
})

/** The one character that draws the named glyph, or the empty text for a name without a glyph. */
export function glyph(name: string): string {
  const reference = Object.hasOwn(iconItems, name) ? iconItems[name] : undefined
  if (!reference) return ''
  return String.fromCodePoint(parseInt(reference.slice('&#x'.length), 16))
}
`,
  )
}

const components = (project) => `${root}${project}/src/components/common`

await writeFont('flighticonfont', flightGlyphs, `${root}public/flight-app/pages/font`)
await writeFont('iconfont', hotelGlyphs, `${root}public/hotel-app/pages/font`)
writeGlyphMap(namedCodes(flightGlyphs), `${components('flight-app')}/icon-items.ts`)
writeGlyphMap(namedCodes(hotelGlyphs), `${components('hotel-app')}/icon-items.ts`)
// These codes already stand by name, so they skip namedCodes.
writeGlyphMap(formCodes, `${components('hotel-app')}/form-icon-items.ts`)
