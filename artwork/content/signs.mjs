/*
 * Draws small pictures as strings of SVG markup and gathers them in tables of portraits, signs and
 * flight labels. Pieces are joined with `+`, and SVG paints in that order, so a later piece covers
 * an earlier one and a swap changes the picture. The tables are filled once, when the module
 * loads, while `qrPicture` works anew on each call. Coordinates are units of each picture's own
 * frame, so a shape can't be moved to another frame without rescaling.
 */
import QRCode from 'qrcode'
import { colors } from '../kit.mjs'
import { brandMark, coin, plane, planeMark, sadFace, shade, suitcase, tint } from '../motifs.mjs'
import { repeat, stage, text } from '../flight/parts.mjs'
import { box, disc, fade, line, shape } from './shapes.mjs'

/** Head and shoulders in one colour on a ground that any frame may round off. */
const silhouette = (size, ground, color) =>
  `<g transform="scale(${size / 160})">${box(0, 0, 160, 160, ground)}${disc(80, 64, 29, color)}${shape('M24 160c0-36 24-56 56-56s56 20 56 56Z', color)}</g>`

/**
 * Layers run from back to front: rear hair, shirt, neck, face, fringe, then eyes and mouth. The
 * neck starts at y 96 while the face reaches down to 106, so the two overlap without a gap.
 * `cut.back` is a function that must return a string, even an empty one, whereas `cut.front` is
 * plain path data.
 */
const portrait = ({ ground, skin, hair, shirt, cut }) =>
  box(0, 0, 160, 160, ground) +
  disc(80, 70, 64, '#fff', 0.22) +
  cut.back(hair) +
  shape('M26 160c0-32 22-46 54-46s54 14 54 46Z', shirt) +
  shape('M68 96h24v20q-12 12-24 0Z', shade(skin, 0.1)) +
  disc(80, 76, 30, skin) +
  shape(cut.front, hair) +
  line('M69 76v4M91 76v4', colors.ink, 4.5) +
  line('M73 90q7 6 14 0', colors.ink, 3)

const longHair = {
  back: (hair) => shape('M42 78a38 40 0 0 1 76 0v42H42Z', hair),
  front: 'M48 74C48 30 112 30 112 74 104 66 96 60 92 52 82 64 62 66 48 74Z',
}
const shortHair = {
  back: () => '',
  front: 'M48 72C44 32 116 28 112 72 108 60 100 56 90 58 74 60 60 54 54 58 50 62 50 68 48 72Z',
}
/**
 * Nine discs sit 34 units from the pivot at 80,70 and turn in steps of 22.5 degrees from -90 to
 * 90, so index 0 lies at the left ear, index 4 on top and index 8 at the right.
 */
const curls = {
  back: (hair) =>
    repeat(9, (index) => `<g transform="rotate(${index * 22.5 - 90} 80 70)">${disc(80, 36, 15, hair)}</g>`),
  front: 'M50 66C52 36 108 36 110 66 98 54 62 54 50 66Z',
}

/** The members' own pictures, 160 × 160. */
export const portraits = [
  portrait({ ground: '#8fd9e6', skin: '#f6cfae', hair: '#4a3a36', shirt: '#ff7846', cut: longHair }),
  portrait({ ground: '#ffd98a', skin: '#eebf98', hair: '#33302f', shirt: '#3296d2', cut: shortHair }),
  portrait({ ground: '#c9c5ea', skin: '#c98f6b', hair: '#3a2a26', shirt: '#28c8a0', cut: curls }),
]

/**
 * The lower left corner stays square and the other three are rounded. The word is not measured, so
 * the caller must pass a width that fits it: 58 puts the right edge at 56 and the middle of the
 * word at 29.
 */
const beta = (width, name) =>
  shape(`M9 2H${width - 9}a7 7 0 0 1 7 7V19a7 7 0 0 1-7 7H2V9A7 7 0 0 1 9 2Z`, colors.orange) +
  text(width / 2, 20, 16, name, { anchor: 'middle' })

const smallHotel =
  shape('M6 33V6q0-3 3-3h11q3 0 3 3v27ZM25 14h3q3 0 3 3v16h-6Z', '#fff') +
  line('M3 33H33', '#fff', 3) +
  repeat(6, (index) => box(10 + (index % 2) * 6, 8 + Math.floor(index / 2) * 6, 3, 3, colors.main)) +
  box(12, 26, 5, 7, colors.main)

/**
 * The handle starts about 53.7 units from the centre of the lens, inside the ring's outer radius
 * of 55, so no gap opens between them.
 */
