import { webRouter, type WebLocation } from '@engine/web-router'
import * as navigator from '@hotel/router/navigator'
import { routerPage, type RoutePage } from '@hotel/router/page'
import { isWeb } from '@hotel/utils/instance'
import type { PageQuery } from '@toolkit/addresses'

export interface PageTarget {
  page: RoutePage
  /** For the web build's page router only. */
  params?: Record<string, unknown>
  query?: PageQuery
}

const routeOf = ({ page, params, query }: PageTarget): WebLocation => ({ path: page.path, params, query })

/** The ways from one page to another. */
export const router = {
  push(target: PageTarget & { anim?: string }) {
    if (isWeb()) webRouter.push(routeOf(target))
    else navigator.push(target.page, target.query, target.anim)
  },
  replace(target: PageTarget) {
    if (isWeb()) return void webRouter.replace(routeOf(target))
    // Both in one turn: a page that has closed asks for nothing more.
    navigator.pop()
    navigator.push(target.page, target.query)
  },
  pop() {
    if (isWeb()) webRouter.back()
    else navigator.pop()
  },
  popToUrl(target: PageTarget) {
    // The web opens that page anew: one that stays below it would lead back up to it.
    if (isWeb()) webRouter.replace(routeOf(target))
    else navigator.popToUrl(target.page)
  },
  popHomePage(target: PageTarget = { page: routerPage.hotel }) {
    if (isWeb()) webRouter.push(routeOf(target))
    else navigator.popHomePage()
  },
}
