/*
 * Composes the larger travel pictures as SVG strings: landscapes, banners with words, mood grounds
 * and lounge views. Each landscape is a finished 750 × 360 string that `flightBanner` covers with
 * a veil, a plane and words, and two of them serve again in `samples`. `flightBanner` and
 * `hotelBanner` take the picture first and return a function that takes the words, which lets
 * `bilingual` draw the same scene once per language. Hotel scenes are picked from `hotelScenes` by
 * position, so a new order there changes the banners here. Everything is built when the module
 * loads.
 */
import { cloud, coin, plane, planeMark, shade, sparkle, suitcase, sun, tint } from '../motifs.mjs'
import { hotelScenes } from './hotels.mjs'
import { repeat, text } from '../flight/parts.mjs'
import { box, disc, fade, inside, line, palm, pine, shape, tree } from './shapes.mjs'

/**
 * The sea runs from y 226 to the lower edge, and land, palms and boat are painted over it. The
 * main forms keep to the right because `wordy` writes from x 72. `samples.wide` reuses this string
 * at scale 1.56 and shows x 269 to 750, so a change here alters that sample too.
 */
const island =
  fade(0, 0, 750, 360, ['#4fbfe0', '#c9f0f6']) +
  sun(662, 62, 100) +
  cloud(560, 120, 110, { color: '#fff' }) +
  fade(0, 226, 750, 134, ['#4ec3d8', '#2a9cc4']) +
  shape('M400 258Q560 180 750 246V266H400Z', '#8fd9b6') +
  shape('M350 276Q560 214 750 262V322Q520 330 350 276Z', '#f7e3bb') +
  palm(600, 268, 170) +
  palm(668, 274, 140, { lean: -0.14 }) +
  shape('M476 262h58l-10 18h-40Z', '#ff7846') +
  shape('M504 204v52h34ZM498 214v42h-24Z', '#fff') +
  line('M80 290h90M240 320h120M30 334h70M430 338h110', '#9fe3ec', 4)

/**
 * The list of heights needs one entry for each of the 13 rear towers, otherwise the position
 * becomes NaN. Front towers are given as x, top and width and run down to y 360. Their 18 windows
 * stand in three columns and six rows; the remainder test leaves one column unlit, the first in
 * tower 0, the second in tower 1. The mast at x 517 is the middle of the second tower (494 + 46 /
 * 2) and must move with it. The last hill hides the feet of the towers.
 */
const city =
  fade(0, 0, 750, 360, ['#6f6fc4', '#f3a894', '#ffe0c0']) +
  disc(560, 190, 62, '#fff2d4') +
  repeat(13, (index) =>
    box(
      index * 60 - 8,
      270 - [60, 100, 80, 120, 70, 90, 130, 90, 150, 110, 170, 120, 90][index],
      52,
      150,
      '#d98fa0',
      3,
    ),
  ) +
  [
    [430, 150, 54],
    [494, 96, 46],
    [548, 170, 60],
    [618, 120, 56],
    [684, 180, 60],
  ]
    .map(
      ([x, y, width], tower) =>
        box(x, y, width, 360 - y, ['#4a4f8c', '#5b5f9f'][tower % 2], 4) +
        repeat(18, (index) =>
          box(
            x + 9 + (index % 3) * ((width - 10) / 3),
            y + 14 + Math.floor(index / 3) * 24,
            8,
            12,
            (index * 5 + tower) % 3 ? '#ffe39a' : '#7c80bd',
            1,
          ),
        ),
    )
    .join('') +
  line('M517 96V60', '#5b5f9f', 5) +
  shape('M0 306Q200 280 400 304T750 300V360H0Z', '#3c4078')

/**
 * The snow shares its summits, 420,110 and 610,96, with the ridge below it and follows the slopes,
 * so both paths must be changed together. The two green hills come later and cover the straight
 * foot of the ridge at y 300. `samples.square` shows x 370 to 726 of this picture, which takes in
 * both summits.
 */
const mountains =
  fade(0, 0, 750, 360, ['#6fc3e0', '#e9f8f6']) +
  cloud(660, 62, 110, { color: '#fff' }) +
  shape('M240 300 420 110 520 214 610 96 800 300Z', '#8fb9d4') +
  shape(
    'M420 110 471 163 444 158 424 178 402 156 376 157ZM610 96 666 158 632 150 612 172 586 148 568 152Z',
    '#fff',
  ) +
  shape('M0 290Q240 220 460 270T750 240V360H0Z', '#7cc7a4') +
  shape('M0 322Q260 270 480 312T750 296V360H0Z', '#5bb08e') +
  [
    [480, 306, 110],
    [536, 312, 80],
    [690, 304, 130],
    [640, 312, 90],
  ]
    .map(([x, y, size]) => pine(x, y, size))
    .join('')

