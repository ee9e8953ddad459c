import { memberHeaders } from './member'

const TIME_LIMIT = 10_000

/** What the sample gateway answers the host's member. Nothing when it refuses, fails or takes too long. */
export async function askGateway(path: string, method: 'GET' | 'POST', body?: object): Promise<unknown> {
  try {
    const response = await fetch(`/gateway/${path}`, {
      method,
      headers: memberHeaders(),
      body: JSON.stringify(body),
      signal: AbortSignal.timeout(TIME_LIMIT),
    })
    return response.ok ? await response.json() : undefined
  } catch {
    return undefined
  }
}
