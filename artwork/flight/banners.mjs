/*
 * Describes the flight banners as objects with a width, a height and a `draw` function that
 * returns the SVG content for that frame. Nothing is drawn while the module loads; the markup
 * comes into being when `draw` is called. Functions such as `helperBanner` make variants of one
 * design, and the table at the end ties file names to pictures. Gradients and clips use fixed ids
 * such as `ground` and `card`, repeated from picture to picture, so each result needs its own
 * document. Within a picture the order of the pieces is the order of painting.
 */
import { colors } from '../kit.mjs'
import { brandMark, cloud, mix, plane, planeMark, shade, sparkle, sun, tint } from '../motifs.mjs'
import { clip, deepBlue, gradient, lines, repeat, softCyan, text } from './parts.mjs'

/**
 * The id must be the one that the same `draw` names in `url(#…)`, such as `ground` or `disc`. A
 * fill that points to an id not defined in the document finds no gradient.
 */
const helperGradient = (id) =>
  gradient(id, [
    [colors.violet, 0],
    [mix(colors.violet, colors.main, 0.55), 0.6],
    [colors.main, 1],
  ])

/** The clever helper that picks flights. */
const helper = (x, y, size, { shell = colors.white } = {}) =>
  `<g transform="translate(${x} ${y}) scale(${size / 100}) translate(-50 -50)">
    <path d="M50 20V10" ${lines(shell, 5)}/><circle cx="50" cy="8" r="6" fill="${colors.yellow}"/>
    <rect x="5" y="42" width="14" height="26" rx="7" fill="${tint(colors.main, 0.45)}"/><rect x="81" y="42" width="14" height="26" rx="7" fill="${tint(colors.main, 0.45)}"/>
    <rect x="12" y="19" width="76" height="70" rx="30" fill="${shell}"/>
    <rect x="21" y="32" width="58" height="42" rx="20" fill="${shade(colors.violet, 0.25)}"/>
    <path d="M38 46v8M62 46v8" ${lines(colors.main, 7)}/><path d="M43 64q7 5 14 0" ${lines(colors.main, 4)}/>
  </g>`

/**
 * Stacks four copies of the shape at 5% opacity, which adds up to about 18% where they overlap and
 * thins out below. With depth 3 the copies move down 1.5, 3, 4.5 and 6 units, so the frame needs 6
 * free units under the shape. Pass markup without a fill, since the shadow relies on the default
 * black, and place it before the card.
 */
const softShadow = (shape, depth) =>
  repeat(4, (index) => `<g opacity="0.05" transform="translate(0 ${depth * (index + 1) * 0.5})">${shape}</g>`)

/**
 * The label is centred 10 units left of the middle to leave room for the arrow. At x 572 and width
 * 118 the label centres on 621 and the arrow runs from 662 to 669. The width does not follow the
 * label, so a longer word needs a larger one from the caller.
 */
const pill = (x, y, width, label, { fill, color }) =>
  `<rect x="${x}" y="${y}" width="${width}" height="48" rx="24" fill="${fill}"/>
  ${text(x + width / 2 - 10, y + 33, 24, label, { color, anchor: 'middle' })}
  <path d="M${x + width - 28} ${y + 17}l7 7-7 7" ${lines(color, 3)}/>`

