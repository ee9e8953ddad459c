/*
 * Builds the small signs of the hotel app as SVG text: title signs of 36 units, floating buttons
 * of 120 and a few marks of 40. Little helpers turn path data into filled, stroked or rounded
 * shapes, and a sign is the joined text of its parts, painted from back to front. The text is made
 * while the module loads, so a helper has to be defined above its first use. The exported table
 * pairs file names with finished pictures; footprint is exported too, for the trail among the
 * scenes.
 */
import { colors } from '../kit.mjs'
import { lines, repeat } from '../flight/parts.mjs'
import { planeMark, shade, ticket, tint } from '../motifs.mjs'

/**
 * The three tones that tie the signs together: main shape, second shape and the one part that
 * stands out. A change here reaches the signs below that use them.
 */
const body = colors.main
const back = tint(colors.main, 0.55)
const accent = colors.orange

/**
 * Takes finished text instead of a function, so draw returns the same content at every call.
 */
const still = (width, height, content) => ({ width, height, draw: () => content })

const line = (path, color, width = 2.5) => `<path d="${path}" ${lines(color, width)}/>`
const fill = (path, color) => `<path d="${path}" fill="${color}"/>`
/**
 * The stroke in the fill's own colour rounds the corners and also widens the shape by 1.25 on
 * every side. Neighbouring shapes need a gap of more than 2.5 to stay apart.
 */
const rounded = (path, color) =>
  `<path d="${path}" fill="${color}" stroke="${color}" stroke-width="2.5" stroke-linejoin="round"/>`
const dot = (x, y, radius, color) => `<circle cx="${x}" cy="${y}" r="${radius}" fill="${color}"/>`

/** Sign before a title of the landmark search: cyan shapes, a lighter second tone and one orange part. */
const titleSign = (...parts) => still(36, 36, parts.join(''))

/**
 * The orange dot comes last to cover the joint of the two hands.
 */
const clock = titleSign(
  dot(18, 18, 15, body),
  line('M18 18V9.5M18 18l6 4', colors.white),
  dot(18, 18, 2.5, accent),
)

/**
 * The four panes stand two by two: pane 3 lies at x 25, y 23. The star is drawn twice from the
 * same path, first with a white line of 3, which leaves a rim of 1.5 between star and house.
 * Change both paths together.
 */
const hotelWithStar = titleSign(
  fill('M4 19q0-2 2-2h9v16H6q-2 0-2-2Z', back),
  `<rect x="13" y="10" width="20" height="23" rx="2.5" fill="${body}"/>`,
  repeat(
    4,
    (pane) =>
      `<rect x="${18 + (pane % 2) * 7}" y="${pane < 2 ? 16 : 23}" width="4" height="4" rx="1" fill="${colors.white}"/>`,
  ),
  line('M10 2.5l2.2 4.5 5 .7-3.6 3.5.8 4.9-4.4-2.3-4.4 2.3.8-4.9-3.6-3.5 5-.7Z', colors.white, 3),
  fill('M10 2.5l2.2 4.5 5 .7-3.6 3.5.8 4.9-4.4-2.3-4.4 2.3.8-4.9-3.6-3.5 5-.7Z', accent),
)

const districts = titleSign(
  rounded('M4.5 7 15 4.5l1.5 9.5L4.5 18.5Z', body),
  rounded('M19.5 4.5 31.5 7v13l-11-6Z', back),
  rounded('M4.5 23 17.5 18l3 13.5-7-1-9 1Z', back),
  rounded('M22 19.2l9.5 5v6.3l-7 1Z', accent),
)

/**
 * The awning's lower edge is four arcs of 8 units, from x 34 back to x 2. It is drawn after the
 * wall and hides the wall's upper edge at y 16.
 */
const shop = titleSign(
  fill('M6 16h24v15q0 2-2 2H8q-2 0-2-2Z', back),
  fill(
    'M7.5 4h21q1.5 0 2 1.5L34 15a4 4 0 0 1-8 1 4 4 0 0 1-8 0 4 4 0 0 1-8 0 4 4 0 0 1-8-1L5.5 5.5Q6 4 7.5 4Z',
    body,
  ),
  fill('M14 33v-8q0-2 2-2h4q2 0 2 2v8Z', accent),
)

/**
 * The plane mark points up by itself; 68 degrees turn it to the right with a slight climb.
 */
const planeAndTrain = titleSign(
  planeMark(22.5, 9.8, 18.5, { color: body, angle: 68 }),
  fill('M5 20h13c8 0 14 4 15 8 .3 1.5-.5 2-2 2H5q-2 0-2-2v-6q0-2 2-2Z', back),
  fill('M21 22.5c3.5.8 6 2.2 7.5 4H21Z', colors.white),
  line('M4 33.5h28', accent, 2),
)

/**
 * The legs start at y 28, inside the car that ends at 29, so the car has to be drawn after them.
 */
const metro = titleSign(
  line('M10 28l-4 6M26 28l4 6', back),
  `<rect x="6" y="2" width="24" height="27" rx="7" fill="${body}"/>`,
  `<rect x="10" y="8" width="16" height="9" rx="2.5" fill="${colors.white}"/>`,
  dot(12, 23, 2.2, accent) + dot(24, 23, 2.2, accent),
)

const tower = titleSign(
  line('M18 2.5V6', accent),
  line('M15.5 20 9 32.5M20.5 20 27 32.5', back, 3),
  fill('M16.3 8h3.4L21 33h-6Z', body),
  dot(18, 9, 3.5, body) + dot(18, 19, 6.5, body),
  line('M14.5 19h7', colors.white, 2),
  line('M5 33h26', body),
)

