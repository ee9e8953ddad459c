import { environment } from '@engine/environment'

const DESIGN_WIDTH = 750
const HEADER_HEIGHT = 88

/** The phones with a notch: their heights in pixels, and their screens as a browser measures them. */
const NOTCH_HEIGHTS = [2436, 2688, 1792]
const NOTCH_SCREENS = ['375x812', '414x896']

const isPlatform = (name: 'web' | 'ios' | 'android') => environment().platform.toLowerCase() === name

/** The phone as the layout needs to know it. Heights are in units of the design, which is 750 wide. */
export const env = {
  isWeb: () => typeof window !== 'undefined' && isPlatform('web'),
  isIOS: () => isPlatform('ios'),
  isAndroid: () => isPlatform('android'),

  isIPhoneX() {
    if (env.isWeb()) return NOTCH_SCREENS.includes(`${screen.width}x${screen.height}`)
    return env.isIOS() && NOTCH_HEIGHTS.includes(environment().deviceHeight)
  },

  getScreenHeight() {
    const { deviceWidth, deviceHeight } = environment()
    return (deviceHeight / deviceWidth) * DESIGN_WIDTH
  },

  /** What the header leaves to the content of a page. */
  getPageHeight: () =>
    env.getScreenHeight() - HEADER_HEIGHT - (env.isIPhoneX() ? 100 : 0) - (env.isIOS() ? 40 : 0),
}
