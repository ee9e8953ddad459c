/*
 * Composes hotel pictures, outdoor views and rooms alike, as plain strings of SVG markup on a
 * canvas 750 wide and 500 high. Small drawing functions return such strings, a scene joins them
 * with `+`, and the closing array exports the finished scenes, built once while the module loads.
 * SVG paints in the order of the markup, so what is joined later covers what came before:
 * backgrounds lead, foregrounds follow. Positions are canvas coordinates with y growing downwards.
 * The place in the exported array matters, because the script that writes the files numbers them
 * by it.
 */
import { cloud, shade, sun, tint } from '../motifs.mjs'
import { repeat } from '../flight/parts.mjs'
import { box, disc, fade, inside, line, palm, pine, shape, tree } from './shapes.mjs'

/**
 * Sky colours run from top to bottom. `fade` spaces them evenly, so two colours sit at 0 and 1,
 * and three at 0, 0.5 and 1.
 */
const DAY = ['#8fd4ee', '#e6f7fb']
const EVENING = ['#7b77c4', '#f7b6a0', '#ffe1c2']
const NIGHT = ['#1d2756', '#4a4f9b', '#8a7fc0']
/**
 * Shared by lit windows, the default of `glow` and the panes of the lodge, so a change here alters
 * the light in several scenes at once.
 */
const LAMP = '#ffe39a'

/**
 * Fills the whole canvas with opaque colour and therefore has to be the first part of a scene;
 * anything joined before it would vanish.
 */
const sky = (colors) => fade(0, 0, 750, 500, colors)

/** Rows of windows; `lit` answers whether a window has its light on. */
const windows = (x, y, columns, rows, { wide, high, stepX, stepY, glass, lit = () => false }) =>
  repeat(columns * rows, (index) => {
    // The index runs row by row from the top left: with 5 columns, index 7 is column 2 of row 1.
    const column = index % columns
    const row = Math.floor(index / columns)
    // Unlit panes take one of seven tints from 0 to 0.36 by a fixed rule, so they vary without
    // chance and a new run gives the same picture. Column 2 of row 1 gives 11 % 7 = 4, a tint of
    // 0.24.
    const color = lit(column, row) ? LAMP : tint(glass, ((column * 3 + row * 5) % 7) * 0.06)
    // The steps count from edge to edge, not from pane to pane: 22 wide with a step of 31 leaves a
    // gap of 9.
    return box(x + column * stepX, y + row * stepY, wide, high, color, 2)
  })

/**
 * Houses start 62 apart from x -10 and end at y 430, below the top of the street that later hides
 * their feet. Those at index 0, 3, 6 and so on are 66 wide and overlap the next by 4; the others
 * leave a gap of 10. Thirteen heights reach x 800; with twelve the row would stop at 724, short of
 * the right edge.
 */
const skyline = (color, heights) =>
  heights
    .map((height, index) => box(index * 62 - 10, 420 - height, index % 3 ? 52 : 66, height + 10, color, 3))
    .join('')

/**
 * Must follow the buildings, whose walls go down to 420 or further: the road starts at 418 and
 * cuts them off in one straight line.
 */
const street = (color) =>
  box(0, 418, 750, 82, color) +
  box(0, 418, 750, 14, tint(color, 0.35)) +
  line('M30 468H720', tint(color, 0.5), 4, '34 30')

/**
 * The front hangs from y + 10 down to the street at 418, so y has to stay below 408 or its height
 * turns negative. The three posts stand a third of the front apart, counted from its left edge:
 * for x 300 and width 150 at 310, 353.3 and 396.7.
 */
const canopy = (x, y, width, color, light) =>
  box(x, y, width, 10, color, 3) +
  box(x + 10, y + 10, width - 20, 418 - y - 10, light) +
  repeat(3, (index) => box(x + 10 + ((width - 20) / 3) * index, y + 10, 3, 418 - y - 10, color))

/**
 * The side building overlaps the tower by 4 and is joined first, so the tower stands in front. The
 * tower's window grid ends at y 98 + 7 * 35 + 24 = 367, just above the canopy at 376; another row
 * would run into it.
 */
