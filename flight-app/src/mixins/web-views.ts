import { hostModule } from '@engine/host-module'
import type { NativeModule } from '@engine/host-modules'
import { webAddress } from '@engine/web-address'
import { routerPage } from '@flight/router/page'
import type { PageRouter } from './router'

type Opener = 'openWebView' | 'openNativeWebView' | 'openNativeWebViewWithBackTitle'

/** Open an address in the host's web view, or in a page of our own where the host has none. */
export function createWebViews(router: PageRouter) {
  const host = hostModule('nativeModule')

  const opener =
    <Name extends Opener>(name: Name) =>
    (...args: Parameters<NonNullable<NativeModule[Name]>>) => {
      const [url, title] = args
      // Addresses come from the gateway, and the host may open more than web pages.
      if (url && !webAddress(url)) return
      const open = host[name] as ((...args: unknown[]) => void) | undefined
      // The host always expects a callback.
      const missing = typeof args.at(-1) === 'function' ? [] : [() => undefined]
      if (open) open(...args, ...missing)
      else router.push({ page: routerPage.webview, query: { url, webTitle: title, showTitle: !!title } })
    }

  return {
    openWebView: opener('openWebView'),
    openNativeWebView: opener('openNativeWebView'),
    openNativeWebViewWithBackTitle: opener('openNativeWebViewWithBackTitle'),
  }
}
