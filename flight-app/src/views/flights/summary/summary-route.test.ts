/*
 * Runs the route reader over a table of queries, with rows for the precedence of `param`, the
 * fallbacks and the origins.
 */
import { expect, it } from 'vitest'
import { readRoute } from './summary-route'

// Only the listed keys are compared. Zero adults inside `param` become 1, while a plain
// `adultAmount` of 0 stays 0.
it.each<[Record<string, string>, object]>([
  [{}, { fsk: '', sessionId: '', adultAmount: 1, childAmount: 0, entrance: '', fromPage: '' }],
  [
    { param: '{"fsk":"A","adultAmount":0}', fsk: 'B', childAmount: '2' },
    { fsk: 'A', adultAmount: 1, childAmount: 0 },
  ],
  [
    { adultAmount: '0', childAmount: '2' },
    { adultAmount: 0, childAmount: 2 },
  ],
  [{ fromPage: 'AI' }, { entrance: 'ai', fromPage: 'ai1.5' }],
  [{ param: '{"fromPage":"aiSimilar"}' }, { entrance: 'aisimilar', fromPage: 'aiSimilar' }],
  [{ fromPage: 'Favor' }, { entrance: 'favor', fromPage: 'favor' }],
  [{ param: '{"fsk', fsk: 'B' }, { fsk: '' }],
])('reads the query %j', (query, route) => {
  expect(readRoute((key) => query[key] ?? '')).toMatchObject(route)
})
