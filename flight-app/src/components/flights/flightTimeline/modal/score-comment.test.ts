/*
 * Checks that each language splits on its own punctuation, that a comma inside 1,200元 stays whole
 * in Chinese, and that a missing comment becomes ''.
 */
import { expect, it } from 'vitest'
import { scoreReasons } from './score-comment'

it.each([
  [
    'ZH',
    '飞行时间短，比平均少1小时；价格低，比平均少1,200元',
    ['飞行时间短', '比平均少1小时'],
    ['价格低', '比平均少1,200元'],
  ],
  ['EN', 'Short flight, one hour less; Low price', ['Short flight', 'one hour less'], ['Low price', '']],
])('reads the reasons of a score in %s', (lang, text, ...reasons) => {
  expect(scoreReasons(text, lang)).toEqual(reasons.map(([headline, comment]) => ({ headline, comment })))
})
