/*
 * Joins the concerns of the booking form into one object and carries each change from one to the
 * next. Opening loads trip and member, then the offer, then starts the verification, whose
 * callbacks bring the insurances, parcels, baggage and coupons up to date; the bill is computed
 * from their current values. Before a side page opens, the current choices go into storage, and on
 * the way back the concerns read them from there. Booking passes the obstacle test and the
 * insurance questions before the order is proposed, and the order gets its request from here.
 */
import { usePage } from '@flight/mixins'
import { useOpenPage } from '@flight/mixins/open-page'
import type { PageKey } from '@flight/router/page'
import { isMainApp } from '@flight/services/common/session'
import {
  handOverSearch,
  setFlightContact,
  setReimbursementVoucherInfo,
  setSelectedCoupon,
} from '@flight/services/localstorage'
import { model } from '@flight/utils/modules/model'
import { useSheet } from '@toolkit/sheet'
import { useTimer } from '@toolkit/timers'
import { computed, ref, watch } from 'vue'
import { orderRequest, sourceOf } from './order-request'
import { billOf, sum } from './total'
import { useBaggage } from './use-baggage'
import { useContact } from './use-contact'
import { useCoupons, type CouponQuestion } from './use-coupons'
import { useInsuranceChecks } from './use-insurance-checks'
import { useInsurances } from './use-insurances'
import { useLeaving } from './use-leaving'
import { useLinks } from './use-links'
import { useMember } from './use-member'
import { useOffer } from './use-offer'
import { useOrder } from './use-order'
import { useParcels } from './use-parcels'
import { usePassengers } from './use-passengers'
import { usePayment } from './use-payment'
import { usePriceNotices } from './use-price-notices'
import { useReceipt } from './use-receipt'
import { useSelection } from './use-selection'
import { useTrip } from './use-trip'
import { useVerification } from './use-verification'
import { forgetDrafts, useVisits } from './use-visits'

/**
 * The wait between a change of the contact's mobile number and the new coupon request.
 */
const AFTER_CONTACT_CHANGE = 200

/**
 * The concerns of the form, and what each one's changes mean for the others. Every value has one concern that
 * writes it; a concern reads only those that stand before it here.
 */