/** Banner row of the result list: the card is as wide as the rows below it, its shadow takes the rest. */
const helperBanner = (title, promise, action, actionWidth) => ({
  width: 730,
  height: 150,
  // The pill starts at `690 - actionWidth`, so its right edge stays 20 units inside the card's
  // edge at 710 for any width, and a wider pill grows towards the words. Clouds and flight path
  // are clipped to the card; the clip repeats the card's rectangle and must change with it.
  draw: () => `${helperGradient('ground')}
    ${softShadow('<rect x="20" y="14" width="690" height="122" rx="18"/>', 3)}
    <rect x="20" y="14" width="690" height="122" rx="18" fill="url(#ground)"/>
    ${clip(
      'card',
      '<rect x="20" y="14" width="690" height="122" rx="18"/>',
      `<g opacity="0.14">${cloud(420, 118, 190, { color: colors.white })}${cloud(650, 42, 150, { color: colors.white })}</g>
      <path d="M170 150C300 150 420 40 560 30" stroke-dasharray="1 10" opacity="0.4" ${lines(colors.white, 3)}/>`,
    )}
    ${planeMark(572, 28, 26, { color: colors.white, angle: 78 })}
    ${sparkle(146, 34, 22)}${sparkle(46, 108, 14, { color: colors.white })}
    ${helper(92, 76, 96)}
    ${text(164, 70, 34, title)}${text(164, 108, 22, promise, { weight: 400, opacity: 0.92 })}
    ${pill(690 - actionWidth, 58, actionWidth, action, { fill: colors.white, color: colors.violet })}`,
})

/**
 * Same frame as `helperBanner`, but its card starts lower, at y 26, and still ends at 136 so that
 * the shadow fits. The wording is fixed in the drawing.
 */
const helperBannerLight = {
  width: 730,
  height: 150,
  // `helper` is placed by its centre. At size 124 its antenna rises to about y 14.5, above the
  // card's upper edge at 26, which works because it is drawn last and outside any clip. The pill
  // ends at 548, before the helper's box begins at 572.
  draw: () => `${gradient('ground', [
    [tint(colors.violet, 0.86), 0],
    [colors.mainLight, 1],
  ])}${helperGradient('title')}
    ${softShadow('<rect x="20" y="26" width="690" height="110" rx="18"/>', 3)}
    <rect x="20" y="26" width="690" height="110" rx="18" fill="url(#ground)"/>
    ${text(48, 76, 34, 'AI帮我选', { color: colors.violet })}
    ${text(48, 112, 22, '别纠结，好航班已经为你挑出来', { color: colors.text, weight: 400 })}
    ${sparkle(214, 62, 24)}
    ${pill(424, 57, 124, '去看看', { fill: colors.violet, color: colors.white })}
    ${helper(634, 74, 124, { shell: colors.main })}`,
}

/**
 * `size` is the font size of the label. The plate has a fixed inner width of 122, so a longer
 * label needs a smaller size.
 */
const floatingButton = (label, size) => ({
  width: 144,
  height: 144,
  // The baseline lies 0.36 of the font size below the plate's middle at y 113, which centres the
  // letters by eye: size 22 gives about 120.9. The plate comes after the disc and the helper,
  // because it overlaps the foot of the disc, which reaches y 126. Radius 60 under radius 55
  // leaves a white ring of 5.
  draw: () => `${helperGradient('disc')}
    ${softShadow('<circle cx="72" cy="66" r="60"/>', 3)}
    <circle cx="72" cy="66" r="60" fill="${colors.white}"/><circle cx="72" cy="66" r="55" fill="url(#disc)"/>
    ${sparkle(108, 38, 18)}
    ${helper(72, 56, 72)}
    <rect x="8" y="94" width="128" height="38" rx="19" fill="${colors.white}"/><rect x="11" y="97" width="122" height="32" rx="16" fill="${colors.orange}"/>
    ${text(72, 113 + size * 0.36, size, label, { anchor: 'middle' })}`,
})

/**
 * Carries no words or figures, so it can lie behind other content.
 */
const calmGround = {
  width: 690,
  height: 150,
  // The clip uses the same rectangle and corner radius as the ground. If the two differed, clouds
  // would show outside the rounded corners or stop short of them.
  draw: () => `${gradient('ground', [
    [mix(colors.mainLight, colors.main, 0.12), 0],
    [tint(colors.violet, 0.72), 1],
  ])}
    <rect width="690" height="150" rx="16" fill="url(#ground)"/>
    ${clip(
      'card',
      '<rect width="690" height="150" rx="16"/>',
      `<g opacity="0.35">${cloud(90, 140, 260, { color: colors.white })}${cloud(600, 132, 300, { color: colors.white })}${cloud(430, 26, 120, { color: colors.white })}</g>`,
    )}`,
}

