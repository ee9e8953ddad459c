/*
 * Answers the requests of a points programme: its transactions, its award records, the exchange of
 * offers and the purchase and display of lounge passes. The member handlers read the account that
 * accountOf gives for the guid, and leave taking, settling and buying to takeAward, settleAward
 * and buyPass. An offer takes two calls: game/join obtains a hold that runs until a set moment,
 * and game/confirm settles an award with contact details or cancels it. A lounge pass takes one
 * call, and the recordId it returns is what the lounge record is looked up by. Refusals to members
 * travel as a resultCode in the body, while the QR code route sets the HTTP status itself.
 */
import QRCode from 'qrcode'
import { HttpAnswer, type Routes } from '../service'
import { awardOffers, deliveries, kindOf, loungeOffer } from '../world/awards'
import { homeTimeText } from '../world/clock'
import { hasSampleData } from '../world/members'
import {
  accountOf,
  buyPass,
  DAY,
  isTooDear,
  loungeStock,
  pointsOf,
  sampleHolder,
  settleAward,
  takeAward,
  type WonAward,
} from '../world/points'
import { forMember } from '../world/sessions'

/** Points travel as hundred-millionths. */
const POINT = 100_000_000
/**
 * Counted in bytes of UTF-8, not in characters, so a Chinese character uses up three of them.
 */
const LONGEST_CODE = 1000

/**
 * The strings that takeAward and buyPass return on failure serve directly as keys here, so a new
 * reason there needs an entry here.
 */
const refusals = {
  soldOut: { resultCode: 4000, errorDescription: '该兑换已被抢光' },
  limit: { resultCode: 4101, errorDescription: '兑换次数已用完' },
  tooFewPoints: { resultCode: 4102, errorDescription: '航粒不足' },
  input: { resultCode: 411, errorDescription: '请检查填写的信息' },
  unknown: { resultCode: 404, errorDescription: '该兑换不存在或已过期' },
}

const success = (data: unknown) => ({ resultCode: 200, data })
/**
 * Anything that isn't a string becomes '', so a missing field, a blank one and a number all fail
 * the same check for emptiness.
 */
const text = (value: unknown) => (typeof value === 'string' ? value.trim() : '')
/**
 * hasExpired compares these ten characters as strings, which works only while homeTimeText puts
 * the year first, then month and day.
 */
const day = (at: number) => homeTimeText(at).slice(0, 10)

/** The day of the exchange counts as the first one. */
const lastDay = (at: number) => day(at + (loungeOffer.validDays - 1) * DAY)
/**
 * Compares days, not moments, so a pass holds until its last day is over. If validDays were 30, a
 * pass bought on 1 March would have 30 March as its last day and count as expired from 31 March.
 */
const hasExpired = ({ at }: WonAward) => lastDay(at) < day(Date.now())

/**
 * Awards without a pass have no state to show. Expiry is tested before the visits, so a pass that
 * is both expired and used up reads as expired.
 */
function passState(award: WonAward) {
  if (!award.pass) return ''
  if (hasExpired(award)) return '已过期'
  return award.pass.visitsLeft ? '可使用' : '已用完'
}

/**
 * An aliasId marks an award as exchanged for; one without it is reported as won at roulette.
 * Missing contact details become '' because JSON would drop undefined fields.
 */
const awardRecord = (award: WonAward) => ({
  recordId: award.id,
  gameType: award.aliasId ? 'EXCHANGE' : 'ROULETTE',
  trophyType: award.kind,
  trophyName: award.name,
  trophyRemark: award.remark,
  instruction: `<p><b>${award.name}</b></p><p>${deliveries[award.kind]}</p><p>奖品不可转让，不可折现。</p>`,
  allocateAtStr: day(award.at),
  usableStateStr: passState(award),
  contactName: award.contactName ?? '',
  phoneNum: award.phoneNum ?? '',
})

