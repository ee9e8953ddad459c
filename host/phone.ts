import type { Environment, HostBridge } from '@engine/bridge'
import type { HostModules } from '@engine/host-modules'
import { ref, watch } from 'vue'
import { shareLoginWith } from './account'
import { addressOf, addressOfRoute } from './bundles'
import { HostCalls } from './calls'
import { screen } from './display'
import { apiModule } from './modules/api'
import { memberModule } from './modules/member'
import { nativeModule } from './modules/native'
import { navigatorModule } from './modules/navigator'
import { eventModule, langModule, myModule, pageModule } from './modules/others'
import { PageStack } from './page-stack'
import { closePanel, openPanel } from './panel'
import { onPaymentPage } from './payment-page'
import { platformName, settings } from './settings'

type Query = Record<string, unknown>

/** The control of the phone for links, tests and the panel beside it. */
export interface PhoneControl {
  start(page: string, query?: Query): void
  open(page: string, query?: Query): void
  back(): void
  emit(event: string, payload?: unknown): void
  stack(): string[]
  calls(): HostCalls['log']
  answer(module: string, method: string, value: unknown): void
  withhold(module: string, method: string): void
}

export const openPages = ref<string[]>([])
export const callCount = ref(0)
export const keptToast = ref('')

const environment = (): Environment => ({
  platform: platformName(),
  osName: settings.platform === 'ios' ? 'iOS' : 'android',
  osVersion: settings.platform === 'ios' ? '16.0' : '13',
  appName: settings.app,
  appVersion: settings.version,
  appEnv: 'dev',
  deviceID: 'browser-phone',
  deviceModel: settings.device,
  deviceWidth: screen.deviceWidth,
  deviceHeight: screen.deviceHeight,
})

/** In the browser's own build the hotel pages stand without a host, but for its city page and its calendar. */
const isWithoutHost = (page: Window, method: string) =>
  settings.platform === 'web' && page.location.pathname.startsWith('/hotel-app/') && method !== 'openPage'

/** Puts the phone's pages on the screen and returns its control. */
export function startPhone(display: HTMLElement): PhoneControl {
  const calls = new HostCalls(() => (callCount.value += 1))
  const stack = new PageStack(display, { changed: () => (openPages.value = stack.addresses), back })
  const navigator = navigatorModule(stack)
  const shared = {
    apiModule: apiModule(stack),
    eventModule,
    langModule,
    myModule,
    mynavigator: navigator,
    pageModule: pageModule(stack),
  }

  const modulesOf = (page: Window): HostModules => ({
    ...shared,
    nativeModule: nativeModule(stack, page),
    memberModule: settings.app === 'zyvra' ? memberModule : {},
  })
  const modules = new WeakMap<Window, HostModules>()

  const bridge: HostBridge = {
    get environment() {
      return environment()
    },
    attach: (page, instance) => stack.attach(page, instance),
    method(page, module, name) {
      if (isWithoutHost(page, name)) return undefined
      if (!modules.has(page)) modules.set(page, modulesOf(page))
      const call = calls.find(module, name, modules.get(page)![module] as Parameters<HostCalls['find']>[2])
      return call && name === 'openPayment' && settings.platform === 'ios' ? onPaymentPage(stack, call) : call
    },
    open: (_, address) => stack.push(address),
    replace: (_, address) => stack.replace(address),
    close: () => stack.pop(),
    resolveRoute: addressOfRoute,
    keepToast(message, milliseconds) {
      keptToast.value = message
      setTimeout(() => keptToast.value === message && (keptToast.value = ''), milliseconds)
    },
  }
  window.hostBridge = bridge

  watch(
    () => settings.member,
    () => stack.emit('accountChange'),
  )

  /** A change that the host reports is also what it answers from then on. */
  function emit(event: string, payload?: unknown) {
    const { lang, code, status } = (payload ?? {}) as Record<string, unknown>
    if (event === 'langChange') settings.lang = String(lang).toUpperCase() === 'EN' ? 'EN' : 'ZH'
    if (event === 'currencyChange' && code) settings.currency = String(code).toUpperCase()
    if (event === 'networkStatusDidChange') settings.online = status !== 'NONE'
    // Each page answers the back key by closing itself, so that only one may hear of it.
    if (event === 'popBack') back()
    else stack.emit(event, payload)
  }

  /** The back key and the back gesture: the page on top decides what they mean, once it is drawn. */
  function back() {
    if (openPanel.value) closePanel()
    else if (stack.isTopDrawn) stack.emitToTop('popBack')
    else stack.pop()
  }

  function open(page: string, query?: Query, animation?: 'none') {
    const address = addressOf(page, query)
    shareLoginWith(address)
    stack.push(address, animation)
  }

  return {
    start(page, query) {
      closePanel()
      openPanel.value = undefined
      stack.clear()
      open(page, query, 'none')
    },
    open,
    back,
    emit,
    stack: () => stack.addresses,
    calls: () => [...calls.log],
    answer: (module, method, value) => calls.answer(module, method, value),
    withhold: (module, method) => calls.withhold(module, method),
  }
}