/**
 * The start at x 72 keeps the words clear of the fifty units that may be cut off. SVG text does
 * not wrap, so a long title would run on into the picture.
 */
const wordy = ([title, note]) => text(72, 166, 44, title) + text(72, 216, 26, note, { weight: 400 })

/** A landscape that a plane crosses, darker on the side of the words. */
const flightBanner = (landscape, veil, x) => (words) =>
  landscape +
  `<linearGradient id="veil"><stop stop-color="${veil}" stop-opacity=".82"/><stop offset=".62" stop-color="${veil}" stop-opacity="0"/></linearGradient>` +
  box(0, 0, 750, 360, 'url(#veil)') +
  line(`M${x - 300} 98Q${x - 170} 104 ${x - 70} 78`, '#fff', 4, '2 13') +
  plane(x, 64, 120, { color: '#ffffff', accent: '#ff7846', angle: -10 }) +
  wordy(words)

/**
 * Used twice by `hotelBanner`: once in pale white, moved 12 units left as a rim, and once as the
 * clip for the scene. Sharing the path keeps rim and opening parallel. The curved edge reaches
 * left to about x 417, while the scene's origin lands at x 270 to 282, behind the rim.
 */
const WINDOW = 'M434 0H750V360H490C412 270 392 110 434 0Z'

/** A view of a hotel in a curved frame beside the words. */
const hotelBanner =
  (scene, [from, to], shift) =>
  (words) =>
    fade(0, 0, 750, 360, [from, to], { across: true }) +
    disc(60, 330, 120, '#fff', 0.08) +
    disc(330, 20, 90, '#fff', 0.08) +
    `<g transform="translate(-12 0)">${shape(WINDOW, '#fff', 0.35)}</g>` +
    inside(WINDOW, `<g transform="translate(${shift} -20) scale(.8)">${hotelScenes[scene]}</g>`) +
    wordy(words)

/**
 * Calls `draw` once per language and returns two entries, so `flight-island` gives
 * `flight-island-zh` and `flight-island-en`. The results are spread into one object, where a
 * repeated name would silently replace the earlier pair. Flight banners carry the fixed id `veil`,
 * so each one needs a document of its own for its gradient to be found reliably.
 */
const bilingual = (name, draw, zh, en) => ({ [`${name}-zh`]: draw(zh), [`${name}-en`]: draw(en) })

/** Banners of 750 × 360; the outer fifty units on both sides may be cut off. */
export const banners = {
  ...bilingual(
    'flight-island',
    flightBanner(island, '#1583ac', 460),
    ['去海岛晒太阳', '暖冬航线 低价出发'],
    ['Off to the islands', 'Low fares into the sun'],
  ),
  ...bilingual(
    'flight-city',
    flightBanner(city, '#3c4078', 420),
    ['周末说走就走', '热门城市 往返特惠'],
    ['A weekend away', 'Great cities, low return fares'],
  ),
  ...bilingual(
    'flight-mountains',
    flightBanner(mountains, '#1f7f8f', 500),
    ['到山里深呼吸', '早订机票 更省一点'],
    ['Mountain air', 'Book early and save'],
  ),
  ...bilingual(
    'hotel-night',
    hotelBanner(3, ['#2c3669', '#5b58a8'], 282),
    ['住进城市夜景里', '高层客房 限时优惠'],
    ['City lights', 'High floors, low rates'],
  ),
  ...bilingual(
    'hotel-pool',
    hotelBanner(11, ['#1296b8', '#3cc3d6'], 272),
    ['带孩子去玩水', '亲子酒店 含双早'],
    ['Make a splash', 'Hotels for families'],
  ),
  ...bilingual(
    'hotel-courtyard',
    hotelBanner(4, ['#c5654c', '#ec9a73'], 270),
    ['小院慢时光', '精选民宿 免费取消'],
    ['Slow days', 'Small inns, big calm'],
  ),
}

