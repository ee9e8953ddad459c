import { recordIn } from '@flight/utils/records'

export interface SummaryRoute {
  fsk: string
  sessionId: string
  adultAmount: number
  childAmount: number
  /** Where the visitor came from, for the gateway. */
  entrance: string
  /** The same for the screens. */
  fromPage: string
}

const origins = new Map([
  ['ai', 'ai1.5'],
  ['aisimilar', 'aiSimilar'],
])

const textOf = (value: unknown) => (typeof value === 'string' ? value : '')

const countOf = (value: unknown) => (/^\d+$/.test(String(value)) ? Number(value) : undefined)

/** Our own screens send one `param`; others send its values as keys of their own. */
export function readRoute(getQuery: (key: string) => string): SummaryRoute {
  const param = getQuery('param')
  const record = recordIn<Record<string, unknown>>(param)
  const valueOf = (key: string) => (param ? record[key] : getQuery(key))
  const adults = countOf(valueOf('adultAmount')) ?? 1
  const entrance = textOf(valueOf('fromPage')).toLowerCase()
  return {
    fsk: textOf(valueOf('fsk')),
    sessionId: textOf(valueOf('sessionId')),
    adultAmount: param ? adults || 1 : adults,
    childAmount: countOf(valueOf('childAmount')) ?? 0,
    entrance,
    fromPage: origins.get(entrance) ?? entrance,
  }
}
