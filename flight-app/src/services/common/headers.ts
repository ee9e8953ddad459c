import { environment } from '@engine/environment'
import { hostModule } from '@engine/host-module'
import type { HeaderRecord } from '@flight/utils/modules/stream'

/** Names what renders the screens. */
const SCRIPT_ENGINE = 'vue'

const platform = environment().platform.toLowerCase()
let hostHeaders: HeaderRecord = {}

hostModule('nativeModule').getHeaderInfo?.((headers) => (hostHeaders = headers ?? {}))

/** How the gateway knows the kind of client that calls. */
export const clientKind = `${platform}_${SCRIPT_ENGINE}`

export const isWeb = platform === 'web'

/** Lays over a request's headers what the host wants on all of them. Until it has answered, that is nothing. */
export const withHostHeaders = (headers: HeaderRecord): HeaderRecord => ({ ...headers, ...hostHeaders })
