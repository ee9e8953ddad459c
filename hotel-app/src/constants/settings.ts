/** The servers of one environment. Only `baseUrl` ends with a slash. */
export interface Servers {
  h5Host: string
  baseUrl: string
  apiGatewayHost: string
  /** The gateway behind its content-delivery front. */
  newApiGatewayHost: string
}

const origin = globalThis.location?.origin ?? 'http://localhost'
const gateway = `${origin}/gateway`

const sampleServers: Servers = {
  h5Host: `${gateway}/sample-mobile-site`,
  baseUrl: `${gateway}/static/HYBRIDAPP/`,
  apiGatewayHost: gateway,
  newApiGatewayHost: gateway,
}

/** Everything that differs between installations. All values stand for the sample gateway. */
export const settings = {
  servers: { dev: sampleServers, sit: sampleServers, uat: sampleServers, prod: sampleServers },
  developmentServer: 'http://localhost',
  termsSite: gateway,
  /** Published by the supplier "ean" for its rates. */
  supplierTerms: { ZH: `${gateway}/supplier/terms/zh`, EN: `${gateway}/supplier/terms/en` },
  customerService: {
    phone: '400-000-0000',
    phoneAbroad: '+86-20-0000-0000',
    email: 'service@example.com',
    wechat: 'Zyvra旅行',
  },
}
