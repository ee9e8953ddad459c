import { HttpAnswer, type GatewayRequest } from '../service'
import { readLanguage } from './places'

/** The language that a request names, in its body or by the headers of the host. */
export const languageOf = ({ body, headers }: Pick<GatewayRequest<{ lang?: unknown }>, 'body' | 'headers'>) =>
  readLanguage(body.lang || headers.language)

/** The full address of a picture, by which the screens tell it from one of their own. */
export const pictureAddress = ({ headers }: Pick<GatewayRequest, 'headers'>, path: string) =>
  `${headers['x-forwarded-proto'] ?? 'http'}://${headers.host}/gateway/${path}`

/** A list in a request; an empty one for anything else. */
export const listOf = <Item>(value: Item[] | null | undefined): Item[] => (Array.isArray(value) ? value : [])

/** A list that a request may leave out. One of another form, or with gaps, is refused. */
export function soundList<Item>(value: Item[] | null | undefined): Item[] {
  const list: unknown = value ?? []
  if (Array.isArray(list) && !list.includes(null)) return list
  throw new HttpAnswer(400, { resultCode: 400, message: 'A list in this request is not in order.' })
}

/** What a request chooses from a table by its name. */
export const chosenFrom = <Value>(table: Record<string, Value>, name: unknown): Value | undefined =>
  Object.hasOwn(table, String(name)) ? table[String(name)] : undefined