const noFlights = stage(
  235,
  200,
  disc(112, 92, 50, colors.white) +
    `<circle cx="112" cy="92" r="50" fill="none" stroke="${colors.main}" stroke-width="10"/>` +
    line('M150 130L180 160', colors.mainDark, 15) +
    sadFace(112, 96, 58, { color: colors.main, line: 5 }) +
    plane(184, 46, 60, { angle: -16 }),
)

const warning =
  shape('M43 13q7-12 14 0L93 77q6 12-8 13H15Q1 89 7 77Z', colors.orange) +
  line('M50 35V58', '#fff', 8) +
  disc(50, 74, 5, '#fff')

const clearField = disc(16, 16, 14, colors.greyLight) + line('M11 11 21 21M21 11 11 21', '#fff', 3)

const appIcon =
  fade(0, 0, 512, 512, ['#28c8dc', colors.mainDark], { across: true }) + brandMark(256, 256, 314)

/** Small pictures that stand at an address of their own. */
export const signs = {
  smallPlane: planeMark(18, 18, 34, { color: colors.grey, angle: 45 }),
  smallHotel,
  noFlights,
  warning,
  clearField,
  appIcon,
  betaZh: beta(58, '公测版'),
  betaEn: beta(48, 'Beta'),
  avatar: silhouette(160, colors.mainLight, tint(colors.main, 0.3)),
  smallAvatar: silhouette(54, colors.mainLight, tint(colors.main, 0.3)),
  visitor: silhouette(54, colors.greyPale, '#c3c8cc'),
  ctrip: text(43.5, 26, 29, 'ctrip', { anchor: 'middle', color: colors.text }),
}

/**
 * The drawing receives the same colour as the ground, which uses a tint of it, so one argument
 * recolours the whole badge.
 */
const badge = (color, drawing) => box(0, 0, 80, 80, tint(color, 0.82), 20) + drawing(color)

const clock = (color) => disc(40, 40, 23, color) + line('M40 27v14l9 6', '#fff', 5)

/** Signs of the flight labels, 80 × 80. */
export const flightLabels = {
  direct: badge(
    colors.main,
    (color) =>
      line('M16 56Q40 28 64 56', tint(color, 0.4), 4) +
      disc(16, 56, 5, color) +
      disc(64, 56, 5, color) +
      planeMark(40, 32, 32, { color, angle: 90 }),
  ),
  punctual: badge(colors.teal, clock),
  saving: badge(colors.orange, () => coin(40, 40, 50)),
  spacious: badge(colors.mainDark, (color) => plane(40, 40, 60, { color, accent: colors.orange })),
  luggage: badge(colors.violet, (color) => suitcase(40, 40, 52, { color, accent: colors.yellow })),
  comfort: badge(
    colors.red,
    (color) =>
      line('M27 20l8 32h22', color, 11) + line('M40 38h16', color, 5) + line('M38 60v6M55 60v6', color, 5),
  ),
  transfer: badge(colors.mainDark, (color) => line('M18 32H58L49 23M62 48H22L31 57', color, 6)),
  daylight: badge(
    colors.orange,
    (color) =>
      disc(40, 40, 13, color) +
      repeat(8, (index) => `<g transform="rotate(${index * 45} 40 40)">${line('M40 17v5', color, 5)}</g>`),
  ),
  overnight: badge(
    colors.violet,
    (color) => shape('M44 18a23 23 0 1 0 18 34A20 20 0 0 1 44 18Z', color) + disc(58, 28, 3, colors.yellow),
  ),
  modern: badge(colors.teal, (color) =>
    shape('M40 16 46 33 64 34 50 45 55 62 40 52 25 62 30 45 16 34 34 33Z', color),
  ),
}

/** QR code with the quiet zone that readers need, as large as the box that shows it. */
export function qrPicture(text, size) {
  // Here `text` is the content of the code and hides the imported `text` helper. The library
  // throws on an empty string or on more than a code can hold, and that error reaches the caller.
  const { data, size: side } = QRCode.create(text).modules
  const quiet = 2
  // The spread makes a plain array first, because `map` on a typed array would turn the path
  // strings back into numbers. Modules run row by row: with a side of 21, position 45 becomes
  // column 3, row 2.
  const squares = [...data].map((dark, at) => (dark ? `M${at % side} ${Math.floor(at / side)}h1v1h-1Z` : ''))
  // The shift is applied before the scale, so `quiet` counts modules, not pixels. With size 250
  // and side 21 the scale is 10 and the modules fill 20 to 230. Crisp edges keep hairlines from
  // showing between neighbouring squares.
  return `${box(0, 0, size, size, '#fff')}<g transform="scale(${size / (side + quiet * 2)}) translate(${quiet} ${quiet})"><path shape-rendering="crispEdges" d="${squares.join('')}"/></g>`
}
