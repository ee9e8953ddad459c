import { colors, lineWidth } from '../kit.mjs'
import { clip, gradient, lines, repeat, softCyan, stage, text } from '../flight/parts.mjs'
import { cloud, coin, mix, purse, sadFace, shade, sparkle, sun, tint } from '../motifs.mjs'
import { footprint } from './signs.mjs'

/**
 * The drawing is made only when draw is called. It gets the line width that suits its shorter
 * side: 208 by 200 gives 5.
 */
const still = (width, height, draw) => ({ width, height, draw: () => draw(lineWidth(width, height)) })

const ground = (width, height, fill) => `<path d="M0 0h${width}v${height}H0Z" fill="${fill}"/>`

/**
 * The house runs from x 62 to 146, so name, face and door share the middle at 104. Whoever moves
 * the house has to move them too.
 */
const sorry = still(208, 200, (line) =>
  stage(
    208,
    200,
    `${cloud(160, 58, 54)}
    <path d="M40 176v-56q0-6 6-6h24v62ZM138 176v-74h24q6 0 6 6v68Z" fill="${tint(colors.main, 0.6)}"/>
    <path d="M62 176V48q0-8 8-8h68q8 0 8 8v128Z" fill="${colors.main}"/>
    ${text(104, 62, 14, 'HOTEL', { anchor: 'middle' })}
    ${sadFace(104, 106, 62, { line })}
    <path d="M90 176v-18q0-5 5-5h18q5 0 5 5v18Z" fill="${colors.orange}"/>`,
  ),
)

/**
 * The last step, index 6, has the heading 6 + 6 * 14 = 90, which ends the quarter circle.
 */
const STEPS = 7

/** A trail that comes from the lower left and fades on its way. */
const noFootprints = still(255, 200, (line) => {
  // The feet walk clockwise round the point (187, 166), the left ones on the outer circle of 116
  // and the right ones on the inner one of 92. Step 0 lands near (72, 154) and points almost
  // straight up; step 6 lands at (187, 50) and points right. The colour share grows from 0.35 to
  // 0.83 and would pass 1 from index 9 on.
  const step = (index) => {
    const heading = 6 + index * 14
    const left = index % 2 === 0
    const radius = left ? 116 : 92
    const x = 187 - radius * Math.cos((heading * Math.PI) / 180)
    const y = 166 - radius * Math.sin((heading * Math.PI) / 180)
    return footprint(x, y, 42, {
      angle: heading,
      left,
      color: mix(colors.main, softCyan, 0.35 + index * 0.08),
    })
  }
  return `<circle cx="127" cy="100" r="88" fill="${softCyan}"/>
    <circle cx="30" cy="62" r="${line * 1.1}" fill="${colors.orange}"/><circle cx="228" cy="80" r="${line * 1.5}" fill="${colors.mainLight}"/>
    ${repeat(STEPS, step)}`
})

const balanceCard = still(690, 420, () => {
  const top = shade(mix(colors.main, colors.mainDark, 0.75), 0.2)
  // Waves start from y 262, 316 and 370 and are filled down to the lower edge, so they must be
  // drawn from top to bottom or the first would hide the others. The last has share 3/3, plain
  // violet.
  const wave = (index) => {
    const y = 262 + index * 54
    return `<path d="M0 ${y + 30}C130 ${y - 30} 250 ${y + 70} 400 ${y + 20}S600 ${y - 60} 690 ${y - 50}V420H0Z" fill="${mix(top, colors.violet, (index + 1) / 3)}"/>`
  }
  return clip(
    'card',
    '<rect width="690" height="420" rx="20"/>',
    `${ground(690, 420, top)}<circle cx="610" cy="20" r="150" fill="${tint(top, 0.07)}"/><circle cx="610" cy="20" r="90" fill="${tint(top, 0.14)}"/>
    ${repeat(3, wave)}${purse(588, 332, 120)}${coin(612, 258, 40)}${coin(562, 246, 26)}`,
  )
})

/**
 * (x, y) is the foot of the trunk, not the middle as with the motifs. The trunk is 88 units high
 * on a grid of 100, so a height of 130 puts the crown about 114 above the foot.
 */
const palm = (x, y, height) =>
  `<g transform="translate(${x} ${y}) scale(${height / 100})">
    <path d="M0 0C2-30 0-60 8-88" ${lines('#9fd6cf', 6)}/>
    <path d="M8-88c-14-14-32-12-42 4M8-88c-10-20-26-24-40-18M8-88c2-18 16-26 30-22M8-88c14-12 32-8 40 6M8-88c10-2 22 8 24 24M8-88c-12 0-20 10-22 24" ${lines('#9fd6cf', 7)}/></g>`

/**
 * Fills row by row: with 4 columns, index 5 is the second window of the second row, 34 to the
 * right and 38 down from (x, y).
 */
const windows = (x, y, columns, rows) =>
  repeat(
    columns * rows,
    (index) =>
      `<rect x="${x + (index % columns) * 34}" y="${y + Math.floor(index / columns) * 38}" width="20" height="24" rx="4" fill="#e4f6fa"/>`,
  )

