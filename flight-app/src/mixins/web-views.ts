import { hostModule } from '@engine/host-module'
import { routerPage } from '../router/page'
import type { PageRouter } from './router'

type Callback = () => void

/** Open an address in the host's web view, or in a page of our own where the host has none. */
export function createWebViews(router: PageRouter) {
  const host = hostModule('nativeModule')
  const openOwnPage = (url: string, title: string) =>
    router.push({ page: routerPage.webview, query: { url, webTitle: title, showTitle: !!title } })

  return {
    openWebView(url: string, title: string, canShare: boolean, callback?: Callback) {
      if (host.openWebView) host.openWebView(url, title, canShare, callback)
      else openOwnPage(url, title)
    },
    openNativeWebView(
      url: string,
      title: string,
      canShare: boolean,
      backAtOneTime: boolean,
      callback?: Callback,
    ) {
      if (host.openNativeWebView) host.openNativeWebView(url, title, canShare, backAtOneTime, callback)
      else openOwnPage(url, title)
    },
    openNativeWebViewWithBackTitle(
      url: string,
      title: string,
      canShare: boolean,
      backAtOneTime: boolean,
      backTitle: string,
      callback?: Callback,
    ) {
      if (host.openNativeWebViewWithBackTitle)
        host.openNativeWebViewWithBackTitle(url, title, canShare, backAtOneTime, backTitle, callback)
      else openOwnPage(url, title)
    },
  }
}