export const routes: Routes = {
  'GET /api-bookkeeper-auth/transactions': forMember(({ guid }, { query }) => {
    // A missing, zero or unreadable pageSize falls back to 20.
    const size = Number(query.get('pageSize')) || 20
    // Pages count from 0: pageNumber 2 with a pageSize of 20 starts at entry 40 and ends before
    // 60. The count in the answer stays that of all transactions.
    const start = (Number(query.get('pageNumber')) || 0) * size
    const { transactions } = accountOf(guid)
    return {
      resultCode: 200,
      count: transactions.length,
      transactions: transactions.slice(start, start + size).map(({ description, points, at }) => ({
        description: description[query.get('lang') === 'EN' ? 'EN' : 'ZH'],
        amount: points * POINT,
        createdDate: homeTimeText(at),
      })),
    }
  }),

  'POST /api-rice-carnival-auth/join/queryRecord': forMember(({ guid }, { body }) => {
    // The body may carry one kind or a list of them; flat turns both into a list.
    const kinds = [body.trophyType].flat()
    // Unlike pageNumber above, start is an offset in records. It applies after the filter by kind,
    // and so does totalSize.
    const start = Number(body.start) || 0
    const awards = accountOf(guid).awards.filter(({ kind }) => kinds.includes(kind))
    const page = awards.slice(start, start + (Number(body.length) || 20))
    return { ...success(page.map(awardRecord)), totalSize: awards.length }
  }),

  'POST /api-rice-carnival-auth/game/join': forMember(({ guid, mobile }, { body }) => {
    const offer = awardOffers.find(({ aliasId }) => aliasId === body.aliasId)
    if (!offer) return refusals.unknown
    // The result is either a hold or the key of a refusal, so the string test must come before any
    // field of the hold is read.
    const hold = takeAward(guid, offer)
    if (typeof hold === 'string') return refusals[hold]
    const { type, name, remark, worth, flight, hotel } = offer
    // The form is filled in advance from the first award in the account that has a contact name.
    // Without one, name and address stay empty and the member's own mobile number is offered.
    const {
      contactName = '',
      phoneNum = mobile,
      address = '',
    } = accountOf(guid).awards.find((award) => award.contactName) ?? {}
    // The time left is in milliseconds, measured when the answer is built.
    const delivery = { resultPrompt: deliveries[kindOf(offer)], remainTime: hold.until - Date.now() }
    return success({
      resume: hold.resume,
      contactInfo: { contactName, phoneNum, address },
      gainTrophies: [{ id: hold.id, type, name, remark, worth, flight, hotel, ...delivery }],
    })
  }),

  'POST /api-rice-carnival-auth/game/confirm': forMember(({ guid }, { body }) => {
    const contact = {
      contactName: text(body.contactName),
      phoneNum: text(body.phoneNum),
      address: text(body.address),
    }
    // A cancellation needs no contact. A confirmation needs a name and a phone number, but an
    // empty address passes.
    if (!body.cancel && !(contact.contactName && contact.phoneNum)) return refusals.input
    // An undefined contact is what tells settleAward to cancel.
    return settleAward(guid, body.recordId, body.cancel ? undefined : contact)
      ? { resultCode: 200 }
      : refusals.unknown
  }),

  'POST /api-rice-carnival-auth/exchange/lounge/info': forMember(({ guid, mobile }, { body }) => {
    const { aliasId, name, cost } = loungeOffer
    if (body.aliasId !== aliasId) return refusals.unknown
    const isEnglish = text(body.lang).toUpperCase() === 'EN'
    // Only members with sample data get a holder's name filled in; others receive empty fields.
    const names = hasSampleData(guid) ? sampleHolder : { lastName: '', firstName: '' }
    return success({
      aliasId,
      name,
      remark: '',
      attention: '',
      worth: 200,
      cost: cost * POINT,
      memberFlyRiceRemain: pointsOf(guid) * POINT,
      amount: 1,
      remain: loungeStock(guid),
      unitTitle: isEnglish ? 'Lounge visits' : '休息室点数',
      unitStr: isEnglish ? `${cost} for a visit` : `${cost}航粒/点`,
      expireDateStr: lastDay(Date.now()),
      contactInfo: { ...names, phoneNum: mobile, countryCode: '86' },
    })
  }),

  'POST /api-rice-carnival-auth/exchange/lounge/join': forMember(({ guid }, { body }) => {
    if (body.aliasId !== loungeOffer.aliasId) return refusals.unknown
    const holder = {
      lastName: text(body.lastName),
      firstName: text(body.firstName),
      countryCode: text(body.countryCode),
      phoneNum: text(body.phoneNum),
    }
    // Number accepts '2' as well as 2. A missing amount gives NaN and an empty one 0, and the next
    // check refuses both, as it does 1.5.
    const visits = Number(body.amount)
    if (!Number.isInteger(visits) || visits < 1 || Object.values(holder).includes('')) return refusals.input
    const award = buyPass(guid, holder, visits)
    return typeof award === 'string' ? refusals[award] : success({ recordId: award.id })
  }),

  'POST /api-rice-carnival-auth/exchange/lounge/record': forMember(({ guid }, { body }) => {
    // The search covers only the member's own awards, so another member's recordId gets the same
    // refusal as an unknown one or an award without a pass.
    const award = accountOf(guid).awards.find(({ id }) => id === body.recordId)
    if (!award?.pass) return refusals.unknown
    const { lastName, firstName, countryCode, phoneNum, visits, visitsLeft } = award.pass
    // The same code is shown as text and put into the address of the QR code, so the two must stay
    // equal. The payment amount below is in whole points, unlike the cost in lounge/info.
    const cardCode = `8800310000${award.id}`
    return success({
      recordId: award.id,
      cardCode,
      cardholder: `${lastName} ${firstName}`,
      countryCode,
      phoneNum,
      cardExpire: lastDay(award.at),
      pointNum: visits,
      pointRemain: visitsLeft,
      paymentAmount: visits * loungeOffer.cost,
      orderId: `LG${award.id}`,
      createTime: homeTimeText(award.at),
      expire: hasExpired(award),
      qrCodeUrl: `/exchange/lounge/qrCode?codeStr=${cardCode}`,
      cardIssuerZh: '龙腾出行',
      cardIssuerEn: 'Lounge Network',
    })
  }),

  'GET /api-rice-carnival-open/exchange/lounge/qrCode': async ({ query }) => {
    const code = query.get('codeStr')
    // The text comes straight from the query, so its length is limited before an image is drawn. A
    // missing code and an empty one both get status 400.
    if (!code || Buffer.byteLength(code) > LONGEST_CODE) return new HttpAnswer(400, refusals.input)
    return new HttpAnswer(200, await QRCode.toBuffer(code, { width: 480, margin: 2 }), 'image/png')
  },

  /** For the host's own points page, in whole points. */
  'GET /sample-points': forMember(({ guid }) => ({
    balance: pointsOf(guid),
    awards: awardOffers.map((offer) => ({ ...offer, isTooDear: isTooDear(guid, offer) })),
  })),
}
