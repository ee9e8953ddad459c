// @vitest-environment happy-dom
import { beforeEach, describe, expect, it, vi } from 'vitest'
import type { City } from '../flight/records'
import * as records from './index'
import type { SearchCondition } from './index'

const city = (c: string, i = false): City => ({ c, i, t: 'C', d: c })

const search = (changes: Partial<SearchCondition> = {}): SearchCondition => ({
  lang: 'ZH',
  currency: 'CNY',
  tripType: 'RT',
  cabinType: 'Economy',
  depCity: city('BJS'),
  arrCity: city('SIN', true),
  depDate: '2019-05-01',
  returnDate: '2019-05-04',
  segments: [],
  sorters: [],
  filters: [],
  pageNumber: 1,
  pageSize: 15,
  ...changes,
})

/**
 * Gives null for a missing key as well as for a stored null, so cases that must tell them apart
 * read the text itself.
 */
const stored = (key: string) => JSON.parse(localStorage.getItem(key) ?? 'null')

beforeEach(() => localStorage.clear())

describe('a stored record', () => {
  it('is there at once, as JSON text, and reads as the empty text when it is missing', async () => {
    expect(await records.getMemberLogined()).toBe('')
    expect(records.parseStored(await records.getMemberLogined())).toBeNull()

    records.setMemberLogined('true')
    // Texts are stored as JSON too, hence the inner quotes.
    expect(localStorage.getItem('memberLogined')).toBe('"true"')
    records.setSelectedCoupon(null)
    expect(await records.getSelectedCoupon()).toBe('null')

    records.removeSelectedCoupon()
    expect(await records.getSelectedCoupon()).toBe('')
  })

  it('goes when a new one finds no room, unless it is a login', () => {
    records.setProductId('old')
    records.setMemberToken('old')
    // Keeps hold of the real storage before the global is replaced, so that the stub's
    // `removeItem` still reaches the data while its `setItem` fails as a full storage would.
    const { localStorage } = window
    vi.stubGlobal('localStorage', {
      removeItem: (key: string) => localStorage.removeItem(key),
      setItem() {
        throw new DOMException('full', 'QuotaExceededError')
      },
    })
    records.setProductId('new')
    records.setMemberToken('new')
    vi.unstubAllGlobals()
    // The failed write has removed the old product id, but the old token is still there.
    expect([stored('productId'), stored('token')]).toEqual([null, 'old'])
  })

  // The clock stands at 1000 ms, so 7200 seconds end at 1000 + 7200 * 1000 = 7,201,000. The empty
  // text counts as 0 seconds, and `undefined` gives NaN, which JSON stores as null.
  it.each([
    [7200, 7_201_000],
    ['7200', 7_201_000],
    ['', 1000],
    [undefined, null],
  ])('ends the session after %s seconds', (seconds, expected) => {
    vi.useFakeTimers({ now: 1000 })
    records.setMemberExpires(seconds)
    vi.useRealTimers()
    expect(stored('expires_in')).toBe(expected)
  })
})

describe('the search history', () => {
  const leg = (from: string, to: string, date: string) => ({ depCity: city(from), arrCity: city(to), date })

  // The one-way row still carries a return date, which must stay out of its id. The multi-city row
  // takes its places and dates from `segments`, joined by "&", and ignores the cities of the
  // search itself.
  it.each([
    [{}, 'ZH/BJS-SIN_2019-05-01_2019-05-04*RT*Economy'],
    [{ tripType: 'OW', cabinType: 'First' }, 'ZH/BJS-SIN_2019-05-01*OW*First'],
    [
      {
        tripType: 'CT',
        lang: 'EN',
        segments: [leg('BJS', 'SIN', '2019-05-01'), leg('SIN', 'HKG', '2019-05-06')],
      },
      'EN/BJS-SIN_2019-05-01&SIN-HKG_2019-05-06*CT*Economy',
    ],
  ] satisfies [Partial<SearchCondition>, string][])('knows a search %o by its trip', (changes, id) => {
    const condition = search(changes)
    records.setSearchCondition(condition)
    // `setSearchCondition` writes the id into the object it is given, so the caller's own copy is
    // examined here.
    expect(condition.id).toBe(id)
    expect(stored('searchCondition')).toEqual(condition)
  })

  it('holds the last five, each once, and none that only the fare summary stored', () => {
    const history = () => stored('searchHistory').map(({ depDate }: SearchCondition) => depDate)
    // The dates only serve as labels that make six different ids; the sixth search pushes out "1".
    for (const depDate of ['1', '2', '3', '4', '5', '6']) records.setSearchCondition(search({ depDate }))
    expect(history()).toEqual(['6', '5', '4', '3', '2'])

    records.setSearchCondition(search({ depDate: '4' }))
    // The number of travellers is not part of the id, so this counts as a repeat of the search
    // before it. That one already stands first and stays as it was stored, without `adultCount`.
    records.setSearchCondition(search({ depDate: '4', adultCount: 3 }))
    records.setSearchCondition(search({ depDate: '7' }), 'summary')
    expect(history()).toEqual(['4', '6', '5', '3', '2'])
    expect(stored('searchHistory')[0].adultCount).toBeUndefined()
  })
})

it('files a chosen city under its side of the border', async () => {
  // BJS is chosen twice, with SHA in between on the same side, so it must end up first and only
  // once. The differing `needUpdate` must not make it a second entry.
  records.setDepCity({ ...city('BJS'), needUpdate: true })
  records.setTArrCity(city('SIN', true))
  records.setArrCity(city('SHA'))
  records.setDepCity({ ...city('BJS'), needUpdate: false })

  // The flag goes in as it comes, since only its truthiness picks the list: "x" reads the
  // international cities and 0 the mainland ones.
  const codes = async (flag: unknown) =>
    records.parseStored(await records.getCityHistory(flag))?.map(({ c }) => c)
  expect(await codes('x')).toEqual(['SIN'])
  expect(await codes(0)).toEqual(['BJS', 'SHA'])
  expect(stored('tarrCity').c).toBe('SIN')

  records.removeCityHistory()
  expect([await records.getCityHistory(true), await records.getCityHistory(false)]).toEqual(['', ''])
})

it('loses no entry when two pages change a list in the same moment', async () => {
  // After the reset the import makes a second instance of the modules, which shares nothing with
  // the first but the storage, like another open page.
  vi.resetModules()
  const otherPage = await import('./index')
  const removal = (fsk: string) => ({ userId: 'm', fsk })
  for (const fsk of ['a', 'b']) records.setFavorRemoveListItem(removal(fsk))

  // From [b, a] the list goes to [c, b, a], [c, b], [d, c, b] and at last [d, c]. This works only
  // if each change starts from the stored list; a page with a list of its own would bring back "a"
  // or lose "d".
  records.setFavorRemoveListItem(removal('c'))
  otherPage.removeFavorRemoveListItem(removal('a'))
  otherPage.setFavorRemoveListItem(removal('d'))
  records.removeFavorRemoveListItem(removal('b'))

  expect(stored('favorRemoveList')).toEqual([removal('d'), removal('c')])
})
