/*
 * Draws the pictures for errors, empty lists, missing results and finished exchanges. Most are
 * still and receive a line width derived from their size, while two are animated and get a time
 * that runs through one loop. Nearly all their content is set on a shared stage of disc, floor and
 * specks, which comes first and so lies behind. The movements come from the time alone, without
 * any state kept between frames, so a frame can be drawn on its own.
 */
import { colors, lineWidth } from '../kit.mjs'
import {
  cloud,
  emptyBox,
  happyFace,
  mix,
  plane,
  purse,
  sadFace,
  shade,
  sparkle,
  suitcase,
  sun,
  tint,
} from '../motifs.mjs'
import { pointsCoin } from './signs.mjs'
import { lines, repeat, softCyan, stage, swing } from './parts.mjs'

/**
 * Hides the difference between still and moving pictures: draw takes no time, and the drawing gets
 * the line width instead.
 */
const still = (width, height, draw) => ({ width, height, draw: () => draw(lineWidth(width, height)) })

/**
 * The size is given twice, to the file and to the stage, and both must agree or the disc and floor
 * move off centre. Here the floor lies at 180, which is 0.9 of the height. The face follows the
 * suitcase so that it lies on it, and the last path is the tear.
 */
const sorry = still(235, 200, (line) =>
  stage(
    235,
    200,
    `${cloud(166, 52, 64)}
    ${suitcase(117, 112, 134, { plain: true, line: line * 1.4 })}
    ${sadFace(117, 120, 62, { line })}
    <path d="M139 120q10 13 0 17-10-4 0-17Z" fill="${colors.mainLight}"/>`,
  ),
)

/**
 * The order builds the clipboard: board, paper, then the clip over the upper edges of both, and
 * last the face and two lines of writing.
 */
const sorryList = still(208, 200, (line) =>
  stage(
    208,
    200,
    `<rect x="58" y="48" width="92" height="126" rx="12" fill="${colors.main}"/>
    <rect x="69" y="62" width="70" height="101" rx="5" fill="${colors.white}"/>
    <rect x="84" y="38" width="40" height="20" rx="8" fill="${colors.orange}"/>
    ${sadFace(104, 100, 52, { color: colors.main, line: line * 0.9 })}
    <path d="M82 138h44M82 150h24" ${lines(colors.mainLight, line)}/>`,
  ),
)

const blank = {
  width: 320,
  height: 320,
  frames: 24,
  delay: 90,
  draw(time) {
    const breath = swing(time)
    // Three specks rise from y 184 to 76, a third of the loop apart. The remainder sends each one
    // back to the bottom, and the radius goes from 3 to 8 halfway up and back to 3. They are drawn
    // before the box, so it covers them where they overlap.
    const speck = repeat(3, (index) => {
      const way = (time + index / 3) % 1
      const x = 160 + Math.sin(way * 5 + index * 2) * 22
      const color = mix(colors.main, softCyan, Math.abs(way * 2 - 1))
      return `<circle cx="${x}" cy="${184 - way * 108}" r="${3 + 5 * Math.sin(Math.PI * way)}" fill="${color}"/>`
    })
    // The whole scene is raised by 24, stage included, so box and floor keep their places relative
    // to each other. The lift stays between 0.55 and 1.
    return `<g transform="translate(0 -24)">${stage(320, 320, speck + emptyBox(160, 204, 188, { lift: 0.55 + breath * 0.45 }))}</g>`
  },
}

const offline = {
  width: 236,
  height: 177,
  frames: 24,
  delay: 90,
  draw(time) {
    // Half of the movement between plug and socket: both shift outwards by this amount, from 4 at
    // the start of the loop to 11 in the middle.
    const apart = 4 + swing(time) * 7
    const line = 5
    const blink = time > 0.82 && time < 0.9
    const eyes = blink
      ? `<path d="M96 66h8M132 66h8" ${lines(colors.white, line)}/>`
      : `<path d="M100 62v7M136 62v7" ${lines(colors.white, line)}/>`
    // A delay of half a loop turns the swing upside down, so the spark shows while the plain swing
    // is below 0.45, when plug and socket are closest.
    const spark =
      swing(time, 0.5) > 0.55
        ? `<path d="M118 127v-8M107 130l-5-6M129 130l5-6" ${lines(colors.orange, 4)}/>`
        : ''
    // Side is -1 for left and 1 for right and mirrors the curve. The outer end stays fixed, 108
    // from the middle, while the inner end lies at 34 + apart and so keeps touching the moving
    // plug or socket.
    const cable = (side) =>
      `<path d="M${118 + side * 108} 164q${-side * 30} 3 ${-side * 46}-9t${-side * (28 - apart)}-10" ${lines(colors.mainDark, line)}/>`
    // The floor is left out because at y 159 it would cut across the cables.
    return stage(
      236,
      177,
      `${cloud(118, 66, 136, { color: colors.main })}
      ${eyes}<path d="M108 86q10-9 20 0" ${lines(colors.white, line)}/>
      ${cable(-1)}${cable(1)}
      <path d="M${102 - apart} 141h12M${102 - apart} 150h12" ${lines(colors.mainDark, 4)}/>
      <rect x="${82 - apart}" y="134" width="20" height="23" rx="6" fill="${colors.mainDark}"/>
      <rect x="${126 + apart}" y="132" width="26" height="27" rx="7" fill="${colors.mainDark}"/>
      ${spark}`,
      { floor: false },
    )
  },
}

