/*
 * Moves between pages with one set of methods for two builds: the web build goes through
 * `webRouter`, the phone through the `navigator` module. Each method that navigates first gives
 * the swipe gesture back, then branches on the platform. Those that open or replace a page also
 * turn the caller's `isFirstAppear` false. `pop`, `popToUrl` and `resetTo` report the page's
 * disappearance instead and leave the flag alone.
 */
import { environment, pageAddress } from '@engine/environment'
import { hostModule } from '@engine/host-module'
import { webRouter, type WebLocation } from '@engine/web-router'
import { routerPage, type RoutePage } from '@flight/router/page'
import * as navigator from '@flight/utils/modules/navigator'
import type { Ref } from 'vue'

export interface PageTarget {
  page: RoutePage
  /** For the web build's page router only. */
  params?: Record<string, unknown>
  query?: navigator.PageQuery
}

/**
 * Fixed when the module loads, so the platform must be known before the first import.
 */
const isWeb = environment().platform === 'Web'

/**
 * Does nothing in a host that lacks the method.
 */
const letSwipeBack = () => hostModule('nativeModule').enableSwipeBack?.(true)

/** Pages switch the back gesture off while a sheet is open; the next page must have it again. */
function leave() {
  letSwipeBack()
  hostModule('eventModule').baiduMobViewDidDisappearWithTitle?.(navigator.withoutQuery(pageAddress()))
}

/**
 * Picks the fields one by one, so `anim`, `index` and `targetPage` never reach the web router.
 */
const routeOf = ({ page, params, query }: PageTarget): WebLocation => ({ path: page.path, params, query })

/** The ways from one page to another. `isFirstAppear` turns false with the first page opened from here. */
export function createRouter(isFirstAppear: Ref<boolean>) {
  function open() {
    letSwipeBack()
    isFirstAppear.value = false
  }

  return {
    push(target: PageTarget & { anim?: string }) {
      open()
      if (isWeb) webRouter.push(routeOf(target))
      else navigator.push(target.page, target.query, target.anim)
    },
    replace(target: PageTarget, animation?: string) {
      open()
      if (isWeb) webRouter.replace(routeOf(target))
      else navigator.replace(target.page, target.query, animation)
    },
    pop() {
      leave()
      if (isWeb) webRouter.back()
      else navigator.pop()
    },
    // On the web this adds a history entry rather than going back to an earlier one.
    popToUrl(target: PageTarget) {
      leave()
      if (isWeb) webRouter.push(routeOf(target))
      else navigator.popToUrl(target.page, target.query)
    },
    // The web shows only the last target: for the visitor's home followed by the login it opens
    // the login. An empty list leads to the flight home.
    resetTo(targets: PageTarget[], animation?: string) {
      leave()
      if (isWeb) webRouter.push(routeOf(targets.at(-1) ?? { page: routerPage.flights }))
      else navigator.resetTo(targets, animation)
    },
    getCurrentRoute() {
      return environment().platform === 'iOS' ? navigator.getCurrentRoute() : undefined
    },
    replaceAtIndex(target: PageTarget & { index: number }) {
      open()
      if (isWeb) webRouter.replace(routeOf(target))
      else navigator.replaceAtIndex(target.page, target.index, target.query)
    },
    replaceByUrl(target: PageTarget & { targetPage: RoutePage }) {
      open()
      if (isWeb) webRouter.replace(routeOf(target))
      else navigator.replaceByUrl(target.page, target.targetPage, target.query)
    },
    // The target counts only on the web; the phone's call takes no arguments.
    popHomePage(target: PageTarget) {
      letSwipeBack()
      if (isWeb) webRouter.push(routeOf(target))
      else navigator.popHomePage()
    },
  }
}

export type PageRouter = ReturnType<typeof createRouter>
