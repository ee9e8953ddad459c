/*
 * Reaches the form's blocks through template references, so that callers needn't know the
 * components. Collecting asks the mounted blocks for their parts of the order; the guest block is
 * required for that, while the other blocks may be absent and then count as empty. Scrolling
 * measures a block after a delay and moves it only when it begins low in the form's body.
 */
import { dom, type Target } from '@engine/dom'
import type BedPreference from '@hotel/components/booking-page/bed-preference.vue'
import type Guest from '@hotel/components/booking-page/guest.vue'
import type { LinePlace } from '@hotel/components/booking-page/guests'
import type InvoiceInfo from '@hotel/components/booking-page/invoice-info.vue'
import type Special from '@hotel/components/booking-page/special.vue'
import { endTyping } from '@toolkit/field-text'
import { useTimer } from '@toolkit/timers'
import { useTemplateRef } from 'vue'
import type { Entries } from './order-request'

const UNFOLDING_TIME = 200
/** A block that begins further above the price bar than this is left where it is. */
const RESERVES = { special: 281, invoice: 207 }

/** The form's blocks, by their references in its template. */
export function useBlocks() {
  const body = useTemplateRef<HTMLElement>('body')
  const guest = useTemplateRef<InstanceType<typeof Guest>>('guest')
  const bedPreference = useTemplateRef<InstanceType<typeof BedPreference>>('bedPreference')
  const special = useTemplateRef<InstanceType<typeof Special>>('special')
  const invoice = useTemplateRef<InstanceType<typeof InvoiceInfo>>('invoice')
  const unfolding = useTimer()

  /** The fields show what is wrong with them afterwards. Nothing while the form has no body. */
  function collect(): Entries | undefined {
    if (!guest.value) return undefined
    endTyping()
    return {
      contact: guest.value.getContactToSubmit(),
      guests: guest.value.getGuestToSubmit(),
      specials: special.value?.getSpecialToSubmit() ?? [],
      invoice: invoice.value?.getInvoiceToSubmit() ?? null,
      bed: bedPreference.value?.getBedPreferenceToSubmit() ?? null,
    }
  }

  function scrollToShow(block: Target, reserve: number) {
    // The block is measured after the delay, because its height while it is still unfolding would
    // give too small an offset.
    unfolding.start(UNFOLDING_TIME, () =>
      dom.getComponentRect(block, ({ size }) => {
        const room = body.value?.clientHeight
        // With a body of 700 and a reserve of 281, a block moves if its top is at 419 or lower. A
        // height of 200 then gives the offset 200 - 700 = -500, which leaves room for the whole
        // block above the lower edge.
        if (size && room && size.top >= room - reserve)
          dom.scrollToElement(block, { offset: size.height - room })
      }),
    )
  }

  return {
    collect,
    checkLine: (place: LinePlace) => guest.value?.checkLine(place),
    hasTypedContact: () => Boolean(guest.value?.hasTypedContact()),
    scrollToShowSpecial: () => scrollToShow(special.value?.$el, RESERVES.special),
    scrollToShowInvoice: () => scrollToShow(invoice.value?.$el, RESERVES.invoice),
  }
}
