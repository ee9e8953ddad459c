/*
 * Fetches the member's points and awards from the gateway and exchanges points for awards. An
 * exchange takes two calls: `exchangeAward` answers with what was gained and a contact, then
 * `exchangeConfirm` sends a contact with a `recordId`, or gives the award up. The query of points
 * is a GET with its page in the address; the others post a record.
 */
import { riceCarnival } from '@flight/api'
import { get, post } from '../common/services'

export interface PointsTransaction {
  description: string
  /** Points, below 0 for what was spent. */
  amount: number
  createdDate: string
}

export interface AwardsRequest {
  currency: string
  lang: string
  /** One kind, in upper case. */
  trophyType: string[]
  length: number
  start: number
  recordId?: string
}

export interface AwardRecord {
  recordId: string
  gameType: 'ROULETTE' | 'EXCHANGE'
  trophyType: string
  trophyName: string
  trophyRemark: string
  instruction: string
  allocateAtStr: string
  usableStateStr: string
  contactName: string
  phoneNum: string
}

export interface Award {
  id: string
  type: 'COUPON' | 'FLIGHT' | 'FLIGHT_SIMPLE' | 'HOTEL' | 'HOTEL_SIMPLE' | 'GIFT'
  name: string
  remark: string
  worth: number
  resultPrompt: string
  /** Milliseconds. */
  remainTime: number
  /**
   * Both are optional whatever `type` says, so test for them before reading.
   */
  flight?: { departPlace: string; destination: string; tripTypeStr: string }
  hotel?: { name: string; city: string; star: string; countStr: string }
}

/**
 * One shape for both directions: `exchangeAward` answers with it as `contactInfo`, and
 * `exchangeConfirm` takes its fields at the top level of the request.
 */
export interface AwardContact {
  contactName: string
  phoneNum: string
  address: string
}

/** Pages count from 0. */
export const queryRecord = (pageNumber: number, pageSize: number) =>
  get<{ transactions: PointsTransaction[]; count: number }>(
    `${riceCarnival.queryRecord}?pageNumber=${pageNumber}&pageSize=${pageSize}`,
    true,
  )

export const queryAward = (req: AwardsRequest) =>
  post<{ data: AwardRecord[]; totalSize: number }>(riceCarnival.queryAward, req, true)

export const exchangeAward = (req: { currency: string; lang: string; aliasId: string; free: boolean }) =>
  post<{ data: { resume: boolean; contactInfo: AwardContact; gainTrophies: Award[] } }>(
    riceCarnival.exchangeAward,
    req,
    true,
  )

/** `cancel` gives the award up. */
export const exchangeConfirm = (req: AwardContact & { recordId: string; cancel: boolean }) =>
  post(riceCarnival.exchangeConfirm, req, true)
