/*
 * Joins a game for an award, holds the award while a countdown runs, and then confirms it or gives
 * it up. One state value carries the phase with the data that belongs to it, and held, canSubmit
 * and isExchanging are derived from it. getAwardInfo runs at creation and again on reload; submit
 * goes through redeem, which moves a held award to redeemed or, without a network, to offline.
 * Separate locks guard confirming and giving up.
 */
import { isAnswerLost } from '@flight/components/member/riceCarnival/lost-answer'
import { refusalIn, type Refusal } from '@flight/components/member/riceCarnival/refusals'
import { currency, lang } from '@flight/mixins/host-values'
import { hasProxy, sendEitherWay, type ProxyFailure } from '@flight/services/common/host-proxy'
import { validNetwork } from '@flight/services/common/network'
import type { Outcome } from '@flight/services/common/services'
import { exchangeAward, exchangeConfirm, type Award } from '@flight/services/riceCarnival/services'
import { recordsOf } from '@flight/utils/records'
import { useCountdown } from '@toolkit/countdown'
import { textOf } from '@toolkit/shapes'
import { useSheet } from '@toolkit/sheet'
import { useTapLock } from '@toolkit/tap-lock'
import { computed, shallowRef } from 'vue'
import type { AwardContactForm } from './use-award-contact'

/** `empty` stands for every answer that the screen has no words for. */
export type Redemption =
  | { phase: 'loading' | 'offline' | 'unconfirmed' | 'empty' }
  | { phase: 'refused'; refusal: Refusal }
  | { phase: 'held'; award: Award; resume: boolean }
  | { phase: 'redeemed'; award: Award }

const isOffline = (failure: unknown) => failure === 'network_err' || failure === 'post_error'

/**
 * Used for answers and thrown failures alike: a known refusal keeps its reason, anything else
 * becomes empty.
 */
function withoutAward(outcome: unknown): Redemption {
  const refusal = refusalIn(outcome)
  return refusal ? { phase: 'refused', refusal } : { phase: 'empty' }
}

/** Takes an award, which the gateway then holds for a while, and confirms it or gives it up. */
export function useRedemption(
  aliasId: string,
  contact: AwardContactForm,
  closeIfNext: () => Promise<boolean>,
) {
  const state = shallowRef<Redemption>({ phase: 'loading' })
  const expiry = useSheet()
  const error = useSheet<string>()
  const countdown = useCountdown(() => expiry.open())
  const confirming = useTapLock()
  const quitting = useTapLock()
  // Outlives the state, so a later join can tell whether its award is the one held before. Coupons
  // do not set it.
  let lastAwardId: Award['id'] | undefined

  const held = computed(() => (state.value.phase === 'held' ? state.value.award : undefined))
  const isExchanging = computed(() => state.value.phase === 'loading' || confirming.isLocked.value)
  const canSubmit = computed(() => !!held.value && contact.isComplete(held.value.type === 'GIFT'))

  // Closing the sheet matters as well: the countdown may have opened it while a confirmation was
  // still under way.
  function endCountdown() {
    countdown.stop()
    expiry.close()
  }

  async function join(): Promise<Redemption> {
    const request = { currency: currency.value, lang: lang.value, aliasId, free: false }
    const answer = await sendEitherWay('carnivalJoinGame', exchangeAward, request)
    // Thrown so that failedJoin treats a lost answer the same way whether it was returned or
    // raised.
    if (isAnswerLost(answer)) throw answer
    const [award] = answer.resultCode === 200 ? recordsOf(answer.data?.gainTrophies) : []
    if (!award) return withoutAward(answer)
    // A coupon is done with the join: no countdown, no contact details and no confirmation.
    if (award.type === 'COUPON') return { phase: 'redeemed', award }
    // The same award comes again after a confirmation that found no network: what was typed for it stays.
    if (lastAwardId === undefined || award.id !== lastAwardId) contact.fill(answer.data?.contactInfo)
    lastAwardId = award.id
    // A missing or unreadable time counts as 0.
    countdown.start(Number(award.remainTime) || 0)
    return { phase: 'held', award, resume: Boolean(answer.data?.resume) }
  }

  function failedJoin(failure: unknown): Redemption {
    // An award that is held already comes again and costs nothing more.
    if (isAnswerLost(failure)) return { phase: lastAwardId === undefined ? 'unconfirmed' : 'offline' }
    // Through the proxy any status but 401 means that no answer came. The client instead names its
    // network failures, and its other failures may carry a refusal.
    const isUnanswered = hasProxy('carnivalJoinGame')
      ? (failure as ProxyFailure).status !== 401
      : isOffline(failure)
    return isUnanswered ? { phase: 'offline' } : withoutAward(failure)
  }

  async function getAwardInfo() {
    // The old countdown has to end before the new join, or its dialog could open over the next
    // state.
    endCountdown()
    state.value = { phase: 'loading' }
    // Both run at the same time. The join's failure is turned into a state before Promise.all sees
    // it, and a phone without network ends as offline whatever the join gave.
    const [isOnline, joined] = await Promise.all([validNetwork(), join().catch(failedJoin)])
    state.value = isOnline ? joined : { phase: 'offline' }
  }

  /** Taking an award costs its points at once. */
  async function reload() {
    // Leaving the held phase before closeIfNext answers keeps submit from confirming the old award
    // meanwhile.
    state.value = { phase: 'loading' }
    if (!(await closeIfNext())) await getAwardInfo()
  }

  const confirm = ({ id }: Award, cancel: boolean) =>
    sendEitherWay('carnivalGameConfirm', exchangeConfirm, { recordId: id, ...contact.toSend(), cancel })

  async function redeem(award: Award) {
    if (await closeIfNext()) return
    try {
      const { resultCode, errorDescription } = await confirm(award, false)
      // The phase stays held and the countdown runs on, so the member can correct the form and
      // submit again.
      if (resultCode !== 200) return error.open(textOf(errorDescription))
      endCountdown()
      state.value = { phase: 'redeemed', award }
    } catch (failure) {
      // The proxy is asked about first, since isOffline knows just the client's failures. The
      // offline phase leaves lastAwardId set, so the form survives a reload that brings the same
      // award.
      if (hasProxy('carnivalGameConfirm')) error.open('服务出错')
      else if (isOffline(failure)) state.value = { phase: 'offline' }
      else error.open(textOf((failure as Outcome | undefined)?.errorDescription))
    }
  }

  async function submit() {
    const award = held.value
    // The button's state is not relied on: an incomplete contact or a running giveUp stops the
    // confirmation here too.
    if (award && canSubmit.value && !quitting.isLocked.value) await confirming.run(() => redeem(award))
  }

  /** Whatever the gateway says: it also gives the points back by itself when the time is over. */
  const giveUp = (close: () => void) =>
    quitting.run(async () => {
      // A failed cancellation is swallowed so that close still runs. Without a held award there is
      // nothing to cancel.
      if (held.value) await confirm(held.value, true).catch(() => undefined)
      close()
    })

  void getAwardInfo()

  return {
    state: computed(() => state.value),
    timeLeft: countdown.left,
    canSubmit,
    isExchanging,
    isQuitting: quitting.isLocked,
    dialogs: { expiry, error },
    reload,
    submit,
    giveUp,
  }
}
