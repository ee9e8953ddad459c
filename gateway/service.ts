export interface GatewayRequest<Body = Record<string, unknown>> {
  /** The parts of the path that stand in braces in the route. */
  params: Record<string, string>
  query: URLSearchParams
  /** Names in lower case. */
  headers: Record<string, string | undefined>
  /** The parsed JSON body; an empty record without one. A picture comes as its bytes. */
  body: Body
}

/** An answer with a status or a content of its own; any other value goes out as JSON with status 200. */
export class HttpAnswer {
  constructor(
    readonly status: number,
    readonly body: unknown,
    readonly contentType = 'application/json',
  ) {}
}

/** What callers get whose login has expired. */
export const expiredLogin = () => new HttpAnswer(401, { status: 401, error: 'invalid_token' })

// Each handler knows the form of its own requests and reads them defensively.
// eslint-disable-next-line @typescript-eslint/no-explicit-any
export type Handler = (request: GatewayRequest<any>) => unknown

/** What a handler answers to leave a request to another service with the same route. */
export const NOT_MINE = Symbol('not mine')

/** Flights and hotels share some addresses; each request names its kind of booking. */
export const forCombo =
  (comboCode: 'FLIGHTS-DEFAULT' | 'HOTEL-DEFAULT', handler: Handler): Handler =>
  (request) =>
    request.body?.comboCode === comboCode ? handler(request) : NOT_MINE

/** Handlers by method and path, such as `GET /api-some-service/orders/{orderId}`. */
export type Routes = Record<string, Handler>
