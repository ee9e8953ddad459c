import { isObject } from '@flight/utils'
import { recordIn, recordsOf } from '@flight/utils/records'

/** The three forms in which suppliers tell their rules. All texts are shown as they come, and any may be missing. */

export interface NamedText {
  name?: string
  desc?: string
}

export interface ListRule extends NamedText {
  trips?: (NamedText & { periods?: NamedText[] })[]
}

export interface Bag {
  desc?: string
  detailInfoList?: { baggageType?: string; desc?: string }[]
}

export type Policy = Partial<
  Record<'refund' | 'change' | 'endorsement' | 'other', { desc?: string; details?: NamedText[] }>
>

interface Policies {
  adultRuleInfo?: Policy
  childRuleInfo?: Policy
}

/** For one flight within the mainland. */
export interface SegmentRules extends Policies {
  baggage?: { desc?: string; adultBaggage?: Bag; childBaggage?: Bag; extraDesc?: string }
}

export interface Allowance {
  desc?: string
  carryOn?: string
  checked?: string
}

export interface FeeDetail {
  title?: string
  longTitle?: string
  desc?: string
  adult?: string
  child?: string
  childNode?: FeeDetail[]
}

export interface Regulation extends NamedText {
  /** Fees for `refund`, `change` and `noShow`, else texts. */
  details?: FeeDetail[] | string[]
}

/** For a whole offer. Every further key holds a regulation. */
export interface KeyedRules extends Policies {
  baggage?: { title?: string; adult?: Allowance; child?: Allowance }[]
  [key: string]: unknown
}

export type Rules =
  | { form: 'list'; items: ListRule[] }
  | { form: 'domestic'; legs: (SegmentRules | undefined)[] }
  | { form: 'keyed'; record: KeyedRules }

/** Takes an answer or its JSON text. Nothing where it holds no rules. */
export function ruleListAdapter(value: unknown): Rules | undefined {
  const answer = typeof value === 'string' ? recordIn(value) : value
  if (Array.isArray(answer)) {
    const items = recordsOf<ListRule>(answer)
    return items.length ? { form: 'list', items } : undefined
  }
  if (!isObject(answer)) return undefined
  if (answer.domestic) {
    const legs = recordsOf(answer.rules as { segmentRuleList?: SegmentRules[] }[])
    if (!legs.length) return undefined
    return { form: 'domestic', legs: legs.map(({ segmentRuleList }) => recordsOf(segmentRuleList)[0]) }
  }
  const record = answer.rules
  return isObject(record) && Object.values(record).some(Boolean) ? { form: 'keyed', record } : undefined
}