/** The sky is deeper at the top, where white buttons lie on it. */
const missingPicture = still(
  750,
  505,
  () =>
    `${gradient(
      'sky',
      [
        ['#66bfd3', 0],
        ['#b5e2ec', 0.35],
        ['#f0fafc', 0.85],
      ],
      { down: true },
    )}${ground(750, 505, 'url(#sky)')}
    ${sun(585, 150, 130, { color: '#fdf3cf' })}${cloud(150, 170, 170, { color: '#f3fbfd' })}${cloud(500, 225, 110, { color: '#f3fbfd' })}
    <path d="M0 400c90-70 190-80 290-40s250-50 460 10v135H0Z" fill="#d3eef4"/>
    <path d="M236 430V300q0-8 8-8h80v138ZM428 430V262q0-8 8-8h76q8 0 8 8v168Z" fill="#b4e0ea"/>
    <path d="M296 430V196q0-12 12-12h134q12 0 12 12v234Z" fill="#98d3e1"/>
    ${windows(316, 208, 4, 5)}${windows(476, 276, 1, 3)}${windows(258, 314, 1, 2)}
    <path d="M354 430v-22q0-6 6-6h30q6 0 6 6v22Z" fill="#f6fcfd"/>
    <path d="M0 428h750v77H0Z" fill="#c3e7ef"/><path d="M0 462c120-16 250 12 380 0s250-10 370 0v43H0Z" fill="#d8f1f6"/>
    ${palm(186, 432, 130)}${palm(580, 432, 110)}`,
)

/**
 * The order hides the joints: the blanket covers the lower 8 units of the pillows, and the
 * mattress covers the tops of the legs.
 */
const missingRoom = still(
  160,
  160,
  () =>
    `${ground(160, 160, softCyan)}<path d="M0 100h160v60H0Z" fill="${colors.mainLight}"/>
    <path d="M32 106v12M128 106v12" ${lines(shade(colors.main, 0.3), 6)}/>
    <path d="M32 90V42q0-10 10-10h76q10 0 10 10v48Z" fill="${shade(colors.main, 0.15)}"/>
    <rect x="43" y="50" width="34" height="26" rx="8" fill="${colors.white}"/><rect x="83" y="50" width="34" height="26" rx="8" fill="${colors.white}"/>
    <path d="M24 90V78q0-10 10-10h92q10 0 10 10v12Z" fill="${tint(colors.main, 0.5)}"/>
    <path d="M24 88h112v16q0 6-6 6H30q-6 0-6-6Z" fill="${colors.main}"/>`,
)

/**
 * The tag, its string and the star turn together round (80, 84). The string ends above the
 * picture, so the upper edge cuts it and the tag seems to hang from outside.
 */
const specialRate = still(
  160,
  160,
  () =>
    `${gradient('warm', [
      [colors.yellow, 0],
      [colors.orange, 1],
    ])}${ground(160, 160, 'url(#warm)')}
    <circle cx="80" cy="82" r="62" fill="${colors.white}" fill-opacity=".22"/>
    <g transform="rotate(-14 80 84)">
      <path d="M42 66 74 37q6-5 12 0l32 29q4 4 4 9v45q0 8-8 8H46q-8 0-8-8V75q0-5 4-9Z" fill="${colors.white}"/>
      <circle cx="80" cy="57" r="7" fill="${colors.orange}"/><path d="M80 57C78 30 90 10 112-10" ${lines(colors.red, 4)}/>
      <path d="M80 75l6.5 13.2 14.5 2.1-10.5 10.2 2.5 14.5L80 108.2 67 115l2.5-14.5L59 90.3l14.5-2.1Z" fill="${colors.red}" stroke="${colors.red}" stroke-width="3" stroke-linejoin="round"/>
    </g>
    ${sparkle(134, 44, 22, { color: colors.white })}${sparkle(24, 128, 16, { color: colors.white })}`,
)

/**
 * Streets start and end outside the picture, so no line end shows. The pin's tip and its shadow
 * share the point (76, 106) and have to move together.
 */
const map = still(
  150,
  150,
  () =>
    `${ground(150, 150, '#eef1f0')}
    <path d="M0 0h46l-8 44L0 52ZM104 92l46-12v70h-54Z" fill="#cdeedf"/><path d="M0 118c30-10 46 6 60 32H0Z" fill="#bfe8f1"/>
    <path d="M-5 60 155 20M30 155 60-5M-5 108 155 74M92 155 118-5" ${lines(colors.white, 8)}/>
    <path d="M76 40l10 46M124 30l-6 50M5 30l40 20" ${lines(colors.white, 4)}/>
    <ellipse cx="76" cy="106" rx="13" ry="4.5" fill="${colors.ink}" fill-opacity=".2"/>
    <path d="M76 106C62 88 51 76 51 61a25 25 0 0 1 50 0c0 15-11 27-25 45Z" fill="${colors.orange}"/><circle cx="76" cy="61" r="10" fill="${colors.white}"/>`,
)

/**
 * The ending of the name chooses the format: .jpg is written as JPEG, the others here as PNG.
 */
export const scenes = {
  'sorry2.png': sorry,
  'historical-none.png': noFootprints,
  'cashback.png': balanceCard,
  'detail-img-bg.jpg': missingPicture,
  'room-default.png': missingRoom,
  'special-rate-pic.png': specialRate,
  'map-thumbnail.png': map,
}
