/*
 * Keeps the login that the host reports and derives the member's id and phone flag from it, so
 * asking again updates both. The receipt switch is a separate request, and stays off unless an
 * answer turns it on.
 */
import type { HostLogin } from '@engine/host-modules'
import { usePage } from '@hotel/mixins'
import { hotelData } from '@hotel/services/hotel-data'
import { askMember } from '@hotel/utils/member'
import { computed, ref, shallowRef } from 'vue'

/** Who books, and whether the supplier gives receipts. */
export function useBookingMember() {
  const { env } = usePage()

  const basicInfo = shallowRef<HostLogin>()
  const isShowInvoice = ref(false)

  const guid = computed(() => basicInfo.value?.guid ?? '')
  const hasPhone = computed(() => Boolean(basicInfo.value?.phone))

  /** Answers the member's id; the empty text for a visitor. */
  async function askLogin() {
    basicInfo.value = await askMember()
    return guid.value
  }

  async function getInvoiceSwitch(supplier: string) {
    // A version such as "7.1.20-beta" is sent as "7.1.20"; one with just two parts, such as "7.1",
    // finds no match and nothing is asked.
    const version = /\d+\.\d+\.\d+/.exec(env.appVersion)?.[0]
    if (!version || !supplier) return
    const request = { businessType: 'HOTEL', version, supplier, source: 'APP' }
    const answer = await hotelData.invoiceSwitch(request).catch(() => undefined)
    if (answer?.resultCode === 200) isShowInvoice.value = Boolean(answer.show)
  }

  return { guid, hasPhone, isShowInvoice, askLogin, getInvoiceSwitch }
}
