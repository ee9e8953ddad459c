/*
 * Answers the smaller host modules that a page can call. The language is read from the settings at
 * the moment of the call, and pages of the app are only told of in a panel. `openPage` chooses by
 * name: some branches report through the callback, some push a page, and others run under
 * `stack.cover`, which tells the page below once the panel flow has ended.
 */
import type { EventModule, LangModule, MyModule, PageModule } from '@engine/host-modules'
import { shareLogin } from '../account'
import { showAiPage } from '../ai-page'
import { addressOf } from '../bundles'
import type { PageStack } from '../page-stack'
import { OWN_PAGE, tellOfOwnPage } from '../own-pages'
import { tell } from '../panel'
import { settings } from '../settings'
import { payHotelOrder } from './hotel-order'
import { chooseHotelCity, chooseStay, showHotelMap } from './hotel-pages'
import { logInForHotels } from './login'

/**
 * Also the default callback of `openPage`, so a page may leave its callback out.
 */
const nothing = () => undefined

/** The calls are written down with all others; there is no service to send them to. */
export const eventModule: Required<EventModule> = {
  baiduMobViewDidAppearWithTitle: nothing,
  baiduMobViewDidDisappearWithTitle: nothing,
  mobEventClick: nothing,
  mobEventLabelClick: nothing,
  mobEventMapClick: nothing,
}

export const langModule: Required<LangModule> = {
  getLang: (callback) => callback({ lang: settings.lang }),
}

export const myModule: Required<MyModule> = {
  jsBack: (callback) => callback('jsBack'),
  // Without a name `tellOfOwnPage` falls back to its general text; `openNative2` shows its
  // parameters as the text instead.
  openNative: () => void tellOfOwnPage(),
  openNative2: (parameters) => void tell(OWN_PAGE, parameters),
}

function openAccount(stack: PageStack) {
  shareLogin()
  stack.push(addressOf('member'))
}

function showHotelRecommend(cityName: string, answer: string, index: number) {
  // The list, its entry and the label may each be missing. With two labels and an `index` of 5 the
  // text is the city name alone, without a separator.
  const { newLabels }: { newLabels?: ({ label?: string } | null)[] } = JSON.parse(answer)
  void tell('推荐 · Recommended', [cityName, newLabels?.[index]?.label].filter(Boolean).join(' · '))
}

export function pageModule(stack: PageStack): Required<PageModule> {
  return {
    openPage(_, name, parameters, callback = nothing) {
      if (name === 'calendar_check_in' || name === 'calendar_check_out') void chooseStay(parameters, callback)
      else if (name === 'city') void chooseHotelCity(callback)
      else if (name === 'login') void logInForHotels().then((isLoggedIn) => callback({ login: isLoggedIn }))
      else if (name === 'topay') void stack.cover(payHotelOrder(stack, parameters))
      else if (name === 'aiRecommend') void showAiPage(stack, (parameters as { sessionId: string }).sessionId)
      else if (name === 'flights') stack.push(addressOf('flights'))
      else if (name === 'member') openAccount(stack)
      else void stack.cover(tellOfOwnPage(name))
    },
    showHotelMap,
    showHotelRecommend,
  }
}
