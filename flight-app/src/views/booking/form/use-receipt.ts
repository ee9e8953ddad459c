import { i18n, t } from '@flight/plugins/i18n'
import { amountOf } from '@flight/services/booking/answers'
import {
  getReimbursementVoucherInfo,
  parseStored,
  type ReimbursementVoucher,
} from '@flight/services/localstorage'
import { recordsOf } from '@flight/utils/records'
import {
  forgetVoucher,
  getReimbursementVoucherPostAge,
  isShowReimbursementVoucherPostAge,
  orderInvoiceInfo,
  updateVoucherTypeCheckBoxListForAdd,
  updateVoucherTypeCheckBoxListForDelete,
} from '@flight/utils/service/voucher'
import { computed, reactive, shallowRef, watch } from 'vue'
import { checkForm, sectionsOf } from '../voucher/checks'
import type { Insurances } from './use-insurances'
import type { Verification } from './use-verification'

/** The request for receipts that the voucher screen has stored, kept in step with the insurances. */
export function useReceipt(verification: Verification, insurances: Insurances) {
  const request = shallowRef<ReimbursementVoucher | null>(null)
  let hasChangedSupplier = false

  /** The chosen insurances that come with a receipt. */
  const insuranceCodes = computed(() =>
    recordsOf(verification.price?.insuranceInvoiceMsgs)
      .map(({ type }) => type)
      .filter((code) => insurances.codes.includes(code)),
  )
  const offer = computed(() => ({ ...verification.price, selectedInsuranceCodes: insuranceCodes.value }))

  const isOffered = computed(() => {
    const { invoiceTotalFlag, supplierInvoiceMsg, insuranceInvoiceMsgs } = offer.value
    return !!(invoiceTotalFlag && supplierInvoiceMsg && insuranceInvoiceMsgs)
  })

  const tax = computed(() => {
    const amount = amountOf(offer.value.supplierInvoiceMsg?.invoiceMsg?.taxPrice)
    return request.value?.invoiceChosen.includes('FLIGHTS') && amount > 0 ? amount : undefined
  })

  const postage = computed(() => {
    const hasFees = offer.value.invoiceExpressFee || offer.value.insuranceInvoiceExpressFee
    if (!hasFees || !isShowReimbursementVoucherPostAge(request.value, offer.value)) return undefined
    return getReimbursementVoucherPostAge(request.value, offer.value)
  })

  watch(insuranceCodes, (codes, before) => {
    if (!request.value || codes.join() === before.join()) return
    if (codes.length > before.length)
      request.value = updateVoucherTypeCheckBoxListForAdd(request.value, offer.value)
    else tidy()
  })

  return reactive({
    request,
    insuranceCodes,
    isOffered,
    tax,
    postage,
    invoiceInfo: () => request.value && orderInvoiceInfo(request.value, offer.value),
    followSupplier,
    shortcoming,
    tidy,
    takeBack,
  })

  /** Without its row nobody could take a request back, and it would still be charged. */
  function followSupplier() {
    hasChangedSupplier = true
    if (isOffered.value) return
    request.value = null
    forgetVoucher()
  }

  /** The voucher screen has checked the request for one supplier. Another may post what that one mailed. */
  function shortcoming() {
    if (!hasChangedSupplier || !request.value) return undefined
    const fault = checkForm(request.value, sectionsOf(request.value, offer.value))
    if (!fault) return undefined
    return [t('reimbursementVoucher_Receipt'), fault].join(i18n.locale === 'ZH' ? '：' : ': ')
  }

  /** Withdraws what was asked for insurances that the booking no longer has. */
  function tidy() {
    request.value &&= updateVoucherTypeCheckBoxListForDelete(request.value, offer.value)
  }

  async function takeBack() {
    const stored = parseStored(await getReimbursementVoucherInfo())
    request.value = Array.isArray(stored?.invoiceChosen) ? stored : null
  }
}
