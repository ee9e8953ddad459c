import { openPage, type PhoneOptions } from './phone'
import { answerSearches, search, type SearchAnswer } from './searches'

export type ResultsOptions = PhoneOptions & {
  /** What differs from the usual search. */
  searched?: Record<string, unknown>
  /** Answers the questions for flights in place of the sample gateway. */
  answer?: SearchAnswer
}

/** The first list of results, as the flight home opens it. */
export async function openResults({ searched, answer, storage, prepare, ...options }: ResultsOptions = {}) {
  const gateway = answerSearches(answer ?? (() => undefined))
  const opened = await openPage('timelineStepOne', {
    query: { from: 'scriptFlightsIndex' },
    storage: { searchCondition: search(searched), ...storage },
    async prepare(page) {
      if (answer) await gateway.prepare(page)
      await prepare?.(page)
    },
    ...options,
  })
  return { ...opened, gateway }
}
