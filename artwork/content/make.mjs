// Draws the pictures of the content server.
// Run by hand after a change of a drawing: node artwork/content/make.mjs [part of a path]
import { mkdirSync } from 'node:fs'
import { dirname } from 'node:path'
import { fileURLToPath } from 'node:url'
import { states } from '../flight/states.mjs'
import { write } from '../flight/write.mjs'
import { scenes } from '../hotel/scenes.mjs'
import { hotelScenes } from './hotels.mjs'
import { airlines, suppliers } from './logos.mjs'
import { flightLabels, portraits, qrPicture, signs } from './signs.mjs'
import { bannerGround, banners, lounges, moods, samples } from './travel.mjs'

/**
 * Resolved from this module, so the script works from any directory. The closing slash is needed
 * because paths are simply appended.
 */
const folder = fileURLToPath(new URL('../../gateway/content/static/', import.meta.url))
/**
 * Skips the entries for node and the script. The empty default is part of any path and thus
 * selects all pictures.
 */
const [, , only = ''] = process.argv

/**
 * Wraps finished markup in a function, because `square` expects a drawing it can call.
 */
const picture = (width, height, content) => ({ width, height, draw: () => content })

/** One picture for each drawing; `path` makes the file name from the drawing's key. */
const series = (drawings, width, height, path) =>
  Object.fromEntries(
    Object.entries(drawings).map(([key, content]) => [path(key), picture(width, height, content)]),
  )

/** The middle of a picture, cut to a square. */
function square({ width, height, draw }, size) {
  // The height decides the scale, so the picture should be at least as wide as high. For 750 by
  // 500 and size 200 the scale is 0.4; the shift of -125, in units before scaling, shows x 125 to
  // 625.
  const scale = size / height
  return picture(
    size,
    size,
    `<g transform="scale(${scale}) translate(${(height - width) / 2} 0)">${draw()}</g>`,
  )
}

const hotels = hotelScenes.map((content) => picture(750, 500, content))
/**
 * Numbers start at 1 and follow the order of `hotelScenes`, so reordering the scenes changes which
 * hotel a file shows.
 */
const cutHotels = (size) =>
  Object.fromEntries(
    hotels.map((hotel, index) => [`hotel/1/w/${size}/h/${size}/${index + 1}.jpg`, square(hotel, size)]),
  )

/**
 * Keys are file paths below `folder`; of two equal keys the later one wins. Keys taken from an
 * array arrive as strings, hence `Number(index) + 1`: without it, '0' + 1 would give '01'.
 */
const pictures = {
  ...series(airlines, 32, 32, (code) => `APP/images/airline_logo/2x/24x24/${code}.png`),
  ...series(suppliers, 200, 80, (code) => `APP/images/ota_logo/2x/ota_${code}.png`),
  'APP/images/app-icon.png': picture(512, 512, signs.appIcon),
  'APP/images/sample-750x560.jpg': picture(750, 560, samples.wide),
  'APP/images/sample-260x260.jpg': picture(260, 260, samples.square),

  'VIDEROVIDEZEVODI/images/avatar-default.png': picture(160, 160, signs.avatar),
  'VIDEROVIDEZEVODI/images/timeline_no_result.png': picture(235, 200, signs.noFlights),

  'HYBRIDAPP/images/avatar-default.png': picture(54, 54, signs.smallAvatar),
  'HYBRIDAPP/images/member-default.png': picture(54, 54, signs.visitor),
  'HYBRIDAPP/images/backImg-200N.png': square(scenes['detail-img-bg.jpg'], 200),
  'HYBRIDAPP/images/beta_ZH.png': picture(58, 28, signs.betaZh),
  'HYBRIDAPP/images/beta_EN.png': picture(48, 28, signs.betaEn),
  'HYBRIDAPP/images/flights_36px copy.png': picture(36, 36, signs.smallPlane),
  'HYBRIDAPP/images/hotels_36px.png': picture(36, 36, signs.smallHotel),
  'HYBRIDAPP/images/hotel-banner-default.jpg': picture(750, 360, bannerGround),
  'HYBRIDAPP/images/sorry_200px.png': square(scenes['sorry2.png'], 200),
  'HYBRIDAPP/images/error_100px.png': picture(100, 100, signs.warning),
  'HYBRIDAPP/images/close-30.png': picture(32, 32, signs.clearField),
  'HYBRIDAPP/images/Ctrip_Logo.png': picture(87, 35, signs.ctrip),
  'HYBRIDAPP/images/no-cashback-detail.png': states['no-cashback-detail.png'],

  ...series(banners, 750, 360, (name) => `banner/${name}.jpg`),
  ...series(moods, 320, 136, (name) => `subject/${name}.jpg`),
  ...series(flightLabels, 80, 80, (name) => `label/${name}.png`),
  ...series(portraits, 160, 160, (index) => `member/${Number(index) + 1}.png`),
  ...series(lounges, 690, 240, (index) => `lounge/${Number(index) + 1}.jpg`),
  'wechat/qr-code.png': picture(300, 300, qrPicture('https://example.com/wechat/service-account', 300)),

  // The size stands in the address where the screens exchange it for that of a thumbnail.
  ...Object.fromEntries(hotels.map((hotel, index) => [`hotel/0/w/750/h/500/${index + 1}.jpg`, hotel])),
  ...cutHotels(200),
  ...cutHotels(335),
}

for (const [path, drawing] of Object.entries(pictures)) {
  // Compares a plain piece of text, upper and lower case apart, with the whole path: `banner`
  // selects the folder of that name and also `hotel-banner-default.jpg`.
  if (!path.includes(only)) continue
  // With `recursive` an existing folder is no error, so this can run before each file.
  mkdirSync(dirname(folder + path), { recursive: true })
  // Files are written one after another. A failure ends the run and leaves those already written
  // in place.
  await write(drawing, folder + path)
}
