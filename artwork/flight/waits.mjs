/*
 * Draws the waiting animations and the closing tick of a payment. Each entry holds its size and
 * timing and a function that turns a time between 0 and 1 into one frame. The loops close because
 * each movement either swings back to its start or advances by a whole turn or one full spacing,
 * so that a shape ends where the next one began. The payment tick is the exception: it grows to a
 * final state instead of returning.
 */
import { colors } from '../kit.mjs'
import { cloud, mix, plane, planeMark, tint, waitRing } from '../motifs.mjs'
import { clip, ease, lines, repeat, swing } from './parts.mjs'

/**
 * Spread into the entries before their own settings, so an entry can still replace a value, as
 * sending does with its delay.
 */
const smooth = { frames: 24, delay: 40 }

/** The bright arc runs round once while it grows and shrinks. */
const ring = (size, options) => ({
  width: size,
  height: size,
  ...smooth,
  // The swing is 0 at both ends of the loop, so the start of the arc moves on by exactly one turn
  // although its pace varies between. The reach goes from 0.2 to 0.52. Options come last and can
  // replace the track colour.
  draw: (time) =>
    waitRing(size / 2, size / 2, size * 0.84, time - swing(time) * 0.12, {
      track: colors.mainLight,
      reach: 0.2 + 0.32 * swing(time),
      ...options,
    }),
})

/** A plane in level flight, with the line that it follows running past below it. */
const flight = (width, height) => ({
  width,
  height,
  ...smooth,
  draw(time) {
    const line = height * 0.055
    const left = line
    const right = width - line
    const floor = height - line * 1.6
    const period = (right - left) / 4
    // In one loop the dashes move left by one period, a quarter of the track, so each ends where
    // its neighbour began. Both ends are clamped to the track, and a dash wholly outside is
    // dropped, since its round caps would still leave a dot.
    const dash = (index) => {
      const start = left + (index - time) * period
      const from = Math.max(left, start)
      const to = Math.min(right, start + period * 0.55)
      return to <= from ? '' : `<path d="M${from} ${floor}H${to}" ${lines(colors.main, line)}/>`
    }
    return `${repeat(6, dash)}
      ${plane(width / 2, height * 0.4 + (swing(time) - 0.5) * height * 0.07, height * 1.1)}`
  },
})

const dots = {
  width: 100,
  height: 100,
  ...smooth,
  draw: (time) =>
    repeat(3, (index) => {
      // Each dot follows the one before by 0.16 of a loop. Squaring keeps it low for longer and
      // makes the hop short: a swing of 0.5 lifts it only 3 of 12.
      const lift = swing(time, index * 0.16) ** 2
      const color = mix(colors.greyLight, colors.grey, lift)
      return `<circle cx="${24 + index * 26}" cy="${55 - lift * 12}" r="8" fill="${color}"/>`
    }),
}

/** The plane flies round the ring and draws its trail behind it. */
const circling = {
  width: 100,
  height: 100,
  ...smooth,
  // Trail and plane advance by the same time, so the distance between them stays fixed. The plane
  // is placed at the top and turned around the centre, which also keeps its nose along the ring.
  draw: (time) =>
    waitRing(50, 50, 72, time - 0.34, { track: colors.mainLight, reach: 0.28, line: 6 }) +
    `<g transform="rotate(${time * 360} 50 50)">${planeMark(50, 17, 30, { angle: 90 })}</g>`,
}

const handOver = {
  width: 50,
  height: 70,
  ...smooth,
  draw: (time) =>
    repeat(4, (index) => {
      // Each arrow covers a quarter of the way per loop and ends where the next began. Strength is
      // 0 at both ends, so arrows enter and leave small and pale, and full width is reached from a
      // strength of 0.625.
      const way = (index + time) / 4
      const strength = Math.sin(Math.PI * way)
      const reach = 5 + 8 * Math.min(1, strength * 1.6)
      return `<path d="M${25 - reach} ${4 + way * 54}l${reach} ${reach * 0.85} ${reach}-${reach * 0.85}" ${lines(mix(colors.mainLight, colors.main, strength), 5)}/>`
    }),
}

