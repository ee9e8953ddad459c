import type { GatewayRequest } from '../service'
import { readLanguage } from './places'

/** The language that a request names, in its body or by the headers of the host. */
export const languageOf = ({ body, headers }: Pick<GatewayRequest<{ lang?: unknown }>, 'body' | 'headers'>) =>
  readLanguage(body.lang || headers.language)

/** The full address of a picture, by which the screens tell it from one of their own. */
export const pictureAddress = ({ headers }: Pick<GatewayRequest, 'headers'>, path: string) =>
  `${headers['x-forwarded-proto'] ?? 'http'}://${headers.host}/gateway/${path}`

/** A list in a request; an empty one for anything else. */
export const listOf = <Item>(value: Item[] | null | undefined): Item[] => (Array.isArray(value) ? value : [])