const cityTower =
  sky(DAY) +
  cloud(130, 110, 150, { color: '#fff' }) +
  cloud(640, 170, 120, { color: '#fff' }) +
  skyline('#c3e5ef', [110, 170, 130, 210, 150, 240, 190, 150, 230, 170, 120, 200, 140]) +
  box(470, 250, 130, 170, '#dfeaf0') +
  windows(484, 268, 4, 4, { wide: 18, high: 24, stepX: 28, stepY: 36, glass: '#7fc3d8' }) +
  box(268, 76, 206, 344, '#f8fbfc') +
  box(268, 76, 28, 344, '#dbe9ef') +
  box(300, 58, 150, 20, '#3296d2', 3) +
  windows(310, 98, 5, 8, { wide: 22, high: 24, stepX: 31, stepY: 35, glass: '#6dbcd6' }) +
  canopy(300, 376, 150, '#3296d2', '#c9edf5') +
  street('#aebfc8') +
  tree(210, 424, 96) +
  tree(530, 424, 84, '#6cc49a') +
  tree(610, 424, 104)

/**
 * The solid sun ends at y 262, exactly where the sea begins, while its halo reaches 288 and loses
 * its lower part to the water joined after it. The glints shrink from 60 to 30 as they come
 * nearer, and the remainder of 120 scatters their starts.
 */
const beachResort =
  sky(EVENING) +
  disc(600, 210, 78, '#fff0cf', 0.35) +
  disc(600, 210, 52, '#fff0cf') +
  fade(0, 262, 750, 110, ['#8f9bd0', '#6fb7cf']) +
  repeat(6, (index) =>
    line(`M${500 + ((index * 47) % 120)} ${276 + index * 14}h${60 - index * 6}`, '#ffe1c2', 3),
  ) +
  shape('M0 360C160 330 330 372 480 352S700 350 750 362V500H0Z', '#f5ddba') +
  repeat(4, (index) => {
    // The step equals the height of a storey, 50, so the four storeys stack without a gap from y
    // 168 to 368.
    const y = 168 + index * 50
    // Each storey is 44 wider than the one above, just more than the 43 between windows, which
    // makes room for one more window. The top one has 5, ending at x 336 inside a wall that ends
    // at 350.
    const width = 230 + index * 44
    return (
      box(120, y, width, 50, '#fffaf4') +
      box(120, y + 40, width + 12, 10, '#f0d9c4', 3) +
      windows(136, y + 8, 5 + index, 1, {
        wide: 28,
        high: 30,
        stepX: 43,
        stepY: 0,
        glass: '#8fb9cf',
        // Adding the storey's index moves the lit windows one column to the left per storey:
        // columns 0 and 3 on top, 2 and 5 below.
        lit: (column) => (column + index) % 3 === 0,
      })
    )
  }) +
  shape('M110 168h252l-26-26H136Z', '#e98f6f') +
  shape('M0 402C200 372 420 420 750 392V500H0Z', '#ecca9c') +
  fade(210, 416, 330, 44, ['#7fd6e0', '#4fbcd2'], { radius: 22 }) +
  line('M250 432h70M400 442h90', '#c9f1f4', 3) +
  palm(86, 452, 230) +
  palm(600, 440, 210, { lean: -0.14 })

/**
 * The snow caps repeat the peaks of the mountain outline at (150, 110) and (420, 150), so a moved
 * peak needs its cap moved too. The wall's board lines come before windows and door, which would
 * otherwise be crossed by them. The path at the end starts with the door's own x 358 and width 54.
 */
const mountainLodge =
  sky(['#9cd6ea', '#f1fafb']) +
  shape('M-40 330 150 110 300 290 420 150 640 330 790 210V500H-40Z', '#a9cfdd') +
  shape('M150 110 214 187 178 178 152 200 122 172 96 174ZM420 150 478 198 440 196 416 214 376 196Z', '#fff') +
  shape('M0 350C150 300 300 330 420 310S640 300 750 340V500H0Z', '#8fcbb0') +
  pine(80, 400, 190) +
  pine(150, 412, 150, '#4b9c86') +
  pine(660, 400, 200) +
  pine(596, 412, 140, '#4b9c86') +
  box(250, 300, 270, 118, '#c48a5f') +
  repeat(5, (index) => line(`M250 ${318 + index * 22}H520`, '#b27a51', 2)) +
  shape('M222 306 385 150 548 306H506L385 192 264 306Z', '#7a4f3a') +
  shape('M264 306 385 192 506 306Z', '#dba679') +
  shape('M330 290 385 236 440 290Z', LAMP) +
  line('M385 236V290', '#7a4f3a', 5) +
  box(276, 326, 58, 46, LAMP, 3) +
  box(438, 326, 58, 46, LAMP, 3) +
  line('M305 326v46M467 326v46', '#7a4f3a', 4) +
  box(358, 336, 54, 82, '#7a4f3a', 4) +
  disc(402, 380, 4, LAMP) +
  shape('M0 414C200 396 520 402 750 416V500H0Z', '#a8dabd') +
  shape('M358 418h54l60 82H290Z', '#ecdcc0')

