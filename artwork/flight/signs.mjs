/*
 * Draws the small signs of the flight screens: badges, round buttons, benefit icons and a few soft
 * shapes. Most entries go through a helper that fixes the size and, when the picture is drawn,
 * works out a line width from that size and passes it to the drawing function. Families of signs
 * build on this helper with their own ground, such as a disc, and take only the part that differs.
 * The coin for loyalty points is exported as well, because the state pictures use it at a larger
 * size.
 */
import { colors, lineWidth } from '../kit.mjs'
import { coin, gift, mix, plane, planeMark, shade, ticket, tint } from '../motifs.mjs'
import { lines, repeat, text } from './parts.mjs'

/** Small signs need lines twice as wide as the large pictures beside them. */
const sign = (width, height, draw) => ({
  width,
  height,
  // The width is worked out from the sign's own size when it is drawn. Drawings that have no use
  // for it simply leave the parameter out.
  draw: () => draw(lineWidth(width, height) * 2),
})

/**
 * SVG text sits on its baseline, so the label is lowered by 0.36 of its size to look centred: at
 * size 22 the baseline is at about 25.9 for a disc centred on 18.
 */
const legBadge = (label, size) =>
  sign(
    36,
    36,
    () =>
      `<circle cx="18" cy="18" r="16" fill="${colors.main}"/>${text(18, 18 + size * 0.36, size, label, { anchor: 'middle' })}`,
  )

/**
 * The path must be given in the coordinates of the 44 by 44 sign, centred on 22, as in M13 22H31
 * for a minus.
 */
const round = (color, path) =>
  sign(
    44,
    44,
    (line) =>
      `<circle cx="22" cy="22" r="20" fill="${color}"/><path d="${path}" ${lines(colors.white, line * 1.2)}/>`,
  )

/** Umbrella over a small ticket: the journey is covered. */
const umbrella = (color) => (line) => {
  // Takes the colour first and the line width later, which lets one drawing serve both sign and
  // the doubled entry below. Tip and handle come first so that the canopy covers their inner ends.
  // The coordinates are meant for an area of 74 by 70.
  const dark = shade(color, 0.16)
  return `<path d="M37 6v8" ${lines(dark, line)}/>
    <path d="M37 36v20a7 7 0 0 1-14 0" ${lines(dark, line * 1.25)}/>
    <path d="M6 40C6 22 20 11 37 11s31 11 31 29c-4-5-16-5-20.500 0-4-5-17-5-21 0-4.500-5-16.500-5-20.500 0Z" fill="${color}"/>
    <path d="M37 11c-7 6-10.500 16-10.500 29 4-5 17-5 21 0 0-13-3.500-23-10.500-29Z" fill="${tint(color, 0.4)}"/>`
}

/**
 * The size has to stay 74 by 70, the area for which the umbrella's coordinates were laid out.
 */
const insurance = (color) => sign(74, 70, umbrella(color))

/** Grain of the loyalty points on their coin. */
export const pointsCoin = (x, y, size) =>
  coin(x, y, size, { sign: '' }) +
  `<g transform="translate(${x} ${y}) rotate(35) scale(${size / 100})"><path d="M0-28C16-14 16 14 0 28-16 14-16-14 0-28Z" fill="${colors.white}"/><path d="M0-14V14" ${lines(mix(colors.yellow, colors.orange, 0.4), 5)}/></g>`

/**
 * The pale disc is put down first, and the drawing goes on top in the coordinates of the 70 by 70
 * sign.
 */
const benefit = (draw) =>
  sign(70, 70, (line) => `<circle cx="35" cy="35" r="33" fill="${colors.mainLight}"/>${draw(line)}`)

/**
 * The larger disc below has the same colour as the ground in benefit, so it looks like a gap cut
 * into the picture behind. On another ground it would show as a rim. The minus sign before the
 * last number also separates it from the one before, so the radius must be positive.
 */
const tickDisc = (x, y, radius, line) =>
  `<circle cx="${x}" cy="${y}" r="${radius + line * 0.6}" fill="${colors.mainLight}"/><circle cx="${x}" cy="${y}" r="${radius}" fill="${colors.orange}"/>
  <path d="M${x - radius * 0.42} ${y + radius * 0.04}l${radius * 0.32} ${radius * 0.34} ${radius * 0.56}-${radius * 0.64}" ${lines(colors.white, line * 0.75)}/>`

