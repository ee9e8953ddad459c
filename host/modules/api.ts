import type { ApiModule } from '@engine/host-modules'
import { memberHeaders } from '../member'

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
  scriptUploadImage: `${REFUND}/refund/uploadImage`,
} as const

type Proxy = Required<ApiModule>['carnivalJoinGame']
type ProxyAnswer = Parameters<Proxy>[1]

async function send(address: string, body: string | undefined, callback: ProxyAnswer) {
  try {
    const response = await fetch(address, {
      method: body === undefined ? 'GET' : 'POST',
      headers: { 'Content-Type': 'application/json', ...memberHeaders() },
      body,
    })
    callback({ status: response.status, result: await response.text() })
  } catch {
    callback({ status: 800, result: '' })
  }
}

const post =
  (address: string): Proxy =>
  (request, callback) =>
    void send(address, request, callback)

/** Sends the members' requests for the pages. */
export const apiModule: Required<ApiModule> = {
  ...(Object.fromEntries(Object.entries(PATHS).map(([name, path]) => [name, post(path)])) as Record<
    keyof typeof PATHS,
    Proxy
  >),
  bookkeeperGetTransactions: (query, callback) =>
    void send(`/gateway/api-bookkeeper-auth/transactions${query}`, undefined, callback),
}
