import type { FetchResponse } from '@engine/stream'
import { sendInTime } from '../common/direct'
import { memberCall, type InputField, type MemberAnswer, type MemberCallName } from './calls'

/** Why a call failed: the input field to mark, if any, and a catalogue key or the gateway's own text. */
export interface RejectedCall {
  obj: InputField | ''
  msg: string
}

export interface MemberRequest {
  url: string
  /** Without one the request is a GET. */
  body?: object
  token?: string
  guid?: string
}

export const rejected = (msg: string, obj: RejectedCall['obj'] = ''): RejectedCall => ({ obj, msg })

export function transmit<Result>(
  name: MemberCallName,
  { url, body, token, guid }: MemberRequest,
  take: (response: FetchResponse) => Result | Promise<Result>,
): Promise<Result> {
  const { contentType, tokenOver } = memberCall(name)
  const text = body && JSON.stringify(body)
  const headers = {
    ...(contentType && { 'Content-Type': contentType }),
    ...(token !== undefined && { authorization: `token ${token}` }),
    ...(guid !== undefined && { guid }),
  }
  const tokenSubject = (tokenOver === 'text' ? text : body) ?? ''
  return sendInTime({ method: body ? 'POST' : 'GET', url, body: text, headers, tokenSubject }, take)
}

/** Returns the answer of a call that succeeded, or throws the reason why it did not. */
export function judge<Data>(name: MemberCallName, { ok, data }: FetchResponse): MemberAnswer & Data {
  if (!ok) throw rejected('network_err')
  const answer = (data ?? {}) as MemberAnswer & Data
  const { isCodeRequest, refusals, otherwise } = memberCall(name)
  const code = Number(answer.resultCode)
  if (code === 200 && isCodeRequest && answer.promptMessage) throw rejected('repeat_error')
  if (code === 200) return answer
  const [field, key] = refusals?.[code] ?? ['', otherwise(answer) || 'server_error']
  throw rejected(key, field)
}
