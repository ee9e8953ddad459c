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
const gateway = `${origin}/gateway`
const files = `${gateway}/static`
const packaged = `${origin}/flight-app/pages`

const sampleServers: Servers = {
  content: gateway,
  gateway,
  front: gateway,
  share: `${gateway}/`,
  mobileSite: `${gateway}/sample-mobile-site/`,
}

/** Everything that differs between installations. All values stand for the sample gateway. */
export const settings = {
  servers: {
    dev: sampleServers,
    sit: sampleServers,
    uat: sampleServers,
    prod: { ...sampleServers, share: `${gateway}/api-share-image/` },
  },
  customerServicePhone: 4_000_000_000,
  /** The web site with the privacy policy, without a slash at its end. */
  termsSite: gateway,
  /** The web site with the questions on cashback, likewise. */
  webContent: { production: gateway, test: gateway },
  /** The lounge partner's web site with its lists of airports, likewise. */
  loungePartnerSite: `${gateway}/sample-lounge-partner`,
  /** Stands for the member's number when the WeChat page is opened without the host's record; may be empty. */
  developerFallbackPhone: '',
  /** The article about the fare guarantee; the public web site has one for both languages. */
  fareGuarantee: {
    test: { zh: `${files}/article/fare-guarantee-zh.html`, en: `${files}/article/fare-guarantee-en.html` },
    public: `${files}/article/fare-guarantee-zh.html`,
  },
  /** What the terms line of the booking form links to. */
  bookingArticles: {
    notice: `${files}/article/booking-notice.html`,
    muRefunds: `${files}/article/airline-refunds.html`,
    muCarriage: `${files}/article/carriage-zh.html`,
    muSpecialPassengers: `${files}/article/special-passengers.html`,
    springCarriage: { zh: `${files}/article/carriage-zh.html`, en: `${files}/article/carriage-en.html` },
    springRisks: { zh: `${files}/article/flight-risks-zh.html`, en: `${files}/article/flight-risks-en.html` },
  },
  /** Where the visitors of the web build get the app, by their phone's system. */
  appDownloads: { iOS: `${files}/article/download.html`, android: `${files}/article/download.html` },
  insurer: { phone: '400-000-1111', website: 'insurer.example.com' },
  /** What the insurer says about its products, by the keys of their introductions. */
  insuranceNotices: {
    hangyixian: `${files}/insurance/LegalNotices_YW001.html`,
    yanwuxian: `${files}/insurance/LegalNotices_YW002.html`,
  },
  pictures: {
    appIcon: `${packaged}/images/logo.png`,
    appDownload: `${packaged}/images/banner@2x.jpg`,
    sample: `${packaged}/images/slider-default.jpg`,
  },
  /** Where the icon font lies for the platforms that do not take it from their own bundles. */
  iconFont: {
    android: `${packaged}/font/iconfont.ttf`,
    web: `${packaged}/font/iconfont.ttf`,
  },
  /** What the names of the host's refund and upload methods begin with; it depends on how the host was built. */
  hostMethodPrefix: 'script',
  /** For the check value of some requests; the gateway knows both. */
  checkMultipliers: { web: 37, app: 73 },
  /** Answers screens that are being written, from fixtures. */
  mockService: 'http://localhost:3000',
}
