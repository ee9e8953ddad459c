import { apiGatewayHost, apiGatewayHost2 } from '@hotel/constants/constants'
import { deletionAnswer } from '@toolkit/deletion'
import { isRecord } from '@toolkit/shapes'
import type {
  CashbackEntry,
  CouponOffer,
  CouponSummary,
  MemberContact,
  VerifiedRate,
} from './booking-records'
import type { ResultAnswer } from './records'
import { ask, encoded, send, tracked, type Call } from './request'

const JSON_CONTENT = { 'Content-Type': 'application/json' }

const ordering = (path: string, body: object): Call => ({
  base: apiGatewayHost,
  path,
  body,
  tokenOver: null,
  isTracked: true,
})

const ofMember = (memberId: string, path: string, memberToken: string): Call => ({
  path: encoded`/api-member-service-auth-v2/api/v1/member/${memberId}` + path,
  memberToken,
})

/** The gateway's operations for a booking and for the member's own data. Most fail with the failed answer's body. */
export const bookingOperations = {
  verifyPrice: (request: object) =>
    ask<VerifiedRate>(ordering('/api-combo-selling-public/booking/priceVerification', request)),

  validateOrder: (order: object, memberToken: string) =>
    ask<ResultAnswer<{ warningMessage: string }>>({
      ...ordering('/api-combo-selling-auth/booking/validateOrder', order),
      memberHeader: 'X-Authenticated-Userid',
      memberToken,
    }),

  createOrder: (order: object, memberToken: string) =>
    ask<ResultAnswer<{ result: { comboOrderId?: string } }>>({
      ...ordering('/api-combo-selling-auth/booking/createOrder', order),
      memberToken,
    }),

  getHotelCoupon: (request: object, memberToken: string) =>
    ask<ResultAnswer<CouponOffer>>({
      path: '/api-combo-selling-auth/booking/listCoupons',
      body: request,
      headers: { source: 'APP', 'Version-Name': '4.1' },
      memberToken,
    }),

  getAllHotelCoupon: (memberToken: string, memberId: string) =>
    ask<CouponSummary>({
      path: '/api-coupon-system/hotel/coupon/static',
      headers: { ...JSON_CONTENT, source: 'APP', guid: memberId },
      memberToken,
    }),

  mobileVerification: (request: { areaCode: string; mobile: string }) =>
    ask<ResultAnswer>(tracked('/api-appapi-new-open/V3/mobile/validate', request)),

  emailVerification: (request: { email: string }) =>
    ask<ResultAnswer>(tracked('/api-appapi-new-open/V3/email/validate', request)),

  getContacts: (memberId: string, memberToken: string) =>
    ask<ResultAnswer<{ result: MemberContact[] }>>({
      ...ofMember(memberId, '/contacts', memberToken),
      headers: { guid: memberId },
    }),

  getContact: (memberId: string, contactId: string, memberToken: string) =>
    ask<ResultAnswer<{ result: MemberContact }>>({
      ...ofMember(memberId, encoded`/contact/${contactId}`, memberToken),
      headers: { guid: memberId },
    }),

  async deleteContact(memberId: string, contactId: string, memberToken: string): Promise<ResultAnswer> {
    const response = await send({
      ...ofMember(memberId, encoded`/contact/${contactId}`, memberToken),
      method: 'DELETE',
    })
    const answer = deletionAnswer(response)
    if (!response.ok || !isRecord(answer)) throw response.data
    return answer as ResultAnswer
  },

  addContact: (memberId: string, contact: MemberContact, memberToken: string) =>
    ask<ResultAnswer<{ result: MemberContact }>>({
      ...ofMember(memberId, '/contact', memberToken),
      body: contact,
    }),

  setPrimaryContact: (memberId: string, contactId: string, memberToken: string) =>
    ask<ResultAnswer>({
      ...ofMember(memberId, encoded`/contact/${contactId}/primary`, memberToken),
      body: {},
    }),

  cancelPrimaryContact: (memberId: string, contactId: string, memberToken: string) =>
    ask<ResultAnswer>({
      ...ofMember(memberId, encoded`/contact/${contactId}/cancel`, memberToken),
      body: {},
    }),

  getTravelers: <Traveller>(memberId: string, memberToken: string) =>
    ask<ResultAnswer<{ result: Traveller[] }>>(ofMember(memberId, '/passengers', memberToken)),

  /** Never fails: anything but a list tells that there is no statement. */
  async listcash(memberId: string) {
    const path = encoded`/api-cashback/listcash?memberId=${memberId}`
    const { data } = await send({ base: apiGatewayHost2, path, headers: JSON_CONTENT })
    return data as CashbackEntry[] | object | undefined
  },

  balance: (request: { memberId: string }) =>
    ask<{ balance?: number }>({ base: apiGatewayHost2, path: '/api-cashback/balance', body: request }),

  searchCashBack: (request: object) =>
    ask<ResultAnswer<{ expectedCashBack: number }>>({
      base: apiGatewayHost2,
      path: '/api-combo-selling-public/booking/searchCashBack',
      body: request,
    }),

  invoiceSwitch: (request: object) =>
    ask<ResultAnswer<{ show: boolean }>>(tracked('/api-meta-booker-open/invoice/switch', request)),
}
