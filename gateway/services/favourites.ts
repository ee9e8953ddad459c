/*
 * Keeps the flights that members save, as lists of fare keys in one map in memory that the three
 * routes share. Adding and removing put a new list in place of the old one; a query turns the keys
 * into records, with their expiry worked out at that moment.
 */
import type { Routes } from '../service'
import { homeToday } from '../world/clock'
import { readLanguage } from '../world/places'
import { departureDay, findTrip } from '../world/trips'

const MOST_FAVOURITES = 10

/** Fare keys by member, the newest first. */
const favourites = new Map<string, string[]>()

const favouritesOf = (userId: unknown) => favourites.get(String(userId)) ?? []

/**
 * A trip that leaves on day 100 still holds on day 101 and is expired from day 102.
 */
const favouriteRecord = (fsk: string) => ({
  fsk,
  abandoned: false,
  expired: departureDay(fsk)! < homeToday() - 1,
  invalid: false,
})

export const routes: Routes = {
  'POST /api-member-favorites/flight/add': ({ body }) => {
    const { userId, fsk, lang } = body
    const isChinese = readLanguage(lang) === 'ZH'
    if (!userId || !findTrip(fsk)) {
      return {
        resultCode: 400,
        promptMessage: isChinese ? '无法收藏该航班' : 'This flight cannot be collected.',
      }
    }
    // Leaving the key itself out first lets a flight saved again move to the front, even when the
    // list is full.
    const others = favouritesOf(userId).filter((key) => key !== fsk)
    if (others.length >= MOST_FAVOURITES) {
      return {
        resultCode: 601,
        promptMessage: isChinese ? '最多只能收藏10个航班' : 'Only can add 10 routes at most',
      }
    }
    favourites.set(userId, [fsk, ...others])
    return { resultCode: 200 }
  },
  'POST /api-member-favorites/flight/query': ({ body }) => ({
    resultCode: 200,
    favItems: favouritesOf(body.userId).map(favouriteRecord),
  }),
  'POST /api-member-favorites/flight/remove': ({ body }) => {
    favourites.set(
      String(body.userId),
      favouritesOf(body.userId).filter((key) => key !== body.fsk),
    )
    return { resultCode: 200 }
  },
}
