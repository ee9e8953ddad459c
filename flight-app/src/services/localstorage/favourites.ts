/*
 * Stores the favourite requests still to be sent, in one queue for additions and one for removals,
 * beside the list of favourite keys. `favouriteQueue` builds both queues on the shared list
 * helpers. The queues do not know each other, so a caller that adds to one must itself drop an
 * opposite request from the other.
 */
import { isText, recordWith } from '@toolkit/shapes'
import type { FavouriteAddition, FavouriteRemoval } from '../flight/records'
import { storageName } from './keys'
import { insertArrayStorageItem, removeArrayStorageItem, storedList } from './list'

/**
 * Applies to each queue separately; a request for an eleventh flight pushes out the oldest.
 */
const QUEUE_MAX_LEN = 10

/** Requests that did not reach the favourites service, the newest first, one for each flight. */
const favouriteQueue = <Request extends FavouriteRemoval>(key: string) => ({
  ...storedList<Request>(key, recordWith({ fsk: isText })),
  add: (request: Request) =>
    insertArrayStorageItem(request, key, QUEUE_MAX_LEN, ({ fsk }) => fsk === request.fsk),
  // Needs no more than the `fsk`, since no other field is compared.
  drop: (request: Pick<Request, 'fsk'>) =>
    removeArrayStorageItem<Pick<Request, 'fsk'>>(request, key, ({ fsk }) => fsk === request.fsk),
})

export const {
  add: setFavorAddListItem,
  get: getFavorAddList,
  drop: removeFavorAddListItem,
  remove: removeFavorAddList,
} = favouriteQueue<FavouriteAddition>(storageName.FAVORADDLIST)

export const {
  add: setFavorRemoveListItem,
  get: getFavorRemoveList,
  drop: removeFavorRemoveListItem,
  remove: removeFavorRemoveList,
} = favouriteQueue<FavouriteRemoval>(storageName.FAVORREMOVELIST)

/** The keys of the member's favourite flights, the newest first. */
export const {
  set: setFavorFlights,
  get: getFavorFlights,
  remove: removeFavorFlights,
} = storedList<string>(storageName.FAVORFLIGHTS, isText)
