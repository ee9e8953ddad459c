import { insertArray, removeArrayItem } from '@flight/utils/tools/util'
import type { Outcome } from '../common/services'
import type { CheapestPrice, FavouriteRemoval } from '../flight/records'
import { addFavor, removeFavor } from '../flight/services'
import {
  getFavorAddList,
  getFavorRemoveList,
  parseStored,
  removeFavorAddList,
  removeFavorAddListItem,
  removeFavorRemoveList,
  removeFavorRemoveListItem,
  setFavorAddListItem,
  setFavorFlights,
  setFavorRemoveListItem,
  type StoredText,
} from '../localstorage'

const FAVOR_MAX_LEN = 10
const SUCCESS = 200
/** The service's own word for a list that is full. */
const REFUSED = 601

interface Favourable {
  cheapestPrices?: CheapestPrice[]
}

export interface FavourToggle<Flight> {
  /** 1 added, 2 removed, -1 refused because the list is full, -2 still there because the removal has to wait. */
  resultCode: 1 | 2 | -1 | -2
  favorList: string[]
  favor: Flight
}

/** The star of a flight. */
export function favorStyle({ cheapestPrices }: Favourable, favorList: string[], emptyColor?: string) {
  const fsk = cheapestPrices?.[0]?.fsk
  return fsk && favorList.includes(fsk)
    ? { name: 'icon-flights-star-block', color: '#fac832', content_ZH: '已收藏', content_EN: 'collected' }
    : {
        name: 'icon-flights-star-empty',
        color: emptyColor || '#D3D2D2',
        content_ZH: '收藏',
        content_EN: 'collect',
      }
}

/**
 * Adds the flight to the member's favourites or takes it out, in the given list as well. What does not reach the
 * service waits for `asyncFavor`.
 */
export async function toggleFavor<Flight extends Favourable>(
  flight: Flight,
  favorList: string[],
  guid: string,
  lang: string,
  currency: string,
  queryParam: unknown,
): Promise<FavourToggle<Flight>> {
  const finish = (resultCode: FavourToggle<Flight>['resultCode']) => ({
    resultCode,
    favorList,
    favor: flight,
  })
  const cheapest = flight.cheapestPrices?.[0]
  if (!cheapest?.fsk) return finish(-1)

  const { fsk, price } = cheapest
  const isSame = (key: string) => key === fsk
  const removal = { userId: guid, fsk }
  if (favorList.includes(fsk)) {
    const isRemoved = (await settle(removal, removeFavor(removal))) === 'done'
    if (isRemoved) removeArrayItem(favorList, fsk, isSame)
    else setFavorRemoveListItem(removal)
    setFavorFlights(favorList)
    return finish(isRemoved ? 2 : -2)
  }

  if (favorList.length >= FAVOR_MAX_LEN) return finish(-1)
  const addition = { ...removal, lang, currency, originPrice: price, queryParam }
  const outcome = await settle(addition, addFavor(addition))
  if (outcome !== 'refused') insertArray(favorList, fsk, isSame, FAVOR_MAX_LEN)
  if (outcome === 'failed') setFavorAddListItem(addition)
  setFavorFlights(favorList)
  return finish(outcome === 'refused' ? -1 : 1)
}

async function settle({ fsk }: FavouriteRemoval, sending: Promise<Outcome>) {
  const code = await resultCodeOf(sending)
  if (code === REFUSED) return 'refused'
  if (code !== SUCCESS) return 'failed'
  // An older choice for this flight may still wait, and would undo the present one.
  removeFavorAddListItem({ fsk })
  removeFavorRemoveListItem({ fsk })
  return 'done'
}

async function resultCodeOf(sending: Promise<Outcome>) {
  try {
    const { status, msg, resultCode } = await sending
    // After an expired login a failed exchange comes as an answer as well, with the status 0 when the line was lost.
    return resultCode || (status !== undefined || msg ? undefined : SUCCESS)
  } catch (failure) {
    return (failure as Outcome | undefined)?.resultCode
  }
}

let isReplaying = false

/** Sends the member's waiting choices, each for the last time. */
export function asyncFavor(guid?: string | null) {
  if (!guid || isReplaying) return
  isReplaying = true
  void replayAll(guid).finally(() => (isReplaying = false))
}

async function replayAll(guid: string) {
  await replay(guid, {
    send: addFavor,
    read: getFavorAddList,
    drop: removeFavorAddListItem,
    clear: removeFavorAddList,
  })
  await replay(guid, {
    send: removeFavor,
    read: getFavorRemoveList,
    drop: removeFavorRemoveListItem,
    clear: removeFavorRemoveList,
  })
}

interface Queue<Request> {
  send(request: Request): Promise<unknown>
  read(): Promise<StoredText<Request[]>>
  drop(request: Request): void
  clear(): void
}

async function replay<Request extends FavouriteRemoval>(guid: string, queue: Queue<Request>) {
  const waiting = async () => parseStored(await queue.read()) ?? []
  const requests = await waiting()
  if (requests[0] && requests[0].userId !== guid) return queue.clear()

  for (const request of requests) {
    // The member may have chosen anew since the replay began.
    if (!(await waiting()).some(({ fsk }) => fsk === request.fsk)) continue
    await queue.send(request).catch((failure) => console.log('favourite', failure))
    queue.drop(request)
  }
}