/**
 * The stars are scattered by remainders, which keeps them above y 210 and the same in each run:
 * index 5 lands at (115, 125) with radius 2.2. The crescent is a full moon partly covered by a
 * darker disc set 14 to the left and 8 up, so the two must move together.
 */
const nightTower =
  sky(NIGHT) +
  repeat(26, (index) => disc((index * 173) % 750, (index * 67) % 210, 1 + (index % 3) * 0.6, '#fff', 0.7)) +
  disc(620, 92, 34, '#fdf3cf') +
  disc(606, 84, 30, '#2c3669') +
  skyline('#333f7c', [130, 190, 150, 220, 170, 230, 180, 210, 160, 240, 190, 150, 200]) +
  box(290, 96, 190, 330, '#27305f') +
  box(290, 96, 190, 6, '#00bedc') +
  shape('M290 96 385 52 480 96Z', '#27305f') +
  line('M385 52V22', '#8a7fc0', 4) +
  disc(385, 20, 5, '#ff7846') +
  windows(306, 118, 5, 8, {
    wide: 22,
    high: 20,
    stepX: 34,
    stepY: 31,
    glass: '#46518f',
    // Leaves about one window in four dark, and the dark one moves a column to the right per row:
    // column 1 in row 0, column 2 in row 1, column 3 in row 2, then columns 0 and 4 in row 3.
    lit: (column, row) => (column * 5 + row * 3) % 4 !== 1,
  }) +
  box(240, 330, 50, 96, '#303a70') +
  box(480, 300, 60, 126, '#303a70') +
  canopy(310, 376, 150, '#00bedc', LAMP) +
  street('#3a4379') +
  shape('M310 432h150l50 68H260Z', LAMP, 0.22) +
  tree(200, 426, 90, '#3f7f86') +
  tree(580, 426, 100, '#3f7f86')

/**
 * Curved roof with its tips at height y and its ridge 42 higher. Widths scale with `half` but
 * heights are fixed, so a wider roof looks flatter. For middle 375 and half 176 the tips lie at x
 * 199 and 551. The ridge line spans 0.58 of `half` against 0.56 for the roof, to stick out a
 * little on both sides.
 */
const eave = (middle, y, half, color) =>
  shape(
    `M${middle - half} ${y}Q${middle - half * 0.72} ${y - 6} ${middle - half * 0.56} ${y - 42}H${middle + half * 0.56}Q${middle + half * 0.72} ${y - 6} ${middle + half} ${y}Q${middle} ${y - 14} ${middle - half} ${y}Z`,
    color,
  ) + line(`M${middle - half * 0.58} ${y - 42}H${middle + half * 0.58}`, tint(color, 0.25), 7)

/**
 * Here y is the middle of the body. The cord is drawn first and hidden by the body, so it shows
 * just above and below; the two bands sit on the body's upper and lower edge, 12 away from y.
 */
const lantern = (x, y) =>
  line(`M${x} ${y - 26}V${y + 24}`, '#c9803f', 3) +
  `<ellipse cx="${x}" cy="${y}" rx="14" ry="12" fill="#ea6969"/>` +
  line(`M${x - 7} ${y - 12}h14M${x - 7} ${y + 12}h14`, '#fac832', 3)

/**
 * The building is laid out around x 375, the middle of the canvas, so a change on one side needs
 * its match on the other. The upper wall ends at y 230 and the lower one starts at 252; the lower
 * roof, from 226 to 268, closes that gap and has to be joined after both.
 */
