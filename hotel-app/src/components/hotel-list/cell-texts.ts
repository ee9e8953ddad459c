/*
 * Builds the location, distance and picture address for a hotel's cell in the list, each from the
 * record or values passed in.
 */
import { webAddress } from '@engine/web-address'
import { tc } from '@hotel/plugins/i18n'
import type { ListedHotel } from '@hotel/services/hotel-data'

export function locationText({ district, locationCn, addressCn, address, address2 }: ListedHotel) {
  if (district && locationCn) return `${district}·${locationCn}`
  return district || addressCn || address || address2 || ''
}

export function distanceText(metres: number, destination: string) {
  if (metres < 1000) return tc('distance_by', 1, { distance: metres, destination })
  // Rounds to hundreds of metres first: 1450 becomes 15, then "1.5". A round 1000 reads "1.0".
  return tc('distance_by', 2, { distance: (Math.round(metres / 100) / 10).toFixed(1), destination })
}

/** The small square form of the hotel's first picture. */
export function thumbnailOf({ images }: ListedHotel) {
  // Without a picture an empty text goes on; an address without that size part stays as it is.
  return webAddress(String(images?.[0]?.url ?? '').replace('/0/w/750/h/500', '/1/w/200/h/200'))
}
