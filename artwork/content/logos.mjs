/*
 * Builds two maps from a code to SVG markup while the module loads: round airline marks and wide
 * supplier logos. An airline's tone and pattern follow from its place in one list, so nothing is
 * stored per airline. Suppliers that are airlines reuse that mark, enlarged, beside a name on two
 * lines; agencies get their name above a short bar.
 */
import { colors } from '../kit.mjs'
import { brandMark, shade, tint } from '../motifs.mjs'
import { text } from '../flight/parts.mjs'
import { box, inside, shape } from './shapes.mjs'

const TONES = [
  '#d9534f',
  '#2f7fc1',
  '#2a9d8f',
  '#7a5ac8',
  '#e0762f',
  '#1f5f8b',
  '#c2447c',
  '#4f9a3f',
  '#3d4f8f',
  '#b5893a',
  '#1597b5',
]

/**
 * The order decides the look: add new codes at the end, as one put in between recolours those
 * after it. The space that closes a piece keeps its last code apart from the next.
 */
const AIRLINES =
  'ca mu cz hu fm zh 3u mf sc ho 9c 8l gs jd ky kn eu pn qw g5 tv bk dz a6 gj hx cx ka uo nx br ci sq tr mh ak d7 ' +
  'tg fd vz pg vn vj jl nh mm 7c ke oz ek ey qr tk lh af kl ba vs aa dl ua ac qf nz su ay sk lx os az ib ga pr 5j ul ai ' +
  'jq tz it gk bx tw lj zg od qz fy kc hy bi rj wy sv et ms tp lo ok'

/** What lies behind the letters on the disc of an airline. */
const GROUNDS = [
  (tone) => shape('M-2 34 34-2V34Z', shade(tone, 0.22)),
  (tone) => shape('M-2 24Q16 14 34 24V34H-2Z', tint(tone, 0.28)),
  (tone) => shape('M20-2H34V34H8Z', tint(tone, 0.2)),
  (tone) => shape('M-2-2H34V9Q16 16-2 9Z', shade(tone, 0.2)),
]

function airlineMark(code) {
  // The code has to be in the list; otherwise the place is -1, no pattern is found and the call
  // throws.
  const place = AIRLINES.split(' ').indexOf(code)
  // Steps of 4 through 11 tones visit them all before one returns. Place 2 takes tone 8 and
  // pattern 2.
  const tone = TONES[(place * 4) % TONES.length]
  return (
    inside(
      'M16 0a16 16 0 0 1 0 32 16 16 0 0 1 0-32Z',
      box(0, 0, 32, 32, tone) + GROUNDS[place % GROUNDS.length](tone),
    ) + text(16, 21.4, 15, code.toUpperCase(), { anchor: 'middle' })
  )
}

/** Logos of 32 × 32 by the airline's code in lower case. */
export const airlines = Object.fromEntries(AIRLINES.split(' ').map((code) => [code, airlineMark(code)]))

/** Airlines that sell their own seats. */
const DIRECT = {
  mu: ['China', 'Eastern'],
  muapi: ['China', 'Eastern'],
  ca: ['Air', 'China'],
  cz: ['China', 'Southern'],
  hu: ['Hainan', 'Airlines'],
  '9c': ['Spring', 'Airlines'],
  '3u': ['Sichuan', 'Airlines'],
  mf: ['Xiamen', 'Airlines'],
  ho: ['Juneyao', 'Air'],
  zh: ['Shenzhen', 'Airlines'],
  cx: ['Cathay', 'Pacific'],
  sq: ['Singapore', 'Airlines'],
  nh: ['All Nippon', 'Airways'],
  jl: ['Japan', 'Airlines'],
  ke: ['Korean', 'Air'],
}

const AGENCIES = {
  ctrip: ['ctrip', colors.mainDark],
  agoda: ['agoda', colors.text],
  tailwind: ['Tailwind', '#1597b5'],
  skybridge: ['Skybridge', '#3d4f8f'],
  bluefare: ['BlueFare', '#2f7fc1'],
  kumotrip: ['KumoTrip', '#c2447c'],
  meridian: ['Meridian', '#b5893a'],
  gotravel: ['GoTravel', '#4f9a3f'],
}

/**
 * Two letters are enough for the mark, so `muapi` shares that of `mu`. Scaled by 1.625, the 32
 * units become 52 and end at x 62, before the text at 74.
 */
const directLogo = (code, [first, second]) =>
  `<g transform="translate(10 14) scale(1.625)">${airlineMark(code.slice(0, 2))}</g>` +
  text(74, 37, 25, first, { color: colors.text }) +
  text(74, 65, 25, second, { color: colors.text })

const agencyLogo = ([name, color]) =>
  text(100, 53, 38, name, { anchor: 'middle', color }) + box(84, 66, 32, 5, tint(color, 0.45), 2.5)

/** Logos of 200 × 80 by the supplier's code in lower case. */
export const suppliers = {
  ...Object.fromEntries(Object.entries(DIRECT).map(([code, name]) => [code, directLogo(code, name)])),
  ...Object.fromEntries(Object.entries(AGENCIES).map(([code, agency]) => [code, agencyLogo(agency)])),
  zyvra:
    box(12, 14, 52, 52, colors.main, 13) +
    brandMark(38, 40, 34) +
    text(76, 54, 38, 'Zyvra', { color: colors.mainDark }),
}
