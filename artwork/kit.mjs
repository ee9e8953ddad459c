import { mkdirSync } from 'node:fs'
import { dirname } from 'node:path'
import sharp from 'sharp'

/** The colours of the screens; every drawing takes its colours from here. */
export const colors = {
  main: '#00bedc',
  mainLight: '#d6f5fa',
  mainDark: '#3296d2',
  violet: '#514a9d',
  orange: '#ff7846',
  orangeLight: '#ffe6dc',
  yellow: '#fac832',
  red: '#ea6969',
  teal: '#28c8a0',
  ink: '#323232',
  text: '#464646',
  grey: '#9b9b9b',
  greyLight: '#d2d2d2',
  greyPale: '#f0f0f0',
  white: '#ffffff',
}

/** Line width for each hundred units of a drawing's shorter side, so that large and small drawings match. */
export const lineWidth = (width, height) => Math.max(1.5, Math.round(Math.min(width, height) * 0.025 * 2) / 2)

export const svg = (width, height, content) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content}</svg>`

/** Two pixels for each design unit. */
const draw = (source) => sharp(Buffer.from(source), { density: 144 })

const ready = (target) => {
  mkdirSync(dirname(target), { recursive: true })
  return target
}

export const writePng = (source, target) =>
  draw(source).png({ compressionLevel: 9, palette: true }).toFile(ready(target))

export const writeJpeg = (source, target) =>
  draw(source).flatten({ background: '#fff' }).jpeg({ quality: 80 }).toFile(ready(target))

/** `steps` holds one drawing for each frame, `delay` is the time of a frame in milliseconds. */
export async function writeGif(steps, delay, target) {
  const frames = await Promise.all(steps.map((step) => draw(step).png().toBuffer()))
  await sharp(frames, { join: { animated: true } })
    .gif({ delay: frames.map(() => delay), loop: 0 })
    .toFile(ready(target))
}
