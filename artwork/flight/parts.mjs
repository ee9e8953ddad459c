import { colors } from '../kit.mjs'
import { mix, tint } from '../motifs.mjs'

export const lines = (color, width) =>
  `fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"`

export const text = (
  x,
  y,
  size,
  content,
  { color = colors.white, weight = 700, anchor = 'start', opacity = 1 } = {},
) =>
  `<text x="${x}" y="${y}" font-family="Noto Sans CJK SC" font-size="${size}" font-weight="${weight}" fill="${color}" text-anchor="${anchor}" opacity="${opacity}">${content}</text>`

/** Fill that runs from the upper left to the lower right, or straight down. */
export const gradient = (id, stops, { down = false } = {}) =>
  `<linearGradient id="${id}" x1="0" y1="0" x2="${down ? 0 : 1}" y2="1">${stops
    .map(([color, offset]) => `<stop offset="${offset}" stop-color="${color}"/>`)
    .join('')}</linearGradient>`

export const clip = (id, shape, content) =>
  `<clipPath id="${id}">${shape}</clipPath><g clip-path="url(#${id})">${content}</g>`

export const repeat = (count, draw) => Array.from({ length: count }, (_, index) => draw(index)).join('')

/** Swings from 0 to 1 and back during one loop. */
export const swing = (time, delay = 0) => (1 - Math.cos((time - delay) * 2 * Math.PI)) / 2

/** Runs from 0 to 1 between two moments of a loop, slow at both ends. */
export const ease = (time, from, to) => {
  const share = Math.min(1, Math.max(0, (time - from) / (to - from)))
  return share * share * (3 - 2 * share)
}

export const softCyan = tint(colors.mainLight, 0.45)
export const deepBlue = mix(colors.mainDark, colors.violet, 0.45)

/** What every "sorry" and "empty" picture stands on: a pale disc, a floor line and two specks. */
export const stage = (width, height, content, { floor = true } = {}) => {
  const middle = width / 2
  const ground = height * 0.9
  const radius = Math.min(height * 0.42, width * 0.37)
  const line = radius * 0.06
  return `<circle cx="${middle}" cy="${ground - radius * 0.98}" r="${radius}" fill="${softCyan}"/>
    ${floor ? `<path d="M${middle - radius * 1.2} ${ground}H${middle + radius * 1.2}" ${lines(colors.mainLight, line * 1.6)}/>` : ''}
    <circle cx="${middle - radius * 1.16}" cy="${ground - radius * 1.35}" r="${line}" fill="${colors.orange}"/>
    <circle cx="${middle + radius * 1.18}" cy="${ground - radius * 1.05}" r="${line * 1.4}" fill="${colors.mainLight}"/>
    ${content}`
}
