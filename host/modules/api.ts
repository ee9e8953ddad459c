/*
 * Carries the pages' requests to the gateway and answers through their callbacks. The members
 * named in PATHS are generated as POST requests, the transactions are a GET, and a picture upload
 * emits its progress before it sends. All of them end in send, which hands over a status and the
 * body as unparsed text.
 */
import type { ApiModule } from '@engine/host-modules'
import { memberHeaders } from '../member'
import type { PageStack } from '../page-stack'
import { settings } from '../settings'

const REFUND = '/gateway/api-flight-order-refund'
const PATHS = {
  carnivalGameConfirm: '/gateway/api-rice-carnival-auth/game/confirm',
  carnivalJoinGame: '/gateway/api-rice-carnival-auth/game/join',
  scriptRefundCancelTicket: `${REFUND}/refund/cancelTicket`,
  scriptRefundConfirmFee: `${REFUND}/refund/confirmFee`,
  scriptRefundDeletePictureAttachments: `${REFUND}/refund/deletePictureAttachments`,
  scriptRefundQuerySubOrder: `${REFUND}/refund/querySubOrder`,
  scriptRefundQueryTicketDetail: `${REFUND}/refund/queryTicketDetail`,
  scriptRefundQueryTicketList: `${REFUND}/refund/queryTicketList`,
  scriptRefundSubmitTicket: `${REFUND}/refund/submitTicket`,
} as const

const TIME_LIMIT = 60_000
/**
 * The one answer for an offline host, a failed request and a request that ran into the time limit.
 */
const NO_NETWORK = { status: 800, result: '' }
const UPLOAD_STEPS = [0.25, 0.5, 0.75, 1]
const STEP_MILLISECONDS = 120

type Proxy = Required<ApiModule>['carnivalJoinGame']
type ProxyAnswer = Parameters<Proxy>[1]

/**
 * Without a body the request is a GET. An HTTP error is still an answer: a 500 reaches the
 * callback with its own status and text, and only a fetch or a body that fails leads to
 * NO_NETWORK.
 */
async function send(address: string, body: string | undefined, callback: ProxyAnswer) {
  if (!settings.online) return callback(NO_NETWORK)
  try {
    const response = await fetch(address, {
      method: body === undefined ? 'GET' : 'POST',
      headers: { 'Content-Type': 'application/json', ...memberHeaders() },
      body,
      signal: AbortSignal.timeout(TIME_LIMIT),
    })
    callback({ status: response.status, result: await response.text() })
  } catch {
    callback(NO_NETWORK)
  }
}

const post =
  (address: string): Proxy =>
  (request, callback) =>
    void send(address, request, callback)

/** The album's pictures lie with the gateway already, so only the way there is acted out. */
async function upload(stack: PageStack, request: string, callback: ProxyAnswer) {
  const { id } = JSON.parse(request) as { id: string }
  // Four steps with 120 ms before each take about half a second. Offline the steps pass without an
  // event, and send then reports the missing network.
  for (const schedule of UPLOAD_STEPS) {
    await new Promise((resolve) => setTimeout(resolve, STEP_MILLISECONDS))
    if (settings.online) stack.emit('getImgSchedule', { id, schedule })
  }
  await send(`${REFUND}/refund/uploadImage`, request, callback)
}

/** Sends the members' requests for the pages. */
export const apiModule = (stack: PageStack): Required<ApiModule> => ({
  ...(Object.fromEntries(Object.entries(PATHS).map(([name, path]) => [name, post(path)])) as Record<
    keyof typeof PATHS,
    Proxy
  >),
  // The query is appended as it stands, so it has to bring its own question mark.
  bookkeeperGetTransactions: (query, callback) =>
    void send(`/gateway/api-bookkeeper-auth/transactions${query}`, undefined, callback),
  scriptUploadImage: (request, callback) => void upload(stack, request, callback),
})