const courtyard =
  sky(['#f6c9a8', '#fdf0df']) +
  disc(580, 120, 44, '#fff7e6') +
  shape('M0 330C120 250 230 270 330 300S600 230 750 300V500H0Z', '#d9c9bd') +
  box(276, 150, 198, 80, '#b5694f') +
  windows(292, 168, 5, 1, { wide: 26, high: 44, stepX: 35, stepY: 0, glass: LAMP }) +
  eave(375, 160, 176, '#4b5d73') +
  box(200, 252, 350, 160, '#c67a5b') +
  windows(222, 284, 3, 1, { wide: 32, high: 74, stepX: 38, stepY: 0, glass: LAMP }) +
  windows(424, 284, 3, 1, { wide: 32, high: 74, stepX: 38, stepY: 0, glass: LAMP }) +
  box(340, 292, 70, 120, '#7a3f35') +
  line('M375 292V412', '#a85a49', 4) +
  eave(375, 268, 268, '#42536a') +
  lantern(318, 304) +
  lantern(432, 304) +
  box(170, 408, 410, 14, '#e4d5c7') +
  box(150, 420, 450, 14, '#d2c1b2') +
  box(0, 432, 750, 68, '#eadfd3') +
  shape('M320 434h110l46 66H274Z', '#d8c8b8') +
  tree(100, 440, 170, '#e79b86') +
  tree(664, 440, 150, '#7fb594')

/**
 * Serves as the clipping outline of the facade. Its foot at 420 lies under the street, so the cut
 * edge never shows.
 */
const ARC = 'M190 420V210C260 120 470 90 560 190V420Z'

/**
 * The bands run from x 180 to 570, past the outline on both sides, and rely on the clipping to end
 * at the glass. Their ends climb by 34 but their control points by 39, so the bow grows from 40 at
 * the bottom to 75 at the top. The last box has an alpha of about half, which lets the bands show
 * through the shaded side.
 */
const glassArc =
  sky(['#7cc8e6', '#dff4f9']) +
  cloud(560, 90, 160, { color: '#fff' }) +
  skyline('#b9deea', [150, 110, 180, 130, 160, 120, 200, 140, 190, 230, 160, 180, 130]) +
  inside(
    ARC,
    box(190, 60, 370, 360, '#4fb3d0') +
      repeat(8, (index) =>
        line(`M180 ${394 - index * 34}Q375 ${354 - index * 39} 570 ${394 - index * 34}`, '#d9f2f8', 8),
      ) +
      repeat(6, (index) => line(`M${243 + index * 53} 420V90`, '#8fd2e4', 3)) +
      box(190, 60, 50, 360, '#3a98bd80'),
  ) +
  canopy(300, 370, 150, '#f8fbfc', '#e8fafd') +
  street('#b3c4cc') +
  tree(130, 424, 110, '#6cc49a') +
  tree(620, 424, 120)

/** Wall and floor of a room with a skirting between them. */
const room = (wall, floor, at = 350) =>
  fade(0, 0, 750, at, [tint(wall, 0.12), wall]) +
  box(0, at, 750, 500 - at, floor) +
  box(0, at - 8, 750, 10, tint(wall, 0.55))

/**
 * Two see-through discs lie on each other, so the middle is stronger than the rim: 1 - 0.82 * 0.78
 * gives an opacity of about 0.36 against 0.18.
 */
const glow = (x, y, radius, color = LAMP) =>
  disc(x, y, radius, color, 0.18) + disc(x, y, radius * 0.6, color, 0.22)

/**
 * Here y is the lower edge of the shade, and the stem goes 24 further down. On a table with its
 * top at 342, a lamp at y 320 ends at 344 and so touches the wood.
 */
const lamp = (x, y, color = '#fff1c9') =>
  glow(x, y - 14, 56) +
  shape(`M${x - 12} ${y - 30}h24l9 30h-42Z`, color) +
  line(`M${x} ${y}v24`, '#b08d6a', 4)

/**
 * The hills scale with the frame, so any size keeps the same picture. Some minus signs are written
 * into the path text itself, which means that width and height must be positive.
 */
const frame = (x, y, width, height, color) =>
  box(x, y, width, height, '#fff', 3) +
  box(x + 7, y + 7, width - 14, height - 14, tint(color, 0.75)) +
  shape(
    `M${x + 7} ${y + height - 7}l${width * 0.3}-${height * 0.42} ${width * 0.22} ${height * 0.24} ${width * 0.16}-${height * 0.14}L${x + width - 7} ${y + height - 7}Z`,
    tint(color, 0.35),
  ) +
  disc(x + width * 0.7, y + height * 0.32, height * 0.08, '#fac832')

