import { hostModule } from '@engine/host-module'
import type { NativeModule } from '@engine/host-modules'
import { webAddress } from '@engine/web-address'
import { routerPage } from '@flight/router/page'
import { askHost, type Values } from '@toolkit/ask-host'
import type { PageRouter } from './router'

type Opener = 'openWebView' | 'openNativeWebView' | 'openNativeWebViewWithBackTitle'

/** Open an address in the host's web view, or in a page of our own where the host has none. */
export function createWebViews(router: PageRouter) {
  const host = hostModule('nativeModule')

  const opener =
    <Name extends Opener>(name: Name) =>
    (...args: Values<NativeModule[Name]>) => {
      const [url, title] = args as string[]
      // Addresses come from the gateway, and the host may open more than web pages.
      if (url && !webAddress(url)) return
      if (host[name]) void askHost('nativeModule', name, ...args)
      else router.push({ page: routerPage.webview, query: { url, webTitle: title, showTitle: !!title } })
    }

  return {
    openWebView: opener('openWebView'),
    openNativeWebView: opener('openNativeWebView'),
    openNativeWebViewWithBackTitle: opener('openNativeWebViewWithBackTitle'),
  }
}
