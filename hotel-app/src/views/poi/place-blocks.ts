/*
 * Sorts the places of a city into titled blocks, and turns a chosen place into the keyword record
 * that the search form takes. Brands, district and zones come first, then the landmark groups. The
 * kind of a block also decides how the keyword of its places is joined.
 */
import { readRecord, type CityPlaces, type KeywordRecord, type Place } from '@hotel/services/hotel-data'
import { joinKeyword, placeName } from '@hotel/utils/keywords'
import { groupLandmarks, type LandmarkGroupKey } from '@hotel/utils/landmark-groups'

export type PlaceKind = 'brands' | 'district' | 'zones' | 'landmarks'

export interface PlaceBlock {
  /** A catalogue key. */
  title: string
  picture: string
  kind: PlaceKind
  places: Place[]
}

/**
 * Typed by the group key, so a new landmark group does not compile until it has a picture.
 */
const GROUP_PICTURES: Record<LandmarkGroupKey, string> = {
  airport: 'airport-station',
  MetroStation: 'subway-line',
  landmark: 'landmark',
  entertainment: 'entertainment',
  scenicSpot: 'attractions',
  school: 'school',
  medical: 'medical',
}

/**
 * A list that is absent or no array counts as empty, and entries that `readRecord` turns down are
 * dropped.
 */
const block = (title: string, picture: string, kind: PlaceKind, places: Place[] | undefined): PlaceBlock => ({
  title,
  picture: `/images/poi-${picture}.png`,
  kind,
  places: Array.isArray(places) ? places.filter(readRecord) : [],
})

/**
 * Blocks that end up without places are left out, so their titles never stand alone.
 */
export const blocksOf = ({ brands, district, zoneAll, landmarks }: CityPlaces): PlaceBlock[] =>
  [
    block('brandPoi', 'brand-hotel', 'brands', brands),
    block('district', 'commercial-area', 'district', district),
    block('zones', 'zones', 'zones', zoneAll),
    ...groupLandmarks(landmarks).map(({ key, places }) =>
      block(key, GROUP_PICTURES[key], 'landmarks', places),
    ),
  ].filter(({ places }) => places.length)

/**
 * Renames `lon` to the `lng` of keyword records; without a latitude there is no point at all.
 */
const pointOf = ({ lat, lon }: Place) => (lat ? { lat, lng: lon as number } : undefined)

/** The keyword of a place that was chosen by its chip. */
export const chipKeyword = (place: Place, kind: PlaceKind): KeywordRecord => ({
  keyword: joinKeyword(placeName(place), place.qname, kind),
  coordinate: (place.qname && pointOf(place)) || '',
})

/** The keyword of a place that was chosen from a block's full list, where all but brands count as landmarks. */
export const listedKeyword = (place: Place, kind: PlaceKind): KeywordRecord => ({
  keyword: joinKeyword(placeName(place), place.qname, kind === 'brands' ? kind : 'landmarks'),
  coordinate: pointOf(place),
})
