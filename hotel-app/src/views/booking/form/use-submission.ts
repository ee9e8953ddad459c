import { hostModule } from '@engine/host-module'
import { modal } from '@engine/modal'
import { onViewAppear } from '@engine/page'
import { usePage } from '@hotel/mixins'
import { hotelData, isExpiredLogin, type BookingContact } from '@hotel/services/hotel-data'
import { askToken, useLoginPage } from '@hotel/utils/member'
import { textOf } from '@toolkit/shapes'
import { readonly, ref, shallowRef } from 'vue'
import type { OrderRequest, Savings } from './order-request'
import type { FormDialog } from './use-form-dialog'

/** A new order can begin only while the road is "free". It is "over" when the order exists or its time is up. */
type Phase = 'free' | 'checking' | 'confirming' | 'creating' | 'over'

interface Steps {
  /** After the login page has told of a login. Answers the member's id. */
  loggedIn: () => Promise<string>
  /** Those in the price that the form shows; while it shows none yet, in the first one. */
  shownSavings: () => Promise<Savings>
  /** Answers whether the contact has become the member's default one. */
  saveFirstContact: (contact: BookingContact, token: string) => Promise<boolean>
  contactSaved: (token: string) => unknown
  leave: () => void
}

const WARNINGS = { 201: 'pop_wrong_flight', 202: 'pop_wrong_passenger' } as const
const REFUSED = 420
const TIME_IS_UP = 400

/** The road of a complete order: login or validation, confirmation, creation, and on to the payment. */
export function useSubmission(dialog: FormDialog, steps: Steps) {
  const { resetLogin } = usePage()
  const askToLogIn = useLoginPage()

  const phase = ref<Phase>('free')
  const createOrderInfo_Obj = shallowRef<OrderRequest | null>(null)
  let contact: BookingContact
  /** It keeps its price through the login: the member's savings that this brings to the form are for the next order. */
  let isVisitorsOrder = false
  let noValidate = true
  let isAtPayment = false

  // Paid or not, the order exists: the form must not offer it again.
  onViewAppear(() => isAtPayment && steps.leave())

  const free = () => void (phase.value = 'free')

  function fail(failure?: unknown) {
    free()
    if (isExpiredLogin(failure)) resetLogin()
    else modal.toast({ message: '系统错误,请稍后重试', duration: 3 })
  }

  async function postToPay(order: OrderRequest, named: BookingContact, { isSpecialOffer = false } = {}) {
    if (phase.value !== 'free') return
    createOrderInfo_Obj.value = order
    contact = named
    isVisitorsOrder = !order.userId
    if (isVisitorsOrder) return logIn()
    phase.value = 'checking'
    const token = await askToken()
    if (isSpecialOffer && noValidate) await validate(order, token).catch(fail)
    else toConfirmSubmitInfo()
  }

  async function logIn() {
    const isLoggedIn = await askToLogIn(contact.phone)
    if (!isLoggedIn || phase.value !== 'free') return
    phase.value = 'checking'
    const userId = await steps.loggedIn()
    if (!userId) return free()
    createOrderInfo_Obj.value = { ...createOrderInfo_Obj.value!, userId }
    toConfirmSubmitInfo()
  }

  async function validate(order: OrderRequest, token: string) {
    const { resultCode, warningMessage } = await hotelData.validateOrder(order, token)
    if (resultCode === 200) return toConfirmSubmitInfo()
    const text = textOf(warningMessage)
    free()
    if (resultCode === REFUSED) dialog.open('pop_error', { text, only: steps.leave })
    else if (resultCode === 201 || resultCode === 202)
      dialog.open(WARNINGS[resultCode], { text, right: acceptWarning })
    else fail()
  }

  function acceptWarning() {
    noValidate = false
    toConfirmSubmitInfo()
  }

  function toConfirmSubmitInfo() {
    phase.value = 'confirming'
    dialog.open('createOrderInfo_confirm', { left: free, back: free, right: beforeCreateOrder })
  }

  async function beforeCreateOrder() {
    phase.value = 'creating'
    // The summary stays in sight, with a notice in place of its buttons.
    dialog.open('createOrderInfo_confirm', { back: steps.leave })
    dialog.popData!.isSelfPopBtn = true
    // The price has gone on changing since the order was put together.
    if (!isVisitorsOrder)
      createOrderInfo_Obj.value = { ...createOrderInfo_Obj.value!, ...(await steps.shownSavings()) }

    const token = await askToken()
    const isSaved = await steps.saveFirstContact(contact, token)
    const creation = toCreateOrder(token)
    if (isSaved) steps.contactSaved(token)
    await creation.catch((failure) => {
      dialog.close()
      fail(failure)
    })
  }

  async function toCreateOrder(token: string) {
    const answer = await hotelData.createOrder(createOrderInfo_Obj.value!, token)
    hostModule('nativeModule').onHotelEvent?.('creatOrder')
    const orderId = answer.resultCode === 200 && answer.result?.comboOrderId
    if (!orderId && answer.resultCode !== TIME_IS_UP) throw answer

    phase.value = 'over'
    if (!orderId) return dialog.open('timeOut_booking', { only: steps.leave, back: steps.leave })
    isAtPayment = true
    hostModule('pageModule').openPage?.('', 'topay', { orderId }, () => undefined)
  }

  return { phase: readonly(phase), createOrderInfo_Obj, postToPay }
}
