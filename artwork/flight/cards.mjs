/*
 * Describes cards, a coupon, an award board and stamps as objects with a size and a `draw`
 * function that returns SVG markup on demand. The card drawings keep their outline in one string
 * and use it both as the painted shape and as the clip for the decoration, so the two can't drift
 * apart. Decoration goes inside the clip; borders and sparkles follow it and lie on top.
 */
import { colors } from '../kit.mjs'
import { coin, mix, planeMark, shade, sparkle, tint } from '../motifs.mjs'
import { clip, gradient, lines, repeat, text } from './parts.mjs'

const gold = [
  [tint(colors.yellow, 0.72), 0],
  [tint(colors.yellow, 0.3), 0.55],
  [mix(colors.yellow, colors.orange, 0.28), 1],
]

/** Confetti on fixed places, so that every run writes the same picture. */
const confetti = (places, palette) =>
  places
    .map(([x, y, angle], index) => {
      const color = palette[index % palette.length]
      // Each third place becomes a dot, which ignores its angle. With a palette of three, as in
      // both calls, dots and colours keep step, so the dots take the last colour: white on the
      // pass, yellow on the board.
      return index % 3 === 2
        ? `<circle cx="${x}" cy="${y}" r="4.500" fill="${color}"/>`
        : `<rect x="${x - 7}" y="${y - 3}" width="14" height="6" rx="3" fill="${color}" transform="rotate(${angle} ${x} ${y})"/>`
    })
    .join('')

const passCard = {
  width: 662,
  height: 352,
  draw() {
    // Has no fill of its own, so it takes the gold from the group around it and can serve as a
    // clip as well.
    const card = '<rect width="662" height="352" rx="24"/>'
    // The border is inset by 1 and is 2 thick, so it stays wholly inside the frame. The rings grow
    // from radius 90 to 310, and the clip trims what passes the card's edge.
    return `${gradient('gold', gold)}<g fill="url(#gold)">${card}</g>
    ${clip(
      'card',
      card,
      `<g fill="none" stroke="${colors.white}" stroke-opacity="0.32" stroke-width="2">${repeat(6, (index) => `<circle cx="620" cy="40" r="${90 + index * 44}"/>`)}</g>
      ${planeMark(566, 84, 120, { color: colors.white, angle: 52 })}
      <path d="M0 300Q190 250 380 296T662 270V352H0Z" fill="${colors.white}" fill-opacity="0.24"/>
      ${confetti(
        [
          [420, 34, 20],
          [470, 132, -30],
          [396, 96, 0],
          [640, 170, 60],
          [352, 30, -20],
          [500, 26, 0],
          [612, 196, 30],
          [444, 78, 75],
        ],
        [colors.orange, colors.main, colors.white],
      )}`,
    )}
    ${sparkle(470, 60, 26, { color: colors.white })}
    <rect x="1" y="1" width="660" height="350" rx="23" fill="none" stroke="${colors.white}" stroke-opacity="0.5" stroke-width="2"/>`
  },
}

const balanceCard = {
  width: 690,
  height: 420,
  draw() {
    const card = '<rect width="690" height="420" rx="24"/>'
    return `${gradient('ground', [
      ['#14a8c4', 0],
      [colors.mainDark, 0.6],
      [colors.violet, 1],
    ])}<g fill="url(#ground)">${card}</g>
    ${clip(
      'card',
      card,
      `<g fill="${colors.white}" fill-opacity="0.07"><circle cx="640" cy="30" r="190"/><circle cx="640" cy="30" r="120"/><circle cx="40" cy="440" r="150"/></g>`,
    )}
    ${coin(612, 84, 60)}${coin(560, 52, 34)}${sparkle(646, 136, 20)}`
  },
}

