/*
 * Stands in for the native parts of the hotel pages: a calendar for the stay, a choice of city and
 * a map told as text. The calendar and the cities answer through a callback, which is not called
 * when their panel closes without a choice. The map only shows what it is given and answers
 * nothing.
 */
import { ask, askToWait, tell } from '../panel'

type Answer = (answer: unknown) => void

interface City {
  code: string
  city: string
  i: boolean
}

const CITIES = '/gateway/api-hotel-management/getHotCitys'
const CITIES_PATIENCE = 5000
const DAY = 86_400_000
const MOST_NIGHTS = 28

/** Why these dates are no stay; nothing when they are one. */
export function objectionTo(checkInDate: string, checkOutDate: string, today: string) {
  // Dates without a time are read as UTC midnights, so a change to summer time can't make a night
  // shorter than DAY. An empty date gives NaN, which every comparison below would let through, so
  // it is caught first.
  const nights = (Date.parse(checkOutDate) - Date.parse(checkInDate)) / DAY
  if (Number.isNaN(nights)) return '请选择两个日期 · Please choose both dates'
  // Dates written as YYYY-MM-DD sort as text in the order of time, so no parsing is needed here.
  if (checkInDate < today) return '入住日期已过 · The check-in date has passed'
  if (nights < 1) return '离店须晚于入住 · Check-out must follow check-in'
  if (nights > MOST_NIGHTS) return `最多${MOST_NIGHTS}晚 · At most ${MOST_NIGHTS} nights`
}

/** The host's calendar. It stays open until it has a stay, and answers nothing when it is closed before. */
export async function chooseStay(parameters: unknown, callback: Answer, objection?: string) {
  const { checkInDate = '', checkOutDate = '' } = (parameters ?? {}) as Record<string, string>
  // The Swedish locale writes YYYY-MM-DD, the form that date fields and objectionTo need, for the
  // day in the phone's own zone.
  const today = new Date().toLocaleDateString('sv')
  const { button, values } = await ask({
    title: '入住与离店 · Check-in and check-out',
    text: objection,
    fields: [
      { name: 'checkInDate', label: '入住 · Check-in', type: 'date', value: checkInDate, min: today },
      { name: 'checkOutDate', label: '离店 · Check-out', type: 'date', value: checkOutDate, min: today },
    ],
    buttons: [{ label: '确定 · Done', value: 'done' }],
  })
  if (!button) return
  const refusal = objectionTo(values.checkInDate!, values.checkOutDate!, today)
  // Opens the calendar again with the refused dates filled in and the reason as its text. The
  // callback runs only in the round whose dates pass.
  if (refusal) await chooseStay(values, callback, refusal)
  else callback(values)
}

async function askCities(): Promise<City[]> {
  // A failed or late request, a body that isn't JSON and one that isn't a list all end as an empty
  // list, so the caller has no error to handle. Entries without a code are dropped, since the code
  // identifies the choice.
  const response = await fetch(CITIES, { signal: AbortSignal.timeout(CITIES_PATIENCE) }).catch(
    () => undefined,
  )
  const cities: unknown = await response?.json().catch(() => undefined)
  return Array.isArray(cities) ? cities.filter((city) => city?.code) : []
}

export async function chooseHotelCity(callback: Answer) {
  const cities = await askToWait('正在加载城市 · Loading the cities', askCities())
  // A choice comes back in "button" like a pressed button. With no cities the panel has only OK,
  // whose empty value matches no city, so the callback stays uncalled.
  const { button } = await ask({
    title: '城市 · City',
    text: cities.length ? undefined : '无法加载城市 · The cities could not be loaded',
    choices: cities.map(({ city, code }) => ({ label: city, value: code })),
    buttons: cities.length ? [] : [{ label: 'OK', value: '' }],
  })
  const city = cities.find(({ code }) => code === button)
  if (city) callback(city)
}

/** A phone would show its map here; the stand-in tells where the pin would stand. */
export function showHotelMap(hotel: unknown) {
  const { hotelNameZH, hotelNameEN, hotelAddressZH, hotelAddress, locate } = (hotel ?? {}) as Record<
    string,
    unknown
  >
  const { lat, lng } = (locate ?? {}) as Record<string, unknown>
  const position = lat && lng && `纬度 · Latitude ${lat}\n经度 · Longitude ${lng}`
  const blocks = [[hotelNameZH, hotelNameEN], [hotelAddressZH, hotelAddress], [position]]
  // Empty lines go first, then blocks left without any line. A hotel with one name, no address and
  // a position shows two blocks with a blank line between them.
  const text = blocks.map((lines) => lines.filter(Boolean).join('\n')).filter(Boolean)
  void tell('酒店地图 · Hotel map', text.join('\n\n'))
}
