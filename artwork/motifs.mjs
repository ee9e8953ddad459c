import { colors } from './kit.mjs'

const channels = (color) => [1, 3, 5].map((at) => parseInt(color.slice(at, at + 2), 16))

/** A tone between two colours: share 0 is the first one, share 1 the second. */
export function mix(first, second, share) {
  const target = channels(second)
  const mixed = channels(first).map((value, index) => Math.round(value + (target[index] - value) * share))
  return `#${mixed.map((value) => value.toString(16).padStart(2, '0')).join('')}`
}

export const tint = (color, share) => mix(color, colors.white, share)
export const shade = (color, share) => mix(color, colors.ink, share)

/**
 * Every motif is drawn on a grid of 100 × 100 and stands with its middle at (x, y), `size` units wide.
 * Lines inside a motif take `line`, their width in units of the picture.
 */
const place = (x, y, size, angle, content) =>
  `<g transform="translate(${x} ${y}) rotate(${angle}) scale(${size / 100}) translate(-50 -50)">${content}</g>`

const stroke = (color, size, line) =>
  `fill="none" stroke="${color}" stroke-width="${(line * 100) / size}" stroke-linecap="round" stroke-linejoin="round"`

/** Airliner from the side; it flies to the right. */
export function plane(x, y, size, { color = colors.main, accent = colors.orange, angle = 0 } = {}) {
  const isWhite = color === colors.white
  const dark = isWhite ? tint(colors.mainDark, 0.72) : shade(color, 0.18)
  const glass = isWhite ? tint(colors.mainDark, 0.35) : tint(color, 0.82)
  return place(
    x,
    y,
    size,
    angle,
    `<path d="M47 43 36 25q-1-2 1.500-2h5q2 0 3.500 1.500L66 43Z" fill="${dark}"/>
    <path d="M9 45 3 27q-.7-2.500 2-2.500h6q2 0 3.300 1.600L30 44Z" fill="${accent}"/>
    <path d="M7 43h68c13 0 22 5.500 22 10.500S88 62 76 62H31C17 62 9 54 7 43Z" fill="${color}"/>
    <path d="M81 46.500c5.500.8 9.500 2.600 12 4.800H82q-2 0-2-2v-1.600q0-1.300 1-1.200Z" fill="${glass}"/>
    <g fill="${glass}"><circle cx="37" cy="50" r="2.300"/><circle cx="46" cy="50" r="2.300"/><circle cx="55" cy="50" r="2.300"/><circle cx="64" cy="50" r="2.300"/></g>
    <path d="M43 56h23L45 80q-1.500 1.700-3.700 1.700h-5.500q-2.700 0-1.700-2.500Z" fill="${dark}"/>`,
  )
}

/** Plane from above as a plain mark of one colour; it flies to the top. */
export const planeMark = (x, y, size, { color = colors.main, angle = 0 } = {}) =>
  place(
    x,
    y,
    size,
    angle,
    `<path fill="${color}" stroke="${color}" stroke-width="4" stroke-linejoin="round" d="M50 5c4.500 0 7 6 7 12v20l36 23v8L57 57v21l12 9v6l-19-5-19 5v-6l12-9V57L7 68v-8l36-23V17c0-6 2.500-12 7-12Z"/>`,
  )

/** Flat cloud, about half as high as wide. */
export const cloud = (x, y, size, { color = colors.mainLight } = {}) =>
  place(
    x,
    y,
    size,
    0,
    `<path fill="${color}" d="M18 75a16 16 0 0 1-1-32 18 18 0 0 1 20-13 22 22 0 0 1 40 9 18 18 0 0 1 5 36Z"/>`,
  )