/**
 * The caller supplies only the line of promise, while the large name above it is fixed.
 */
const productBanner = (promise) => ({
  width: 690,
  height: 160,
  // Both pale circles have their centre at y 170, below the lower edge, so only their upper parts
  // show. Where they overlap, two layers of 10% give 19%. The mark is centred on 74,80, the middle
  // of the white tile that starts at 32,38 and measures 84.
  draw: () => `${gradient('ground', [
    ['#28c8dc', 0],
    [colors.mainDark, 1],
  ])}
    <rect width="690" height="160" rx="16" fill="url(#ground)"/>
    ${clip(
      'card',
      '<rect width="690" height="160" rx="16"/>',
      `<circle cx="590" cy="170" r="150" fill="${colors.white}" opacity="0.1"/><circle cx="590" cy="170" r="104" fill="${colors.white}" opacity="0.1"/>
      <g opacity="0.9">${cloud(650, 132, 130, { color: tint(colors.mainDark, 0.7) })}${cloud(500, 140, 90, { color: tint(colors.mainDark, 0.55) })}</g>`,
    )}
    ${plane(598, 72, 132, { color: colors.white, angle: -12 })}
    <rect x="32" y="38" width="84" height="84" rx="22" fill="${colors.white}"/>${brandMark(74, 80, 52, { color: colors.main, fold: tint(colors.main, 0.5) })}
    ${text(138, 76, 40, 'Zyvra')}${text(138, 112, 24, promise, { weight: 400 })}`,
})

/**
 * The mark sits at 37.5, half of 75, so frame, rectangle and centre must change together.
 */
const logo = {
  width: 75,
  height: 75,
  draw: () =>
    `${gradient('ground', [
      ['#28c8dc', 0],
      [colors.mainDark, 1],
    ])}<rect width="75" height="75" rx="17" fill="url(#ground)"/>${brandMark(37.5, 37.5, 46)}`,
}

/**
 * `points` leaves out the leading M and the closing Z. The stroke in the fill colour rounds the
 * peaks and widens the outline by 4 units on each side.
 */
const mountain = (points, color) =>
  `<path d="M${points}Z" fill="${color}" stroke="${color}" stroke-width="8" stroke-linejoin="round"/>`

