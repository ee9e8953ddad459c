/*
 * Brings supplier rules into one shape: tables of titled rows whose lines hold the texts.
 * `tablesOf` takes the domestic and the keyed form, `listTable` the list form. Small builders make
 * the lines and take their captions from `t`; missing parts pass through them as undefined or
 * empty texts until `present` or a closing filter drops them.
 */
import { t } from '@flight/plugins/i18n'
import { recordsOf } from '@flight/utils/records'
import type {
  Allowance,
  Bag,
  FeeDetail,
  KeyedRules,
  ListRule,
  Policy,
  Regulation,
  SegmentRules,
} from './rule-answer'

type Text = string | null | undefined

/** Texts one below the other, with or without a label on their left. */
export interface RuleLine {
  label?: Text
  texts: string[]
  /** Names a leg of the trip. */
  isLeg?: boolean
}

export interface RuleRow {
  title: Text
  /** Without lines the row names the place that the next rows are about. */
  lines?: RuleLine[]
}

export interface RuleTable {
  heading?: Text
  note?: Text
  rows: RuleRow[]
}

/**
 * Drops empty texts as well as undefined, null and false, so `line('')` still is a line, but one
 * with no texts.
 */
const present = <Value>(values: (Value | Text | false)[]) => values.filter(Boolean) as Value[]

const line = (...texts: (Text | false)[]): RuleLine => ({ texts: present<string>(texts) })

/**
 * A missing label becomes an empty one, which keeps the line apart from a plain `line`, whose
 * label is undefined.
 */
const pair = (label: Text, ...texts: (Text | false)[]): RuleLine => ({
  ...line(...texts),
  label: label ?? '',
})

const ageRows = <Part>(
  adult: Part | undefined,
  child: Part | undefined,
  linesOf: (part: Part) => RuleLine[],
) =>
  present<RuleRow>([
    adult && { title: t('rule_adult'), lines: linesOf(adult) },
    child && { title: t('rule_child'), lines: linesOf(child) },
  ] as RuleRow[])

const bagLines = ({ detailInfoList, desc }: Bag) =>
  detailInfoList
    ? recordsOf(detailInfoList).map(({ baggageType, desc }) =>
        pair(t(`rule_baggage_type_${baggageType}`), desc),
      )
    : [line(desc)]

function segmentBaggage({ baggage }: SegmentRules): RuleTable | undefined {
  if (!baggage) return undefined
  const { desc, adultBaggage, childBaggage, extraDesc } = baggage
  const extra = extraDesc ? [{ title: t('rule_extraDesc'), lines: [line(extraDesc)] }] : []
  return {
    heading: t('rule_baggage'),
    note: desc,
    rows: [...ageRows(adultBaggage, childBaggage, bagLines), ...extra],
  }
}

/** An empty description is a description: it hides the two allowances. */
function allowanceLines({ desc, carryOn, checked }: Allowance) {
  if (typeof desc === 'string') return [line(desc)]
  return present<RuleLine>([
    carryOn && pair(t('rule_baggage_type_PORTABLE'), carryOn),
    checked && pair(t('rule_baggage_type_CONSIGNMENT'), checked),
  ])
}

/**
 * The row with only a title names the place; the rows for adults and children belong to it by
 * their order alone.
 */
const keyedBaggage = ({ baggage }: KeyedRules): RuleTable => ({
  heading: t('baggage_allowance'),
  rows: recordsOf(baggage).flatMap(({ title, adult, child }) => [
    { title },
    ...ageRows(adult, child, allowanceLines),
  ]),
})

const byAge = ({ adult, child }: FeeDetail) => [
  adult && `${t('rule_adult')}:${adult}`,
  child && `${t('rule_child')}:${child}`,
]

/**
 * Without description and title the result is falsy, and `pair` drops it. The two fees are joined
 * without a gap: title A, adult 2 and child 1 give `A:21`.
 */