/** Bed from its foot end, `width` wide, standing on `floor`. */
const bed = (x, floor, width, color, wood) =>
  box(x - 10, floor - 172, width + 20, 130, wood, 14) +
  repeat(Math.round(width / 56), (index) =>
    line(`M${x + 18 + index * 56} ${floor - 160}V${floor - 96}`, shade(wood, 0.1), 3),
  ) +
  box(x, floor - 100, width, 86, '#fff', 14) +
  (width > 170 ? [0.1, 0.54] : [0.2])
    .map(
      (at) =>
        box(x + width * at, floor - 124, width > 170 ? width * 0.36 : width * 0.6, 44, '#f4f8fa', 16) +
        line(
          `M${x + width * at + 14} ${floor - 88}h${(width > 170 ? width * 0.36 : width * 0.6) - 28}`,
          '#d8e4ea',
          3,
        ),
    )
    .join('') +
  box(x - 4, floor - 76, width + 8, 66, tint(color, 0.25), 12) +
  box(x - 4, floor - 46, width + 8, 24, color) +
  line(`M${x + 12} ${floor - 8}v10M${x + width - 12} ${floor - 8}v10`, shade(wood, 0.3), 9)

/**
 * Here x is the left edge and the top lies 58 above the floor. A lamp belongs at x + 27, the
 * middle: 136 gives 163. Join the table first, since the lamp's stem overlaps it.
 */
const nightstand = (x, floor, wood) =>
  box(x, floor - 58, 54, 58, wood, 5) +
  line(`M${x + 20} ${floor - 38}h14M${x + 20} ${floor - 16}h14`, shade(wood, 0.3), 4)

/** Window with curtains; `view` is drawn inside a frame of the given size. */
const lookout = (x, y, width, height, view, curtain) => {
  // The same rectangle is used twice, as the clipping shape of the view and as the outline of the
  // white frame, so both fit exactly.
  const pane = `M${x} ${y}h${width}v${height}h-${width}Z`
  // The curtains follow the frame to cover its sides, and the rod comes last to cover their tops.
  // They hang from 14 above the pane to 22 below it: for y 70 and height 200, from 56 to 292. Keep
  // 44 free on both sides for the rod.
  return `${inside(pane, view)}
    ${line(`${pane}M${x + width / 2} ${y}v${height}`, '#fff', 8)}
    ${shape(`M${x - 34} ${y - 14}h48q4 ${height * 0.6}-14 ${height + 36}h-34Z`, curtain)}${shape(`M${x + width + 34} ${y - 14}h-48q-4 ${height * 0.6} 14 ${height + 36}h34Z`, curtain)}
    ${line(`M${x - 44} ${y - 14}h${width + 88}`, shade(curtain, 0.25), 6)}`
}

/**
 * Takes the same four numbers as the `lookout` around it, because a view is drawn in canvas
 * coordinates. The houses go on below the pane whatever their height, and the clipping of
 * `lookout` cuts them.
 */
const cityView = (x, y, width, height) =>
  fade(x, y, width, height, DAY) +
  repeat(8, (index) =>
    box(x + index * (width / 8), y + height - 30 - ((index * 37) % 70), width / 8 - 3, 110, '#9fcfdf'),
  )

/**
 * The horizon lies at 0.58 of the height: y 195 for a pane of 250 from y 50. The water box keeps
 * the full height and so overruns the pane, which makes this drawing fit for use inside a clipping
 * shape.
 */
const seaView = (x, y, width, height) =>
  fade(x, y, width, height, ['#8fd4ee', '#fdf0df']) +
  sun(x + width * 0.7, y + height * 0.3, 60, { color: '#fff3cf' }) +
  box(x, y + height * 0.58, width, height, '#4fb6cf') +
  line(`M${x + 20} ${y + height * 0.72}h60M${x + width * 0.55} ${y + height * 0.82}h70`, '#bfeaf2', 4)

/**
 * At 250 the bed is wider than 170 and gets two pillows, 90 wide at x 235 and 345, and four slats.
 * Its headboard spans x 200 to 470, which leaves 10 to the table on either side.
 */