const farPlaces = {
  width: 750,
  height: 360,
  // Depth comes from colour: the mountains use `far`, the buildings a tint of `near`, and the two
  // front hills `near` itself and then a shade of it.
  draw() {
    const far = tint(colors.main, 0.5)
    const near = mix(colors.main, colors.mainDark, 0.55)
    // Each entry is x, top, width and height, and top plus height comes to 360, the lower edge:
    // 250 + 110 for the first. The drawing adds 10 to the height, which pushes the rounded lower
    // corners out of the picture. The towers keep to the sides and leave the middle to the
    // landmarks.
    const towers = [
      [40, 250, 34, 110],
      [80, 220, 28, 140],
      [114, 268, 40, 92],
      [158, 236, 24, 124],
      [620, 246, 30, 114],
      [656, 214, 26, 146],
      [688, 262, 44, 98],
    ]
    // Sun circles come before the mountains, so the ridge hides part of them. The two halos build
    // up towards the centre, 22% in the outer ring and about 45% in the inner one. The snow cap
    // starts at 330,208, a point of the mountain path, and must move with it. The front hills are
    // painted after the buildings and cover their feet.
    return `${gradient(
      'sky',
      [
        [colors.main, 0],
        [tint(colors.main, 0.5), 0.55],
        [tint(colors.yellow, 0.72), 1],
      ],
      { down: true },
    )}
    <rect width="750" height="360" fill="url(#sky)"/>
    <circle cx="560" cy="214" r="104" fill="${colors.white}" opacity="0.22"/><circle cx="560" cy="214" r="72" fill="${colors.white}" opacity="0.3"/><circle cx="560" cy="214" r="46" fill="${colors.yellow}"/>
    ${cloud(120, 92, 150, { color: tint(colors.main, 0.72) })}${cloud(660, 70, 120, { color: tint(colors.main, 0.72) })}
    ${mountain('180 360 330 208 430 300 520 236 660 360', far)}
    <path d="M330 208l34 34-16 10-16-12-18 14-18-12Z" fill="${colors.white}"/>
    <g fill="${tint(near, 0.35)}">${towers.map(([x, y, width, height]) => `<rect x="${x}" y="${y}" width="${width}" height="${height + 10}" rx="5"/>`).join('')}
      <path d="M240 360q26-60 29-150h4q3 90 29 150h-18q-4-22-13-22t-13 22ZM252 290h38v7h-38ZM246 318h50v7h-50Z"/>
      <path d="M398 272h104l-16-16h-72ZM410 308h80v-36h-80ZM386 312h128l-18-18H404ZM404 360h92v-48h-92ZM446 256h8v-18h-8Z"/>
    </g>
    <path d="M0 330Q120 300 260 326T520 322 750 316V360H0Z" fill="${near}"/>
    <path d="M0 348Q160 326 340 346T750 338V360H0Z" fill="${shade(near, 0.18)}"/>
    <path d="M40 206C150 214 250 178 318 134" stroke-dasharray="1 14" ${lines(colors.white, 5)}/>
    ${plane(400, 100, 190, { color: colors.white, angle: -16 })}
    ${cloud(250, 66, 76, { color: colors.white })}${cloud(664, 156, 92, { color: colors.white })}`
  },
}

/**
 * The tail starts 6 units inside the lower edge, so it joins the body without a seam, and its tip
 * hangs 18 units below. At y 92 and height 108 the tip is at 218. `side` mirrors it: 26 units from
 * the left edge leaning right, or 26 from the right edge leaning left. `content` uses coordinates
 * counted from the bubble's own corner.
 */
const bubble = (x, y, width, height, color, side, content) =>
  `<g transform="translate(${x} ${y})"><rect width="${width}" height="${height}" rx="22" fill="${color}"/>
  <path d="M${side === 'left' ? 26 : width - 26} ${height - 6}v24l${side === 'left' ? 24 : -24}-24Z" fill="${color}" stroke="${color}" stroke-width="4" stroke-linejoin="round"/>${content}</g>`

