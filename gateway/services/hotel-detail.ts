/*
 * Answers for a single hotel: its details with full picture addresses, and whether a user has it
 * among the favourites. Adding and removing both start from the user's other favourites and write
 * the whole list back.
 */
import type { Routes } from '../service'
import { factsOf } from '../world/hotel-facts'
import { favouriteHotelsOf, setFavouriteHotels } from '../world/hotel-favourites'
import { findHotel } from '../world/hotels'
import { pictureAddress } from '../world/request'

const MOST_FAVOURITES = 10

/**
 * Ids are compared as text, so 123 and "123" are the same hotel. Leaving the hotel itself out
 * means that adding it twice makes no duplicate.
 */
const otherFavourites = ({ userId, hotelId }: Record<string, unknown>) =>
  favouriteHotelsOf(userId).filter((id) => id !== String(hotelId))

export const routes: Routes = {
  'GET /api-hotel/detail': (request) => {
    const hotel = findHotel(request.query.get('hotelId'))
    if (!hotel) return { code: 404, message: 'There is no such hotel.' }
    const images = hotel.pictures.map(({ path, mark }) => ({ url: pictureAddress(request, path), mark }))
    // The first picture is the main one, so a hotel needs at least one.
    return { code: 200, data: { ...factsOf(hotel), mainPicture: images[0]!.url, images } }
  },

  'POST /api-member-favorites/hotel/favorite': ({ body }) => ({
    resultCode: 200,
    favorite: favouriteHotelsOf(body.userId).includes(String(body.hotelId)),
  }),

  'POST /api-member-favorites/hotel/add': ({ body }) => {
    const hotel = findHotel(body.hotelId)
    if (!body.userId || !hotel) return { resultCode: 400 }
    const others = otherFavourites(body)
    // The limit counts the others: with ten saved, an eleventh gives 601, but adding one of the
    // ten again leaves nine others and just moves it to the front.
    if (others.length >= MOST_FAVOURITES) return { resultCode: 601 }
    setFavouriteHotels(body.userId, [hotel.id, ...others])
    return { resultCode: 200 }
  },

  'POST /api-member-favorites/hotel/remove': ({ body }) => {
    setFavouriteHotels(body.userId, otherFavourites(body))
    return { resultCode: 200 }
  },

  'POST /api-hotel-log-server/v1': () => ({ code: 200 }),
}
