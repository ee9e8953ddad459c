/*
 * Loads the parcels on offer for a booking session and keeps which of them the member has picked.
 * Each `load` empties the list and fills it again, laying the choices that `toggle` recorded over
 * the defaults. The choices live outside the list, so they outlast a change of session.
 */
import { usePage } from '@flight/mixins'
import { amountOf } from '@flight/services/booking/answers'
import type { Parcel } from '@flight/services/booking/records'
import { getListParcels } from '@flight/services/booking/services'
import { recordsOf } from '@flight/utils/records'
import { useNewest } from '@toolkit/newest'
import { reactive, ref } from 'vue'
import { COMBO_CODE } from './order-request'
import type { ChosenParcel } from './total'
import type { Trip } from './use-trip'

/**
 * Names a parcel across sessions: a coupon by its id, as in 'COUPON 7', another type by `extra`.
 * Parcels with the same name share one choice.
 */
const idOf = ({ type, parcelId, extra }: Parcel) => `${type} ${type === 'COUPON' ? parcelId : extra}`

/** A coupon pack at the head of the list is chosen from the start. */
const offered = (parcel: Parcel, index: number): ChosenParcel => ({
  ...parcel,
  salePrice: amountOf(parcel.salePrice),
  selected: index === 0 && parcel.type === 'COUPON',
  ...(parcel.type === 'LOUNGE' ? { firstSelected: false } : {}),
})

/** The gift packages of a booking session: lounge visits and packs of coupons. */
export function useParcels(trip: Trip) {
  const { lang } = usePage()
  const requests = useNewest()

  const list = ref<ChosenParcel[]>([])
  /** The member's own, which hold with every supplier. */
  const choices = new Map<string, Pick<ChosenParcel, 'selected' | 'firstSelected'>>()

  return reactive({ list, load, toggle })

  async function load(sessionId: string) {
    const isNewest = requests.begin()
    list.value = []
    const request = { comboCode: COMBO_CODE, lang: lang.value, currency: trip.currency, sessionId }
    const answer = await getListParcels(request).catch(() => undefined)
    // A failed or refused answer leaves the list empty; a late one must not touch the newer list.
    if (!isNewest() || answer?.resultCode !== 200) return
    // The recorded choice is spread last, so a coupon that was switched off isn't selected again
    // for standing first.
    list.value = recordsOf(answer.parcels).map((parcel, index) => ({
      ...offered(parcel, index),
      ...choices.get(idOf(parcel)),
    }))
  }

  function toggle(parcel: Parcel, isFirstChoice = false) {
    const own = list.value.find((entry) => idOf(entry) === idOf(parcel))
    if (!own) return
    own.selected = !own.selected
    // Stays true when the parcel is switched off later.
    if (isFirstChoice) own.firstSelected = true
    choices.set(idOf(own), { selected: own.selected, firstSelected: own.firstSelected })
  }
}
