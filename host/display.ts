import { computed, reactive } from 'vue'
import { settings } from './settings'

/** Screens are designed for this width; each CSS pixel of a page is one design unit. */
const DESIGN_WIDTH = 750
const FRAMED = { width: 375, height: 812 }
/** Wider windows show the phone in a frame with its controls. */
const PHONE_WINDOW = 800
const PANEL_WIDTH = 460
const MARGIN = 40

const view = reactive({ width: innerWidth, height: innerHeight })
addEventListener('resize', () => Object.assign(view, { width: innerWidth, height: innerHeight }))

export const isFramed = computed(() => view.width > PHONE_WINDOW)

const scale = computed(() => {
  if (!isFramed.value) return view.width / DESIGN_WIDTH
  const room = Math.min(
    (view.height - 2 * MARGIN) / FRAMED.height,
    (view.width - PANEL_WIDTH) / FRAMED.width,
    1,
  )
  return (FRAMED.width * room) / DESIGN_WIDTH
})

const height = computed(() =>
  isFramed.value ? (DESIGN_WIDTH / FRAMED.width) * FRAMED.height : Math.round(view.height / scale.value),
)

/** Phones without a notch have fewer pixels, which is how pages tell them apart. */
const pixelRatio = computed(() => (settings.device === 'iPhone X' ? 1.5 : 1))

export const screen = reactive({
  width: DESIGN_WIDTH,
  height,
  scale,
  deviceWidth: computed(() => DESIGN_WIDTH * pixelRatio.value),
  deviceHeight: computed(() => Math.round(height.value * pixelRatio.value)),
  hasDarkStatusBar: true,
})
