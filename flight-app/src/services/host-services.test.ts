// @vitest-environment happy-dom
import { startHost } from '@engine/testing'
import { beforeEach, describe, expect, it } from 'vitest'
import EventService from './event/service'
import GrowingIOService from './growingIO/service'
import { setUserBasicInfo } from './localstorage'
import * as native from './native/services'
import TalkingDataService from './talkingData/service'
import UmengService from './umeng/service'

// The `undefined` row below stores no member, so it needs a storage without one from an earlier
// case.
beforeEach(() => localStorage.clear())

describe('the host', () => {
  // The last row shows the mapping: `nickName` goes out as `nickename` and `mobile` as
  // `cellphone`, a null `email` becomes the empty text, and `avatar` is left out.
  it.each([
    [undefined, { token: '', nickename: '', cellphone: '', email: '' }],
    ['' as const, { token: '', nickename: '', cellphone: '', email: '' }],
    [
      { token: 't', nickName: 'San', mobile: '138', email: null, avatar: 'a' },
      { token: 't', nickename: 'San', cellphone: '138', email: '' },
    ],
  ])('opens its customer service for the member %o', async (member, customer) => {
    const calls = startHost({ 'nativeModule.openCustomerPage': undefined })
    if (member !== undefined) setUserBasicInfo(member)
    await native.openCustomerPage()
    expect(calls).toEqual([['nativeModule.openCustomerPage', customer]])
  })

  it('answers with records, texts or, where it cannot, with nothing', async () => {
    // `wxLogin` and `openPayment` have no answer here. The login then rejects with the empty text,
    // just as `qqLogin` does for an empty answer, while the payment resolves to it.
    const calls = startHost({
      'nativeModule.passportRecognize': '{"birthDate":"1990 01 31"}',
      'nativeModule.qqLogin': '',
      'nativeModule.uploadImg': 'too large',
    })
    expect(await native.ppRecognize()).toEqual({ birthDate: '1990 01 31' })
    await expect(native.qqLogin()).rejects.toBe('')
    await expect(native.wxLogin()).rejects.toBe('')
    expect(await native.uploadImg('photo', 'me', 'token')).toBe('too large')
    // A recorded call starts with the method's name, so index 2 is the second argument. The upload
    // has to be the latest call at this point.
    expect(calls.at(-1)![2]).toMatch(/\/avatar\/me\/upload$/)
    expect(await native.openPayment({})).toBe('')
  })

  it('hears the events, each in its own way', () => {
    const calls = startHost({
      'eventModule.mobEventClick': undefined,
      'eventModule.mobEventLabelClick': undefined,
      'eventModule.mobEventMapClick': undefined,
      'nativeModule.onFlightEvent': undefined,
    })
    UmengService.mobEventMapClick('summary_page', 'from_booking')
    GrowingIOService.mobEventMapClick('booking_page')
    GrowingIOService.mobEventClick(5)
    EventService.mobEventClick(5)
    EventService.mobEventClick('TimelineAI_Click')
    TalkingDataService.onFlightEvent('findFlights')
    // Two services get the id 5, but it is expected once: `GrowingIOService` passes it on, and
    // `EventService` sends only the named event. The Umeng map click arrives as a label click, and
    // the two empty texts are the defaults of `GrowingIOService.mobEventMapClick`.
    expect(calls).toEqual([
      ['eventModule.mobEventLabelClick', 'summary_page', 'from_booking'],
      ['eventModule.mobEventMapClick', 'booking_page', '', ''],
      ['eventModule.mobEventClick', 5],
      ['eventModule.mobEventClick', 'TimelineAI_Click'],
      ['nativeModule.onFlightEvent', 'findFlights'],
    ])
  })
})
