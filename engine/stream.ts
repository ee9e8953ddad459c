export interface FetchRequest {
  method: 'GET' | 'POST' | 'DELETE'
  url: string
  headers?: Record<string, string>
  body?: string
  type?: 'json' | 'text'
  /** In milliseconds; without it the engine waits as long as the browser does. */
  timeout?: number
}

export interface FetchResponse<Data = unknown> {
  ok: boolean
  /** 0 when no answer came. */
  status: number
  statusText: string
  headers: Record<string, string>
  /** Of JSON: null for an empty body, undefined for one that can't be read. */
  data: Data
}

const noAnswer = (statusText: string): FetchResponse => ({
  ok: false,
  status: 0,
  statusText,
  headers: {},
  data: undefined,
})

function parse(text: string, type: FetchRequest['type']) {
  if (type !== 'json') return text
  if (!text.trim()) return null
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}

async function send(request: FetchRequest): Promise<FetchResponse> {
  const { method, url, headers, body, type, timeout } = request
  try {
    const response = await fetch(url, {
      method,
      headers,
      body: method === 'POST' ? body : undefined,
      signal: timeout ? AbortSignal.timeout(timeout) : undefined,
    })
    return {
      ok: response.ok,
      status: response.status,
      statusText: response.statusText,
      headers: Object.fromEntries(response.headers),
      data: parse(await response.text(), type),
    }
  } catch (failure) {
    return noAnswer(failure instanceof Error ? failure.name : 'failed')
  }
}

/** One HTTP exchange; the callback always runs, once. */
export const stream = {
  fetch(request: FetchRequest, callback: (response: FetchResponse) => void) {
    void send(request).then(callback)
  },
}