const kingRoom =
  room('#cfe3ea', '#c9a98a') +
  lookout(540, 70, 150, 200, cityView(540, 70, 150, 200), '#8fb9c9') +
  frame(270, 60, 130, 84, '#3296d2') +
  bed(210, 400, 250, '#3296d2', '#a9805f') +
  nightstand(136, 400, '#b98e6a') +
  nightstand(480, 400, '#b98e6a') +
  lamp(163, 320) +
  lamp(507, 320) +
  `<ellipse cx="335" cy="446" rx="250" ry="26" fill="#e7d6c3"/>`

/**
 * A bed of 160 stays under the limit of 170 and gets a single pillow of 96, with three slats.
 * Window, beds and pictures mirror each other around x 375.
 */
const twinRoom =
  room('#f3e2d3', '#b99274') +
  lookout(310, 56, 130, 150, cityView(310, 56, 130, 150), '#e9a98f') +
  bed(120, 400, 160, '#ff9a76', '#9c6f52') +
  bed(470, 400, 160, '#ff9a76', '#9c6f52') +
  nightstand(348, 400, '#ad8162') +
  lamp(375, 320) +
  frame(150, 80, 96, 70, '#ff7846') +
  frame(504, 80, 96, 70, '#ff7846') +
  `<ellipse cx="375" cy="448" rx="290" ry="24" fill="#dcc0a9"/>`

/**
 * The sofa is layered from back to front: back, seat, arms, then cushions. The plant comes before
 * its pot so that the pot hides the foot of the trunk at y 440.
 */
const seaSuite =
  room('#e4eef0', '#d7bd9f', 360) +
  lookout(190, 50, 370, 250, seaView(190, 50, 370, 250), '#d4e6ea') +
  box(150, 330, 260, 44, '#5aa9c0', 16) +
  box(136, 352, 288, 62, '#6fbdd2', 18) +
  box(136, 336, 40, 78, '#4d9bb3', 16) +
  box(384, 336, 40, 78, '#4d9bb3', 16) +
  box(196, 326, 52, 40, '#fac832', 10) +
  box(320, 326, 52, 40, '#fff', 10) +
  line('M156 414v14M404 414v14', '#7a5a44', 8) +
  `<ellipse cx="520" cy="404" rx="62" ry="12" fill="#a9805f"/>` +
  line('M520 410v42M496 454h48', '#8a654a', 7) +
  box(506, 372, 28, 22, '#fff', 5) +
  palm(650, 440, 190, { lean: -0.05 }) +
  box(624, 410, 52, 46, '#e98f6f', 8) +
  `<ellipse cx="300" cy="456" rx="230" ry="22" fill="#efe3d3"/>`

/**
 * The upright joints stop at 372, where the skirting of a floor at 380 begins. Joints come before
 * the furniture, and the foam after the rim of the tub so that it spills over the edge.
 */
const bathroom =
  room('#d7edef', '#b7d3d8', 380) +
  repeat(11, (index) => line(`M${index * 75} 0V372`, '#e9f7f8', 3)) +
  repeat(6, (index) => line(`M0 ${index * 66 + 20}H750`, '#e9f7f8', 3)) +
  disc(520, 150, 74, '#fff') +
  disc(520, 150, 64, '#b9e3ec') +
  shape('M478 190 556 98a64 64 0 0 1 22 24L500 212Z', '#dff4f8') +
  box(430, 268, 180, 20, '#fff', 8) +
  box(442, 288, 156, 104, '#b98e6a', 6) +
  line('M520 300v80M500 336v12M540 336v12', '#8a654a', 4) +
  line('M520 266v-24q0-10 16-10', '#8fa9b3', 8) +
  shape('M110 300H390V330C390 376 360 398 320 398H180C140 398 110 376 110 330Z', '#fff') +
  box(96, 290, 308, 20, '#f4fbfc', 10) +
  line('M180 398v14M320 398v14', '#c3a27a', 9) +
  line('M134 290V226q0-16 22-16h10', '#8fa9b3', 8) +
  repeat(7, (index) => disc(210 + index * 26, 286 - (index % 3) * 9, 17 - (index % 2) * 5, '#f7fdfe')) +
  box(260, 96, 108, 12, '#a9805f', 4) +
  box(276, 72, 38, 24, '#ff9a76', 6) +
  box(320, 66, 34, 30, '#fff', 6) +
  `<ellipse cx="250" cy="446" rx="170" ry="20" fill="#e9f7f8"/>`

