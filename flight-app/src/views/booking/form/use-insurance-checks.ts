/*
 * Puts up to one insurance question before the booking goes on. A missing insured person of age
 * comes first, then a suggestion; each answer either calls goOn or returns the member to the form.
 */
import { usePage } from '@flight/mixins'
import EventService from '@flight/services/event/service'
import { useSheet } from '@toolkit/sheet'
import { useTimer } from '@toolkit/timers'
import type { Suggestion } from './insurances'
import type { Insurances } from './use-insurances'

/** One dialog is gone before the next one comes. */
const BEFORE_GOING_ON = 30

export type InsuranceChecks = ReturnType<typeof useInsuranceChecks>

/** The two questions about insurance that can come between the Book button and `goOn`. */
export function useInsuranceChecks(insurances: Insurances, goOn: () => void) {
  const { lang } = usePage()
  const pause = useTimer()

  const ageDialog = useSheet()
  const suggestionDialog = useSheet<Suggestion>()
  // Once set, no further suggestion is made; the age question can still come back.
  let hasAnswered = false

  return { ageDialog, suggestionDialog, check, answerAge, answerSuggestion }

  function check({ maySuggest }: { maySuggest: boolean }) {
    if (insurances.lacksOneOfAge) return ageDialog.open()
    const suggestion = maySuggest && suggest()
    if (suggestion) suggestionDialog.open(suggestion)
    else goOn()
  }

  function suggest() {
    // Someone who already has an insurance wish is not asked.
    if (hasAnswered || lang.value !== 'ZH' || !insurances.list.length || insurances.hasWish) return undefined
    EventService.mobEventClick('insurance_popup')
    EventService.mobEventClick('insurance_type')
    return insurances.suggestion()
  }

  function answerAge(goesWithout: boolean) {
    ageDialog.close()
    if (!goesWithout) return void (hasAnswered = true)
    insurances.cancelAll()
    // goOn may open a dialog of its own, so it waits until this one is gone.
    pause.start(BEFORE_GOING_ON, goOn)
  }

  function answerSuggestion(isTaken: boolean) {
    // Ignores a second tap on a dialog that is already closing.
    if (!suggestionDialog.isOpen) return
    suggestionDialog.close()
    hasAnswered = true
    EventService.mobEventClick(isTaken ? 'popup_buy_insurace' : 'popup_notbuy')
    // Taking the insurance doesn't go on to the order; the member sees the changed form and
    // presses Book again.
    if (isTaken) insurances.toggle(suggestionDialog.content!.index)
    else goOn()
  }
}
