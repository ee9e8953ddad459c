/*
 * Holds in memory the passengers, contacts, addresses and invoice titles that each member has
 * saved. Sample members are given a filled set through `forSampleMembers`; any other guid gets an
 * empty set the first time it is looked up. `travellersOf` hands out the stored object itself, so
 * what a caller changes in it stays changed until the process ends. Records take their guids from
 * one shared counter, which makes the order in which they are built part of the result.
 */
import { forSampleMembers } from './members'

export type DocumentCategory = 'PP' | 'ID' | 'GA' | 'HX' | 'TW' | 'TB' | 'HM'

export interface TravelDocument {
  guid: string
  category: DocumentCategory
  number: string
  issueAt: string
  /**
   * `document` leaves this empty.
   */
  issueDate: string
  /**
   * A day as YYYY-MM-DD, or empty where `document` gets none, as for the identity cards here.
   */
  expiredAt: string
}

/** One record of a kind is the member's own choice. */
export interface Kept {
  guid: string
  primary: boolean
}

export interface Passenger extends Kept {
  /**
   * Both Chinese names may be empty, as for the British sample passenger.
   */
  familyNameZh: string
  givenNameZh: string
  familyName: string
  givenName: string
  middleName: string
  gender: string
  birthday: string
  nationality: string
  credentials: TravelDocument[]
}

export interface Contact extends Kept {
  lastName: string
  firstName: string
  middleName: string
  mobile: string
  areaCode: string
  email: string
  /**
   * The samples fill in `country` alone, with its Chinese and English names joined by a comma.
   */
  address: Record<string, string>
}

export interface PostalAddress extends Kept {
  name: string
  mobile: string
  postcode: string
  province: string
  city: string
  district: string
  address: string
}

export interface ReceiptTitle extends Kept {
  invoiceType: string
  title: string
  /**
   * Empty for the PERSONS sample, like the company and bank fields below.
   */
  tin: string
  companyAddress: string
  companyTel: string
  bankName: string
  bankAccount: string
}

export interface Travellers {
  passengers: Passenger[]
  contacts: Contact[]
  addresses: PostalAddress[]
  invoices: ReceiptTitle[]
}

/**
 * The first guid is R-1001. All kinds of records and all members share the count, so no guid comes
 * twice within a run.
 */
let records = 1000

/** Numbered, so that the records of the sample member keep their guids from start to start. */
export const newGuid = () => `R-${(records += 1)}`

/** A date of that many years from now, so that a child stays a child and a valid passport valid. */
const inYears = (years: number, day: string) => `${new Date().getFullYear() + years}-${day}`

/**
 * One weight for each of the 17 digits that come before the check character.
 */
const WEIGHTS = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2]

/** The last character checks the others; an odd `serial` stands for a man. */
function identityNumber(birthday: string, serial: number) {
  // Six fixed digits, eight of the birthday and three of the serial make 17. The birthday must be
  // YYYY-MM-DD, and a serial above 999 would make the string too long, since padding never
  // shortens.
  const digits = `110101${birthday.replaceAll('-', '')}${String(serial).padStart(3, '0')}`
  const sum = WEIGHTS.reduce((total, weight, index) => total + weight * Number(digits[index]), 0)
  // For 1988-05-12 and serial 31 the sum is 187, which leaves 0 and picks "1". A remainder of 2
  // picks "X", so the number has to stay a string.
  return digits + '10X98765432'[sum % 11]
}

/**
 * Takes a guid at once. Documents written as arguments of `passenger` are built before its body
 * runs, so their guids come before the passenger's own: R-1001 and R-1002, then R-1003 in the
 * first set.
 */
const document = (
  category: DocumentCategory,
  number: string,
  issueAt = 'CN',
  expiredAt = '',
): TravelDocument => ({
  guid: newGuid(),
  category,
  number,
  issueAt,
  issueDate: '',
  expiredAt,
})

type Name = [
  familyNameZh: string,
  givenNameZh: string,
  familyName: string,
  givenName: string,
  middleName?: string,
]

/**
 * Never primary; the one sample who is gets that by spreading the result and setting the flag
 * after it.
 */
function passenger(
  name: Name,
  gender: string,
  birthday: string,
  nationality: string,
  ...credentials: TravelDocument[]
) {
  const [familyNameZh, givenNameZh, familyName, givenName, middleName = ''] = name
  return {
    guid: newGuid(),
    familyNameZh,
    givenNameZh,
    familyName,
    givenName,
    middleName,
    gender,
    birthday,
    nationality,
    primary: false,
    credentials,
  }
}

/**
 * Worked out once, at load, and used for both the birthday and the identity number, so the two
 * agree. The child is seven or eight then, and the infant below is under two on any day of the
 * year.
 */
const childBirthday = inYears(-8, '04-16')
const infantBirthday = inYears(-1, '01-20')

/**
 * A function, not a constant, so that each sample member gets separate objects and guids and one
 * member's edits don't show up for another. Each list has exactly one primary record.
 */