export function useBookingForm() {
  const { lang, platform, t } = usePage()
  // The side page that was handed over to last. It stays undefined when nothing has been handed
  // over since the last refresh, and then refresh reads back no choices from storage.
  let toPage: PageKey | undefined
  // handOver and refresh are hoisted, but they read constants declared further down, so neither
  // may be called before the setup below has run through.
  const openPage = useOpenPage(handOver)
  const { isExpired } = useVisits(refresh)

  const trip = useTrip()
  const member = useMember()
  const offer = useOffer()
  const selection = useSelection(trip)
  // The callbacks name concerns that are created only afterwards. That works because generate is
  // first called in open, after an await; a callback run during this call would throw a
  // ReferenceError.
  const verification = useVerification(trip, offer, selection, {
    onForm({ majorProduct, minorProducts }, isSwitch) {
      // Baggage choices are dropped on a switch, while insurances.offer carries earlier choices
      // over to the new insurances by itself.
      if (isSwitch) baggage.forget()
      insurances.offer(minorProducts.insurances)
      void parcels.load(majorProduct.sessionId)
    },
    onPrice(price, isSwitch) {
      if (isSwitch) {
        notices.followSupplier(price)
        receipt.followSupplier()
      } else notices.tell(price, verification.mix)
      // Baggage comes before the coupons because couponQuestion adds the baggage fee to the ticket
      // price.
      baggage.update()
      void coupons.load()
    },
  })
  const notices = usePriceNotices()
  const passengers = usePassengers(trip, selection, verification, openPage)
  const contact = useContact(verification, openPage)
  const insurances = useInsurances(trip, selection, openPage)
  // The arrow function puts off reading coupons, which is declared two lines below; passing
  // coupons.load directly would throw here.
  const baggage = useBaggage(selection, verification, () => coupons.load())
  const parcels = useParcels(trip)
  const coupons = useCoupons(couponQuestion, openPage)
  const receipt = useReceipt(verification, insurances)
  const usesCashback = ref(false)

  // Without a price there is no bill, so readers must allow for undefined, as buildOrder does. The
  // cashback balance goes in only while the member has switched cashback on.
  const bill = computed(
    () =>
      verification.price &&
      billOf({
        tickets: verification.price.totalPrice,
        baggage: baggage.fee,
        insurance: insurances.fare,
        coupon: coupons.coupon,
        cashbackBalance: usesCashback.value ? member.cashbackBalance : undefined,
        parcels: parcels.list,
        passengerCount: selection.passengers.length,
        receiptTax: receipt.tax,
        postage: receipt.postage,
      }),
  )

  const priceDetail = useSheet()
  const links = useLinks(trip, offer, verification, openPage)
  const leaving = useLeaving(trip)
  const payment = usePayment(trip)
  const order = useOrder(trip, payment, leaving, buildOrder)
  // order.propose is read at once, so the order has to be created before the checks. It is what
  // they call when no question is left.
  const insuranceChecks = useInsuranceChecks(insurances, order.propose)

  // This fires when the passengers array is replaced, not when it is changed in place. The
  // insurances need the former array to compare with, and the coupons are asked for again because
  // the question holds the passengers' document numbers and counts.
  watch(
    () => selection.passengers,
    (_, before) => {
      insurances.follow(before)
      baggage.update()
      void coupons.load()
    },
  )
  // Joining the counts compares them by value: a new mix object with 2, 1 and 0 gives "2,1,0" as
  // before and starts nothing, while 2, 1 and 1 does.
  watch(() => Object.values(selection.mix).join(), verification.followSelection)

  const contactPause = useTimer()
  // Before there is a price couponQuestion has nothing to ask, and onPrice loads the coupons
  // anyway, so an earlier change of contact needs no request.
  watch(
    () => contact.current?.mobile,
    () => verification.price && contactPause.start(AFTER_CONTACT_CHANGE, coupons.load),
  )

  // Comes after all concerns exist, since open runs synchronously up to its first await.
  void open()

  return {
    trip,
    member,
    offer,
    selection,
    verification,
    notices,
    passengers,
    contact,
    insurances,
    baggage,
    parcels,
    coupons,
    receipt,
    usesCashback,
    bill,
    priceDetail,
    links,
    leaving,
    insuranceChecks,
    order,
    payment,
    isExpired,
    handOver,
    loadLists,
    book,
  }

  async function open() {
    await Promise.all([trip.open(), member.open()])
    await offer.open()
    // Not awaited, so a slow host doesn't hold up the verification.
    void insurances.askForBanner()
    await Promise.all([verification.generate(), contact.load(), passengers.load()])
  }

  /** A side page starts from the records of this form; another one that was open above it has left its own. */
  function handOver(key: PageKey) {
    toPage = key
    handOverSearch(trip.search)
    selection.store()
    // null passes this test, so the wish for no coupon is handed over as well; only an undecided
    // coupon is left out.
    if (coupons.coupon !== undefined) setSelectedCoupon(coupons.coupon)
    if (contact.current) setFlightContact(contact.current)
    if (receipt.request) setReimbursementVoucherInfo(receipt.request)
  }

  /** What the side pages have stored counts at once; the member's lists may take their time. */
  async function refresh() {
    // Read and cleared before the first await, so that a second refresh during this one isn't
    // taken for another return from the same page.
    const from = toPage
    toPage = undefined
    if (from) await Promise.all([receipt.takeBack(), coupons.takeBack()])
    // A return from the coupon list leaves drafts, contact, insurances and passengers as they are.
    if (from === 'availablecoupons') return
    forgetDrafts()
    // The contact is taken back before loadLists asks for the list, because contact.load looks at
    // the current contact before it falls back on the primary one.
    if (from) await Promise.all([contact.takeBack(), insurances.takeBack()])
    await Promise.all([from && selection.takeBack(), loadLists()])
  }

  /** The member's own records; each can have failed to come. */
  function loadLists() {
    return Promise.all([contact.load(), passengers.load(), member.hasFailed && member.loadBalance()])
  }

  // Undefined until both price and product are there, which makes coupons.load do nothing.
  // adultCount stands after the spread mix so that it wins: a mix with 0 adults is asked about as
  // 1, one with 2 stays 2.
  function couponQuestion(): CouponQuestion | undefined {
    const { price, product } = verification
    if (!price || !product) return undefined
    return {
      sessionId: product.sessionId,
      price: sum([price.totalPrice, baggage.fee]),
      contact: contact.current?.mobile ?? '',
      customers: selection.passengers.map(({ credential }) => credential.number),
      userId: member.userId,
      ...selection.mix,
      adultCount: selection.mix.adultCount || 1,
    }
  }

  /** The catalogue key of what is still missing. */
  function obstacle() {
    // The first obstacle wins, so a member without passengers and contact is told about the
    // passengers first. A contact counts only once it has a guid.
    if (!verification.isVerified) return 'booking_submit_err_verifying'
    if (!selection.passengers.length) return 'booking_submit_err_noPassenger'
    return passengers.refusal ?? (contact.current?.guid ? undefined : 'booking_submit_err_nocontact')
  }

  function book() {
    // A second tap while the order is already under way does nothing.
    if (order.step.name !== 'editing') return
    const missing = obstacle()
    // obstacle gives a key that still needs translating, shortcoming a finished text. The receipt
    // is looked at only when nothing else is missing.
    const message = missing ? t(missing) : receipt.shortcoming()
    if (message) return void model.toast({ message, duration: 1 })
    // Whoever has studied the price isn't offered more.
    insuranceChecks.check({ maySuggest: !priceDetail.isOpen })
    // Closed after the check, which has to see whether the sheet was open.
    priceDetail.close()
  }

  function buildOrder() {
    // Asked again because dialogs can lie between book and this call, and things may have changed
    // meanwhile. It also backs the non-null contact below, which has a guid once this test is
    // passed.
    if (obstacle()) return undefined
    return orderRequest({
      sessionId: verification.product!.sessionId,
      source: sourceOf(isMainApp(), platform),
      currency: trip.currency,
      lang: lang.value,
      userId: member.userId,
      contact: contact.current!,
      party: selection.party,
      baggageOf: baggage.ofPassenger,
      insurances: insurances.list,
      parcels: parcels.list,
      couponId: coupons.coupon?.couponId,
      cashback: bill.value?.cashback,
      invoiceInfo: receipt.invoiceInfo(),
    })
  }
}
