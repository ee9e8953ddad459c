/*
 * Keeps each member's points, awards and holds in memory, so they last only as long as the
 * process. The balance isn't stored but summed from the transactions, and everything that changes
 * it goes through `book`. All access starts with `accountOf`, which opens an account on first use
 * and gives back the points of holds that have run out. `takeAward` books the cost and opens a
 * hold; `settleAward` then turns it into an award or returns the points.
 */
import { kindOf, loungeOffer, type AwardKind, type AwardOffer } from './awards'
import { awardCoupon } from './member-coupons'
import { hasSampleData } from './members'
import type { Name } from './places'
import type { Purchase } from './purchases'

export const DAY = 86_400_000
export const HOLD_TIME = 15 * 60_000

export interface AwardContact {
  contactName: string
  phoneNum: string
  address: string
}

export interface PassHolder {
  lastName: string
  firstName: string
  countryCode: string
  phoneNum: string
}

export interface WonAward extends Partial<AwardContact> {
  id: string
  kind: AwardKind
  name: string
  remark: string
  /** In milliseconds, as all moments here. */
  at: number
  /** Missing for the prize of a draw. */
  aliasId?: string
  /**
   * `visits` is what was bought and counts against the stock, while `visitsLeft` is what can still
   * be used.
   */
  pass?: PassHolder & { visits: number; visitsLeft: number }
}

/** An award that is paid for and waits for the member's contact details. */
interface Hold {
  id: string
  /**
   * Compared by identity, so the same offer must be the same object from one request to the next.
   */
  offer: AwardOffer
  until: number
}

/** Transactions and awards stand with the newest first. */
interface Account {
  transactions: { description: Name; points: number; at: number }[]
  awards: WonAward[]
  holds: Hold[]
}

const accounts = new Map<string, Account>()
let lastId = 700_000

/**
 * One counter serves all accounts, for holds as well as awards; the first id is "700001".
 */
const newId = () => String(++lastId)

export const sampleHolder: PassHolder = {
  lastName: 'ZHANG',
  firstName: 'WEI',
  countryCode: '86',
  phoneNum: '13800138000',
}

const bookingNames: Record<Purchase['source'], Name> = {
  flights: { ZH: '购买机票', EN: 'Flight booking' },
  hotel: { ZH: '预订酒店', EN: 'Hotel booking' },
}

const sampleEarnings: [Name, points: number][] = [
  [{ ZH: '每日签到', EN: 'Daily check-in' }, 1.5],
  [bookingNames.flights, 320],
  [{ ZH: '幸运转盘', EN: 'Lucky wheel' }, -20],
  [bookingNames.hotel, 180],
  [{ ZH: '分享行程', EN: 'Shared a trip' }, 10],
  [{ ZH: '邀请好友', EN: 'Invited a friend' }, 200],
]

const samplePrizes: [daysAgo: number, AwardKind, name: string, remark: string][] = [
  [24, 'GIFT', '行李牌', '皮质，两枚装'],
  [96, 'CASHBACK', '20元返现', ''],
  [168, 'GIFT', '旅行收纳七件套', ''],
]

function book({ transactions }: Account, description: Name, points: number, at = Date.now()) {
  transactions.unshift({ description, points, at })
  // Sorting is needed because `at` can lie in the past, for sample data and for holds that ran
  // out. The sort is stable, so of two entries with the same moment the one booked last stands
  // first.
  transactions.sort((one, other) => other.at - one.at)
}

/**
 * Books the cost and adds the pass without checking stock or balance; `buyPass` does that first.
 */
function addPass(account: Account, holder: PassHolder, visits: number, at = Date.now(), visitsLeft = visits) {
  const { aliasId, name, cost } = loungeOffer
  const pass = { ...holder, visits, visitsLeft }
  const award: WonAward = { id: newId(), kind: 'LOUNGE', aliasId, name, remark: `${visits}人次`, at, pass }
  book(account, { ZH: '兑换机场休息室', EN: 'Lounge pass' }, -visits * cost, at)
  account.awards.unshift(award)
  return award
}

function furnish(account: Account) {
  const ago = (days: number) => Date.now() - days * DAY
  // Goes round the six sample earnings seven times. One round adds up to 691.5 points, so 42
  // entries make 4840.5 before the passes are paid. The oldest lies 41 × 12.3, about 504 days
  // back.
  for (let count = 0; count < 42; count += 1) {
    const [description, points] = sampleEarnings[count % sampleEarnings.length]!
    book(account, description, points, ago(count * 12.3))
  }
  addPass(account, sampleHolder, 1, ago(400))
  addPass(account, { ...sampleHolder, lastName: 'LI', firstName: 'NA' }, 2, ago(120), 1)
  addPass(account, sampleHolder, 1, ago(20))
  for (const [days, kind, name, remark] of samplePrizes) {
    // For anything but a gift this is `false`, and spreading that below adds no fields.
    const contact = kind === 'GIFT' && { contactName: '张伟', phoneNum: sampleHolder.phoneNum }
    account.awards.push({ id: newId(), kind, name, remark, at: ago(days), ...contact })
  }
}

