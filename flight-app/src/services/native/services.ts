import { hostModule } from '@engine/host-module'
import type { Customer, NativeModule } from '@engine/host-modules'
import { member } from '@flight/api'
import { getUserBasicInfo, parseStored } from '../localstorage'

export interface LoginAnswer {
  loginStatus: 'LOGIN_SUCCESS' | 'LOGIN_FAILED' | 'LOGIN_CANCEL' | 'NOT_AVAILABLE'
  nickname?: string
  figureurl?: string
  openid?: string
}

/** Blanks part the dates, and `firstName` is the family name. */
export interface PassportAnswer {
  number?: string
  expiryDate?: string
  birthDate?: string
  issuePlace?: string
  issuePlaceOriginal?: string
  firstName?: string
  lastName?: string
  middleName?: string
  country?: string
  gender?: string
}

export interface ShareRequest {
  shareType: number
  url: string
  title?: string
  content?: string
  iconUrl?: string
}

const host = hostModule('nativeModule')

/** What the host answers; the empty text when it does not offer the method. */
function ask<Answer>(name: keyof NativeModule, ...args: unknown[]): Promise<Answer | ''> {
  const method = host[name] as ((...args: unknown[]) => void) | undefined
  return new Promise((resolve) => (method ? method(...args, resolve) : resolve('')))
}

/** Fails with the empty text when the answer is no JSON text. */
async function askRecord<Answer>(name: keyof NativeModule): Promise<Answer> {
  const answer = await ask<string>(name)
  try {
    return JSON.parse(answer) as Answer
  } catch {
    throw ''
  }
}

export const qqLogin = () => askRecord<LoginAnswer>('qqLogin')
export const wxLogin = () => askRecord<LoginAnswer>('wxLogin')
export const ppRecognize = () => askRecord<PassportAnswer>('passportRecognize')

/** The host's customer service, where the member need not say again who is asking. */
export async function openCustomerPage() {
  const member = parseStored(await getUserBasicInfo()) || {}
  const customer: Customer = {
    token: member.token ?? '',
    nickename: member.nickName ?? '',
    cellphone: member.mobile ?? '',
    email: member.email ?? '',
  }
  host.openCustomerPage?.(customer)
}

export const openCustomerFeedback = () => host.openCustomerFeedback?.()
export const makeCall = (phone: number) => host.makeCall?.(phone)

/** The host sends the member's new picture to the gateway itself. It answers "success" or a message. */
export const uploadImg = (type: 'camera' | 'photo', guid: string, token: string) =>
  ask<string>('uploadImg', type, member.uploadImg(guid), guid, token)

/** Takes what the gateway answered to `topay`. "success" means paid. */
export const openPayment = (order: unknown) => ask<string>('openPayment', order)

/** Answers with the catalogue key of a message. */
export const openShare = ({ shareType, url, title, content, iconUrl }: ShareRequest) =>
  ask<string>('openShare', shareType, url, title, content, iconUrl)

/** Takes JSON text. The answer is JSON text on Android and a record elsewhere. */
export const openDatePicker = (request: string) =>
  ask<string | { selectDate?: string[] }>('datePicker', request)

export const checkNetWorkStatus = () => ask<{ status: string }>('checkNetWorkStatus')
export const imageViewer = (pictures: string[]) => host.imageViewer?.(pictures)

/** Customer service for a member whom the host knows by itself. */
export const openCustomerPageCallback = () => host.openCustomerPageCallback?.()
