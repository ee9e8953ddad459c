import { dom } from '@engine/dom'
import { environment, pageAddress } from '@engine/environment'
import { hostModule } from '@engine/host-module'
import type { Language } from '@engine/host-modules'
import { globalEvent } from '@engine/page'
import { config } from '@flight/constants/config'
import { settings } from '@flight/constants/settings'
import { i18n } from '@flight/plugins/i18n'
import { joined } from '@flight/services/common/joined'
import { getBaseUrl, withoutQuery } from '@flight/utils/modules/navigator'
import { readonly, ref } from 'vue'

const DEFAULT_LANGUAGE = 'ZH'
const DEFAULT_CURRENCY = 'CNY'

// One value serves the whole page: all components hear of each change at the same moment.
const pageLanguage = ref<Language>(DEFAULT_LANGUAGE)
const pageCurrency = ref(DEFAULT_CURRENCY)
const hasNotch = ref(false)
let heldLanguage: Language | undefined

export const lang = readonly(pageLanguage)
export const currency = readonly(pageCurrency)
export const isIphoneX = readonly(hasNotch)

const inUpperCase = (text: string | undefined) => text?.toUpperCase() as Language | undefined

/** Components that ask at the same moment share one question to the host. */
const question = (ask: (answered: () => void) => void) => joined(() => new Promise<void>(ask))

/** The configuration keeps what the host said when the page began; later it changes by events only. */
function rememberFirst() {
  let isFirst = true
  return (remember: () => void) => {
    if (isFirst) remember()
    isFirst = false
  }
}

const firstLanguage = rememberFirst()
const firstCurrency = rememberFirst()

const askLanguage = question((answered) => {
  const take = (language: string | undefined) => {
    firstLanguage(() => (config.lang = language || DEFAULT_LANGUAGE))
    pageLanguage.value = inUpperCase(language) || DEFAULT_LANGUAGE
    i18n.locale = heldLanguage ?? pageLanguage.value
    answered()
  }
  const { getLang } = hostModule('langModule')
  if (getLang) getLang((answer) => take(answer?.lang))
  else take(undefined)
})

const askCurrency = question((answered) => {
  const { getCurrency } = hostModule('nativeModule')
  if (!getCurrency) return answered()
  getCurrency((answer) => {
    pageCurrency.value = answer?.currency || DEFAULT_CURRENCY
    firstCurrency(() => (config.currency = pageCurrency.value))
    answered()
  })
})

function iconFontAddress() {
  const { platform } = environment()
  if (platform === 'Web') return settings.iconFont.web
  if (platform === 'android') return settings.iconFont.android
  if (platform === 'iOS') return `${getBaseUrl()}font/iconfont.ttf`
  return `${withoutQuery(pageAddress()).split('/').slice(0, -2).join('/')}/font/iconfont.ttf`
}

/** Once for the page, before its first component. */
export function startHostValues() {
  globalEvent.addEventListener('langChange', (change) => {
    const language = inUpperCase(change?.lang)
    if (!language) return
    config.lang = language
    pageLanguage.value = language
  })
  globalEvent.addEventListener('currencyChange', (change) => {
    if (!change?.code) return
    config.currency = change.code.toUpperCase()
    pageCurrency.value = config.currency
  })

  if (environment().platform === 'iOS')
    hostModule('nativeModule').getCurrentIphoneType?.((type) => (hasNotch.value = type === 'iPhone X'))

  dom.addRule('fontFace', { fontFamily: 'flighticonfont', src: `url('${iconFontAddress()}')` })
}

/** With each new component the page follows its host again: the texts change their language only here. */
export function followHost() {
  void askLanguage()
  void askCurrency()
}

/** For a request at the start of a page: until then `lang` and `currency` are only defaults. */
export const hostValuesKnown = () => Promise.all([askLanguage(), askCurrency()])

/** The texts of this page stay in this language, whatever the app's language is. */
export function holdTextLanguage(language: Language) {
  i18n.locale = heldLanguage = language
}
