import { environment } from '@engine/environment'
import { hostModule } from '@engine/host-module'
import { isIOS } from '@hotel/utils/instance'
import { askHost } from '@toolkit/ask-host'
import { computed, readonly, ref } from 'vue'

const DESIGN_WIDTH = 750
const STATUS_BAR = 40
const NOTCHED_STATUS_BAR = 70
const HOME_BAR = 60
const NOTCHED_MODELS = ['iPhone X', 'Simulator']

const model = ref<string>()
const usableHeight = ref<number | ''>('')

function heightOf(pixels: number) {
  const { platform, deviceWidth } = environment()
  return (DESIGN_WIDTH / deviceWidth) * pixels - (platform === 'android' ? STATUS_BAR : 0)
}

/** In design units; the empty text until the host has told it. */
export const screenHeight = readonly(usableHeight)

/** The simulator has the notch's measures, but is no iPhone X. */
export const isIphoneX = computed(() => model.value === 'iPhone X')

export const hasNotch = computed(() => NOTCHED_MODELS.includes(model.value ?? ''))

/** What a screen leaves free above its header. */
export const statusBarHeight = computed(() => {
  if (hasNotch.value) return NOTCHED_STATUS_BAR
  return isIOS() ? STATUS_BAR : 0
})

/** What a screen leaves free at its lower edge. */
export const bottomBarHeight = computed(() => (hasNotch.value ? HOME_BAR : 0))

/** Of three measures, the one for the device at hand. */
export const byDevice = <Measure>(measures: { notched: Measure; ios: Measure; other: Measure }) =>
  computed(() => {
    if (hasNotch.value) return measures.notched
    return isIOS() ? measures.ios : measures.other
  })

/** Once for the page, before its first component. */
export function askDevice() {
  const { getDisplayHeight } = hostModule('nativeModule')
  if (getDisplayHeight && !isIOS()) getDisplayHeight((pixels) => (usableHeight.value = heightOf(pixels)))
  else usableHeight.value = heightOf(environment().deviceHeight)

  if (isIOS()) void askHost('nativeModule', 'getCurrentIphoneType').then((name) => (model.value = name ?? ''))
  else model.value = ''
}
