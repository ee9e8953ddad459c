/*
 * Settles which environment the page runs in and builds from its servers the addresses of
 * gateways, logos and shared orders. All of it happens once, while the module loads: the name
 * first, then the servers, then the addresses, so a later change of `__env` has no effect.
 */
import { environment } from '@engine/environment'
import { settings, type Servers } from './settings'

declare global {
  /** The web page that carries the web build names its environment here. */
  var __env: string | undefined
}

const { platform, appEnv } = environment()

/** Which back end the page runs against. */
export const environmentName = platform === 'Web' ? (globalThis.__env ?? '') : appEnv
console.log('env', environmentName)

/**
 * "prod_blue" has no servers of its own and takes those of "prod". Any other name without an entry
 * falls back to "dev".
 */
function chooseServers(): Servers {
  if (environmentName === 'prod_blue') return settings.servers.prod
  // Own keys only, so that an inherited name such as "toString" is not taken for an environment.
  return Object.hasOwn(settings.servers, environmentName)
    ? settings.servers[environmentName as keyof typeof settings.servers]
    : settings.servers.dev
}

const servers = chooseServers()

export const baseUrl = `${servers.content}/static/`
export const apiGatewayHost = servers.gateway
export const cdn_apiGatewayHost = servers.front
export const mUrl = servers.mobileSite

export const getSource = (type: string, fileName: string) => `${baseUrl}VIDEROVIDEZEVODI/${type}/${fileName}`

export const airlineLogoSrc = (code?: string | null) =>
  code ? `${baseUrl}APP/images/airline_logo/2x/24x24/${code.toLowerCase()}.png` : '/images/default.png'

export const otaLogoSrc = (code?: string | null) =>
  code ? `${baseUrl}APP/images/ota_logo/2x/ota_${code.toLowerCase()}.png` : '/images/ota_null.png'

/**
 * No slash after the server, since `share` brings its own, unlike the gateways.
 */
export const shareOrderSrc = (guid: string, orderId: string, lang: string) =>
  `${servers.share}shareorder/dazivirerozo/${guid}/${orderId}/${lang}`