/**
 * Built from a head above the centre and shoulders below it, all in shares of size: at 27 the head
 * has a radius of about 6.5 and the shoulders are about 22.7 wide. The lower edge lies 0.52 of
 * size below y. Minus signs are written into the path, so a negative size would break it.
 */
const person = (x, y, size, color) =>
  `<circle cx="${x}" cy="${y - size * 0.3}" r="${size * 0.24}" fill="${color}"/><path d="M${x - size * 0.42} ${y + size * 0.46}v-${size * 0.1}a${size * 0.42} ${size * 0.36} 0 0 1 ${size * 0.84} 0v${size * 0.1}q0 ${size * 0.06}-${size * 0.06} ${size * 0.06}h-${size * 0.72}q-${size * 0.06} 0-${size * 0.06}-${size * 0.06}Z" fill="${color}"/>`

/**
 * The keys are the file names to be written. Entries made without sign give their own width and
 * height and have to choose any line width themselves.
 */
export const signs = {
  'step-1.png': legBadge('1', 22),
  'step-2.png': legBadge('2', 22),
  'step-3.png': legBadge('3', 22),
  'step-departure-en.png': legBadge('D', 20),
  'step-departure-zh.png': legBadge('去', 19),
  'step-return-en.png': legBadge('R', 20),
  'step-return-zh.png': legBadge('返', 19),
  'unfold.png': sign(36, 36, (line) => `<path d="M9 23l9-9 9 9" ${lines(colors.grey, line)}/>`),

  'minus-green-44.png': round(colors.teal, 'M13 22H31'),
  'plus-gray-44.png': round(colors.grey, 'M13 22H31M22 13V31'),
  'refresh_PollDown_end@3x.png': sign(
    40,
    40,
    (line) =>
      `<circle cx="20" cy="20" r="17" fill="${colors.main}"/><path d="M12.500 20.500l5.500 5.500 10-11" ${lines(colors.white, line * 1.1)}/>`,
  ),

  'baozhang1@2x.png': insurance(colors.orange),
  'baozhang2@2x.png': insurance(colors.teal),
  'baozhang2@3x.png': {
    width: 148,
    height: 140,
    // The small drawing is scaled by 2 as a whole, so the line width is taken from 74 by 70 and
    // not from 148 by 140. The scaling then doubles it along with the shapes, which keeps the
    // proportions of the smaller version.
    draw: () => `<g transform="scale(2)">${umbrella(colors.teal)(lineWidth(74, 70) * 2)}</g>`,
  },

  'btn_result_setting.png': sign(
    44,
    44,
    (line) =>
      `<path d="M7 13H37M7 31H37" ${lines(colors.text, line)}/>${[
        [28, 13],
        [16, 31],
      ]
        .map(
          ([x, y]) =>
            `<circle cx="${x}" cy="${y}" r="5" fill="${colors.white}"/><circle cx="${x}" cy="${y}" r="5" ${lines(colors.text, line)}/>`,
        )
        .join('')}`,
  ),
  'icon_result_like.png': sign(
    34,
    34,
    () =>
      `<path d="M17 30C7 23 3 18 3 12A7.500 7.500 0 0 1 17 8.500 7.500 7.500 0 0 1 31 12C31 18 27 23 17 30Z" fill="${colors.red}"/><path d="M8 12.500a3.500 3.500 0 0 1 3-3.500" ${lines(tint(colors.red, 0.6), 2)}/>`,
  ),
  'icon_result_otherslike.png': sign(
    34,
    34,
    () =>
      person(8, 16, 18, tint(colors.main, 0.5)) +
      person(26, 16, 18, tint(colors.main, 0.5)) +
      `<g stroke="${colors.white}" stroke-width="2" paint-order="stroke">${person(17, 18, 27, colors.main)}</g>`,
  ),

  'icon_booking@2x.png': benefit(
    (line) => ticket(33, 34, 44, { paper: colors.mainLight }) + tickDisc(50, 47, 10, line),
  ),
  'icon_info@2x.png': benefit(
    (line) =>
      plane(34, 32, 50, { angle: -10 }) +
      `<circle cx="50" cy="49" r="${10 + line * 0.6}" fill="${colors.mainLight}"/><circle cx="50" cy="49" r="10" fill="${colors.orange}"/><path d="M50 44v5.500l3.500 2.500" ${lines(colors.white, line * 0.7)}/>`,
  ),
  'icon_welfare@2x.png': benefit(() => gift(35, 34, 40, { color: colors.main, ribbon: colors.orange })),

  'hotel-gift.png': sign(80, 80, () => gift(40, 40, 72)),
  'points.png': sign(36, 36, () => pointsCoin(18, 18, 34)),
  'haowai.png': sign(
    40,
    40,
    (line) => `
      <path d="M12 24l3 10q.6 2 2.600 2h1.600q2.200 0 1.600-2.200L18 24Z" fill="${shade(colors.orange, 0.2)}"/>
      <path d="M5 15h9L28 6v26L14 25H5q-2 0-2-2v-6q0-2 2-2Z" fill="${colors.orange}"/>
      <path d="M33 13.500q3 5.500 0 11" ${lines(colors.yellow, line)}/>`,
  ),
  'icon-chose.png': sign(
    40,
    40,
    (line) =>
      `<path d="M40 4V30Q40 40 30 40H4Z" fill="${colors.main}"/><path d="M20 29l5 5 9-11" ${lines(colors.white, line)}/>`,
  ),
  'thirdpart-rank2.png': sign(
    56,
    56,
    (line) =>
      `<path d="M27 10H16q-7 0-7 7v22q0 7 7 7h22q7 0 7-7V30" ${lines(colors.main, line)}/><path d="M26 30L46 10M34 9H47V22" ${lines(colors.orange, line)}/>`,
  ),
  'photos@2x.png': sign(
    120,
    90,
    (line) => `
      <rect x="3" y="3" width="114" height="84" rx="8" fill="${tint(colors.greyPale, 0.6)}"/>
      <rect x="3" y="3" width="114" height="84" rx="8" fill="none" stroke="${colors.greyLight}" stroke-width="2" stroke-dasharray="8 6"/>
      <path d="M42 35h8l4-7h12l4 7h8q4 0 4 4v20q0 4-4 4H42q-4 0-4-4V39q0-4 4-4Z" ${lines(colors.grey, line * 0.8)}/>
      <path d="M60 41v14M53 48h14" ${lines(colors.main, line * 0.8)}/>`,
  ),

  'default.png': sign(32, 32, () => planeMark(16, 16, 22, { color: colors.greyLight, angle: 45 })),
  'ota_null.png': sign(
    150,
    60,
    () =>
      planeMark(50, 30, 28, { color: colors.greyLight, angle: 45 }) +
      `<path d="M76 24H112M76 37H98" ${lines(colors.greyLight, 7)}/>`,
  ),
  'yuan@2x.png': {
    width: 67,
    height: 30,
    // The corner radius of 15 is half the height, which makes the ends full half circles. At an
    // opacity of 0.22, whatever lies behind the picture shows through.
    draw: () => `<rect width="67" height="30" rx="15" fill="${colors.white}" fill-opacity="0.22"/>`,
  },
  'avatar_shadow.png': {
    width: 200,
    height: 200,
    // The shade keeps an opacity of 0.2 out to 70% of the radius and then fades in eight stops.
    // The first lies at 0.7725 with about 0.153, the last at the rim with 0. Squaring makes the
    // fall steep at first and gentle at the end, so no edge shows at the rim.
    draw: () =>
      `<radialGradient id="shade"><stop offset="0.7" stop-color="${colors.ink}" stop-opacity="0.2"/>${repeat(
        8,
        (index) => {
          const way = (index + 1) / 8
          return `<stop offset="${0.74 + way * 0.26}" stop-color="${colors.ink}" stop-opacity="${0.2 * (1 - way) ** 2}"/>`
        },
      )}</radialGradient><circle cx="100" cy="100" r="100" fill="url(#shade)"/>`,
  },
}
