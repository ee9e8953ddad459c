export interface MapPoint {
  lat: number
  lng: number
}

export interface MapHotel extends Partial<MapPoint> {
  hotelID: string
  nameChn?: string
  nameEng?: string
  refPriceWithoutTax?: number
  status?: string
}

/** What the map shows. It is empty while a search runs. */
export interface MapRecord {
  hotelDataList?: MapHotel[]
  center?: Partial<MapPoint>
  poi?: Partial<MapPoint> & { name?: string }
  /** False when the hotels are those of the area on show, which then stays as it is. */
  location?: boolean
  international?: boolean
}

/** The visible area, as iOS tells it or as the other platforms do. */
export type MapArea =
  | { northEast: MapPoint; southWest: MapPoint }
  | Record<'latNorthEast' | 'lngNorthEast' | 'latSouthWest' | 'lngSouthWest', number>
