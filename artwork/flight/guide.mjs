/*
 * Draws four steps of a guide as SVG markup: opening the scanner, picking a code from the album,
 * following the account and getting the first notice. Each step hands a screen colour and a ready
 * string of content to one shared frame, which returns a size and a draw function. The content is
 * built once while the module loads, and draw only wraps it in the card and the phone. All
 * positions are absolute on a card 500 wide, so a highlight ring does not follow when the thing it
 * surrounds is moved.
 */
import { colors } from '../kit.mjs'
import { brandMark, plane, shade, tint } from '../motifs.mjs'
import { clip, deepBlue, lines, repeat, softCyan, text } from './parts.mjs'

/**
 * The screen runs from 80 to 420, which leaves 80 free on both sides of the card and puts its
 * middle at 250, the x that the centred titles and buttons use.
 */
const LEFT = 80
const WIDE = 340
const RIGHT = LEFT + WIDE

/** Upper part of a phone on a pale card; the lower edge of the card cuts it off. */
const phone = (height, screen, content) => ({
  width: 500,
  height,
  // Body and screen are made taller than the card so that their lower round corners fall outside
  // it: at height 360 the body runs from 28 to 428. The inner clip rounds the upper corners of the
  // screen and keeps content inside it, while the outer one cuts everything at the edge of the
  // card.
  draw: () =>
    clip(
      'card',
      `<rect width="500" height="${height}" rx="20"/>`,
      `<rect width="500" height="${height}" fill="${softCyan}"/>
      <circle cx="60" cy="${height - 30}" r="110" fill="${colors.mainLight}"/><circle cx="470" cy="60" r="84" fill="${colors.mainLight}"/>
      <rect x="${LEFT - 10}" y="28" width="${WIDE + 20}" height="${height + 40}" rx="42" fill="${deepBlue}"/>
      ${clip('screen', `<rect x="${LEFT}" y="38" width="${WIDE}" height="${height + 20}" rx="33"/>`, `<rect x="${LEFT}" y="38" width="${WIDE}" height="${height}" fill="${screen}"/>${content}`)}`,
    ),
})

/**
 * Centred on 250, the middle of the screen. The colour can be changed because pickCode has a
 * screen filled with colors.text, where it asks for white.
 */
const title = (label, color = colors.ink) => text(250, 86, 24, label, { color, anchor: 'middle' })

/** Ring that shows where to tap. */
const tap = (x, y, width, height) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${Math.min(height / 2, 18)}" ${lines(colors.orange, 5)}/>`

/**
 * Takes 52 of height from y, so the calls at 130, 204 and 278 leave gaps of 22 and the last row
 * ends at 330, within the card of 360.
 */
const row = (
  y,
) => `<rect x="${LEFT + 20}" y="${y}" width="52" height="52" rx="10" fill="${colors.mainLight}"/>
  <path d="M${LEFT + 92} ${y + 16}h96M${LEFT + 92} ${y + 38}h150" ${lines(colors.greyPale, 9)}/>`

/**
 * Draws a sketch of a square code on a grid of 11 by 11 cells, with x and y as the upper left
 * corner of the grid and not of the white margin around it.
 */
const code = (x, y, size) => {
  const unit = size / 11
  // The outline is one cell thick and centred on its path, so a square of 2 cells set in by half a
  // cell covers exactly 3 by 3 cells. With left at 8 it fills columns 8 to 10, the last ones of
  // the grid.
  const eye = (left, top) =>
    `<rect x="${x + (left + 0.5) * unit}" y="${y + (top + 0.5) * unit}" width="${2 * unit}" height="${2 * unit}" fill="none" stroke="${colors.ink}" stroke-width="${unit}"/>`
  const filled = [
    '4.0',
    '6.1',
    '4.2',
    '5.3',
    '0.4',
    '2.5',
    '4.4',
    '6.4',
    '8.4',
    '10.5',
    '1.6',
    '3.6',
    '5.6',
    '7.6',
    '9.6',
    '4.8',
    '6.8',
    '8.8',
    '10.8',
    '5.9',
    '7.9',
    '9.10',
    '4.10',
    '7.10',
    '10.9',
  ]
  // The white ground reaches one cell beyond the grid on all sides. At size 64 a cell is about
  // 5.8, so the ground is about 75.6 wide and still fits the tile of 96 in pickCode.
  return `<rect x="${x - unit}" y="${y - unit}" width="${size + 2 * unit}" height="${size + 2 * unit}" rx="${unit}" fill="${colors.white}"/>
    ${eye(0, 0)}${eye(8, 0)}${eye(0, 8)}
    ${filled
      .map((place) => place.split('.'))
      .map(
        ([column, line]) =>
          `<rect x="${x + column * unit}" y="${y + line * unit}" width="${unit}" height="${unit}" fill="${colors.ink}"/>`,
      )
      .join('')}`
}

