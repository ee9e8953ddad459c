/** The servers of one environment. The gateways stand without a slash at their end. */
export interface Servers {
  content: string
  gateway: string
  /** The gateway behind its content-delivery front. */
  front: string
  share: string
  mobileSite: string
}

const origin = globalThis.location?.origin ?? 'http://localhost'

const sampleServers: Servers = {
  content: `${origin}/gateway`,
  gateway: `${origin}/gateway`,
  front: `${origin}/gateway`,
  share: `${origin}/gateway/`,
  mobileSite: `${origin}/`,
}

/** Everything that differs between installations. All values stand for the sample gateway. */
export const settings = {
  servers: {
    dev: sampleServers,
    sit: sampleServers,
    uat: sampleServers,
    prod: sampleServers,
  },
  customerServicePhone: '400-000-0000',
  /** The article about the fare guarantee; the public web site has one for both languages. */
  fareGuarantee: {
    test: {
      zh: `${sampleServers.content}/static/article/fare-guarantee-zh.html`,
      en: `${sampleServers.content}/static/article/fare-guarantee-en.html`,
    },
    public: `${sampleServers.content}/static/article/fare-guarantee-zh.html`,
  },
  /** Answers screens that are being written, from fixtures. */
  mockService: 'http://localhost:3000',
  /** For the check value of some requests; the gateway knows both. */
  checkMultipliers: { web: 37, app: 73 },
  /** Where the icon font lies for the platforms that do not take it from their own bundles. */
  iconFont: {
    android: `${origin}/flight-app/pages/font/iconfont.ttf`,
    web: `${origin}/flight-app/pages/font/iconfont.ttf`,
  },
}
