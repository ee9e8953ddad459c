/*
 * Builds the waiting animations of the hotel app. Every picture has a draw function that takes the
 * time within one round, from 0 up to but not including 1, and returns the SVG text of that
 * moment. The writer calls it once for each frame and joins the frames to an endless GIF. A
 * drawing therefore has to look the same at time 1 as at time 0, or the loop jumps.
 */
import { colors } from '../kit.mjs'
import { lines, repeat, swing, text } from '../flight/parts.mjs'
import { cloud, mix, shade, sun, tint, waitRing } from '../motifs.mjs'

/**
 * One round lasts 24 * 40 = 960 milliseconds.
 */
const smooth = { frames: 24, delay: 40 }

/** The bright arc runs round once while it grows and shrinks. */
const ring = (middle, size, time, options) =>
  waitRing(middle, middle, size, time - swing(time) * 0.12, {
    track: colors.mainLight,
    reach: 0.15 + 0.35 * swing(time),
    ...options,
  })

/** Somebody sleeps in a hotel bed while the ring turns. */
const sleeper = ({ color, track, ...ground }) => ({
  width: 100,
  height: 100,
  ...smooth,
  ...ground,
  // Both colours are handed on to the ring. A sleeper without a track would pass undefined over
  // the light cyan and end with the grey default of waitRing.
  draw: (time) =>
    `${ring(50, 88, time, { color, track, line: 6 })}
    <path d="M30 35v30M30 59h40M70 65V54" ${lines(color, 5)}/>
    <path d="M45 54v-7q0-3 3-3h13a9 9 0 0 1 9 9v1Z" fill="${color}"/><circle cx="38" cy="47.5" r="4.5" fill="${colors.orange}"/>`,
})

const priceDots = {
  width: 60,
  height: 14,
  ...smooth,
  draw: (time) =>
    repeat(3, (index) => {
      // The offset lets the dots swell in turn. At a swell of 1 the radius is 5.8, which just fits
      // the height of 14, and the tint falls to 0, plain orange.
      const swell = swing(time, index * 0.16)
      return `<circle cx="${12 + index * 18}" cy="7" r="${3.2 + 2.6 * swell}" fill="${tint(colors.orange, 0.55 - 0.55 * swell)}"/>`
    }),
}

/** A looking-glass circles over a hotel; behind it the windows light up and slowly go out again. */
const search = {
  width: 280,
  height: 280,
  ...smooth,
  delay: 90,
  draw(time) {
    const angle = time * 2 * Math.PI
    const middle = { x: 140, y: 146 }
    const glass = { x: middle.x + 52 * Math.cos(angle), y: middle.y + 52 * Math.sin(angle) }
    // A pane's direction from the middle, as a share of a round, is the time when the glass points
    // at it. The remainder after floor brings the time since then into 0 to 1. Pane 5 lies
    // straight to the right: its light is 1 at time 0, 0.5 at 1/3 and gone from 2/3 on.
    const pane = (index) => {
      const x = 107 + (index % 3) * 33
      const y = 117 + Math.floor(index / 3) * 29
      const passed = time - Math.atan2(y - middle.y, x - middle.x) / (2 * Math.PI)
      const light = Math.max(0, 1 - 1.5 * (passed - Math.floor(passed)))
      return `<rect x="${x - 10}" y="${y - 10}" width="20" height="20" rx="4" fill="${mix(tint(colors.main, 0.7), colors.yellow, light)}"/>`
    }
    // The sine is back at its start after a round, so the clouds, which drift in opposite
    // directions, close the loop.
    const drift = 6 * Math.sin(angle)
    return `${sun(216, 52, 54, { turn: time })}
      ${cloud(60 + drift, 66, 74)}${cloud(232 - drift, 104, 56)}
      <path d="M42 244V140q0-8 8-8h40v112ZM190 244V160h40q8 0 8 8v76Z" fill="${tint(colors.main, 0.72)}"/>
      <path d="M84 244V74q0-10 10-10h92q10 0 10 10v170Z" fill="${colors.main}"/>
      ${text(140, 93, 20, 'HOTEL', { anchor: 'middle' })}${repeat(12, pane)}
      <path d="M124 244v-14q0-5 5-5h22q5 0 5 5v14Z" fill="${colors.mainDark}"/>
      <path d="M24 244h232" ${lines(shade(colors.main, 0.2), 7)}/>
      <g transform="translate(${glass.x} ${glass.y})">
        <path d="M24 24l22 22" ${lines(colors.white, 18)}/><path d="M24 24l22 22" ${lines(colors.orange, 12)}/>
        <circle r="31" fill="${colors.white}" fill-opacity=".28"/>
        <circle r="31" ${lines(colors.white, 13)}/><circle r="31" ${lines(colors.mainDark, 7)}/>
        <path d="M-19-6a20 20 0 0 1 13-13" ${lines(colors.white, 5)}/>
      </g>`
  },
}

/**
 * The ground of 90 is the grey that half-transparent edge pixels are blended with, for use on a
 * dark page; the others take white.
 */
export const waits = {
  'loading.gif': sleeper({ color: colors.main, track: colors.mainLight }),
  'loading-black-bg.gif': sleeper({ color: colors.white, track: '#8c8c8c', ground: 90 }),
  'loading-circle-blue.gif': { width: 36, height: 36, ...smooth, draw: (time) => ring(18, 30, time) },
  'loading-price.gif': priceDots,
  'loading-hotel@2x.gif': search,
}
