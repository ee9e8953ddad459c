/*
 * Checks the icon name table and proves that the font files can draw each glyph the icon maps
 * refer to. For the second part it parses the TrueType file by hand, collects the code points with
 * an outline, and compares them with the codes found in the source text of the maps. Paths are
 * relative, so the tests depend on the working directory.
 */
import { readFileSync } from 'node:fs'
import { expect, it } from 'vitest'
import { glyph, iconItems } from './icon-items'

/** Code points of a TrueType font whose glyph has an outline. */
function drawnCodePoints(file: string) {
  const font = readFileSync(file)
  const tables = new Map<string, number>()
  // The table directory starts at byte 12 with 16 bytes per table: the tag comes first, the offset
  // at byte 8.
  for (let record = 12; record < 12 + font.readUInt16BE(4) * 16; record += 16)
    tables.set(font.toString('latin1', record, record + 4), font.readUInt32BE(record + 8))

  const longOffsets = font.readUInt16BE(tables.get('head')! + 50) === 1
  // Short offsets are stored halved, hence the factor 2; long ones are stored as they are.
  const outlineStart = (index: number) =>
    longOffsets
      ? font.readUInt32BE(tables.get('loca')! + index * 4)
      : font.readUInt16BE(tables.get('loca')! + index * 2) * 2

  const cmap = tables.get('cmap')!
  const drawn = new Set<number>()
  for (let record = cmap + 4; record < cmap + 4 + font.readUInt16BE(cmap + 2) * 8; record += 8) {
    const table = cmap + font.readUInt32BE(record + 4)
    // Only subtables of format 12 are read; code points listed solely in another format would
    // count as not drawn.
    if (font.readUInt16BE(table) !== 12) continue
    for (let group = table + 16; group < table + 16 + font.readUInt32BE(table + 12) * 12; group += 12) {
      const [first, last, glyphIndex] = [0, 4, 8].map((at) => font.readUInt32BE(group + at)) as [
        number,
        number,
        number,
      ]
      for (let code = first; code <= last; code++) {
        // Glyphs run in step with the codes: in a group from 100 to 102 that starts at glyph 7,
        // code 101 has glyph 8.
        const index = glyphIndex + code - first
        // Two equal neighbouring offsets mean a glyph without an outline, which would show as a
        // blank.
        if (outlineStart(index + 1) > outlineStart(index)) drawn.add(code)
      }
    }
  }
  return drawn
}

// There are more names than glyphs because names can share one, as `switch-on` and `btn-on` do
// below. Adding or removing an icon means adjusting these counts.
it('names 114 glyphs with 122 names', () => {
  expect(Object.keys(iconItems)).toHaveLength(122)
  expect(new Set(Object.values(iconItems)).size).toBe(114)
})

it.each([
  ['icon-flights-home', '\ue64f'],
  ['icon-flights-switch-on', '\ue64b'],
  ['icon-flights-btn-on', '\ue64b'],
  ['icon-flights-cny', ''],
  ['constructor', ''],
  ['', ''],
])('draws "%s" with its character', (name, character) => {
  expect(glyph(name)).toBe(character)
})

// The form rows of the hotel project draw with the flight font.
it.each([
  ['flight-app/src/components/common/icon-items.ts', 'flight-app'],
  ['hotel-app/src/components/common/icon-items.ts', 'hotel-app'],
  ['hotel-app/src/components/common/form-icon-items.ts', 'flight-app'],
])('finds a drawing for every glyph of %s', (map, project) => {
  // Takes the codes from the source text, so they must be written there as hexadecimal entities.
  const codes = [...readFileSync(map, 'utf8').matchAll(/&#x(\w+);/g)].map(([, code]) => parseInt(code!, 16))
  const drawn = drawnCodePoints(`public/${project}/pages/font/iconfont.ttf`)
  // Without this, a map whose notation no longer matches the pattern would pass with nothing
  // checked.
  expect(codes.length).toBeGreaterThan(0)
  expect(codes.filter((code) => !drawn.has(code))).toEqual([])
})