/**
 * The wall panel covers the middle of two of the four pillars. The figures end at y 290, where the
 * desk top starts, so desk and figures have to move together.
 */
const lobby =
  room('#e9dccb', '#d3bfa6', 370) +
  repeat(4, (index) => box(60 + index * 190, 0, 34, 366, '#d9c6af')) +
  box(170, 110, 410, 150, '#3f6f86', 10) +
  repeat(5, (index) => box(190 + index * 76, 126, 62, 118, ['#4f8ba5', '#5f9cb5'][index % 2], 6)) +
  repeat(3, (index) => {
    // The three lamps hang at x 265, 375 and 485, even on both sides of the middle.
    const x = 265 + index * 110
    // Cord, glow and bulb add the same offset, which hangs the middle lamp 20 lower; a change to
    // just one of them would tear the lamp apart.
    return (
      line(`M${x} 0V${40 + (index % 2) * 20}`, '#a9805f', 3) +
      glow(x, 58 + (index % 2) * 20, 46) +
      disc(x, 56 + (index % 2) * 20, 17, '#fff1c9')
    )
  }) +
  box(200, 290, 350, 18, '#8a654a', 6) +
  box(212, 308, 326, 92, '#a9805f', 4) +
  repeat(8, (index) => line(`M${236 + index * 40} 320v68`, '#96704f', 4)) +
  disc(375, 354, 22, '#00bedc') +
  line('M364 354l8 8 14-16', '#fff', 5) +
  `<circle cx="300" cy="248" r="15" fill="#f3c7a6"/><path d="M274 290q0-26 26-26t26 26Z" fill="#3296d2"/><path d="M285 246q0-16 15-16t15 16q-15-8-30 0Z" fill="#4a3a36"/>` +
  `<circle cx="450" cy="248" r="15" fill="#f0bd9a"/><path d="M424 290q0-26 26-26t26 26Z" fill="#3296d2"/><path d="M434 250q-2-22 16-22t16 22q-4-12-16-12t-16 12Z" fill="#6b4a3a"/>` +
  tree(110, 400, 130) +
  box(88, 376, 44, 42, '#fff', 6) +
  tree(640, 400, 130) +
  box(618, 376, 44, 42, '#fff', 6) +
  shape('M170 500 240 420H510L580 500Z', '#c96f5a', 0.5)

/**
 * The swim ring is a white dashed circle on an orange one. Radius 32 gives a length of about 201,
 * which holds four pairs of 25 and 25; another radius needs other dashes to close evenly.
 */
const pool =
  sky(DAY) +
  cloud(160, 90, 130, { color: '#fff' }) +
  sun(600, 90, 110) +
  box(0, 190, 750, 110, '#f4f8fa') +
  repeat(9, (index) => box(20 + index * 84, 206, 58, 62, index % 3 ? '#9fd3e2' : '#bfe5ee', 4)) +
  box(0, 276, 750, 16, '#dbe7ec') +
  box(0, 292, 750, 208, '#efdcc2') +
  fade(70, 340, 610, 140, ['#63d3e2', '#2fa8cc'], { radius: 70 }) +
  line('M150 380h90M300 400h120M470 376h110M220 436h130M430 446h90', '#b5eef4', 4) +
  `<circle cx="520" cy="416" r="32" fill="none" stroke="#ff7846" stroke-width="16"/><circle cx="520" cy="416" r="32" fill="none" stroke="#fff" stroke-width="16" stroke-dasharray="25 25"/>` +
  [230, 400]
    .map(
      (x) =>
        line(`M${x} 322V226`, '#a9805f', 5) +
        shape(`M${x - 62} 240Q${x} 176 ${x + 62} 240Z`, '#ff9a76') +
        shape(`M${x - 22} 240Q${x} 166 ${x + 22} 240Z`, '#fff') +
        box(x + 14, 310, 76, 9, '#fff', 4) +
        line(`M${x + 84} 310l18-20M${x + 24} 320v10M${x + 80} 320v10`, '#fff', 7),
    )
    .join('') +
  palm(76, 350, 220) +
  palm(690, 350, 210, { lean: -0.12 })

/**
 * A floor at 300 instead of 350 puts the wall's edge right behind the table top at 306. The three
 * stems share a start at (127, 262), the mouth of the vase, and fan out; the list of colours needs
 * an entry for each stem.
 */
