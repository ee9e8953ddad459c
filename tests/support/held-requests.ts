import { vi } from 'vitest'

/** A request for flights that waits for its answer. */
export interface Question {
  url: string
  body: Record<string, unknown>
  headers: Record<string, string>
  answer(value: object): Promise<unknown>
  fail(): Promise<unknown>
}

/** The gateway of a unit test with a fake clock: it opens sessions at once, and leaves all else to the test. */
export function holdRequests() {
  /** The headers of the requests for a session. */
  const sessions: Question['headers'][] = []
  const questions: Question[] = []
  const settled = () => vi.advanceTimersByTimeAsync(0)

  vi.stubGlobal('fetch', (url: string, { body, headers }: { body: string; headers: Question['headers'] }) => {
    if (url.endsWith('/create-session'))
      return Promise.resolve(
        Response.json({ resultCode: 200, sessionId: `session-${sessions.push(headers)}` }),
      )
    return new Promise((resolve, reject) => {
      questions.push({
        url,
        body: JSON.parse(body),
        headers,
        answer: (value) => (resolve(Response.json(value)), settled()),
        fail: () => (reject(new TypeError('network')), settled()),
      })
    })
  })
  return { sessions, questions }
}