/** The middle can be covered by a code, so the sides tell the story on their own. */
const notices = {
  width: 750,
  height: 360,
  // The phone runs from y 52 to 382 and is cut by the lower edge at 360, so it seems to stand
  // below the picture. The path at y 90 squares off the lower corners of the rounded screen
  // header. Each message takes its colour by index from a list of three, so a fourth message needs
  // a fourth colour.
  draw: () => `${gradient('ground', [
    [colors.teal, 0],
    [colors.main, 0.6],
    [colors.mainDark, 1],
  ])}
    <rect width="750" height="360" fill="url(#ground)"/>
    <circle cx="375" cy="200" r="190" fill="${colors.white}" opacity="0.1"/><circle cx="375" cy="200" r="140" fill="${colors.white}" opacity="0.12"/>
    ${cloud(70, 306, 190, { color: tint(colors.teal, 0.55) })}${cloud(690, 318, 210, { color: tint(colors.main, 0.6) })}
    <rect x="292" y="52" width="166" height="330" rx="28" fill="${deepBlue}"/><rect x="302" y="62" width="146" height="320" rx="19" fill="${colors.white}"/>
    <rect x="302" y="62" width="146" height="46" rx="19" fill="${colors.mainLight}"/><path d="M302 90h146v18H302Z" fill="${colors.mainLight}"/>
    <path d="M350 86h50" ${lines(colors.main, 7)}/>
    ${[130, 206, 282]
      .map(
        (y, index) =>
          `<rect x="314" y="${y}" width="122" height="62" rx="12" fill="${softCyan}"/><circle cx="338" cy="${y + 31}" r="14" fill="${[colors.orange, colors.main, colors.yellow][index]}"/><path d="M362 ${y + 24}h58M362 ${y + 40}h34" ${lines(tint(colors.main, 0.45), 6)}/>`,
      )
      .join('')}
    ${bubble(58, 92, 168, 108, colors.white, 'left', plane(84, 54, 112, { angle: -8 }))}
    ${bubble(532, 66, 156, 104, colors.white, 'right', `<circle cx="50" cy="52" r="26" fill="${colors.teal}"/><path d="M39 53l8 8 15-17" ${lines(colors.white, 6)}/><path d="M92 42h40M92 62h24" ${lines(colors.mainLight, 9)}/>`)}
    <g transform="translate(600 250) rotate(12)"><path d="M-30 22q8-8 8-28a22 22 0 0 1 44 0q0 20 8 28Z" fill="${colors.yellow}" stroke="${colors.yellow}" stroke-width="6" stroke-linejoin="round"/><path d="M-8 32a8 8 0 0 0 16 0Z" fill="${colors.orange}"/><path d="M0-30v-6" ${lines(colors.yellow, 7)}/><circle cx="26" cy="-22" r="12" fill="${colors.orange}"/></g>
    ${sparkle(254, 66, 26, { color: colors.white })}${sparkle(494, 214, 22, { color: colors.yellow })}${sparkle(150, 258, 26, { color: colors.yellow })}`,
}

/**
 * `x` and `y` give the upper left corner here, unlike the chair of the same name in `travel.mjs`,
 * which is placed near its feet. The chair fills 110 × 106 units: placed at 56,174 it ends at
 * 166,280. Legs come first so that the seat covers their upper ends.
 */
const armchair = (x, y, color) =>
  `<g transform="translate(${x} ${y})"><path d="M18 92v14M92 92v14" ${lines(shade(color, 0.4), 6)}/>
  <rect x="12" y="0" width="86" height="84" rx="20" fill="${shade(color, 0.14)}"/><rect x="20" y="48" width="70" height="34" rx="10" fill="${tint(color, 0.25)}"/>
  <rect x="0" y="38" width="24" height="58" rx="12" fill="${color}"/><rect x="86" y="38" width="24" height="58" rx="12" fill="${color}"/><rect x="8" y="74" width="94" height="22" rx="8" fill="${color}"/></g>`

const lounge = {
  width: 690,
  height: 300,
  // Sky, apron and planes are painted first and the window bars over them, which puts the planes
  // outside the glass. The lower bar is 8 thick around y 216, so it ends at 220, just where the
  // floor begins. Chairs, table and plant follow the floor, or it would cover them. The strip
  // above y 20 shows the violet ground as a ceiling.
  draw: () => `${gradient(
    'sky',
    [
      [tint(colors.main, 0.35), 0],
      [colors.mainLight, 0.7],
      [tint(colors.yellow, 0.75), 1],
    ],
    { down: true },
  )}
    <rect width="690" height="300" fill="${tint(colors.violet, 0.72)}"/>
    <rect y="20" width="690" height="196" fill="url(#sky)"/>
    ${sun(590, 66, 70)}
    ${cloud(122, 66, 84, { color: colors.white })}${cloud(604, 150, 100, { color: colors.white })}
    <path d="M0 186H690V216H0Z" fill="${tint(colors.mainDark, 0.6)}"/><path d="M20 202H670" stroke-dasharray="26 22" ${lines(colors.white, 4)}/>
    ${plane(330, 112, 250, { color: colors.white, angle: -9 })}
    ${plane(84, 116, 70, { angle: -9 })}
    <path d="M0 20H690M0 216H690M172 20V216M345 20V216M518 20V216" ${lines(deepBlue, 8)}/>
    <path d="M0 220H690V300H0Z" fill="${tint(colors.violet, 0.62)}"/><path d="M0 272H690V300H0Z" fill="${tint(colors.violet, 0.5)}"/>
    ${armchair(56, 174, colors.main)}${armchair(188, 174, colors.main)}${armchair(404, 174, colors.orange)}
    <path d="M344 238h44M366 238v38M350 278h32" ${lines(deepBlue, 6)}/><path d="M356 222h16v6q0 6-6 6h-4q-6 0-6-6Z" fill="${colors.white}"/>
    <path d="M600 276q-8-40-36-62 34 4 42 34-6-46 8-76 16 34 4 78 12-32 44-34-30 22-34 60Z" fill="${colors.teal}"/><path d="M586 250h56l-8 36q-1 4-5 4h-30q-4 0-5-4Z" fill="${colors.white}"/>`,
}