/** Open cardboard box with nothing in it. `lift` from 0 to 1 opens its flaps. */
export function emptyBox(x, y, size, { color = colors.main, lift = 1 } = {}) {
  const rise = 14 * lift
  return place(
    x,
    y,
    size,
    0,
    `<path d="M16 44 50 32l34 12-34 12Z" fill="${shade(color, 0.25)}"/>
    <path d="M16 44 50 56v34L19 79q-3-1-3-4Z" fill="${tint(color, 0.45)}"/>
    <path d="M84 44 50 56v34l31-11q3-1 3-4Z" fill="${tint(color, 0.25)}"/>
    <path d="M16 44 50 32 38 ${32 - rise}q-1.500-2.500-4.300-1.500L7 ${40 - rise}q-3 1-1 3.500Z" fill="${tint(color, 0.62)}"/>
    <path d="M84 44 50 32l12-${rise}q1.500-2.500 4.300-1.500L93 ${40 - rise}q3 1 1 3.500Z" fill="${tint(color, 0.5)}"/>`,
  )
}

/** Sad eyes and mouth alone, to lie on any other motif. */
export const sadFace = (x, y, size, { color = colors.white, line = size / 16 } = {}) =>
  place(x, y, size, 0, `<g ${stroke(color, size, line)}><path d="M28 34v6M72 34v6M32 70q18-16 36 0"/></g>`)

/** Happy eyes and mouth alone. */
export const happyFace = (x, y, size, { color = colors.white, line = size / 16 } = {}) =>
  place(x, y, size, 0, `<g ${stroke(color, size, line)}><path d="M28 34v6M72 34v6M30 60q20 20 40 0"/></g>`)

/** Turning ring; `turn` from 0 to 1 is one round, `reach` the share of the ring that the bright arc covers. */
export function waitRing(
  x,
  y,
  size,
  turn,
  { color = colors.main, track = colors.greyLight, line = size / 10, reach = 0.25 } = {},
) {
  const radius = 50 - (line * 50) / size
  const end = reach * 2 * Math.PI
  const arc = `A${radius} ${radius} 0 ${reach > 0.5 ? 1 : 0} 1 ${50 + radius * Math.sin(end)} ${50 - radius * Math.cos(end)}`
  return place(
    x,
    y,
    size,
    turn * 360,
    `<circle cx="50" cy="50" r="${radius}" ${stroke(track, size, line)}/>
    <path d="M50 ${50 - radius}${arc}" ${stroke(color, size, line)}/>`,
  )
}

/** Upright suitcase with a handle and wheels; a `plain` one has room for a face. */
export function suitcase(
  x,
  y,
  size,
  { color = colors.main, accent = colors.orange, line = size / 20, plain = false } = {},
) {
  const dark = shade(color, 0.3)
  const trim = `<path d="M34 40v38M50 40v38M66 40v38" ${stroke(tint(color, 0.45), size, line)}/>
    <rect x="18" y="52" width="64" height="12" fill="${accent}"/><rect x="44" y="49" width="12" height="18" rx="4" fill="${tint(accent, 0.75)}"/>`
  return place(
    x,
    y,
    size,
    0,
    `<path d="M38 28V10q0-3 3-3h18q3 0 3 3v18" ${stroke(dark, size, line)}/>
    <rect x="28" y="88" width="10" height="9" rx="4" fill="${dark}"/><rect x="62" y="88" width="10" height="9" rx="4" fill="${dark}"/>
    <rect x="18" y="26" width="64" height="66" rx="10" fill="${color}"/>
    ${plain ? '' : trim}`,
  )
}

/** Sun with rays; `turn` from 0 to 1 moves the rays on by one. */
export const sun = (x, y, size, { color = colors.yellow, turn = 0, line = size / 16 } = {}) =>
  place(
    x,
    y,
    size,
    turn * 45,
    `<circle cx="50" cy="50" r="25" fill="${color}"/><g ${stroke(color, size, line)}>${[
      0, 45, 90, 135, 180, 225, 270, 315,
    ]
      .map((angle) => `<path d="M50 12V6" transform="rotate(${angle} 50 50)"/>`)
      .join('')}</g>`,
  )

