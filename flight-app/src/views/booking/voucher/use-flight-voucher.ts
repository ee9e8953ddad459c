/*
 * Fills the receipt form from one of two origins and gives its `submit` the matching target. The
 * native query settles which one applies, once, at setup: a booking resumes what local storage
 * holds, while an order asks the gateway first. Both paths end in `draft.begin`, which also takes
 * in the fields that `handedFields` and the two picks supply. From then on the draft holds the
 * request, and `sections` follows both it and `offer`.
 */
import { onPageClosed } from '@engine/page'
import { usePage } from '@flight/mixins'
import type { Contact } from '@flight/services/booking/records'
import {
  getReimbursementVoucherInfo,
  getTempReimbursementVoucherInfo,
  removeTempReimbursementVoucherInfo,
  type ReimbursementVoucher,
} from '@flight/services/localstorage'
import type { LoadPhase } from '@flight/utils/load-phase'
import { recordIn } from '@flight/utils/records'
import {
  forgetVoucher,
  insuranceReceipts,
  removeVoucherPicks,
  storeVoucher,
  type VoucherOffer,
} from '@flight/utils/service/voucher'
import { textOf } from '@toolkit/shapes'
import { computed, ref, shallowRef } from 'vue'
import { sectionsOf, type Sections } from './checks'
import { newRequest, resumedRequest } from './first-request'
import { askReceipts, ORDER_DETAIL, reissue, type HostOrder } from './order-receipts'
import { pickedAddress, pickedTitle } from './picks'
import { useVoucherDraft } from './use-voucher-draft'

type BookingQuery = VoucherOffer & { fromPage: string; prefillContact: Partial<Contact> | null }

const handedFields = async () => recordIn<ReimbursementVoucher>(await getTempReimbursementVoucherInfo())

/** The receipts of a booking, which are stored for its form, or those of an order, which go to the gateway. */
export function useFlightVoucher() {
  const { getQuery } = usePage()
  const booking = recordIn<BookingQuery>(getQuery('queryData'))
  // The codes are split off here, so `order` goes to `askReceipts` and `reissue` without them.
  const { insuranceCodes, ...order } = recordIn<HostOrder>(getQuery('nativeQueryData'))
  const isForOrder = order.fromPage === ORDER_DETAIL

  const draft = useVoucherDraft([handedFields, pickedAddress, pickedTitle])
  const offer = shallowRef<VoucherOffer>(isForOrder ? {} : booking)
  const phase = ref<LoadPhase>(isForOrder ? 'loading' : 'done')

  const sections = computed<Sections>(() => {
    const applying = sectionsOf(draft.request.value, offer.value)
    // An order shows no postage section, whatever `sectionsOf` finds for the request.
    return { ...applying, postage: !isForOrder && applying.postage }
  })

  // Called ahead of both beginnings, because `draft.begin` reads the same temporary fields through
  // `handedFields`.
  removeTempReimbursementVoucherInfo()
  onPageClosed(removeTempReimbursementVoucherInfo)
  if (isForOrder) onPageClosed(removeVoucherPicks)
  void (isForOrder ? beginForOrder() : beginForBooking())

  async function beginForBooking() {
    const stored = recordIn<ReimbursementVoucher>(await getReimbursementVoucherInfo())
    draft.begin(resumedRequest(stored, booking))
  }

  async function beginForOrder() {
    forgetVoucher()
    const receipts = await askReceipts(order)
    const insured = insuranceReceipts({ ...receipts, selectedInsuranceCodes: insuranceCodes })
    // Narrows the codes of the query to the types for which `insuranceReceipts` finds a receipt.
    offer.value = { ...receipts, selectedInsuranceCodes: insured.map(({ type }) => type) }
    draft.begin(newRequest(offer.value))
    // Set last, so a screen that waits for 'done' finds the draft begun. Without receipts the
    // draft begins as well, but the phase tells of the failure.
    phase.value = receipts ? 'done' : 'failed'
  }

  function submit() {
    const request = draft.request.value
    const isWanted = request.invoiceChosen.length > 0
    if (isForOrder) return isWanted ? reissue(order, request) : ''
    // A booking opened from elsewhere leaves the storage as it is; the empty answer still lets the
    // page close.
    if (booking.fromPage !== 'scriptBooking') return ''
    if (isWanted) storeVoucher(request, booking)
    else forgetVoucher()
    return ''
  }

  return {
    draft,
    offer,
    sections,
    phase,
    contactEmail: isForOrder ? undefined : textOf(booking.prefillContact?.email),
    actions: { submit, discard: removeVoucherPicks },
  }
}