/**
 * One cabin at the top of the wheel, y 15 - 11 = 4, is turned round the hub in steps of 60
 * degrees. Cabin 2 thus lands near (27.5, 20.5). A new wheel radius needs a new cy as well.
 */
const ferrisWheel = titleSign(
  line('M18 16 10 33M18 16l8 17M7 33.5h22', back, 3),
  `<circle cx="18" cy="15" r="11" ${lines(body, 2.5)}/>`,
  repeat(
    6,
    (cabin) => `<circle cx="18" cy="4" r="3" transform="rotate(${cabin * 60} 18 15)" fill="${body}"/>`,
  ),
  dot(18, 15, 3.5, accent),
)

/**
 * The snow starts at the front peak (14, 11) and falls 6 for each 3.3 sideways, the slope of the
 * mountain itself (20 for 11), so its edges lie on the mountain's.
 */
const mountains = titleSign(
  dot(26.5, 8.5, 5, accent),
  rounded('M17 31l9-13.5L33.5 31Z', back),
  rounded('M3 31 14 11l11 20Z', body),
  rounded('M14 11l3.3 6-1.6 1.3L14 17l-1.7 1.3-1.6-1.3Z', tint(body, 0.85)),
)

/**
 * The board is drawn over the upper edge of the cap, so the two look joined.
 */
const graduationCap = titleSign(
  fill('M8 17v9c0 3 5 5 10 5s10-2 10-5v-9Z', back),
  fill('M16.7 5.5q1.3-.5 2.6 0l14.5 6.8q1.7.9 0 1.8l-14.5 6.8q-1.3.5-2.6 0L2.2 14.1q-1.7-.9 0-1.8Z', body),
  line('M32.5 14v8', accent),
  dot(32.5, 25, 2.3, accent),
)

/**
 * The cross has its middle at (18, 20.5), as the white disc has; move both together.
 */
const medicalCase = titleSign(
  line('M12.5 9V6q0-2.5 2.5-2.5h6q2.5 0 2.5 2.5v3', back, 3),
  `<rect x="2.5" y="8.5" width="31" height="24" rx="5" fill="${body}"/>`,
  dot(18, 20.5, 8.5, colors.white),
  line('M18 16v9M13.5 20.5h9', accent, 3.5),
)

/** Sole and heel of a shoe that walks to the top. */
export const footprint = (x, y, size, { color = body, angle = 0, left = false } = {}) =>
  `<g transform="translate(${x} ${y}) rotate(${angle}) scale(${((left ? 1 : -1) * size) / 100} ${size / 100}) translate(-50 -50)" fill="${color}">
    <path d="M46 4C62 2 72 16 71 34c-.7 10-4 17-5 26q-.5 4-4.5 4.5L40 67q-4 .5-5-3.5C32 52 28 44 28 32 28 16 34 5.5 46 4Z"/>
    <path d="M39 76l21-2.5q4-.5 4.5 3.5c1.5 12-3 19-10.5 20-8 1-14-5-15.5-16-.5-4 .5-4.7.5-5Z"/></g>`

/** A round button that floats over the page on a soft shadow. */
const floatingButton = (sign) =>
  still(
    120,
    120,
    `<radialGradient id="shadow"><stop offset=".72" stop-color="${colors.ink}" stop-opacity=".14"/><stop offset="1" stop-color="${colors.ink}" stop-opacity="0"/></radialGradient>
    <circle cx="60" cy="63" r="57" fill="url(#shadow)"/>${dot(60, 59, 48, colors.white)}${sign}`,
  )

/**
 * The dome's top is at y 27 - 15 = 12, and the knob reaches down to 12.5, so they touch.
 */
const serviceBell = still(
  40,
  40,
  fill('M5 27a15 15 0 0 1 30 0Z', body) +
    line('M3.5 32h33', shade(body, 0.2), 4.5) +
    line('M11 24a9.5 9.5 0 0 1 5-6', colors.white) +
    dot(20, 9, 3.5, accent),
)

/** A coin on its way back. */
const cashback = still(
  40,
  40,
  dot(20, 20, 11.5, colors.red) +
    line('M16 15l4 5 4-5M20 20v6M16.5 20.5h7M16.5 23.5h7', colors.white, 2) +
    line('M4 24A16.5 16.5 0 0 0 34.5 28M36 16A16.5 16.5 0 0 0 5.5 12', tint(colors.red, 0.35)) +
    line('M5 7.5l.3 4.5 4.5-.3M35 32.5l-.3-4.5-4.5.3', tint(colors.red, 0.35)),
)

/**
 * The keys are the file names that the screens ask for. In the history button the right foot
 * stands higher than the left, as in a step.
 */
export const signs = {
  'poi-history.png': clock,
  'poi-brand-hotel.png': hotelWithStar,
  'poi-commercial-area.png': districts,
  'poi-zones.png': shop,
  'poi-airport-station.png': planeAndTrain,
  'poi-subway-line.png': metro,
  'poi-landmark.png': tower,
  'poi-entertainment.png': ferrisWheel,
  'poi-attractions.png': mountains,
  'poi-school.png': graduationCap,
  'poi-medical.png': medicalCase,

  'go-top.png': floatingButton(line('M60 78V41M43 57l17-17 17 17', body, 5)),
  'list-history.png': floatingButton(
    footprint(50, 66, 40, { angle: 12, left: true }) + footprint(72, 53, 40, { angle: 12 }),
  ),

  'top-group.png': still(40, 40, ticket(20, 20, 36, { color: colors.red, angle: -12 })),
  'apperceive-cashback.png': cashback,
  'apperceive-service.png': serviceBell,
}