/**
 * Dashes of length 1 with round caps appear as dots, and the gap grows with the line width so that
 * they stay apart.
 */
const invitation = still(312, 192, (line) =>
  stage(
    312,
    192,
    `${sun(218, 42, 62)}
    ${cloud(244, 86, 62)}
    <path d="M48 138C76 140 96 124 106 100" stroke-dasharray="1 ${line * 2.2}" ${lines(colors.main, line * 0.8)}/>
    ${plane(134, 70, 104, { angle: -16 })}
    ${suitcase(198, 126, 92)}`,
  ),
)

/**
 * The dotted trail ends near 264, 60, just before the butterfly at 290, 54. The butterfly is drawn
 * around its own origin with mirrored halves, so it can be moved, turned or scaled through the
 * transform alone.
 */
const emptyPurse = still(345, 250, (line) =>
  stage(
    345,
    250,
    `${purse(172, 170, 150, { open: 1 })}
    <path d="M206 100c8-30 30-6 24-30-4-14 16-16 34-10" stroke-dasharray="1 ${line * 1.8}" ${lines(colors.mainDark, line * 0.6)}/>
    <g transform="translate(290 54) rotate(18) scale(1.15)">
      <path d="M0 0C-6-22-30-20-24-4-21 5-8 6 0 0ZM0 0C6-22 30-20 24-4 21 5 8 6 0 0Z" fill="${colors.orange}"/>
      <path d="M0 0C-4 14-20 15-16 5ZM0 0C4 14 20 15 16 5Z" fill="${colors.yellow}"/>
      <path d="M0-8V8" ${lines(colors.mainDark, line * 0.7)}/>
    </g>
    ${happyFace(146, 182, 50, { line: line * 0.9 })}`,
  ),
)

/**
 * The same outline is used twice: filled below the sand and stroked above it, so that the line
 * covers the edges of the sand.
 */
const hourglass = still(202, 168, (line) => {
  const glass = 'M70 36h62c0 28-22 34-22 48s22 20 22 48H70c0-28 22-34 22-48S70 64 70 36Z'
  return stage(
    202,
    168,
    `<g transform="translate(0 5)"><path d="${glass}" fill="${colors.white}"/>
    <path d="M74 128c3-16 15-24 27-24s24 8 27 24Z" fill="${colors.yellow}"/>
    <path d="${glass}" ${lines(colors.main, line * 1.2)}/>
    <path d="M62 30h78M62 138h78" ${lines(colors.mainDark, line * 2.6)}/></g>`,
  )
})

/**
 * The white disc is 5 wider than the orange one and sets the tick off from the card behind it.
 */
const exchanged = still(320, 240, (line) =>
  stage(
    320,
    240,
    `${sparkle(66, 60, 34)}${sparkle(264, 58, 42)}${sparkle(222, 28, 20)}${sparkle(290, 150, 20)}
    ${sparkle(98, 26, 18, { color: colors.orange })}${sparkle(34, 140, 18, { color: colors.orange })}
    <g transform="rotate(-6 160 128)">
      <rect x="76" y="78" width="168" height="108" rx="14" fill="${colors.main}"/>
      <path d="M76 104h168v20H76Z" fill="${shade(colors.main, 0.25)}"/>
      <path d="M94 146h62M94 164h38" ${lines(tint(colors.main, 0.6), line)}/>
    </g>
    ${pointsCoin(92, 192, 48)}
    <circle cx="226" cy="172" r="32" fill="${colors.white}"/><circle cx="226" cy="172" r="27" fill="${colors.orange}"/>
    <path d="M214 173l9 9 16-18" ${lines(colors.white, line)}/>`,
  ),
)

export const states = {
  'sorry.png': sorry,
  'sorry2.png': sorryList,
  'icon_blank@2x.gif': blank,
  'icon_no_internet@2x.gif': offline,
  'null-result.png': invitation,
  'no-cashback-detail.png': emptyPurse,
  'award-expired.png': hourglass,
  'exchange-success.png': exchanged,
}
