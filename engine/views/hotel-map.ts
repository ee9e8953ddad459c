/*
 * Draws hotels as price pins on a Leaflet map and hands its owner a small set of functions to
 * drive it. `show` replaces the pins, decides whether the view may move, and ends in `spread`,
 * which turns coordinates into screen pixels and pushes overlapping prices apart. The pins, the
 * searched place, the chosen id and the last centre live in the closure of `createHotelMap`, so
 * two maps don't share them. Taps travel the other way, through `choose` to the `picked` callback.
 */
import L from 'leaflet'
import 'leaflet/dist/leaflet.css'
import type { MapHotel, MapPoint, MapRecord } from './hotel-map-records'
import { spreadPins, type Spot } from './spread-pins'

const CITY_ZOOM = 13
const STREET_ZOOM = 16
const TILE = 512
/**
 * Divides `TILE` evenly, so a tile holds four by four whole blocks and none is cut at its edge.
 */
const BLOCK = 128
const ROOM_FOR_PINS = { paddingTopLeft: L.point(100, 200), paddingBottomRight: L.point(100, 200) }
/** The name of the searched place hangs below its point, where a price stands above its own. */
const BELOW_PLACE = L.point(0, 70)
const ABOVE_TIP = 35
const BLOCK_COLOURS = ['#eef0ea', '#f1efe9', '#eceee9', '#f3f1ec', '#eef0ea', '#dfecd8', '#f1efe9']

/**
 * `Number.isFinite` converts nothing: a missing value, NaN or a numeric string is refused, while a
 * coordinate of 0 counts as placed.
 */
const isPlaced = <Thing extends Partial<MapPoint>>(thing: Thing | undefined): thing is Thing & MapPoint =>
  Number.isFinite(thing?.lat) && Number.isFinite(thing?.lng)

/** There is no map server: quiet blocks and streets that move with the hotels show how far the map has gone. */
class Backdrop extends L.GridLayer {
  protected override createTile({ x, y }: L.Coords) {
    const tile = Object.assign(document.createElement('canvas'), { width: TILE, height: TILE })
    const pen = tile.getContext('2d')!
    pen.fillStyle = '#fff'
    pen.fillRect(0, 0, TILE, TILE)
    for (let left = 0; left < TILE; left += BLOCK)
      for (let top = 0; top < TILE; top += BLOCK) {
        // The colour depends on the tile and block numbers alone, so a tile drawn again after
        // scrolling looks the same as before.
        const scatter = Math.floor(Math.abs(Math.sin(x * 12.9 + y * 78.2 + left * 3.7 + top * 1.3)) * 9973)
        // Streets are 18 pixels wide along a tile's left and top edges and 6 inside it. At `left`
        // 0 a block starts at 18 and is 110 wide, at 128 it starts at 134 and is 122 wide; both
        // end on the grid.
        const [acrossStreet, downStreet] = [left ? 6 : 18, top ? 6 : 18]
        pen.fillStyle = BLOCK_COLOURS[scatter % BLOCK_COLOURS.length]!
        pen.beginPath()
        pen.roundRect(left + acrossStreet, top + downStreet, BLOCK - acrossStreet, BLOCK - downStreet, 10)
        pen.fill()
      }
    return tile
  }
}

function createMark(tag: 'button' | 'span', className: string, text = '') {
  return Object.assign(document.createElement(tag), { className, textContent: text })
}

const markerAt = ({ lat, lng }: MapPoint, html: HTMLElement, options: L.MarkerOptions = {}) =>
  L.marker([lat, lng], {
    icon: L.divIcon({ html, className: '', iconSize: [0, 0] }),
    keyboard: false,
    ...options,
  })

function priceText({ status, refPriceWithoutTax }: MapHotel) {
  if (status === 'SELLOUT') return '满房'
  return refPriceWithoutTax === undefined ? '酒店' : `¥${Math.trunc(refPriceWithoutTax)}`
}

/** A price that has given way to a neighbour is tied to its hotel by a thread. */
function shiftPin(pin: HTMLElement, thread: HTMLElement, { x, y }: Spot) {
  const isShifted = x !== 0 || y !== 0
  pin.classList.toggle('shifted', isShifted)
  Object.assign(pin.style, { left: `${x}px`, top: `${y}px` })
  thread.hidden = !isShifted
  // The thread runs from the hotel's point to `ABOVE_TIP` pixels above the shifted origin. A shift
  // of 62 to the right and 0 down gives a length of about 71 pixels and an angle of about -0.51,
  // which points up and to the right.
  Object.assign(thread.style, {
    width: `${Math.hypot(x, y - ABOVE_TIP)}px`,
    rotate: `${Math.atan2(y - ABOVE_TIP, x)}rad`,
  })
}

