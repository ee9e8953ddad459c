import { onHostEvent } from '@engine/page'
import { setFavorFlights, type SearchCondition } from '@flight/services/localstorage'
import { getCreateSessionRequest } from '@flight/utils/service/request_adapter'
import { useFavouriteStars } from '../use-favourite-stars'
import { learnMemberId } from './member-id'

/** The member's favourites among the results of a search. A new one is stored with `createSessionReq`. */
export function useFavourites(
  query: SearchCondition,
  createSessionReq: () => unknown = () => getCreateSessionRequest(query),
) {
  const favourites = useFavouriteStars('timeline', {
    currency: () => query.currency,
    createSessionReq,
    hasNoList: () => setFavorFlights([]),
  })

  async function learnAndLoad() {
    await learnMemberId()
    await favourites.initFavor()
  }

  onHostEvent('notifyPop', learnAndLoad)
  void learnAndLoad()

  return favourites
}