function release(account: Account, hold: Hold, at = Date.now()) {
  const { name, englishName, cost } = hold.offer
  // Puts a new array in place instead of changing the old one, so that `accountOf` can release
  // holds while it loops over them.
  account.holds = account.holds.filter((other) => other !== hold)
  book(account, { ZH: `退还：${name}`, EN: `Returned: ${englishName}` }, cost, at)
}

export function accountOf(guid: string) {
  let account = accounts.get(guid)
  if (!account) {
    accounts.set(guid, (account = { transactions: [], awards: [], holds: [] }))
    if (hasSampleData(guid)) furnish(account)
  }
  // No timer ends a hold; it lapses when the account is next looked at. The return is booked at
  // the moment when the time ran out, not at the moment of looking.
  for (const hold of account.holds) if (hold.until < Date.now()) release(account, hold, hold.until)
  return account
}

export const pointsOf = (guid: string) =>
  accountOf(guid).transactions.reduce((sum, { points }) => sum + points, 0)

export function creditPoints(guid: string, points: number, source: Purchase['source']) {
  // Zero points leave no entry in the list.
  if (points) book(accountOf(guid), bookingNames[source], points)
}

/**
 * The stock is counted per member: each starts with the whole of it, and bought visits stay
 * deducted after they are used. A member with sample data has already taken 1 + 2 + 1 = 4.
 */
export const loungeStock = (guid: string) =>
  accountOf(guid).awards.reduce((stock, { pass }) => stock - (pass?.visits ?? 0), loungeOffer.stock)

export type PointsRefusal = 'soldOut' | 'limit' | 'tooFewPoints'

/**
 * Gives the new award, or a string that names the refusal. Stock is checked before points, so a
 * member who lacks both hears 'soldOut'. `visits` has to arrive as a positive whole number.
 */
export function buyPass(guid: string, holder: PassHolder, visits: number): WonAward | PointsRefusal {
  if (visits > loungeStock(guid)) return 'soldOut'
  if (visits * loungeOffer.cost > pointsOf(guid)) return 'tooFewPoints'
  return addPass(accountOf(guid), holder, visits)
}

/**
 * Books no points, since they were paid when the hold began. The award keeps the id of the hold.
 */
function win(account: Account, hold: Hold, contact?: AwardContact) {
  const { id, offer } = hold
  const { aliasId, name, remark } = offer
  account.holds = account.holds.filter((other) => other !== hold)
  account.awards.unshift({ id, kind: kindOf(offer), aliasId, name, remark, at: Date.now(), ...contact })
}

/** An award that is held has been paid for. */
export const isTooDear = (guid: string, offer: AwardOffer) =>
  offer.cost > pointsOf(guid) && accountOf(guid).holds.every((hold) => hold.offer !== offer)

/** Pays for an award. A coupon is the member's at once; anything else is held for a while. */
export function takeAward(guid: string, offer: AwardOffer): (Hold & { resume: boolean }) | PointsRefusal {
  const account = accountOf(guid)
  // Asking again for an offer that is still held gives the same hold with its old deadline, and
  // nothing is paid twice.
  const running = account.holds.find((hold) => hold.offer === offer)
  if (running) return { ...running, resume: true }
  // An offer with a limit of 0 counts as sold out; otherwise the limit is how many of it one
  // member may have.
  if (!offer.limit) return 'soldOut'
  if (account.awards.filter(({ aliasId }) => aliasId === offer.aliasId).length >= offer.limit) return 'limit'
  if (isTooDear(guid, offer)) return 'tooFewPoints'

  const hold = { id: newId(), offer, until: Date.now() + HOLD_TIME }
  book(account, { ZH: `兑换：${offer.name}`, EN: `Redeemed: ${offer.englishName}` }, -offer.cost)
  account.holds.push(hold)
  // A coupon needs no contact details, so its hold is closed in the same call. The caller still
  // receives the hold's data, with the id that the award now has.
  if (offer.type === 'COUPON') {
    awardCoupon(guid, { ZH: offer.name, EN: offer.englishName }, offer.worth)
    win(account, hold)
  }
  return { ...hold, resume: false }
}

/** Without contact details the award is given up. False when it isn't held any more. */
export function settleAward(guid: string, id: unknown, contact?: AwardContact) {
  // Lapsed holds are released here first. Details that come after the 15 minutes therefore find no
  // hold and give false, with the points already returned.
  const account = accountOf(guid)
  const hold = account.holds.find((held) => held.id === id)
  if (!hold) return false
  if (contact) win(account, hold, contact)
  else release(account, hold)
  return true
}