const nodeText = ({ title, desc, adult, child }: FeeDetail) =>
  (desc || title) && `${title ?? ''}:${desc || present([adult, child]).join('')}`

const feeLine = (fee: FeeDetail) =>
  fee.desc
    ? pair(fee.title, fee.desc)
    : pair(fee.title, ...byAge(fee), ...recordsOf(fee.childNode).map(nodeText))

const noShowLine = (fee: FeeDetail) =>
  line(fee.longTitle, ...byAge(fee), fee.title && `${fee.title}:`, fee.desc)

const feeLines = new Map([
  ['refund', feeLine],
  ['change', feeLine],
  ['noShow', noShowLine],
])

/**
 * A description replaces the details only for the keys in `feeLines`. For other keys it is not
 * shown, and details that are not texts are skipped.
 */
function regulationLines(key: string, { desc, details }: Regulation) {
  const lineOf = feeLines.get(key)
  if (lineOf) return desc ? [line(desc)] : recordsOf(details as FeeDetail[]).map(lineOf)
  const texts: unknown[] = Array.isArray(details) ? details : []
  return texts.filter((text) => typeof text === 'string').map((text) => line(text))
}

const KNOWN_REGULATIONS = ['refund', 'change', 'trans', 'note', 'additionalDesc', 'noShow', 'other']

function regulations(record: KeyedRules): RuleTable {
  // A set keeps the place of the first mention: known keys lead in their fixed order, the others
  // follow in the order of the record.
  const keys = [...new Set([...KNOWN_REGULATIONS, ...Object.keys(record)])]
  const rows = keys
    .filter((key) => key !== 'baggage' && record[key])
    .map((key) => {
      const regulation = record[key] as Regulation
      return { title: regulation.name, lines: regulationLines(key, regulation) }
    })
  // `adultRuleInfo` and `childRuleInfo` are among the keys too, though they have tables of their
  // own. Having neither a name nor a list of details, their rows are dropped here.
  return {
    heading: t('navigation_regulations'),
    rows: rows.filter(({ title, lines }) => title || lines.length),
  }
}

const POLICY_SUBJECTS = ['refund', 'change', 'endorsement', 'other'] as const

const policyRows = (policy: Policy | undefined) =>
  POLICY_SUBJECTS.flatMap((subject) => {
    const rule = policy?.[subject]
    if (!rule) return []
    // Details win over the description here, the reverse of the fees in `regulationLines`.
    const lines = rule.details
      ? recordsOf(rule.details).map(({ name, desc }) => pair(name, desc))
      : [line(rule.desc)]
    return [{ title: t(`rule_info_${subject}`), lines }]
  })

/**
 * `isKeyed` must fit the form of `data`, since the casts check nothing. A table with neither note
 * nor rows is left out, so no heading stands alone.
 */
export function tablesOf(data: SegmentRules | KeyedRules, isKeyed: boolean): RuleTable[] {
  const tables = present<RuleTable>([
    ...(isKeyed
      ? [keyedBaggage(data as KeyedRules), regulations(data as KeyedRules)]
      : [segmentBaggage(data as SegmentRules)]),
    { heading: t('rule_adultRuleInfo'), rows: policyRows(data.adultRuleInfo) },
    { heading: t('rule_childRuleInfo'), rows: policyRows(data.childRuleInfo) },
  ])
  return tables.filter(({ note, rows }) => note || rows.length)
}

/**
 * A trip's own description hides its periods, just as the description of an item hides its trips
 * in `listTable`.
 */
const tripLines = ({ trips }: ListRule) =>
  recordsOf(trips).flatMap(({ name, desc, periods }) => [
    { ...line(name), isLeg: true },
    ...(desc ? [line(desc)] : recordsOf(periods).map(({ name, desc }) => pair(name, desc))),
  ])

export const listTable = (items: ListRule[]): RuleTable => ({
  rows: items.map((item) => ({ title: item.name, lines: item.desc ? [line(item.desc)] : tripLines(item) })),
})
