/*
 * Joins the parts of the booking form and decides when they load. At the start the search form and
 * the login are read side by side, then the stored rate. A visitor's loading ends there; for a
 * member the balance, contacts, passengers and coupons follow without waiting for one another's
 * answers. A login from the form runs this loading again. When the view appears again, the choices
 * stored by the side screens are taken over. The order steps are the callbacks that a submission
 * needs from this data.
 */
import { onHostEvent, onViewAppear } from '@engine/page'
import { setStatusBarColor } from '@hotel/mixins/host-screen'
import { hotelData, type BookingContact, type OrderInvoice } from '@hotel/services/hotel-data'
import { readOrderInvoice } from '@hotel/services/hotel-data/booking-readers'
import { umengKey, umengService } from '@hotel/services/umeng'
import { askToken } from '@hotel/utils/member'
import { letSwipeBack } from '@toolkit/overlay'
import { computed, ref, shallowRef, watch } from 'vue'
import type { Savings } from './order-request'
import type { useBlocks } from './use-blocks'
import { useBookingContact } from './use-booking-contact'
import { useBookingMember } from './use-booking-member'
import { useCoupons } from './use-coupons'
import { usePrice } from './use-price'
import { useStoredBooking } from './use-stored-booking'
import { useTravellerPicker } from './use-traveller-picker'

/** Loads what the form shows, each part when it is due: at the start, after a login, and after a side screen. */
export function useFormData({ checkLine, hasTypedContact }: ReturnType<typeof useBlocks>) {
  const stored = useStoredBooking()
  const { booking, otaCode } = stored
  const member = useBookingMember()
  const contacts = useBookingContact(otaCode)
  const coupons = useCoupons(() => booking.value?.orderDetail)
  const price = usePrice(booking, member.guid, coupons)
  const picker = useTravellerPicker(() => booking.value?.formData, checkLine)

  const invoiceInfo = shallowRef<OrderInvoice | null>(null)
  const isVisitor = ref(false)
  let isLoginedFromBooking = false

  const showPrice = computed(() => isVisitor.value || coupons.areCouponsSettled.value)
  // Resolves once, when a price can first be shown. Without the immediate run, a price that is
  // already shown would leave the promise pending.
  const firstPrice = new Promise<void>((shown) =>
    watch(showPrice, (isShown) => isShown && shown(), { immediate: true }),
  )

  // Choices left from an earlier form are removed before the handlers below are registered, since
  // getSession would otherwise put them on this form.
  hotelData.removeInvoiceInfo()
  hotelData.removeSelectedCoupon()
  hotelData.removeBookingContact()
  onViewAppear(getSession)
  onHostEvent('notifyPop', getSession)
  void start()

  async function start() {
    // Both must have ended first: the receipt switch needs the supplier code from the search form,
    // and getBookingDetail decides by the member's id.
    await Promise.all([stored.readSearchForm(), member.askLogin()])
    void member.getInvoiceSwitch(otaCode.value)
    await getBookingDetail()
  }

  async function getBookingDetail() {
    await stored.readRate()
    const guid = member.guid.value
    // A visitor has no coupons to wait for, so the price shows at once. The flag stays set after a
    // login, and the price doesn't disappear while the coupons load.
    if (!guid) isVisitor.value = true
    if (!guid || !booking.value) return
    void price.getBalance()
    const token = await askToken()
    // A list that comes late must not wipe out what has been typed meanwhile.
    void loadContacts(token, hasTypedContact)
    void picker.getHotelGuests(guid, token)
    void coupons.getHotelCoupon(guid, token, '')
  }

  async function loadContacts(token: string, keepsTyped = () => false) {
    const guid = member.guid.value
    // The condition is passed as a function because it has to be judged when the list arrives, not
    // when it is requested.
    const primary = await contacts.getHotelContacts(guid, token, () => isLoginedFromBooking || keepsTyped())
    // The coupons were first requested without a phone number; the primary contact brings one, so
    // they are requested again.
    if (primary) await coupons.getHotelCoupon(guid, token, primary.phone)
  }

  async function getSession() {
    letSwipeBack(true)
    setStatusBarColor(true)
    const title = await hotelData.getInvoiceInfo()
    if (title) {
      hotelData.removeInvoiceInfo()
      invoiceInfo.value = readOrderInvoice(title)
    }

    const { contact, isNew } = await contacts.readChoice()
    // A newly chosen contact ends the round here, and a stored coupon choice waits for the next
    // one.
    if (contact && isNew) return phoneChanged(contact.phone)
    const choice = await coupons.readChoice()
    if (!choice || contact) return
    const iscoupons = choice === 'coupon_dis' ? 0 : 1
    umengService.mobEventMapClick(umengKey.APP_Hotel_booikng_coupons_click, 'iscoupons', iscoupons)
  }

  /** Some coupons are tied to a phone number. */
  async function phoneChanged(phone: string) {
    const guid = await member.askLogin()
    if (guid) await coupons.getHotelCoupon(guid, await askToken(), phone)
  }

  async function loggedIn() {
    const guid = await member.askLogin()
    // Set before the contacts are loaded again, so that the member's primary contact can't replace
    // the one the visitor has typed for the order.
    isLoginedFromBooking = true
    void getBookingDetail()
    return guid
  }

  const savings = (): Savings => ({
    couponId: coupons.chosenCoupon.value?.couponId ?? '',
    cashBackUsed: price.usedCashbackBalance.value,
  })

  const orderSteps = {
    loggedIn,
    shownSavings: () => firstPrice.then(savings),
    saveFirstContact: (contact: BookingContact, token: string) =>
      contacts.saveFirstContact(contact, member.guid.value, token),
    contactSaved: loadContacts,
  }

  return {
    stored,
    member,
    contacts,
    coupons,
    price,
    picker,
    invoiceInfo,
    showPrice,
    savings,
    phoneChanged,
    orderSteps,
  }
}
