/*
 * Checks how the legs of a trip move when the calendar returns a date for one of them. `trip`
 * builds a search with given dates, and `choose` plays the calendar's answer into `takeDates` and
 * reads the legs back. The table covers trips to several cities, the last test a round trip.
 */
import type { ChosenDates } from '@flight/services/localstorage'
import { describe, expect, it } from 'vitest'
import { MULTI_CITY, newSearch, ROUND_TRIP } from './edited-search'
import { takeDates } from './leg-dates'

/**
 * Leaving `third` out hides the third leg, whereas an empty text shows it undated. The difference
 * matters, as a hidden leg gets no date by itself.
 */
const trip = (first: string, second = '', third?: string) => {
  const search = newSearch(new Date('2030-05-01T12:00'))
  search.index = MULTI_CITY
  search.showStepThree = third !== undefined
  search.segments.forEach((leg, position) => (leg.date = [first, second, third ?? ''][position]!))
  return search
}

/** The calendar hands back every date that it was opened with, and the new one of its leg. */
const choose = (search: ReturnType<typeof trip>, index: string, dates: Partial<ChosenDates>) => {
  const [first, second, third] = search.segments.map(({ date }) => date) as [string, string, string]
  const { returnDate } = search
  // The new dates are spread last, so they win over those that the search already had.
  takeDates(search, {
    depDate: first,
    returnDate,
    sDate: second,
    tDate: third,
    index,
    needUpdate: true,
    ...dates,
  })
  // `takeDates` changes the search in place, so the result is read from its legs.
  return search.segments.map(({ date }) => date)
}

describe('dates from the calendar', () => {
  // Once a later first leg pushes the second from 4 to 13 May, a shown third leg is dated anew as
  // well, even from 30 May back to 16 May. An undated second leg takes the third's date if that
  // lies from the first leg's day up to its own default: with a start on 1 May, 2 May fits before
  // 4 May. With a start on 5 May it does not, so the legs become 8 and 11 May.
  it.each([
    [
      'a first leg that passes a second leg dated by hand',
      trip('2030-05-01', '2030-05-04'),
      '1',
      { depDate: '2030-05-10' },
      ['2030-05-10', '2030-05-13', ''],
    ],
    [
      'the same with three legs',
      trip('2030-05-01', '2030-05-04', '2030-05-30'),
      '1',
      { depDate: '2030-05-10' },
      ['2030-05-10', '2030-05-13', '2030-05-16'],
    ],
    [
      'a first leg on the day of the second',
      trip('2030-05-01', '2030-05-04'),
      '1',
      { depDate: '2030-05-04' },
      ['2030-05-04', '2030-05-04', ''],
    ],
    [
      'a second leg that passes the third',
      trip('2030-05-01', '2030-05-04', '2030-05-07'),
      '2',
      { sDate: '2030-05-08' },
      ['2030-05-01', '2030-05-08', '2030-05-11'],
    ],
    [
      'a second leg that passes the day that an undated third one gets',
      trip('2030-05-01', '', ''),
      '2',
      { sDate: '2030-05-10' },
      ['2030-05-01', '2030-05-10', '2030-05-13'],
    ],
    [
      'an earlier second leg',
      trip('2030-05-01', '2030-05-04', '2030-05-07'),
      '2',
      { sDate: '2030-05-02' },
      ['2030-05-01', '2030-05-02', '2030-05-07'],
    ],
    [
      'a third leg dated before the second one',
      trip('2030-05-01', '', ''),
      '3',
      { tDate: '2030-05-02' },
      ['2030-05-01', '2030-05-02', '2030-05-02'],
    ],
    [
      'a third leg before the first one',
      trip('2030-05-05', '', ''),
      '3',
      { tDate: '2030-05-02' },
      ['2030-05-05', '2030-05-08', '2030-05-11'],
    ],
  ])('keep the legs in order: %s', (_, search, index, dates, expected) => {
    expect(choose(search, index, dates)).toEqual(expected)
  })

  it('give a later departure a later way back, and an undated second leg its first date', () => {
    const search = trip('2030-05-01')
    search.index = ROUND_TRIP
    // The empty `returnDate` keeps the old way back, which now lies before the departure and so
    // moves to three days after it, across the turn of the year.
    expect(choose(search, '0', { depDate: '2030-12-30', returnDate: '' })).toEqual([
      '2030-12-30',
      '2031-01-02',
      '',
    ])
    expect(search.returnDate).toBe('2031-01-02')
  })
})
