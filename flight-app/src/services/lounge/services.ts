import { loungeApi } from '@flight/api'
import { post } from '../common/services'
import type { AwardRecord, AwardsRequest } from '../riceCarnival/services'

export interface LoungeContact {
  lastName: string
  firstName: string
  phoneNum: string
  countryCode: string
}

/** What a lounge pass costs, and what the member has left, in points. */
export interface LoungeOffer {
  aliasId: string
  cost: number
  memberFlyRiceRemain: number
  /** The visits of one pass. */
  amount: number
  remain: number
  unitTitle: string
  unitStr: string
  expireDateStr: string
  name: string
  remark: string
  worth: number
  attention: string
  contactInfo: LoungeContact
}

export interface LoungePass {
  recordId: string
  cardCode: string
  cardholder: string
  countryCode: string
  phoneNum: string
  cardExpire: string
  /** Visits in all and left. */
  pointNum: number
  pointRemain: number
  /** Shown as it comes. */
  paymentAmount: number
  orderId: string
  createTime: string
  expire: boolean
  qrCodeUrl: string
  cardIssuerZh: string
  cardIssuerEn: string
}

/** A pass that was bought with a flight. It comes from the host. */
export interface LoungePassCard {
  cardNo: string
  cardHolder: string
  cardUser: string
  pointNum: number
  pointRemain: number
  /** What the QR picture holds. */
  qrCode: string
  cardIssuerZh: string
  cardIssuerEn: string
  airportNameZH: string
  airportNameEN: string
  expire: boolean
  expireFrom: string
  expireEnd: string
}

export const getLoungeInfo = (data: { aliasId: string; lang?: string }) =>
  post<{ data: LoungeOffer }>(loungeApi.GET_EXCHANGE_LOUNGE_INFO, data, true)

export const exchangeLoungeJoin = (data: LoungeContact & { aliasId: string; lang: string; amount: string }) =>
  post<{ data: { recordId: string } }>(loungeApi.EXCHANGE_LOUNGE_JOIN, data, true)

export const loungeDetail = (data: { recordId: string }) =>
  post<{ data: LoungePass }>(loungeApi.LOUNGE_DETAIL, data, true)

export const loungeDetailList = (data: AwardsRequest) =>
  post<{ data: AwardRecord[]; totalSize: number }>(loungeApi.LOUNGE_DETAIL_LIST, data, true)
