/*
 * Keeps the offer being booked together with the price and the notices fetched for it. `open`
 * restores offers, notices and the choice from local storage; then `take` puts the offer in place
 * and starts its requests without waiting for them. `switchTo` enters at the same point. Each
 * `take` begins a new round in `requests`, and an answer from an older round is dropped, so a slow
 * answer can't describe an offer that was left. The state sits in shallow refs and must be
 * replaced, not changed in place.
 */
import { config } from '@flight/constants/config'
import { usePage } from '@flight/mixins'
import type { SinglePrice } from '@flight/services/booking/records'
import { findSinglePrice } from '@flight/services/booking/services'
import type { Offer, TicketNotice } from '@flight/services/flight/records'
import { getTicketNotification } from '@flight/services/flight/services'
import { getBookingItem, getBookingItems, getNotification, parseStored } from '@flight/services/localstorage'
import { recordsOf, textsOf } from '@flight/utils/records'
import { useNewest } from '@toolkit/newest'
import { computed, reactive, shallowRef } from 'vue'

/** What must be known of flights that we have joined ourselves; it stands on the form and not only in the detail. */
const MAGIC_CODES = ['trans_notify', 'trans_baggage', 'ticket_notify']

const isMagicNotice = ({ code }: TicketNotice) => MAGIC_CODES.includes(code)

export type ChosenOffer = ReturnType<typeof useOffer>

/** The offer that is being booked, what the gateway tells about it, and the others that could take its place. */
export function useOffer() {
  const { lang } = usePage()
  const requests = useNewest()

  const current = shallowRef<Offer>()
  const others = shallowRef<Offer[]>([])
  const notices = shallowRef<TicketNotice[]>([])
  const singlePrice = shallowRef<Partial<SinglePrice>>({})

  const magicNotices = computed(() => notices.value.filter(isMagicNotice))
  // Only the first item of the single price is read; it is undefined until a good answer has come.
  const fare = computed(() => recordsOf(singlePrice.value.items)[0])

  return reactive({
    current,
    others,
    magicNotices,
    detailNotices: computed(() => notices.value.filter((notice) => !isMagicNotice(notice))),
    fare,
    comments: computed(() => recordsOf(singlePrice.value.comments)),
    carriers: computed(() => ({
      icons: textsOf(fare.value?.icons),
      airlines: recordsOf(singlePrice.value.steps).flatMap(({ airlineCodes }) => textsOf(airlineCodes)),
    })),
    open,
    switchTo: (offer: Offer) => take(offer, 'CNY'),
  })

  async function open() {
    others.value = recordsOf(parseStored(await getBookingItems())).filter(
      ({ enableBooking }) => enableBooking,
    )
    // Must be filled before `take`, which looks for magic notices here to decide whether to ask
    // for new ones.
    notices.value = recordsOf(parseStored(await getNotification()))
    const stored = parseStored(await getBookingItem())
    if (stored?.productId) take(stored, config.currency)
  }

  function take(offer: Offer, currency: string) {
    const isNewest = requests.begin()
    current.value = offer
    // The offer in hand is not its own alternative, and the one it replaces isn't put back: from A
    // with B and C as others, switching to B leaves only C.
    others.value = others.value.filter(({ productId }) => productId !== offer.productId)
    // The old fare must not stand beside the new offer while its price loads.
    singlePrice.value = {}
    void loadSinglePrice(offer, currency, isNewest)
    // A magic offer keeps the notices if a magic one is among them; in the other cases they are
    // emptied and fetched again.
    if (!offer.magic || !magicNotices.value.length) void loadNotices(offer, isNewest)
  }

  async function loadSinglePrice({ productId }: Offer, currency: string, isNewest: () => boolean) {
    const request = { productId, magicEnabled: true, currency, lang: lang.value }
    const answer = await findSinglePrice(request).catch(() => undefined)
    // A failed or late answer changes nothing, so after a failure the price stays empty.
    if (isNewest() && answer?.resultCode === 200) singlePrice.value = answer
  }

  async function loadNotices({ productId }: Offer, isNewest: () => boolean) {
    notices.value = []
    const answer = await getTicketNotification({ fsuk: productId, lang: lang.value }).catch(() => undefined)
    if (isNewest() && answer?.resultCode === 200) notices.value = recordsOf(answer.data)
  }
}