/** Stands behind the hotel banners, so it carries no words. */
export const bannerGround =
  fade(0, 0, 750, 360, ['#7fd0e6', '#e4f7fa']) +
  sun(610, 84, 110, { color: '#fff0b8' }) +
  cloud(170, 92, 150, { color: '#fff' }) +
  cloud(430, 64, 100, { color: '#fff' }) +
  repeat(13, (index) => box(index * 62 - 10, 300 - ((index * 67) % 110) - 40, 54, 200, '#b9e2ec', 3)) +
  box(300, 120, 130, 190, '#f8fbfc', 4) +
  repeat(20, (index) => box(316 + (index % 4) * 27, 138 + Math.floor(index / 4) * 30, 16, 18, '#7fc8dc', 2)) +
  box(430, 190, 90, 120, '#dcebf0', 4) +
  repeat(6, (index) => box(446 + (index % 2) * 34, 208 + Math.floor(index / 2) * 32, 20, 18, '#8fd0e0', 2)) +
  shape('M0 306Q200 284 400 302T750 296V360H0Z', '#8fd0b0') +
  tree(230, 316, 96) +
  tree(566, 314, 90) +
  tree(640, 318, 110, '#6cc49a') +
  tree(110, 320, 120, '#6cc49a')

/** Strong forms only: a veil lies over the picture and leaves little of it. */
const mood = (from, to, motif) => fade(0, 0, 320, 136, [from, to], { across: true }) + motif

/**
 * The eight keys also occur in `flightLabels`, which has `transfer` and `modern` besides, so a
 * lookup with those two finds nothing here. Most of the drawing keeps to the right half. The clock
 * of `punctual` gets its rim from two discs: radius 52 in white under radius 42 leaves a ring of
 * 10.
 */
export const moods = {
  direct: mood(
    '#0d5f86',
    '#58b7d6',
    line('M40 104Q160 20 280 84', '#fff', 5) +
      disc(40, 104, 9, '#fff') +
      planeMark(214, 58, 62, { color: '#ffffff', angle: 104 }),
  ),
  saving: mood(
    '#b5581f',
    '#ffc04d',
    coin(232, 74, 92) + coin(170, 100, 54) + sparkle(288, 28, 30, { color: '#ffffff' }),
  ),
  comfort: mood(
    '#3b3f86',
    '#8b8ad0',
    line('M204 30 222 94H286', '#fff', 28) +
      line('M234 66H282', '#fff', 9) +
      line('M232 108v16M278 108v16', '#fff', 8),
  ),
  punctual: mood(
    '#0f6d6a',
    '#5fcfb4',
    disc(232, 68, 52, '#fff') + disc(232, 68, 42, '#1d8c85') + line('M232 40v28l20 14', '#fff', 7),
  ),
  daylight: mood(
    '#c9653a',
    '#ffd98a',
    sun(236, 74, 110, { color: '#ffffff' }) + cloud(176, 100, 92, { color: '#f6c9a8' }),
  ),
  overnight: mood(
    '#161d4a',
    '#4b4f9d',
    shape('M246 14a54 54 0 1 0 40 86A48 48 0 0 1 246 14Z', '#fff') +
      disc(150, 38, 4, '#fff') +
      disc(178, 84, 3, '#fff') +
      disc(296, 28, 3, '#fff'),
  ),
  spacious: mood('#20537f', '#7cb9e0', plane(212, 68, 176, { color: '#ffffff', accent: '#cfe6f4' })),
  luggage: mood(
    '#8a3f4d',
    '#eda08f',
    suitcase(230, 72, 116, { color: '#ffffff', accent: '#8a3f4d' }) +
      suitcase(164, 92, 72, { color: '#f8d5cb', accent: '#8a3f4d' }),
  ),
}

const parkedPlane = (x, y, size) => plane(x, y, size, { color: '#ffffff', accent: '#00bedc' })

/**
 * `planes` is ready markup and is clipped by the glass together with sky and ground. The bars come
 * after it, so they pass in front of the planes. A step of 203.3 splits the width of 610 into
 * three panes, and the first and last bars fall on the frame, which is painted last and covers the
 * bar ends.
 */
const panorama = (sky, ground, planes) =>
  inside(
    'M40 24H650V146H40Z',
    fade(40, 24, 610, 122, sky) +
      box(40, 118, 610, 28, ground) +
      line('M60 134H640', '#fff', 3, '24 22') +
      planes,
  ) +
  repeat(4, (index) => line(`M${40 + index * 203.3} 24V146`, '#fff', 7)) +
  line('M40 24H650V146H40Z', '#fff', 7)

/**
 * `x` is the left edge of the back and `y` lies near the floor, with the feet ending at y + 6. The
 * arms stick out, so the chair takes x - 12 to x + 82: at x 90 that is 78 to 172, just short of
 * the table centred on 212. Arms follow the seat so that they overlap its ends.
 */
const armchair = (x, y, color) =>
  box(x, y - 62, 70, 50, shade(color, 0.08), 14) +
  box(x - 8, y - 38, 86, 32, color, 12) +
  box(x - 12, y - 46, 18, 40, shade(color, 0.16), 8) +
  box(x + 64, y - 46, 18, 40, shade(color, 0.16), 8) +
  line(`M${x} ${y - 4}v10M${x + 70} ${y - 4}v10`, '#7a5a44', 5)