/** A plane tows the sheet of paper that is being sent. */
const sending = {
  width: 272,
  height: 272,
  ...smooth,
  delay: 60,
  draw(time) {
    // Clouds cross from x 320 to -48, beyond both edges of the picture, so the jump back is out of
    // sight. Speed has to be a whole number, or the clouds would jump when the loop restarts.
    const drift = (y, size, shift, speed) => {
      const way = (time * speed + shift) % 1
      return cloud(320 - way * 368, y, size, { color: colors.white })
    }
    // The sheet swings a little wider than the plane and 0.2 of a loop later, as if pulled. The
    // rope uses both values so that its ends stay with them.
    const lift = (swing(time) - 0.5) * 8
    const sheetLift = (swing(time, 0.2) - 0.5) * 10
    const disc = '<circle cx="136" cy="136" r="122"/>'
    return `<circle cx="136" cy="136" r="132" fill="${mix(colors.mainLight, colors.main, 0.3)}"/>
      <g fill="${colors.mainLight}">${disc}</g>
      ${clip('sky', disc, drift(76, 84, 0.1, 1) + drift(204, 104, 0.62, 1) + drift(140, 56, 0.4, 1))}
      <path d="M96 ${142 + sheetLift}Q110 ${150 + sheetLift} 126 ${134 + lift}" ${lines(colors.mainDark, 3)}/>
      <g transform="translate(66 ${140 + sheetLift}) rotate(${-6 + swing(time, 0.3) * 8})">
        <rect x="-32" y="-24" width="64" height="48" rx="6" fill="${colors.white}"/>
        <rect x="-32" y="-24" width="64" height="48" rx="6" ${lines(tint(colors.mainDark, 0.5), 3)}/>
        <path d="M-20-9H14M-20 2H20M-20 13H2" ${lines(tint(colors.main, 0.4), 4)}/>
      </g>
      ${plane(180, 132 + lift, 124, { angle: -5 })}`
  },
}

const paid = {
  width: 140,
  height: 140,
  frames: 24,
  delay: 50,
  rounds: 1,
  draw(time) {
    const grown = 0.85 + 0.15 * ease(time, 0, 0.25)
    // The bump adds up to 12% and is gone by 0.55: the radius starts at about 39, peaks near 51.5
    // and settles at 46.
    const radius = 46 * (grown + 0.12 * Math.sin(Math.PI * ease(time, 0.2, 0.55)))
    const drawn = ease(time, 0.15, 0.5)
    const burst = ease(time, 0.35, 0.9)
    const sparks = repeat(8, (index) => {
      const color = [colors.yellow, colors.orange][index % 2]
      // Capping at 0.6 stops the sine before it returns to 0, so the sparks remain at about 95% of
      // their full size in the last frame.
      const size = (3 + (index % 3)) * Math.sin(Math.PI * Math.min(0.6, burst))
      return `<circle cx="70" cy="${70 - 40 - burst * 22}" r="${size}" fill="${color}" transform="rotate(${index * 45 + 22} 70 70)"/>`
    })
    // The tick is about 59 long, so the dash uncovers it from its start, and the gap of 200 keeps
    // a second dash away. It is left out at 0, where the round cap would already show a dot.
    const tick =
      drawn > 0
        ? `<path d="M50 71l14 14 27-28" stroke-dasharray="${drawn * 59} 200" ${lines(colors.white, 8)}/>`
        : ''
    return `${burst > 0 ? sparks : ''}<circle cx="70" cy="70" r="${radius}" fill="${colors.main}"/>${tick}`
  },
}

/**
 * The same drawings serve several files at different sizes, because ring and flight derive their
 * measures from the size given here.
 */
export const waits = {
  'listLoading.gif': ring(100),
  'listloading2.gif': ring(64),
  'verifyprice-loading.gif': ring(36),
  'yanjia_loading.gif': ring(44, { color: colors.orange, track: colors.orangeLight }),
  'loading.gif': circling,
  'loading@2x.gif': flight(330, 110),
  'loading-hotelToCoupon.gif': flight(100, 50),
  'refresh_PollDown_doing@3x.gif': flight(80, 40),
  'loading_dots_grey_@2x.gif': dots,
  'thirdpart-loading.gif': handOver,
  'booking-loading.gif': sending,
  'payment_success.gif': paid,
}