/** Coin with a raised edge; `sign` stands on it. */
export const coin = (x, y, size, { color = colors.yellow, sign = '¥' } = {}) =>
  place(
    x,
    y,
    size,
    0,
    `<circle cx="50" cy="50" r="48" fill="${mix(color, colors.orange, 0.35)}"/><circle cx="50" cy="50" r="39" fill="${color}"/>
    <text x="50" y="66" text-anchor="middle" font-family="Noto Sans CJK SC" font-weight="700" font-size="46" fill="${mix(color, colors.orange, 0.75)}">${sign}</text>`,
  )

/** Purse with a clasp. `open` from 0 to 1 lifts its flap. */
export function purse(x, y, size, { color = colors.main, accent = colors.yellow, open = 0 } = {}) {
  const dark = shade(color, 0.22)
  return place(
    x,
    y,
    size,
    0,
    `<rect x="11" y="22" width="74" height="34" rx="9" fill="${dark}" transform="rotate(${-3 - open * 10} 14 56)"/>
    <rect x="8" y="32" width="84" height="54" rx="11" fill="${color}"/>
    <path d="M18 42h58" fill="none" stroke="${tint(color, 0.45)}" stroke-width="3" stroke-linecap="round" stroke-dasharray="5 7"/>
    <path d="M94 50H70a11 11 0 0 0 0 22h24q3 0 3-3V53q0-3-3-3Z" fill="${dark}"/><circle cx="72" cy="61" r="5" fill="${accent}"/>`,
  )
}

/** Ticket with notched ends and a tear line; it lies level. */
export const ticket = (x, y, size, { color = colors.main, paper = colors.white, angle = 0 } = {}) =>
  place(
    x,
    y,
    size,
    angle,
    `<path fill="${color}" d="M10 22h80q6 0 6 6v12a10 10 0 0 0 0 20v12q0 6-6 6H10q-6 0-6-6V60a10 10 0 0 0 0-20V28q0-6 6-6Z"/>
    <path d="M66 30v40" fill="none" stroke="${paper}" stroke-width="4" stroke-linecap="round" stroke-dasharray="4 8"/>
    <path d="M20 42h30M20 57h18" fill="none" stroke="${paper}" stroke-width="6" stroke-linecap="round"/>`,
  )

/** Wrapped present with a bow. */
export const gift = (x, y, size, { color = colors.orange, ribbon = colors.yellow } = {}) =>
  place(
    x,
    y,
    size,
    0,
    `<path d="M50 28C40 6 18 6 20 18c1 8 16 10 30 10 14 0 29-2 30-10 2-12-20-12-30 10Z" fill="none" stroke="${ribbon}" stroke-width="7" stroke-linejoin="round"/>
    <path d="M14 46h72v40q0 7-7 7H21q-7 0-7-7Z" fill="${color}"/><rect x="7" y="28" width="86" height="22" rx="6" fill="${tint(color, 0.25)}"/>
    <path d="M42 28h16v65H42Z" fill="${ribbon}"/>`,
  )

/** Star with four points: a spark of joy or of the clever helper. */
export const sparkle = (x, y, size, { color = colors.yellow } = {}) =>
  place(
    x,
    y,
    size,
    0,
    `<path fill="${color}" d="M50 4C53 34 66 47 96 50 66 53 53 66 50 96 47 66 34 53 4 50 34 47 47 34 50 4Z"/>`,
  )

/** Mark of the product: a folded Z. */
export const brandMark = (x, y, size, { color = colors.white, fold = mix(color, colors.main, 0.35) } = {}) =>
  place(
    x,
    y,
    size,
    0,
    `<path d="M60 16h28L40 84H12Z" fill="${fold}" stroke="${fold}" stroke-width="4" stroke-linejoin="round"/>
    <path d="M16 16h72L72 34H16Z" fill="${color}" stroke="${color}" stroke-width="6" stroke-linejoin="round"/>
    <path d="M84 84H12l16-18h56Z" fill="${color}" stroke="${color}" stroke-width="6" stroke-linejoin="round"/>`,
  )