const sampleTravellers = (): Travellers => ({
  passengers: [
    {
      ...passenger(
        ['张', '伟', 'ZHANG', 'WEI'],
        'MALE',
        '1988-05-12',
        'CN',
        document('ID', identityNumber('1988-05-12', 31)),
        document('PP', 'E30012345', 'CN', inYears(6, '05-11')),
      ),
      primary: true,
    },
    passenger(
      ['李', '娜', 'LI', 'NA'],
      'FEMALE',
      '1990-09-03',
      'CN',
      document('ID', identityNumber('1990-09-03', 42)),
      document('PP', 'E30067890', 'CN', inYears(4, '08-30')),
      document('GA', 'C61234567', 'CN', inYears(3, '02-14')),
    ),
    passenger(
      ['张', '小雨', 'ZHANG', 'XIAOYU'],
      'FEMALE',
      childBirthday,
      'CN',
      document('ID', identityNumber(childBirthday, 68)),
      document('PP', 'E30099887', 'CN', inYears(2, '06-01')),
    ),
    passenger(
      ['张', '小川', 'ZHANG', 'XIAOCHUAN'],
      'MALE',
      infantBirthday,
      'CN',
      document('ID', identityNumber(infantBirthday, 77)),
    ),
    passenger(
      ['', '', 'TAYLOR', 'EMMA', 'ROSE'],
      'FEMALE',
      '1985-11-27',
      'GB',
      document('PP', '512345678', 'GB', inYears(5, '10-09')),
    ),
    passenger(
      ['陈', '志明', 'CHAN', 'CHIMING'],
      'MALE',
      '1979-02-08',
      'HK',
      document('HX', 'H0123456701', 'HK', inYears(7, '02-07')),
    ),
    // His passport has run out.
    passenger(
      ['王', '磊', 'WANG', 'LEI'],
      'MALE',
      '1995-07-19',
      'CN',
      document('PP', 'E10055667', 'CN', inYears(-1, '03-31')),
    ),
  ],
  contacts: [
    {
      guid: newGuid(),
      lastName: 'ZHANG',
      firstName: 'WEI',
      middleName: '',
      mobile: '13800138000',
      areaCode: '86',
      email: 'traveller@example.com',
      address: { country: '中国,China' },
      primary: true,
    },
    {
      guid: newGuid(),
      lastName: 'TAYLOR',
      firstName: 'EMMA',
      middleName: 'ROSE',
      mobile: '7700900123',
      areaCode: '44',
      email: 'emma@example.com',
      address: { country: '英国,United Kingdom' },
      primary: false,
    },
  ],
  addresses: [
    {
      guid: newGuid(),
      name: '张伟',
      mobile: '13800138000',
      postcode: '100020',
      province: '北京市',
      city: '北京市',
      district: '朝阳区',
      address: '光华路一号院三号楼1202室',
      primary: true,
    },
    {
      guid: newGuid(),
      name: '李娜',
      mobile: '13900139000',
      postcode: '310013',
      province: '浙江省',
      city: '杭州市',
      district: '西湖区',
      address: '文二路88号',
      primary: false,
    },
  ],
  invoices: [
    {
      guid: newGuid(),
      invoiceType: 'PERSONS',
      title: '张伟',
      tin: '',
      companyAddress: '',
      companyTel: '',
      bankName: '',
      bankAccount: '',
      primary: true,
    },
    {
      guid: newGuid(),
      invoiceType: 'ENTERPRISE',
      title: '云途样品科技有限公司',
      tin: '91110105MA0000001X',
      companyAddress: '北京市朝阳区光华路二号',
      companyTel: '010-00000000',
      bankName: '样品银行北京分行',
      bankAccount: '6200000000000000001',
      primary: false,
    },
  ],
})

const travellers = new Map<string, ReturnType<typeof sampleTravellers>>()
forSampleMembers((guid) => travellers.set(guid, sampleTravellers()))

/** What a member has saved. */
export function travellersOf(guid: string) {
  let own = travellers.get(guid)
  // The empty set is stored before it is returned; otherwise records added by the caller would be
  // lost. Whether the guid belongs to a member isn't checked here.
  if (!own) travellers.set(guid, (own = { passengers: [], contacts: [], addresses: [], invoices: [] }))
  return own
}

const FRIENDS: [name: Name, gender: string, birthday: string][] = [
  [['赵', '敏', 'ZHAO', 'MIN'], 'FEMALE', '1993-12-05'],
  [['孙', '浩', 'SUN', 'HAO'], 'MALE', '1991-03-22'],
  [['周', '婷', 'ZHOU', 'TING'], 'FEMALE', '1996-08-14'],
]

/** Invited friends fill in their data at once. */
export function friendPassenger(number: number) {
  // Numbers wrap round the list, so 0 and 3 give the same person with different documents. The
  // number must be whole and not negative, or no entry is found.
  const [name, gender, birthday] = FRIENDS[number % FRIENDS.length]!
  // Steps of two keep serials apart and even, and the extra one makes a man's odd: friend 1 gets
  // 103. From number 450 on the serial has four digits, more than `identityNumber` has room for.
  const serial = 100 + number * 2 + (gender === 'MALE' ? 1 : 0)
  const passport = document('PP', `E40000${serial}`, 'CN', inYears(5, '04-01'))
  // A fresh record on each call, not added to anyone's saved passengers; that is left to the
  // caller.
  return passenger(name, gender, birthday, 'CN', document('ID', identityNumber(birthday, serial)), passport)
}