/** `picked` hears the id of a tapped hotel, and the empty text for a tap beside the pins. */
export function createHotelMap(element: HTMLElement, picked: (hotelId: string) => void) {
  const map = L.map(element, {
    zoomControl: false,
    attributionControl: false,
    zoomSnap: 0.25,
    minZoom: 8,
    maxZoom: 19,
  })
  // Leaflet can't turn coordinates into pixels before it has a view. This one is provisional:
  // `hasBeenPlaced` stays false, so the first record with hotels or a centre still moves the map.
  map.setView([0, 0], CITY_ZOOM)
  new Backdrop({ tileSize: TILE }).addTo(map)
  const marks = L.layerGroup().addTo(map)
  // A layer of its own, so that clearing `marks` for new hotels leaves the user's position
  // standing.
  const ownPosition = L.layerGroup().addTo(map)
  let pins: { hotelId: string; pin: HTMLElement; thread: HTMLElement; marker: L.Marker }[] = []
  let place: MapPoint | undefined
  let chosenId = ''
  let hasBeenPlaced = false
  let lastCenter: MapRecord['center']

  function markChosen() {
    for (const { hotelId, pin, marker } of pins) {
      pin.ariaPressed = String(hotelId === chosenId)
      marker.setZIndexOffset(hotelId === chosenId ? 10_000 : 0)
    }
  }

  function choose(hotelId: string) {
    chosenId = hotelId
    markChosen()
    picked(hotelId)
  }

  function addPin(hotel: MapHotel & MapPoint) {
    const pin = createMark('button', 'map-pin', priceText(hotel))
    pin.title = hotel.nameChn || hotel.nameEng || ''
    const marker = markerAt(hotel, pin).on('click', () => choose(hotel.hotelID))
    const thread = createMark('span', 'map-thread')
    markerAt(hotel, thread, { interactive: false, zIndexOffset: -20_000 }).addTo(marks)
    return { hotelId: hotel.hotelID, pin, thread, marker: marker.addTo(marks) }
  }

  function spread() {
    const spots = pins.map(({ marker }) => map.latLngToContainerPoint(marker.getLatLng()))
    // The place's name counts as taken room, so prices move off it.
    const taken = place ? [map.latLngToContainerPoint(place).add(BELOW_PLACE)] : []
    const shifts = spreadPins(spots, map.getSize().x, taken)
    pins.forEach(({ pin, thread }, index) => shiftPin(pin, thread, shifts[index]!))
  }

  function show({ hotelDataList = [], center, poi, location }: MapRecord) {
    const hotels = hotelDataList.filter(isPlaced)
    marks.clearLayers()
    pins = hotels.map(addPin)
    markChosen()
    place = isPlaced(poi) ? poi : undefined
    if (isPlaced(poi))
      markerAt(poi, createMark('span', 'map-place', poi.name), {
        interactive: false,
        zIndexOffset: -10_000,
      }).addTo(marks)

    // Neither new prices nor the hotels of the area on show take the map from where the user has moved it.
    const staysInPlace = hotels.length && hasBeenPlaced && (!location || center === lastCenter)
    // Centres are compared by identity, not by their numbers: a new object with equal coordinates
    // counts as another search. It is noted even when the view stays.
    lastCenter = center
    if (staysInPlace) return spread()
    // The searched place is fitted along with the hotels. A lone hotel makes bounds without
    // extent, which `STREET_ZOOM` keeps from zooming in to the limit of 19.
    const points = [...hotels, poi].filter(isPlaced).map(({ lat, lng }) => L.latLng(lat, lng))
    if (hotels.length)
      map.fitBounds(L.latLngBounds(points), { ...ROOM_FOR_PINS, maxZoom: STREET_ZOOM, animate: false })
    else if (isPlaced(center)) map.setView(center, CITY_ZOOM, { animate: false })
    else return
    hasBeenPlaced = true
    // The moves above aren't animated, so the pixel positions read here are already the final
    // ones.
    spread()
  }

  function showUser(position: MapPoint) {
    if (!isPlaced(position)) return
    ownPosition.clearLayers()
    markerAt(position, createMark('span', 'map-user'), { interactive: false, zIndexOffset: 5000 }).addTo(
      ownPosition,
    )
    map.panTo(position)
  }

  function visibleArea() {
    const bounds = map.getBounds()
    return {
      northEast: { lat: bounds.getNorth(), lng: bounds.getEast() },
      southWest: { lat: bounds.getSouth(), lng: bounds.getWest() },
    }
  }

  map.on('click', () => choose(''))
  // Zooming changes the pixel distances between hotels, so the shifts must be worked out again;
  // panning moves the pins together.
  map.on('zoomend', spread)
  return { show, showUser, visibleArea, remove: () => void map.remove() }
}

export type HotelMap = ReturnType<typeof createHotelMap>
