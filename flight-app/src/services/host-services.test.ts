// @vitest-environment happy-dom
import type { HostBridge } from '@engine/bridge'
import { beforeEach, describe, expect, it } from 'vitest'
import EventService from './event/service'
import GrowingIOService from './growingIO/service'
import { setUserBasicInfo } from './localstorage'
import * as native from './native/services'
import TalkingDataService from './talkingData/service'
import UmengService from './umeng/service'

const calls: unknown[][] = []

/** A host with these methods, each with its answer. */
function offer(answers: Record<string, unknown>) {
  const method: HostBridge['method'] = (_page, _module, name) => {
    if (!(name in answers)) return undefined
    return (...args) => {
      calls.push([name, ...args.filter((value) => typeof value !== 'function')])
      const callback = args.at(-1)
      if (typeof callback === 'function') callback(answers[name])
    }
  }
  window.hostBridge = { method } as HostBridge
}

beforeEach(() => {
  localStorage.clear()
  calls.length = 0
})

describe('the host', () => {
  it.each([
    [undefined, { token: '', nickename: '', cellphone: '', email: '' }],
    ['' as const, { token: '', nickename: '', cellphone: '', email: '' }],
    [
      { token: 't', nickName: 'San', mobile: '138', email: null, avatar: 'a' },
      { token: 't', nickename: 'San', cellphone: '138', email: '' },
    ],
  ])('opens its customer service for the member %o', async (member, customer) => {
    offer({ openCustomerPage: undefined })
    if (member !== undefined) setUserBasicInfo(member)
    await native.openCustomerPage()
    expect(calls).toEqual([['openCustomerPage', customer]])
  })

  it('answers with records, texts or, where it cannot, with nothing', async () => {
    offer({ passportRecognize: '{"birthDate":"1990 01 31"}', qqLogin: '', uploadImg: 'too large' })
    expect(await native.ppRecognize()).toEqual({ birthDate: '1990 01 31' })
    await expect(native.qqLogin()).rejects.toBe('')
    await expect(native.wxLogin()).rejects.toBe('')
    expect(await native.uploadImg('photo', 'me', 'token')).toBe('too large')
    expect(calls.at(-1)![2]).toMatch(/\/avatar\/me\/upload$/)
    expect(await native.openPayment({})).toBe('')
  })

  it('hears the events, each in its own way', () => {
    offer({
      mobEventClick: undefined,
      mobEventLabelClick: undefined,
      mobEventMapClick: undefined,
      onFlightEvent: undefined,
    })
    UmengService.mobEventMapClick('summary_page', 'from_booking')
    GrowingIOService.mobEventMapClick('booking_page')
    GrowingIOService.mobEventClick(5)
    EventService.mobEventClick(5)
    EventService.mobEventClick('TimelineAI_Click')
    TalkingDataService.onFlightEvent('findFlights')
    expect(calls).toEqual([
      ['mobEventLabelClick', 'summary_page', 'from_booking'],
      ['mobEventMapClick', 'booking_page', '', ''],
      ['mobEventClick', 5],
      ['mobEventClick', 'TimelineAI_Click'],
      ['onFlightEvent', 'findFlights'],
    ])
  })
})