const breakfast =
  room('#f6e7cf', '#c9a27c', 300) +
  lookout(250, 40, 250, 170, seaView(250, 40, 250, 170), '#f0b998') +
  box(60, 306, 630, 30, '#fff', 10) +
  shape('M70 330H680L650 500H100Z', '#f4f8fa') +
  repeat(6, (index) => line(`M${150 + index * 90} 340l-${12 - index * 5} 160`, '#e2ebef', 4)) +
  `<ellipse cx="250" cy="312" rx="86" ry="17" fill="#dfeef2"/><ellipse cx="250" cy="308" rx="66" ry="11" fill="#fff"/>` +
  `<path d="M196 304q6-40 54-40t54 40q-22 10-54 10t-54-10Z" fill="#e0a04f"/><path d="M222 274q6 14-2 34M250 266v44M278 274q-6 14 2 34" fill="none" stroke="#c98538" stroke-width="5"/>` +
  shape('M410 248h78v36q0 30-39 30t-39-30Z', '#fff') +
  line('M488 258q26 0 20 22t-26 16', '#fff', 9) +
  box(410, 248, 78, 10, '#8a5a3c', 4) +
  `<ellipse cx="449" cy="316" rx="58" ry="9" fill="#dfeef2"/>` +
  line('M432 232q-8-12 2-22t0-20M464 232q-8-12 2-22t0-20', '#fff', 5) +
  shape('M560 240h54l-8 74h-38Z', '#ffb347') +
  shape('M558 226h58l-2 14h-54Z', '#fff') +
  line('M600 232l18-44', '#ff7846', 5) +
  box(110, 262, 34, 50, '#9fd3e2', 6) +
  [112, 127, 142]
    .map(
      (x, index) =>
        line(`M127 262Q${x} 240 ${x} 224`, '#5bb98c', 4) +
        disc(x, 218, 11, ['#ff9a76', '#fac832', '#ea6969'][index]),
    )
    .join('')

/**
 * The hills reach down to y 400, and the water joined after them cuts them at 320 to form the
 * shore. The four posts of the bridge take their rise from a list of four numbers, so another post
 * needs another number or its path holds NaN.
 */
const lakePark =
  sky(['#9bd8ee', '#f4fbf6']) +
  cloud(590, 90, 150, { color: '#fff' }) +
  shape('M0 290C120 200 240 230 340 260S600 190 750 260V400H0Z', '#b5dccb') +
  shape('M0 310C160 270 300 300 420 290S640 280 750 300V400H0Z', '#8fcbb0') +
  fade(0, 320, 750, 180, ['#a5dfea', '#5db9cf']) +
  box(308, 250, 10, 84, '#b5543f') +
  box(432, 250, 10, 84, '#b5543f') +
  box(346, 250, 7, 84, '#c96f5a') +
  box(397, 250, 7, 84, '#c96f5a') +
  eave(375, 256, 118, '#42536a') +
  shape('M362 216 375 186 388 216Z', '#42536a') +
  disc(375, 184, 6, '#fac832') +
  box(288, 330, 174, 14, '#e4d5c7', 4) +
  shape('M462 338Q560 262 660 338V352Q560 284 462 352Z', '#e4d5c7') +
  repeat(4, (index) => line(`M${500 + index * 40} ${310 - [0, 11, 11, 0][index]}v-16`, '#d2c1b2', 5)) +
  line('M488 296q72-40 144 0', '#d2c1b2', 5) +
  line('M240 392h120M400 420h150M120 446h130M520 372h70', '#cdeff4', 4) +
  tree(130, 344, 190) +
  tree(214, 344, 120, '#e7a58f') +
  repeat(
    3,
    (index) =>
      `<ellipse cx="${190 + index * 64}" cy="${470 - (index % 2) * 18}" rx="32" ry="9" fill="#6cc49a"/>`,
  ) +
  shape('M244 444q10-20 20 0-10 8-20 0Z', '#f28fa6')

/** First the outer views, which stand for a hotel in lists, then what a guest finds inside and nearby. */
export const hotelScenes = [
  cityTower,
  beachResort,
  mountainLodge,
  nightTower,
  courtyard,
  glassArc,
  kingRoom,
  twinRoom,
  seaSuite,
  bathroom,
  lobby,
  pool,
  breakfast,
  lakePark,
]
