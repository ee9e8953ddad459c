/*
 * Gathers the landmarks of many categories into a few titled groups. The category table drives the
 * loop, so it sets the order of the groups and of the places within them, and a category it does
 * not list is left out.
 */
import type { Place } from '@hotel/services/hotel-data'

/** Each is also the catalogue key of the group's title. */
export type LandmarkGroupKey =
  'airport' | 'MetroStation' | 'medical' | 'landmark' | 'scenicSpot' | 'entertainment' | 'school'

export interface LandmarkGroup {
  key: LandmarkGroupKey
  places: Place[]
}

/** The gateway's categories that the screens offer. A group stands where its first category with places does. */
const CATEGORIES: readonly (readonly [string, LandmarkGroupKey])[] = [
  ['Train Station', 'airport'],
  ['airport', 'airport'],
  ['Metro Station', 'MetroStation'],
  ['winery', 'landmark'],
  ['medical', 'medical'],
  ['sign', 'landmark'],
  ['anchor', 'landmark'],
  ['business', 'landmark'],
  ['civic', 'landmark'],
  ['shopping', 'landmark'],
  ['skiing', 'entertainment'],
  ['stadium', 'entertainment'],
  ['sunglass', 'scenicSpot'],
  ['golf', 'entertainment'],
  ['historic', 'scenicSpot'],
  ['icecream', 'entertainment'],
  ['monument', 'scenicSpot'],
  ['museums', 'scenicSpot'],
  ['school', 'school'],
  ['theater', 'entertainment'],
]

export function groupLandmarks(landmarks: Record<string, Place[]> | null | undefined): LandmarkGroup[] {
  const groups = new Map<LandmarkGroupKey, Place[]>()
  for (const [category, key] of CATEGORIES) {
    const places = landmarks?.[category]
    // An empty list is skipped, so no group comes out without places. Two wineries and three
    // shopping places make one `landmark` group of five, wineries first, in a new array that
    // leaves the given lists unchanged.
    if (Array.isArray(places) && places.length) groups.set(key, [...(groups.get(key) ?? []), ...places])
  }
  return [...groups].map(([key, places]) => ({ key, places }))
}
