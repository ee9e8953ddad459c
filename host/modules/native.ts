/*
 * Builds the native functions that a page calls, bound to the shared page stack and to that page's
 * window. Simple questions are answered at once from the settings, the screen, the storage or
 * fixed samples. Where a phone would open something of its own, a panel or a covering page takes
 * its place, and the result goes to the page's callback. Calls that lead to another page change
 * the stack instead. Notices that the host has no use for are accepted and do nothing.
 */
import type { NativeModule } from '@engine/host-modules'
import { shareLogin, uploadAvatar, visitWeChat } from '../account'
import { showAiPage } from '../ai-page'
import { addressOf } from '../bundles'
import { pickDates } from '../date-picker'
import { screen } from '../display'
import { tellOfOwnPage } from '../own-pages'
import type { PageStack } from '../page-stack'
import { ask, showWebPage, tell, type PanelButton } from '../panel'
import { closePointsPages, returnToPoints } from '../points-page'
import { settings } from '../settings'
import { hostStorage } from '../storage'
import { payFlightOrder, payFlights } from './flight-payment'
import { showHotelOrder } from './hotel-order'
import { login } from './login'

const CANCEL: PanelButton = { label: '取消 · Cancel', value: 'cancel' }

/**
 * Resolves to the value of the pressed button. Callers take a falsy value for a panel closed
 * without a choice.
 */
const choose = async (title: string, buttons: PanelButton[], text?: string) =>
  (await ask({ title, text, buttons })).button

/**
 * The cancel button keeps its label but gets the value that share callers expect, so the spread
 * must come first. Closing the panel counts as "share_cancel" too.
 */
async function share(title: string, text: string) {
  const buttons = [
    { label: '微信 · WeChat', value: 'share_success' },
    { ...CANCEL, value: 'share_cancel' },
  ]
  return (await choose(title, buttons, text)) || 'share_cancel'
}

/**
 * The answer is JSON text in both cases. isAllowed holds a button's value and not a boolean:
 * "cancel" is truthy as well, so it has to be compared with "allow".
 */
async function thirdPartyLogin(name: string) {
  const isAllowed = await choose(name, [{ label: '同意登录 · Allow', value: 'allow' }, CANCEL])
  return JSON.stringify(
    isAllowed === 'allow'
      ? {
          loginStatus: 'LOGIN_SUCCESS',
          nickname: '云上旅人',
          openid: 'sample-openid',
          figureurl: `${location.origin}/gateway/static/member/2.png`,
        }
      : { loginStatus: 'LOGIN_CANCEL' },
  )
}

/** A picked date goes out as JSON text on Android and as a record elsewhere. */
async function datePicker(search: string) {
  const answer = { selectDate: await pickDates(JSON.parse(search)) }
  return settings.platform === 'android' ? JSON.stringify(answer) : answer
}

/**
 * passportRecognize sends this as JSON text. The dates are written with spaces between year, month
 * and day.
 */
const PASSPORT = {
  number: 'E12345678',
  expiryDate: '2033 01 15',
  birthDate: '1990 05 20',
  issuePlace: 'CN',
  issuePlaceOriginal: 'CHINA',
  firstName: 'ZHANG',
  lastName: 'WEI',
  middleName: '',
  country: 'CN',
  gender: 'MALE',
}

/**
 * The country code is both the value of a button and the key that finds the record again, so no
 * two records may share one.
 */
const AREA_CODES = [
  { countryCode: '86', cnName: '中国', enName: 'China' },
  { countryCode: '852', cnName: '中国香港', enName: 'Hong Kong' },
  { countryCode: '65', cnName: '新加坡', enName: 'Singapore' },
  { countryCode: '1', cnName: '美国', enName: 'United States' },
]

/** A drawing in place of the album's photo. */
const PHOTO = '/gateway/static/HYBRIDAPP/images/hotel-banner-default.jpg'