/** Fades out at the top, so that it grows out of the dark page above it. */
const nightSky = {
  width: 750,
  height: 472,
  // Paints no ground of its own, so the page shows through wherever nothing is drawn.
  draw() {
    // The hills are white and nearly clear, and they overlap on the way down. With 7%, 9% and 12%
    // the lowest band reaches about 25% white, so changing one value also changes the bands
    // beneath it.
    const hill = (path, opacity) => `<path d="${path}" fill="${colors.white}" fill-opacity="${opacity}"/>`
    const stars = [
      [90, 60, 16],
      [214, 128, 12],
      [330, 40, 12],
      [520, 84, 18],
      [668, 40, 12],
      [642, 172, 14],
      [60, 196, 12],
    ]
    // Opacity is set on the group around a cloud or star, which fades the finished figure as a
    // whole instead of letting its parts show through one another. The plane has no such group and
    // comes last, so it stands out in front of the hills and the flight path.
    return `${stars.map(([x, y, size]) => `<g opacity="0.55">${sparkle(x, y, size, { color: colors.white })}</g>`).join('')}
    ${hill('M0 300Q130 220 270 290T540 262 750 286V472H0Z', 0.07)}
    ${hill('M0 372Q170 290 350 352T750 336V472H0Z', 0.09)}
    ${hill('M0 430Q200 372 420 416T750 402V472H0Z', 0.12)}
    <g opacity="0.16">${cloud(130, 250, 170, { color: colors.white })}${cloud(640, 300, 210, { color: colors.white })}</g>
    <path d="M70 330C190 340 300 290 372 214" stroke-dasharray="1 14" opacity="0.6" ${lines(colors.white, 4)}/>
    ${plane(440, 170, 170, { color: tint(colors.violet, 0.7), accent: colors.orange, angle: -18 })}`
  },
}

export const banners = {
  'btn_Zyvrapick_entance1_en.png': helperBanner(
    'ZyvraPick',
    'We find the right flight for you',
    'Try it',
    118,
  ),
  'btn_Zyvrapick_entance3_cn@3x.png': helperBanner('AI帮我选', '纠结选哪个航班？10秒帮你挑好', '试一试', 130),
  'btn_Zyvrapick_entance6_cn@3x.png': helperBannerLight,
  'bg_Zyvra_entance@3x.png': calmGround,
  'icon_entrance_en.png': floatingButton('AI Pick', 22),
  'icon_entrance_zh.png': floatingButton('AI帮我选', 22),
  'bg_Zyvrapick_similar@2x.png': nightSky,
  'thirdpart-zyvra-en.png': productBanner('Compare flights, book with ease'),
  'thirdpart-zyvra-zh.png': productBanner('一键比价，轻松预订'),
  'logo.png': logo,
  'banner@2x.jpg': notices,
  'slider-default.jpg': farPlaces,
  'lounge-banner.jpg': lounge,
}
