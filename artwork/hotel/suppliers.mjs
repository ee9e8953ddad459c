/*
 * Builds the supplier pictures of the hotel app as SVG text: names set as logos, the ground of the
 * supplier tabs and the ribbons of the rate panels. Small factories take the parts that differ,
 * such as a width or the chosen tab, and return a size with a draw function. The exported table
 * calls them once for each file.
 */
import { colors } from '../kit.mjs'
import { gradient, lines, repeat, text } from '../flight/parts.mjs'
import { brandMark, mix, shade } from '../motifs.mjs'

/** The mark of the product and its name, as on the product's other banners. */
const productName = {
  width: 151,
  height: 28,
  draw: () =>
    `${brandMark(23, 12, 29, { color: colors.main, fold: colors.mainDark })}
    <g letter-spacing="2">${text(48, 21.5, 28, 'Zyvra', { color: colors.main })}</g>`,
}

const supplierName = (name, width, height) => ({
  width,
  height,
  // Baseline and letter size follow the height: 40 gives 28.8 and 33. The width isn't measured
  // from the name, so a longer name needs a wider picture.
  draw: () => text(width / 2, height * 0.72, height * 0.825, name, { color: colors.text, anchor: 'middle' }),
})

/** Ground of the supplier tabs: the chosen one is white and rises above the others. */
const supplierTabs = (count, chosen) => ({
  width: 750,
  height: 116,
  draw() {
    const tab = 750 / count
    const left = chosen * tab
    const right = left + tab
    // The sides swing out by 28 at the foot, except at the picture's edge, where they are
    // straight. Tab 1 of 3 spans 250 to 500, so its outline starts at 222 and ends at 528.
    const upTo = chosen === 0 ? 'M0 116V0' : `M${left - 28} 116C${left - 4} 116 ${left - 14} 0 ${left + 22} 0`
    const downTo =
      chosen === count - 1 ? 'H750V116' : `H${right - 22}C${right + 14} 0 ${right + 4} 116 ${right + 28} 116`
    // A seam stands between tab index and the next one, and is left out where it would touch the
    // chosen tab. With tab 1 of 3 chosen, none is left.
    const seam = (index) => {
      const besideChosen = index === chosen || index + 1 === chosen
      return besideChosen
        ? ''
        : `<path d="M${(index + 1) * tab} 44v44" ${lines(mix(colors.greyLight, colors.mainLight, 0.4), 2)}/>`
    }
    return `<path d="M0 16h750v100H0Z" fill="${mix(colors.mainLight, colors.greyPale, 0.6)}"/>
      ${repeat(count - 1, seam)}<path d="${upTo}${downTo}Z" fill="${colors.white}"/>`
  },
})

/** Ribbon that is folded round the left edge of a rate panel. */
const ribbon = (width) => ({
  width,
  height: 40,
  // The dark triangle is the fold below the left end. The right end is notched 6 units deep and
  // moves with the width.
  draw: () =>
    `${gradient('cloth', [
      [colors.red, 0],
      [mix(colors.red, colors.orange, 0.7), 1],
    ])}
    <path d="M0 34h10v6Z" fill="${shade(colors.red, 0.35)}"/>
    <path d="M3 3h${width - 4}q1.5 0 .7 1.3L${width - 6} 19l5.7 14.7q.8 1.3-.7 1.3H3q-3 0-3-3V6q0-3 3-3Z" fill="url(#cloth)"/>`,
})

export const suppliers = {
  'zyvra-logo-v2.png': productName,
  'agoda-logo-v2.png': supplierName('agoda', 97, 40),
  'agoda-logo-booking.png': supplierName('agoda', 68, 28),
  'ctrip-logo-v2.png': supplierName('ctrip', 108, 40),

  'supplier-selected2-0.png': supplierTabs(2, 0),
  'supplier-selected2-1.png': supplierTabs(2, 1),
  'supplier-selected3-0.png': supplierTabs(3, 0),
  'supplier-selected3-1.png': supplierTabs(3, 1),
  'supplier-selected3-2.png': supplierTabs(3, 2),

  'lowPrice-breakfast.png': ribbon(100),
  'lowPrice-reversibility.png': ribbon(135),
  'lowPrice-B&R.png': ribbon(190),
}