/**
 * Here `x` is the middle, not the left edge as in `armchair`. The top spans 32 units to either
 * side, so a table at 212 fills 180 to 244.
 */
const table = (x, y) =>
  `<ellipse cx="${x}" cy="${y - 30}" rx="32" ry="7" fill="#b98e6a"/>` +
  line(`M${x} ${y - 26}v28M${x - 14} ${y + 3}h28`, '#8a654a', 5) +
  box(x - 7, y - 46, 14, 13, '#fff', 3)

/**
 * Must come first in a view, because wall and floor cover the full 690 × 240. The skirting strip
 * is painted last and hides the seam at y 170.
 */
const hall = (wall, floor) =>
  fade(0, 0, 690, 170, [tint(wall, 0.2), wall]) +
  box(0, 170, 690, 70, floor) +
  box(0, 166, 690, 6, tint(wall, 0.6))

/**
 * `y` is the length of the cord, and the shade hangs from y - 6 to y + 12. The glow is painted
 * before the shade, so it shines around it and not over it.
 */
const pendant = (x, y) =>
  line(`M${x} 0V${y}`, '#8a654a', 2) +
  disc(x, y + 8, 30, '#ffe39a', 0.25) +
  shape(`M${x - 16} ${y + 12}q0-18 16-18t16 18Z`, '#fac832')

/** Views of an airport lounge, 690 × 240. */
export const lounges = [
  hall('#d3e3ea', '#c2a488') +
    panorama(['#8fd4ee', '#eaf8fb'], '#a9b9c2', parkedPlane(144, 100, 150) + parkedPlane(548, 106, 130)) +
    armchair(90, 216, '#3296d2') +
    table(212, 216) +
    armchair(262, 216, '#3296d2') +
    armchair(420, 216, '#ff9a76') +
    table(542, 216) +
    armchair(590, 216, '#ff9a76'),
  hall('#e9d8c4', '#b59273') +
    box(150, 36, 400, 86, '#8a654a', 6) +
    repeat(
      2,
      (row) =>
        repeat(12, (index) =>
          box(
            172 + index * 31,
            48 + row * 40 + (index % 3) * 4,
            12,
            26 - (index % 3) * 4,
            ['#5bb98c', '#ea6969', '#3296d2', '#fac832'][(index + row) % 4],
            3,
          ),
        ) + line(`M164 ${76 + row * 40}H536`, '#e9d8c4', 4),
    ) +
    [210, 350, 490].map((x) => pendant(x, 14)).join('') +
    box(110, 146, 480, 14, '#fff', 5) +
    box(122, 160, 456, 60, '#4d8ba3', 4) +
    repeat(11, (index) => line(`M${150 + index * 40} 168v44`, '#437d93', 4)) +
    [170, 270, 370, 470]
      .map(
        (x) =>
          `<ellipse cx="${x + 26}" cy="143" rx="36" ry="6" fill="#e4eef2"/>` +
          shape(`M${x} 140q0-26 26-26t26 26Z`, '#cfdbe1') +
          disc(x + 26, 112, 4, '#9fb1ba'),
      )
      .join('') +
    tree(50, 206, 110) +
    box(34, 200, 32, 28, '#fff', 5) +
    tree(640, 206, 110) +
    box(624, 200, 32, 28, '#fff', 5),
  hall('#4a4f8c', '#39406f') +
    panorama(
      ['#2a2f63', '#8a6fb0', '#f3a894'],
      '#353a68',
      parkedPlane(345, 102, 150) + disc(590, 66, 17, '#fdf3cf'),
    ) +
    repeat(3, (index) => {
      // Sofas start at 70, 275 and 480. Each is 150 wide and its lamp glow reaches x + 162, so the
      // last group ends at 642, inside the 690 of the view.
      const x = 70 + index * 205
      return (
        box(x, 150, 150, 66, '#6468ae', 18) +
        box(x + 12, 176, 112, 26, '#e7e4f7', 12) +
        box(x + 14, 166, 34, 20, '#fff', 9) +
        disc(x + 136, 140, 26, '#ffe39a', 0.25) +
        disc(x + 136, 140, 9, '#ffe39a') +
        line(`M${x + 136} 150v44`, '#8a8dc8', 4)
      )
    }),
]

/** Pictures of 750 × 560 and 260 × 260 for trying out a picture component. */
export const samples = {
  wide: `<g transform="translate(-420 0) scale(1.56)">${island}</g>`,
  square: `<g transform="translate(-270 0) scale(.73)">${mountains}</g>`,
}