/** White paper with a coloured head and a stub below the tear line. */
const coupon = {
  width: 690,
  height: 300,
  draw() {
    const notch = 14
    const tear = 214
    // With `tear` 214 and `notch` 14 the right side stops at 200, an arc bites inwards, and the
    // side goes on from 228; the left side does the same on its way up. The inset of 2 leaves room
    // for the line around it.
    const outline = `M20 2H670Q688 2 688 20V${tear - notch}a${notch} ${notch} 0 0 0 0 ${notch * 2}V280Q688 298 670 298H20Q2 298 2 280V${tear + notch}a${notch} ${notch} 0 0 0 0-${notch * 2}V20Q2 2 20 2Z`
    // The outline is filled first, then clips head and stub, and is stroked last so that neither
    // covers the line. The stub's rectangle runs to y 304 and relies on the clip to end at the
    // paper's edge.
    return `${gradient('head', [
      ['#28c8dc', 0],
      [colors.mainDark, 1],
    ])}<path d="${outline}" fill="${colors.white}"/>
    ${clip(
      'paper',
      `<path d="${outline}"/>`,
      `<rect width="690" height="12" fill="url(#head)"/><rect y="${tear}" width="690" height="90" fill="${tint(colors.mainLight, 0.6)}"/>
      ${planeMark(610, 138, 150, { color: tint(colors.mainLight, 0.55), angle: 52 })}`,
    )}
    <path d="M30 ${tear}H660" fill="none" stroke="${tint(colors.main, 0.55)}" stroke-width="2" stroke-dasharray="10 8"/>
    <path d="${outline}" fill="none" stroke="${tint(colors.main, 0.7)}" stroke-width="2"/>`
  },
}

const awardBoard = {
  width: 670,
  height: 220,
  // Twenty lamps step by 32.1 from x 30 to 639.9, which leaves equal margins in 670. The lower row
  // swaps the two colours.
  draw: () => `${gradient('frame', [
    [colors.orange, 0],
    [colors.red, 1],
  ])}
    <rect width="670" height="220" rx="24" fill="url(#frame)"/>
    ${repeat(20, (index) => `<circle cx="${30 + index * 32.1}" cy="9" r="4" fill="${index % 2 ? colors.white : colors.yellow}"/><circle cx="${30 + index * 32.1}" cy="211" r="4" fill="${index % 2 ? colors.yellow : colors.white}"/>`)}
    <rect x="18" y="18" width="634" height="184" rx="14" fill="${tint(colors.yellow, 0.86)}"/>
    ${confetti(
      [
        [44, 46, 30],
        [76, 170, -30],
        [40, 112, 0],
        [622, 52, -40],
        [598, 172, 20],
        [632, 120, 0],
        [112, 38, 70],
        [556, 38, 10],
      ],
      [colors.orange, colors.main, colors.yellow],
    )}
    ${sparkle(60, 78, 28)}${sparkle(606, 90, 34)}`,
}

const stamp = (label, size, spread) => ({
  width: 186,
  height: 158,
  draw() {
    const color = shade(colors.red, 0.12)
    // `letter-spacing` is put into the first `<text` of the finished markup. If the `text` helper
    // began its tag differently, the replacement would do nothing and raise no error. The turn is
    // around 93,79, the middle of both frame and border.
    return `<g transform="rotate(-18 93 79)" opacity="0.92">
      <rect x="12" y="42" width="162" height="74" rx="14" ${lines(color, 5)}/><rect x="21" y="51" width="144" height="56" rx="8" ${lines(color, 2)}/>
      ${text(93, 79 + size * 0.36, size, label, { color, anchor: 'middle' }).replace('<text', `<text letter-spacing="${spread}"`)}
    </g>`
  },
})

/**
 * Both stamps come from one function; the longer English word gets a smaller size and tighter
 * spacing to fit the same border.
 */
export const cards = {
  'card@2x.png': passCard,
  'cashback.png': balanceCard,
  'coupon.png': coupon,
  'award-board.png': awardBoard,
  'guoqi_EN@2x.png': stamp('EXPIRED', 29, 1),
  'guoqi_ZH@2x.png': stamp('已过期', 40, 4),
}
