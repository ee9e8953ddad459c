/*
 * Checks the date helpers against the time zone of the machine, which is swapped through the TZ
 * variable. Calendar dates must come out the same in zones on both sides of UTC, while the
 * variants for the phone must follow the local day. Unreadable dates have to give undefined.
 */
import { afterEach, describe, expect, it, vi } from 'vitest'
import { addDate, addDateNoUTC, dateStrToMin, format, getYYYYMMDDFormat } from './dateTool'

// Without this the zone of one test would carry over into the next.
afterEach(() => void vi.unstubAllEnvs())

describe.each(['Asia/Shanghai', 'America/New_York', 'Pacific/Kiritimati'])('in %s', (zone) => {
  it('keeps a calendar date on its day', () => {
    vi.stubEnv('TZ', zone)
    expect(addDate('2019-12-30', 3)).toBe('2020-01-02')
    expect(addDate('2020-02-28', 1)).toBe('2020-02-29')
    expect(addDate('2020-03-01', -1)).toBe('2020-02-29')
    // Read as midnight UTC, this date is still the 6th in New York, so local fields would give the
    // wrong day.
    expect(format('1990-03-07', 'yyyy-MM-dd')).toBe('1990-03-07')
    expect(format('1990-03-07', 'yyyy.M.d')).toBe('1990.3.7')
  })

  it('measures the time between two wall clocks', () => {
    vi.stubEnv('TZ', zone)
    expect(dateStrToMin('2019-05-01 10:30') - dateStrToMin('2019-05-01 08:45')).toBe(105)
    // The 59 seconds are dropped: ten minutes before midnight and ten after it make 20.
    expect(dateStrToMin('2019-06-01 00:10:59') - dateStrToMin('2019-05-31 23:50')).toBe(20)
    // The clocks of New York are put forward in this night.
    expect(dateStrToMin('2019-03-10 06:00') - dateStrToMin('2019-03-09 22:00')).toBe(480)
  })
})

it('tells the date of a moment in UTC and on the phone', () => {
  vi.stubEnv('TZ', 'Asia/Shanghai')
  // Shanghai is eight hours ahead, so it is already half past midnight on May 1 there.
  const moment = new Date('2019-04-30T16:30:05.007Z')
  expect(addDate(moment, 0)).toBe('2019-04-30')
  expect(addDateNoUTC(moment, 0)).toBe('2019-05-01')
  expect(addDateNoUTC(moment, 3)).toBe('2019-05-04')
  expect(getYYYYMMDDFormat(moment)).toBe('20190430')
  // April lies in quarter 2, and S gives the 7 milliseconds unpadded. The second yyyy stays as
  // text because the year was already filled in at yy.
  expect(format(moment, 'yy/M/d hh:mm:s q S yyyy')).toBe('19/4/30 16:30:5 2 7 yyyy')
})

// Null must not be read as the number 0, which would be a valid date in 1970.
it.each(['', null, undefined, 'soon'])('gives no text for the date %s', (date) => {
  expect(addDate(date, 1)).toBeUndefined()
  expect(addDateNoUTC(date, 1)).toBeUndefined()
  expect(format(date, 'yyyy')).toBeUndefined()
})
