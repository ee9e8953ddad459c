const favourites = new Map<string, string[]>()

/** The ids of a member's favourite hotels, the newest first. */
export const favouriteHotelsOf = (userId: unknown) => favourites.get(String(userId)) ?? []

export const setFavouriteHotels = (userId: unknown, hotelIds: string[]) =>
  void favourites.set(String(userId), hotelIds)