/** Label and sign of each entry; the signs are drawn on a grid of 24 × 24. */
const menu = [
  ['发起群聊', 'M4 5H20V17H11L7 20.500V17H4Z'],
  ['添加朋友', 'M10 11a4 4 0 1 0 0-8 4 4 0 0 0 0 8ZM3 20.500q0-6 7-6t7 6ZM20 8v6M17 11h6'],
  ['扫一扫', 'M4 8V4H8M16 4H20V8M20 16V20H16M8 20H4V16M4 12H20'],
  ['收付款', 'M3 6H21V18H3ZM3 10.500H21'],
]

/**
 * The menu comes after the rows and therefore covers them. Its entries are centred 52 apart from
 * 152, so the third one, at index 2, lies at 256, and the ring from 233 to 279 has the same
 * centre. Reordering the menu means moving the ring too.
 */
const openScanner = phone(
  360,
  colors.white,
  `<rect x="${LEFT}" y="38" width="${WIDE}" height="72" fill="${colors.greyPale}"/>${title('微信')}
  <circle cx="${RIGHT - 34}" cy="78" r="13" ${lines(colors.ink, 3)}/><path d="M${RIGHT - 40} 78h12M${RIGHT - 34} 72v12" ${lines(colors.ink, 3)}/>
  ${row(130)}${row(204)}${row(278)}
  <path d="M${RIGHT - 44} 120l10-14 10 14Z" fill="${colors.text}"/><rect x="${RIGHT - 184}" y="118" width="172" height="218" rx="12" fill="${colors.text}"/>
  ${menu
    .map(([label, path], index) => {
      const y = 152 + index * 52
      return `<path transform="translate(${RIGHT - 168} ${y - 12})" d="${path}" ${lines(colors.white, 2.5)}/>${text(RIGHT - 130, y + 8, 23, label, { weight: 400 })}`
    })
    .join('')}
  ${tap(RIGHT - 180, 233, 164, 46)}`,
)

/**
 * Six tiles stand in three columns, 106 apart. Index 2 gives x = LEFT + 228 and y = 152, the very
 * corner used by the ring, and that tile holds the code instead of a landscape. The colour list
 * has one entry per tile, so a higher count needs more colours.
 */
const pickCode = phone(
  360,
  colors.text,
  `<path d="M${LEFT + 30} 70l-9 9 9 9" ${lines(colors.white, 4)}/>${title('扫一扫', colors.white)}
  ${text(RIGHT - 22, 86, 22, '相册', { anchor: 'end' })}${tap(RIGHT - 78, 58, 68, 42)}
  <path d="M${RIGHT - 44} 106v22" stroke-dasharray="1 9" ${lines(colors.orange, 4)}/>
  <rect x="${LEFT}" y="134" width="${WIDE}" height="240" rx="20" fill="${colors.white}"/>
  ${repeat(6, (index) => {
    const x = LEFT + 16 + (index % 3) * 106
    const y = 152 + Math.floor(index / 3) * 106
    const color = [
      colors.mainLight,
      colors.orangeLight,
      colors.greyPale,
      tint(colors.yellow, 0.6),
      colors.greyPale,
      colors.mainLight,
    ][index]
    const view = `<path d="M${x + 10} ${y + 78}l26-34 18 20 14-12 18 26Z" fill="${shade(color, 0.12)}"/><circle cx="${x + 70}" cy="${y + 26}" r="8" fill="${colors.white}"/>`
    return `<rect x="${x}" y="${y}" width="96" height="96" rx="10" fill="${color}"/>${index === 2 ? code(x + 16, y + 16, 64) : view}`
  })}
  ${tap(LEFT + 228, 152, 96, 96)}
  <circle cx="${RIGHT - 20}" cy="156" r="15" fill="${colors.orange}"/><path d="M${RIGHT - 27} 156l5 6 9-11" ${lines(colors.white, 4)}/>`,
)

