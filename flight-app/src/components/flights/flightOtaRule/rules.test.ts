// @vitest-environment happy-dom
import { expect, it } from 'vitest'
import { ruleListAdapter, type KeyedRules } from './rule-answer'
import { listTable, tablesOf, type RuleTable } from './rule-tables'
import { haldelStar } from './stars'

/**
 * Flattens tables to one array per row: the title, then each line as `label|text|text`. A missing
 * label leaves no trace, an empty one would leave a leading bar, and a line without texts becomes
 * an empty string.
 */
const rowsOf = (...tables: RuleTable[]) =>
  tables
    .flatMap(({ rows }) => rows)
    .map(({ title, lines = [] }) => [
      title,
      ...lines.map(({ label, texts }) => [label ?? [], texts].flat().join('|')),
    ])

const keyed = (record: KeyedRules) => rowsOf(...tablesOf(record, true))

// A domestic answer counts as soon as it has one leg, even a leg without rules; a keyed one needs
// at least one value that is not empty. Broken JSON ends like an empty answer.
it.each([
  ['[{"name":"退票"}]', 'list'],
  [{ domestic: true, rules: [{}] }, 'domestic'],
  [{ rules: { refund: {} } }, 'keyed'],
  [[], undefined],
  [null, undefined],
  ['{}', undefined],
  ['{"rules', undefined],
  [{ domestic: true, rules: [] }, undefined],
  [{ domestic: false }, undefined],
])('takes %j for the form %s', (answer, form) => {
  expect(ruleListAdapter(answer)?.form).toBe(form)
})

it('puts the known regulations first and the others as they come', () => {
  const keys = ['other', 'zeta', 'noShow', 'refund', 'alpha', 'change']
  // `note` is a known key, but its null value must not give a row.
  const record = { ...Object.fromEntries(keys.map((name) => [name, { name }])), note: null }
  expect(keyed(record).flat()).toEqual(['refund', 'change', 'noShow', 'other', 'zeta', 'alpha'])
})

// The second refund shows that an empty description gives way to the details, and that a fee's own
// description hides its amounts. In the change, the node with neither title nor description
// disappears.
it.each([
  ['refund', { desc: '不可退', details: [{ title: '前' }] }, ['不可退']],
  ['refund', { desc: '', details: [{ title: '前', desc: '免费', adult: '1' }] }, ['前|免费']],
  [
    'change',
    {
      details: [
        {
          title: '前',
          adult: '8',
          child: '4',
          childNode: [{ title: 'A', adult: '2', child: '1' }, { adult: '3' }],
        },
      ],
    },
    ['前|成人:8|儿童:4|A:21'],
  ],
  ['noShow', { details: [{ desc: '6', title: '后', adult: '5', longTitle: '误机' }] }, ['误机|成人:5|后:|6']],
  ['note', { desc: '不显示', details: ['一', { desc: '二' }, '三'] }, ['一', '三']],
])('tells %s %j', (key, regulation, lines) => {
  expect(keyed({ [key]: { name: key, ...regulation } })).toEqual([[key, ...lines]])
})

it('shows the allowances only where the description is missing, not where it is empty', () => {
  const allowance = { carryOn: '7kg', checked: '23kg' }
  expect(
    keyed({ baggage: [{ title: '北京', adult: allowance, child: { ...allowance, desc: '' } }] }),
  ).toEqual([['北京'], ['成人', '手提|7kg', '托运|23kg'], ['儿童', '']])
})

// Where both are given, the domestic form shows the details and the list form the description, so
// 无 appears only for `other`, which has no details.
it('prefers the details of a domestic flight, and the descriptions of a list', () => {
  const tables = tablesOf(
    {
      baggage: { adultBaggage: { desc: '无', detailInfoList: [{ baggageType: 'CHECKED', desc: '20kg' }] } },
      childRuleInfo: { other: { desc: '无' }, refund: { desc: '无', details: [{ name: '前', desc: '5%' }] } },
    },
    false,
  )
  expect(rowsOf(...tables)).toEqual([
    ['成人', '托运|20kg'],
    ['退票费', '前|5%'],
    ['其他', '无'],
  ])
  const periods = [{ name: '前', desc: '8' }]
  const trips = [
    { name: '去', desc: '免费', periods },
    { name: '回', periods },
  ]
  expect(rowsOf(listTable([{ name: '退', trips }]))).toEqual([['退', '去', '免费', '回', '前|8']])
})

// A fraction from 0.5 up gives one half star and is never rounded to a full one, so 4.96 looks
// like 4.5.
it.each([
  [4.5, '****+'],
  [4.96, '****+'],
  ['3.2', '***..'],
  [0.5, '+....'],
  [6, '******'],
  ['0', '.....'],
  [0, ''],
])('gives %j the stars %s', (rating, stars) => {
  // The half star has to be asked for first, because its `color` is the grey of an empty one.
  const signs = haldelStar(rating).map(({ color, isHalf }) =>
    isHalf ? '+' : color === 'var(--primary)' ? '*' : '.',
  )
  expect(signs.join('')).toBe(stars)
})
