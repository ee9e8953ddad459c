import { ruleListAdapter } from '@flight/components/flights/flightOtaRule/rule-answer'
import { getRule } from '@flight/services/cashback/services'

/** The rules of the offer that the page's query names, in the forms that a screen of this `kind` can show. */
export async function fetchRules(
  getQuery: (key: string) => string,
  lang: string,
  kind: 'pretty' | 'upgrade',
) {
  const source = `${getQuery('source') || 'search'}-${kind}`
  const answer = await getRule({ fsuk: getQuery('productId') ?? '', lang, source })
  // After an expired login a failed exchange comes as an answer as well, with the status 0 when the line was lost.
  if (!('rules' in answer) && (answer.status !== undefined || answer.msg)) throw answer
  return ruleListAdapter(answer)
}