/**
 * Here x and y are the centre, unlike in code and row, and the mark inside is sized at 60% of the
 * square.
 */
const productSign = (x, y, size) =>
  `<rect x="${x - size / 2}" y="${y - size / 2}" width="${size}" height="${size}" rx="${size * 0.24}" fill="${colors.main}"/>${brandMark(x, y, size * 0.6)}`

/**
 * The ring keeps a distance of 10 from the button on all four sides, so both must change together.
 */
const follow = phone(
  540,
  colors.white,
  `<path d="M${LEFT + 30} 70l-9 9 9 9" ${lines(colors.ink, 4)}/>
  ${productSign(250, 166, 104)}
  ${text(250, 260, 27, 'Zyvra霞帆旅行', { color: colors.ink, anchor: 'middle' })}
  ${text(250, 296, 20, '机票酒店预订 · 行程通知', { color: colors.grey, weight: 400, anchor: 'middle' })}
  <rect x="${LEFT + 50}" y="326" width="${WIDE - 100}" height="62" rx="12" fill="${colors.teal}"/>${text(250, 366, 25, '关注公众号', { anchor: 'middle' })}
  ${tap(LEFT + 40, 316, WIDE - 80, 82)}
  <rect x="${LEFT}" y="424" width="${WIDE}" height="10" fill="${colors.greyPale}"/>
  <rect x="${LEFT + 20}" y="454" width="72" height="72" rx="10" fill="${colors.mainLight}"/>${plane(LEFT + 56, 490, 60)}
  <path d="M${LEFT + 112} 474h170M${LEFT + 112} 502h110" ${lines(colors.greyPale, 10)}/>`,
)

/**
 * The notice panel runs from 194 to 384, past the card height of 360, so that its lower edge is
 * cut off and the message seems to go on.
 */
const firstNotice = phone(
  360,
  colors.greyPale,
  `<rect x="${LEFT}" y="38" width="${WIDE}" height="72" fill="${colors.white}"/><path d="M${LEFT + 30} 70l-9 9 9 9" ${lines(colors.ink, 4)}/>${title('Zyvra霞帆旅行')}
  ${productSign(LEFT + 40, 152, 46)}
  <rect x="${LEFT + 74}" y="130" width="${WIDE - 92}" height="46" rx="10" fill="${colors.white}"/>${text(LEFT + 90, 161, 22, '关注成功，欢迎你！', { color: colors.ink, weight: 400 })}
  <rect x="${LEFT + 18}" y="194" width="${WIDE - 36}" height="190" rx="14" fill="${colors.white}"/>
  <circle cx="${LEFT + 48}" cy="228" r="15" fill="${colors.teal}"/><path d="M${LEFT + 41} 228l5 6 9-11" ${lines(colors.white, 4)}/>
  ${text(LEFT + 74, 237, 24, '微信通知已开通', { color: colors.ink })}
  <path d="M${LEFT + 36} 262H${RIGHT - 36}" ${lines(colors.greyPale, 2)}/>
  ${text(LEFT + 36, 298, 20, '航班动态、出票进度', { color: colors.grey, weight: 400 })}${text(LEFT + 36, 330, 20, '第一时间告诉你', { color: colors.grey, weight: 400 })}
  ${plane(RIGHT - 64, 318, 68, { angle: -12 })}`,
)

/**
 * The keys are file names, which make.mjs appends to its output folder as they stand.
 */
export const guide = {
  'image_step1@2x.png': openScanner,
  'image_step2@2x.png': pickCode,
  'image_step3@2x.png': follow,
  'image_step4@2x.png': firstNotice,
}
