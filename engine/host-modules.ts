/**
 * The modules of the host app. A host may lack a module or any of its methods, so each method is optional
 * and its callers look first. A callback runs at most once.
 */

export type Language = 'ZH' | 'EN'

type Answer<Value = unknown> = (answer: Value) => void

/** Passes a request of the member on to the gateway and answers with its HTTP status and body text. */
type GatewayProxy = (request: string, callback: Answer<{ status: number; result: string }>) => void

export interface ApiModule {
  bookkeeperGetTransactions?: GatewayProxy
  carnivalGameConfirm?: GatewayProxy
  carnivalJoinGame?: GatewayProxy
  scriptRefundCancelTicket?: GatewayProxy
  scriptRefundConfirmFee?: GatewayProxy
  scriptRefundDeletePictureAttachments?: GatewayProxy
  scriptRefundQuerySubOrder?: GatewayProxy
  scriptRefundQueryTicketDetail?: GatewayProxy
  scriptRefundQueryTicketList?: GatewayProxy
  scriptRefundSubmitTicket?: GatewayProxy
  scriptUploadImage?: GatewayProxy
}

/** Analytics: sent and forgotten. */
export interface EventModule {
  baiduMobViewDidAppearWithTitle?(title: string): void
  baiduMobViewDidDisappearWithTitle?(title: string): void
  mobEventClick?(id: string): void
  mobEventLabelClick?(id: string, label: string): void
  mobEventMapClick?(id: string, key: string, value: string | number | boolean): void
}

export interface LangModule {
  getLang?(callback: Answer<{ lang?: string } | undefined>): void
}

export interface HostLogin {
  login: boolean
  /** Empty for a visitor. */
  guid: string
  token?: string
  nickName?: string
  mobile?: string
  phone?: string
  email?: string
  avatarUrl?: string
}

/** Only the main app has this module; it owns the member's session there. */
export interface MemberModule {
  getToken?(callback: Answer<{ token?: string } | undefined>): void
  isLogin?(callback: Answer<HostLogin>): void
  refreshToken?(callback: Answer<{ token?: string } | undefined>): void
}

export interface MyModule {
  jsBack?(callback: Answer): void
  openNative?(): void
  openNative2?(parameters: string): void
}

export interface NavigatorModule {
  /** On Android the callback may stand in the animation's place. */
  push?(address: string, animation: string | Answer, callback?: Answer): void
  pop?(animation: string, callback?: Answer): void
  popToUrl?(address: string): void
  replace?(address: string, animation?: string): void
  replaceAtIndex?(address: string, index: number): void
  replaceByUrl?(address: string, replaced: string): void
  /** The last address comes to lie on top; an empty list means the host's own home. */
  resetTo?(addresses: string[], animation?: string): void
  getCurrentRoute?(callback: Answer<string>): void
  goToFlightHome?(animated: boolean): void
  goToFlightTimeline?(): void
  popToHotelFrontPage?(): void
}

export interface Customer {
  token: string
  /** Spelled as the host reads it. */
  nickename: string
  cellphone: string
  email: string
}

export interface NativeModule {
  abTestNew?(name: string, callback: Answer<number | string>): void
  backToCarnivalMainPage?(): void
  backToExchangePage?(): void
  backToExchangePageTrue?(): void
  backToExplore?(): void
  checkNetWorkStatus?(callback: Answer<{ status: string }>): void
  datePicker?(search: string, callback: Answer<unknown>): void
  enableSwipeBack?(isEnabled: boolean): void
  getCurrency?(callback: Answer<{ currency?: string } | undefined>): void
  getCurrentIphoneType?(callback: Answer<string>): void
  getDisplayHeight?(callback: Answer<number>): void
  getHeaderInfo?(callback: Answer<Record<string, string>>): void
  getLocation?(callback: Answer<{ lgt?: number | string; lat?: number | string } | undefined>): void
  getStorageItem?(key: string, callback: Answer<string>): void
  /** `subject` is what the token is made over. */
  getWToken?(subject: unknown, callback: Answer<string>): void
  hideRefundRedDot?(orderNo: string): void
  imageViewer?(addresses: string[]): void
  isNativeTimeline?(callback: Answer<number | string>): void
  isOldVersion?(name: string, callback: Answer<unknown>): void
  loadStorageData?(key: string, callback: Answer<unknown>): void
  makeCall?(phone: string | number): void
  onCitySelected?(city: string): void
  onCountrySelected?(country: string): void
  onFlightEvent?(name: string): void
  onHotelEvent?(name: string): void
  onOrderStatusChange?(): void
  openAreaCodeSelector?(
    code: string,
    callback: Answer<{ countryCode: string | number; cnName: string; enName: string }>,
  ): void
  openBindPhone?(): void
  openCustomerFeedback?(): void
  openCustomerPage?(customer: Customer): void
  openCustomerPageCallback?(): void
  openFlightDetail?(orderNo: string): void
  openFlightPayment?(comboOrderId: string): void
  openHotelDetail?(orderId: string): void
  openLoginPage?(callback: Answer<string>): void
  openNativeWebView?(
    url: string,
    title: string,
    canShare: boolean,
    backAtOneTime: boolean,
    callback?: Answer,
  ): void
  openNativeWebViewWithBackTitle?(
    url: string,
    title: string,
    canShare: boolean,
    backAtOneTime: boolean,
    backTitle: string,
    callback?: Answer,
  ): void
  openPayment?(payment: unknown, callback: Answer<string>): void
  openPhotoCallback?(callback: Answer<{ status: string; src?: string; id?: string; msg?: string }>): void
  openShare?(kind: number, address: string, ...rest: unknown[]): void
  openShareSummary?(callback: Answer): void
  openWebView?(url: string, title: string, canShare: boolean, callback?: Answer): void
  openWeChat?(callback: Answer<string>): void
  passportRecognize?(callback: Answer<string>): void
  pushToAiController?(sessionId: string, goDate: string, backDate: string, callback: Answer): void
  qqLogin?(callback: Answer<string>): void
  qRCodeUrl?(address: string, callback: Answer<string>): void
  saveStorageData?(key: string, record: unknown): void
  setStatusBarColor?(isDark: boolean): void
  setTimelineMode?(mode: string): void
  uploadImg?(source: string, address: string, guid: string, token: string, callback: Answer<string>): void
  wxLogin?(callback: Answer<string>): void
}

export interface PageModule {
  /** `address` is always empty; what comes back depends on the page. */
  openPage?(address: string, name: string, parameters: unknown, callback?: Answer): void
  showHotelMap?(hotel: unknown): void
  showHotelRecommend?(cityName: string, recommendation: string, index: number): void
}

export interface HostModules {
  apiModule: ApiModule
  eventModule: EventModule
  langModule: LangModule
  memberModule: MemberModule
  myModule: MyModule
  mynavigator: NavigatorModule
  nativeModule: NativeModule
  pageModule: PageModule
}

/** What the host tells its pages, with the record that comes along. */
export interface HostEvents {
  accountChange: undefined
  AppWillEnterForeground: undefined
  currencyChange: { code: string }
  CyclicSliderViewClick: { link: string; name: string }
  getImgSchedule: { id: string; schedule: number }
  iosAppViewDisappear: undefined
  langChange: { lang: string }
  networkStatusDidChange: { status: string }
  notifyPop: undefined
  popBack: undefined
}
