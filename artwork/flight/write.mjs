import sharp from 'sharp'
import { svg, writeJpeg, writePng } from '../kit.mjs'

const NEARLY_CLEAR = 24

/** A GIF knows no half-transparent pixels: those at an edge take the ground that the picture stands on. */
async function settleEdges(source, ground) {
  const { data, info } = await sharp(Buffer.from(source), { density: 144 })
    .ensureAlpha()
    .raw()
    .toBuffer({ resolveWithObject: true })
  for (let at = 0; at < data.length; at += 4) {
    const cover = data[at + 3] / 255
    const clear = data[at + 3] < NEARLY_CLEAR
    for (let channel = 0; channel < 3; channel++) {
      data[at + channel] = clear ? ground : Math.round(data[at + channel] * cover + ground * (1 - cover))
    }
    data[at + 3] = clear ? 0 : 255
  }
  return sharp(data, { raw: { width: info.width, height: info.height, channels: 4 } })
    .png()
    .toBuffer()
}

async function writeGif({ width, height, frames, delay, draw, ground = 255, rounds = 0 }, target) {
  const steps = await Promise.all(
    Array.from({ length: frames }, (_, index) => {
      const time = rounds === 1 ? index / (frames - 1) : index / frames
      return settleEdges(svg(width, height, draw(time)), ground)
    }),
  )
  await sharp(steps, { join: { animated: true } })
    .gif({ delay: steps.map(() => delay), loop: rounds, dither: 0 })
    .toFile(target)
}

/** Writes a picture in the kind that its file name asks for. */
export function write(picture, target) {
  if (target.endsWith('.gif')) return writeGif(picture, target)
  const source = svg(picture.width, picture.height, picture.draw())
  return target.endsWith('.jpg') ? writeJpeg(source, target) : writePng(source, target)
}
