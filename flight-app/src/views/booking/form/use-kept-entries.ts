import type { PassengerBaggage } from '@flight/components/booking/flightBooking/baggage-choice'
import type { ChosenInsurance, Contact, Coupon } from '@flight/services/booking/records'
import { setFlightContact, storageName, type ReimbursementVoucher } from '@flight/services/localstorage'
import { useStore, type Traveller } from '@flight/store'
import { SelectedPassenger } from '@flight/utils/class'
import { isRecord, isText, listOf, optional, recordWith } from '@toolkit/shapes'
import { parseStored, storedRecord } from '@toolkit/stored-record'
import type { Ref } from 'vue'
import type { Baggage } from './use-baggage'
import type { BookingContact } from './use-contact'
import type { BookingCoupons } from './use-coupons'
import type { Insurances } from './use-insurances'
import type { Parcels } from './use-parcels'
import type { Receipt } from './use-receipt'
import type { Selection } from './use-selection'
import { LIFE_MILLISECONDS } from './use-visits'

interface KeptEntries {
  owner: string
  keptAt: number
  passengers: Traveller[]
  contact: Contact
  insurances: ChosenInsurance[]
  baggage: PassengerBaggage[]
  parcelIds: string[]
  coupon?: Coupon | null
  receipt: ReimbursementVoucher | null
  usesCashback: boolean
}

interface Concerns {
  selection: Selection
  contact: BookingContact
  insurances: Insurances
  baggage: Baggage
  parcels: Parcels
  coupons: BookingCoupons
  receipt: Receipt
  usesCashback: Ref<boolean>
}

const stored = storedRecord<KeptEntries>(
  storageName.KEPTBOOKINGENTRIES,
  recordWith({
    passengers: listOf(recordWith({ guid: isText, credential: isRecord, credentials: listOf(isRecord) })),
    contact: isRecord,
    insurances: listOf(
      recordWith({ passenger: listOf(isRecord), bookingSubProducts: optional(listOf(isRecord)) }),
    ),
    baggage: listOf(recordWith({ baggageOptions: listOf(recordWith({ baggageOptions: listOf(isRecord) })) })),
    parcelIds: listOf(isText),
    coupon: optional(isRecord),
  }),
)

/**
 * An order without an answer closes the form. The next form takes over what was chosen, if it has the same `owner`
 * (member and offer) and the prices can still hold. What a choice costs, and whether it can still be had, is for the
 * lists of the next form to say.
 */
export function useKeptEntries(owner: () => string, concerns: Concerns) {
  const { selection, contact, insurances, baggage, parcels, coupons, receipt, usesCashback } = concerns
  const store = useStore()
  let kept: KeptEntries | undefined

  return { keep, restorePeople, restoreExtras }

  function keep() {
    stored.set({
      owner: owner(),
      keptAt: Date.now(),
      passengers: selection.passengers,
      contact: contact.current!,
      insurances: insurances.list,
      baggage: baggage.entries,
      parcelIds: parcels.chosenIds,
      coupon: coupons.coupon,
      receipt: receipt.request,
      usesCashback: usesCashback.value,
    })
  }

  /** Before the first verification, which is then for them. */
  async function restorePeople() {
    const entries = parseStored(await stored.get())
    if (entries?.owner !== owner() || !(Date.now() - entries.keptAt < LIFE_MILLISECONDS))
      return stored.remove()
    kept = entries
    store.SET_SELECTEDPASSENGERS({
      value: entries.passengers.map((passenger) => new SelectedPassenger(passenger)),
    })
    setFlightContact(entries.contact)
    await contact.takeBack()
  }

  /** With the first price. Until then the record stays: the network may still be gone, and this form close too. */
  async function restoreExtras() {
    const entries = kept
    if (!entries) return
    kept = undefined
    stored.remove()
    if (entries.owner !== owner()) return

    usesCashback.value = entries.usesCashback === true
    if (entries.coupon !== undefined) coupons.prefer(entries.coupon)
    baggage.take(entries.baggage)
    insurances.chooseAgain(entries.insurances)
    await Promise.all([
      entries.receipt && receipt.takeOver(entries.receipt),
      parcels.chooseOnly(entries.parcelIds),
    ])
  }
}
