/** The host keeps its records apart from those of the pages. */
const keyOf = (key: string) => `host:${key}`

export const inDays = (days: number) => {
  const date = new Date()
  date.setDate(date.getDate() + days)
  return date.toLocaleDateString('sv')
}

/** Hotel pages expect a complete search from the first start. */
const firstHotelSearch = () => ({
  city: { code: '3287346', name: '广州', international: false },
  checkInDate: inDays(1),
  checkOutDate: inDays(2),
  room: 1,
  adult: 2,
  child: 0,
  childAge: [],
  poiData: { keyword: '', coordinate: 'null' },
  mapShow: false,
  xSell: false,
})

/** The hotel pages take the host's dates as they are, so a stay that has passed gives way to tomorrow's night. */
function renewed(text: string) {
  try {
    const search = JSON.parse(text)
    if (search.checkInDate >= inDays(0)) return text
    const renewal = JSON.stringify({ ...search, checkInDate: inDays(1), checkOutDate: inDays(2) })
    hostStorage.set('HOTEL_SEARCH_DATA', renewal)
    return renewal
  } catch {
    // The pages put their own first search in the place of a damaged one.
    return text
  }
}

export const hostStorage = {
  get(key: string): string {
    const text = localStorage.getItem(keyOf(key))
    if (text !== null) return key === 'HOTEL_SEARCH_DATA' ? renewed(text) : text
    if (key === 'HOTEL_SEARCH_DATA') return JSON.stringify(firstHotelSearch())
    // The host follows the search of the pages until it has one of its own.
    if (key === 'zyvraSearchCondition') return localStorage.getItem('searchCondition') ?? ''
    return ''
  },
  set(key: string, record: unknown) {
    localStorage.setItem(keyOf(key), typeof record === 'string' ? record : JSON.stringify(record))
  },
}