export function nativeModule(stack: PageStack, page: Window): Required<NativeModule> {
  // The three ways back to the points pages are the same one here.
  const carnival = () => returnToPoints(stack)
  return {
    abTestNew: (_, callback) => callback(0),
    backToCarnivalMainPage: carnival,
    backToExchangePage: carnival,
    backToExchangePageTrue: carnival,
    backToExplore() {
      closePointsPages(stack)
      void tellOfOwnPage('explore')
    },
    checkNetWorkStatus: (callback) => callback({ status: settings.online ? 'WIFI' : 'NONE' }),
    // cover receives the promise of the picker already under way, and its own result carries the
    // answer to the callback.
    datePicker: (search, callback) => void stack.cover(datePicker(search)).then(callback),
    // The window tells the stack which page the setting is meant for.
    enableSwipeBack: (isEnabled) => stack.enableSwipeBack(page, isEnabled),
    getCurrency: (callback) => callback({ currency: settings.currency }),
    // An empty device setting falls back to iPhone 8, so the page gets a name in any case.
    getCurrentIphoneType: (callback) => callback(settings.device || 'iPhone 8'),
    getDisplayHeight: (callback) => callback(screen.deviceHeight),
    getHeaderInfo: (callback) =>
      callback({ 'Device-Id': 'browser-phone', 'Version-Name': settings.version, Language: settings.lang }),
    getLocation: (callback) => callback({ lgt: 113.2644, lat: 23.1291 }),
    // Reads the same storage as loadStorageData, so what saveStorageData has written is found
    // through either name.
    getStorageItem: (key, callback) => callback(hostStorage.get(key)),
    getWToken: (_, callback) => callback('sample-request-token'),
    hideRefundRedDot: () => undefined,
    imageViewer: (pictures) =>
      void ask({ title: '', pictures, buttons: [{ label: '关闭 · Close', value: 'close' }] }),
    isNativeTimeline: (callback) => callback(0),
    isOldVersion: (_, callback) => callback(true),
    loadStorageData: (key, callback) => callback(hostStorage.get(key)),
    makeCall: (phone) => void tell('拨打电话 · Call', String(phone)),
    onCitySelected: () => stack.pop(),
    onCountrySelected: () => undefined,
    onFlightEvent: () => undefined,
    onHotelEvent: () => undefined,
    onOrderStatusChange: () => undefined,
    // Pressing Singapore gives "65", which finds its record, and the page gets that whole record.
    // Closing the panel finds none, and the callback is not called.
    async openAreaCodeSelector(_, callback) {
      const title = '国家与地区 · Country or region'
      const buttons = AREA_CODES.map(({ cnName, enName, countryCode }) => ({
        label: `${cnName} · ${enName} +${countryCode}`,
        value: countryCode,
      }))
      const code = await choose(title, buttons)
      const country = AREA_CODES.find(({ countryCode }) => countryCode === code)
      if (country) callback(country)
    },
    openBindPhone: () => void tellOfOwnPage('bindPhone'),
    openCustomerFeedback: () => void tellOfOwnPage('feedback'),
    openCustomerPage: () => void tellOfOwnPage('service'),
    openCustomerPageCallback: () => void tellOfOwnPage('service'),
    openFlightDetail(orderNo) {
      shareLogin()
      stack.push(addressOf('orderDetails', { comboOrderId: orderNo }))
    },
    async openFlightPayment(comboOrderId) {
      // Noted before the payment, because the page can be gone or elsewhere when it ends. The
      // stack is reset only if this address is still in it, so a member who has left the form
      // meanwhile is not pulled away.
      const { href } = page.location
      // The outcome is dropped on purpose of the flow below: "success", "fail" and "cancel" all
      // lead on to the order.
      await payFlightOrder(comboOrderId)
      shareLogin()
      // Paid or not, the order exists: the form that made it must not come back.
      if (stack.addresses.includes(href))
        stack.resetTo([addressOf('flights'), addressOf('orderDetails', { comboOrderId })], 'right')
    },
    // The order is shown in a panel over the page, so unlike openFlightDetail this pushes nothing.
    openHotelDetail: (orderId) => void stack.cover(showHotelOrder(orderId)),
    openLoginPage: (callback) =>
      void login().then((isLoggedIn) => callback(isLoggedIn ? 'SUCCESS' : 'CANCEL')),
    // The three functions for web pages do the same and differ in where the callback stands: fifth
    // here, sixth with a back title, fourth in openWebView. The arguments with an underscore have
    // no effect.
    openNativeWebView: (url, title, _canShare, _backAtOneTime, callback) =>
      void stack.cover(showWebPage(url, title)).then(callback),
    openNativeWebViewWithBackTitle: (url, title, _canShare, _backAtOneTime, _backTitle, callback) =>
      void stack.cover(showWebPage(url, title)).then(callback),
    // The page passes the order with its amount, so the panel can show both from the start, and
    // the outcome goes back to the page. openFlightPayment knows only the id and sends no outcome.
    openPayment: (payment, callback) => void payFlights(payment).then(callback),
    // Only a chosen photo is answered; after "cancel" or a closed panel the callback stays silent.
    // The id is the time in milliseconds as text, and upload events refer to a picture by such an
    // id.
    async openPhotoCallback(callback) {
      const picked = await choose('相册 · Album', [
        { label: '选择照片 · Choose photo', value: 'photo' },
        CANCEL,
      ])
      if (picked === 'photo') callback({ status: 'success', src: PHOTO, id: String(Date.now()) })
    },
    // The callback has no fixed place among the remaining arguments, so the first function there
    // is taken. Without one the panel still opens, and its answer goes nowhere.
    async openShare(_kind, address, ...rest) {
      const callback = rest.find((value) => typeof value === 'function')
      const answer = await share('分享 · Share', address)
      if (typeof callback === 'function') callback(answer)
    },
    openShareSummary: (callback) => void share('分享 · Share', '').then(callback),
    openWebView: (url, title, _canShare, callback) =>
      void stack.cover(showWebPage(url, title)).then(callback),
    // Both steps wait for the end of the visit. The caller hears of the success first, and then
    // the pages get the event of an app that comes back to the foreground.
    openWeChat: (callback) =>
      void visitWeChat().then(() => {
        callback('success')
        stack.emit('AppWillEnterForeground')
      }),
    // Unlike openPhotoCallback this answers in every case: the sample passport as JSON text after
    // "scan", otherwise an empty text.
    async passportRecognize(callback) {
      const picked = await choose('扫描护照 · Scan passport', [
        { label: '扫描 · Scan', value: 'scan' },
        CANCEL,
      ])
      callback(picked === 'scan' ? JSON.stringify(PASSPORT) : '')
    },
    // Only the session's id is used; the two dates are ignored.
    pushToAiController: (sessionId, _goDate, _backDate, callback) =>
      void showAiPage(stack, sessionId).then(callback),
    qqLogin: (callback) => void thirdPartyLogin('QQ').then(callback),
    // The cancel button and a closed panel give the same answer, "cancel", so the page needn't
    // tell them apart.
    async qRCodeUrl(_, callback) {
      const saved = await choose('保存到相册 · Save to album', [
        { label: '保存 · Save', value: 'success' },
        CANCEL,
      ])
      callback(saved || 'cancel')
    },
    saveStorageData: (key, record) => hostStorage.set(key, record),
    // This is state of the one shared screen and not of the page, so the colour stays until some
    // call sets it again.
    setStatusBarColor: (isDark) => {
      screen.hasDarkStatusBar = isDark
    },
    setTimelineMode: () => undefined,
    // The source changes only the title, and anything but "camera" counts as the album. The
    // callback waits for the upload and gets its result; without a chosen photo nothing is sent or
    // answered.
    async uploadImg(source, address, guid, token, callback) {
      const title = source === 'camera' ? '拍照 · Camera' : '相册 · Album'
      const picked = await choose(title, [{ label: '选择照片 · Choose photo', value: 'photo' }, CANCEL])
      if (picked === 'photo') callback(await uploadAvatar(address, guid, token))
    },
    wxLogin: (callback) => void thirdPartyLogin('微信 · WeChat').then(callback),
  }
}
