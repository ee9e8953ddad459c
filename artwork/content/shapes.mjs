/*
 * Basic shapes for the pictures, each returned as a string of SVG markup that callers join in
 * painting order. The simple ones wrap a single element; gradients, trees and palms are built from
 * them. Plants take the foot of the trunk as their position and scale with one size, so they can
 * be set on any ground line.
 */
import { clip, lines, repeat } from '../flight/parts.mjs'
import { shade, tint } from '../motifs.mjs'

export const box = (x, y, width, height, fill, radius = 0) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}"/>`

export const disc = (x, y, radius, fill, opacity = 1) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}" opacity="${opacity}"/>`

export const shape = (path, fill, opacity = 1) => `<path d="${path}" fill="${fill}" opacity="${opacity}"/>`

export const line = (path, color, width, dashes = 'none') =>
  `<path d="${path}" stroke-dasharray="${dashes}" ${lines(color, width)}/>`

/** Shows `content` only where the path covers it. */
export const inside = (path, content) => clip(`in-${path.replace(/\W/g, '')}`, `<path d="${path}"/>`, content)

/** Fills the box with a gradient from top to bottom, or across when `across` is set. */
export function fade(x, y, width, height, stops, { across = false, radius = 0 } = {}) {
  // Made from the arguments, so equal calls give equal markup and no counter has to be shared.
  const id = `fade-${[x, y, width, height, ...stops].join('').replace(/\W/g, '')}`
  // Needs at least two colours, because a single one would divide 0 by 0.
  return `<linearGradient id="${id}" x2="${across ? 1 : 0}" y2="1">${stops
    .map((color, index) => `<stop offset="${index / (stops.length - 1)}" stop-color="${color}"/>`)
    .join('')}</linearGradient>${box(x, y, width, height, `url(#${id})`, radius)}`
}

/** Leafy tree whose trunk stands at (x, y). */
export const tree = (x, y, size, color = '#5bb98c') =>
  line(`M${x} ${y}V${y - size * 0.5}`, shade(color, 0.45), size * 0.07) +
  disc(x, y - size * 0.72, size * 0.32, color) +
  disc(x - size * 0.2, y - size * 0.55, size * 0.22, shade(color, 0.1)) +
  disc(x + size * 0.2, y - size * 0.56, size * 0.2, tint(color, 0.14))

export const pine = (x, y, size, color = '#3f8f7c') =>
  box(x - size * 0.03, y - size * 0.12, size * 0.06, size * 0.12, shade(color, 0.5)) +
  repeat(3, (index) => {
    // For y 400 and size 200 the three tiers stand at 380, 330 and 280. Each is 84 high, so it
    // overlaps the next by 34 and leaves no gap.
    const foot = y - size * (0.1 + index * 0.25)
    const half = size * (0.27 - index * 0.055)
    return shape(`M${x - half} ${foot}H${x + half}L${x} ${foot - size * 0.42}Z`, tint(color, index * 0.09))
  })

export function palm(x, y, size, { color = '#3fa98a', lean = 0.12 } = {}) {
  // A negative `lean` tilts to the left: x 600, size 210 and -0.14 put the crown at x 570.6.
  const top = x + size * lean
  const crown = y - size * 0.72
  // Leaves whose two offsets share a sign keep the plain colour and the others are darker, so
  // neighbours stand out from each other.
  const leaf = (across, fall) =>
    shape(
      `M${top} ${crown}Q${top + across * 0.55} ${crown - size * 0.2} ${top + across} ${crown + fall}Q${top + across * 0.5} ${crown - size * 0.05} ${top} ${crown}Z`,
      across * fall > 0 ? color : shade(color, 0.12),
    )
  // The trunk comes first so that the leaves cover its upper end.
  return (
    line(`M${x} ${y}Q${x + size * lean * 0.2} ${y - size * 0.4} ${top} ${crown}`, '#a47f62', size * 0.045) +
    [
      [-0.42, 0.1],
      [0.42, 0.1],
      [-0.34, -0.08],
      [0.34, -0.08],
      [-0.26, 0.26],
      [0.26, 0.26],
    ]
      .map(([across, fall]) => leaf(size * across, size * fall))
      .join('')
  )
}
