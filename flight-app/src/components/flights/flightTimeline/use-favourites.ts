import { setFavorFlights, type SearchCondition } from '@flight/services/localstorage'
import { getCreateSessionRequest } from '@flight/utils/service/request_adapter'
import { useFavouriteStars } from '../use-favourite-stars'
import { learnMemberId } from './member-id'
import { onReturn } from './use-return'

/** The member's favourites among the results of a search, for a list that loads them itself. */
export const useSearchFavourites = (query: SearchCondition) =>
  useFavouriteStars('timeline', {
    currency: () => query.currency,
    createSessionReq: () => getCreateSessionRequest(query),
    hasNoList: () => setFavorFlights([]),
  })

/** The same, loaded at the start and at each return. */
export function useFavourites(query: SearchCondition) {
  const favourites = useSearchFavourites(query)

  async function learnAndLoad() {
    await learnMemberId()
    await favourites.initFavor()
  }

  onReturn(learnAndLoad)
  void learnAndLoad()

  return favourites
}
