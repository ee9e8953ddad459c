import type { Name } from './places'
import { chance } from './random'

export type Alliance = 'star alliance' | 'skyteam' | 'oneworld'

export const allianceNames: Record<Alliance, string> = {
  'star alliance': 'Star Alliance',
  skyteam: 'SkyTeam',
  oneworld: 'Oneworld',
}

export interface Airline {
  code: string
  name: Name
  country: string
  alliance: Alliance | ''
  isBudget: boolean
  /** What it asks for a seat, against 1 as usual. */
  price: number
  /** Aircraft codes. */
  fleet: string[]
}

type AirlineRow = [
  code: string,
  zh: string,
  en: string,
  country: string,
  group: 'star' | 'sky' | 'one' | 'budget' | '',
  price: number,
  fleet: string,
]

const rows: AirlineRow[] = [
  ['CA', '中国国航', 'Air China', 'CN', 'star', 1.06, '738 320 321 32N 32Q 909 919 332 333 359 789 77W 748'],
  ['MU', '东方航空', 'China Eastern', 'CN', 'sky', 1, '738 320 321 32N 919 909 332 333 359 789 77W'],
  ['CZ', '南方航空', 'China Southern', 'CN', '', 1, '738 320 321 32N 7M8 909 919 333 359 788 789 77W'],
  ['HU', '海南航空', 'Hainan Airlines', 'CN', '', 0.98, '738 7M8 333 332 788 789'],
  ['FM', '上海航空', 'Shanghai Airlines', 'CN', 'sky', 0.98, '738 7M8 789'],
  ['MF', '厦门航空', 'Xiamen Airlines', 'CN', 'sky', 0.98, '738 7M8 32Q 788 789'],
  ['ZH', '深圳航空', 'Shenzhen Airlines', 'CN', 'star', 0.97, '738 320 32N 333'],
  ['3U', '四川航空', 'Sichuan Airlines', 'CN', '', 0.96, '319 320 321 32N 333 359'],
  ['SC', '山东航空', 'Shandong Airlines', 'CN', '', 0.95, '738 7M8'],
  ['HO', '吉祥航空', 'Juneyao Air', 'CN', '', 0.95, '320 321 32N 789'],
  ['9C', '春秋航空', 'Spring Airlines', 'CN', 'budget', 0.72, '320 32N 32Q'],
  ['JD', '首都航空', 'Capital Airlines', 'CN', '', 0.9, '319 320 321 332 333'],
  ['GS', '天津航空', 'Tianjin Airlines', 'CN', '', 0.88, '320 32N E90 E95 332'],
  ['8L', '祥鹏航空', 'Lucky Air', 'CN', 'budget', 0.82, '738 320 7M8 333'],
  ['KN', '中国联航', 'China United', 'CN', 'budget', 0.78, '738 7M8 909'],
  ['KY', '昆明航空', 'Kunming Airlines', 'CN', '', 0.88, '738 7M8'],
  ['EU', '成都航空', 'Chengdu Airlines', 'CN', '', 0.86, '320 32N 909'],
  ['G5', '华夏航空', 'China Express', 'CN', '', 0.86, '320 32N CR9 909'],
  ['TV', '西藏航空', 'Tibet Airlines', 'CN', '', 0.94, '319 32N 332'],
  ['PN', '西部航空', 'West Air', 'CN', 'budget', 0.76, '319 320 32N'],
  ['GJ', '长龙航空', 'Loong Air', 'CN', '', 0.87, '320 32N 321'],
  ['DZ', '东海', 'Donghai Airlines', 'CN', '', 0.86, '738 7M8'],
  ['BK', '奥凯', 'Okay Airways', 'CN', '', 0.84, '738 7M8'],
  ['QW', '青岛航空', 'Qingdao Airlines', 'CN', '', 0.86, '320 32N'],
  ['A6', '湖南航空', 'Air Travel', 'CN', '', 0.84, '320 32N'],
  ['CX', '国泰航空', 'Cathay Pacific', 'HK', 'one', 1.12, '32Q 333 359 35K 77W'],
  ['HX', '香港航空', 'Hong Kong Airlines', 'HK', '', 0.92, '320 333'],
  ['UO', '香港快运', 'HK Express', 'HK', 'budget', 0.7, '320 32N 32Q'],
  ['NX', '澳门航空', 'Air Macau', 'MO', '', 0.92, '320 321 32N'],
  ['CI', '中华航空', 'China Airlines', 'TW', 'sky', 1, '738 32Q 333 359 77W'],
  ['BR', '长荣航空', 'EVA Air', 'TW', 'star', 1.05, '321 333 789 78X 77W'],
  ['IT', '台湾虎航', 'Tigerair Taiwan', 'TW', 'budget', 0.7, '320 32N'],
  ['NH', '全日空', 'All Nippon Airways', 'JP', 'star', 1.15, '738 32Q 763 788 789 77W'],
  ['JL', '日本航空', 'Japan Airlines', 'JP', 'one', 1.14, '738 763 788 789 359 35K 77W'],
  ['MM', '乐桃航空', 'Peach', 'JP', 'budget', 0.68, '320 32N 32Q'],
  ['GK', '捷星日本', 'Jetstar Japan', 'JP', 'budget', 0.68, '320 32Q'],
  ['ZG', 'ZIPAIR', 'ZIPAIR', 'JP', 'budget', 0.74, '788'],
  ['KE', '大韩航空', 'Korean Air', 'KR', 'sky', 1.08, '738 7M8 32Q 333 789 78X 77W 748'],
  ['OZ', '韩亚航空', 'Asiana Airlines', 'KR', 'star', 1.02, '321 32Q 333 359'],
  ['7C', '济州航空', 'Jeju Air', 'KR', 'budget', 0.7, '738 7M8'],
  ['LJ', '真航空', 'Jin Air', 'KR', 'budget', 0.72, '738 7M8'],
  ['TW', '德威航空', "T'way Air", 'KR', 'budget', 0.7, '738 7M8 333'],
  ['BX', '釜山航空', 'Air Busan', 'KR', 'budget', 0.7, '320 32Q'],
  ['SQ', '新加坡航空', 'Singapore Airlines', 'SG', 'star', 1.16, '7M8 359 78X 77W 388'],
  ['TR', '酷航', 'Scoot', 'SG', 'budget', 0.7, '320 32N 32Q 788 789'],
  ['MH', '马来西亚航空', 'Malaysia Airlines', 'MY', 'one', 0.95, '738 7M8 333 339 359'],
  ['AK', '亚洲航空', 'AirAsia', 'MY', 'budget', 0.66, '320 32N 32Q'],
  ['D7', '亚洲航空长途', 'AirAsia X', 'MY', 'budget', 0.68, '333'],
  ['OD', '马印航空', 'Batik Air Malaysia', 'MY', '', 0.84, '738 7M8'],
  ['TG', '泰国航空', 'Thai Airways', 'TH', 'star', 1.02, '320 333 359 789 77W'],
  ['FD', '泰国亚洲航空', 'Thai AirAsia', 'TH', 'budget', 0.66, '320 32N 32Q'],
  ['PG', '曼谷航空', 'Bangkok Airways', 'TH', '', 1, 'AT7 319 320'],
  ['VN', '越南航空', 'Vietnam Airlines', 'VN', 'sky', 0.93, '321 32Q 359 789 78X'],
  ['VJ', '越捷航空', 'VietJet Air', 'VN', 'budget', 0.66, '320 321 32Q 333'],
  ['PR', '菲律宾航空', 'Philippine Airlines', 'PH', '', 0.95, '321 32Q 333 359 77W'],
  ['5J', '宿务太平洋', 'Cebu Pacific', 'PH', 'budget', 0.66, '320 32N 32Q 339'],
  ['GA', '印尼鹰航', 'Garuda Indonesia', 'ID', 'sky', 0.96, '738 333 339 77W'],
  ['QZ', '印尼亚洲航空', 'Indonesia AirAsia', 'ID', 'budget', 0.66, '320'],
  ['BI', '文莱皇家航空', 'Royal Brunei Airlines', 'BN', '', 0.9, '32N 788'],
  ['UL', '斯里兰卡航空', 'SriLankan Airlines', 'LK', 'one', 0.9, '32N 32Q 333'],
  ['AI', '印度航空', 'Air India', 'IN', 'star', 0.9, '32N 32Q 788 359 77W'],
  ['KC', '阿斯塔纳航空', 'Air Astana', 'KZ', '', 0.95, '32N 32Q 763'],
  ['HY', '乌兹别克斯坦航空', 'Uzbekistan Airways', 'UZ', '', 0.9, '32N 32Q 788'],
  ['EK', '阿联酋航空', 'Emirates', 'AE', '', 1.1, '359 77W 388'],
  ['EY', '阿提哈德航空', 'Etihad Airways', 'AE', '', 1.02, '32Q 789 78X 35K'],
  ['QR', '卡塔尔航空', 'Qatar Airways', 'QA', 'one', 1.1, '320 788 789 359 35K 77W'],
  ['WY', '阿曼航空', 'Oman Air', 'OM', 'one', 0.95, '738 7M8 789'],
  ['SV', '沙特航空', 'Saudia', 'SA', 'sky', 0.95, '320 333 789 77W'],
  ['RJ', '约旦皇家航空', 'Royal Jordanian', 'JO', 'one', 0.95, '32N 788'],
  ['TK', '土耳其航空', 'Turkish Airlines', 'TR', 'star', 1, '32Q 739 7M8 333 359 789 77W'],
  ['MS', '埃及航空', 'EgyptAir', 'EG', 'star', 0.9, '738 32N 333 789'],
  ['ET', '埃塞俄比亚航空', 'Ethiopian Airlines', 'ET', 'star', 0.88, '738 7M8 788 789 359 77W'],
  ['SU', '俄罗斯航空', 'Aeroflot', 'RU', '', 0.9, '738 320 321 333 359 77W'],
  ['BA', '英国航空', 'British Airways', 'GB', 'one', 1.12, '320 32N 32Q 788 789 35K 77W 388'],
  ['VS', '维珍航空', 'Virgin Atlantic', 'GB', 'sky', 1.08, '789 333 339 35K'],
  ['AF', '法国航空', 'Air France', 'FR', 'sky', 1.08, '320 321 332 359 789 77W'],
  ['KL', '荷兰皇家航空', 'KLM', 'NL', 'sky', 1.05, '738 32Q E90 E95 333 789 78X 77W'],
  ['LH', '汉莎航空', 'Lufthansa', 'DE', 'star', 1.12, '320 32N 32Q 333 359 789 748 388'],
  ['LX', '瑞士航空', 'SWISS', 'CH', 'star', 1.12, '320 32N 32Q 333 359 77W'],
  ['OS', '奥地利航空', 'Austrian Airlines', 'AT', 'star', 1.04, '320 32N E95 789 772'],
  ['SK', '北欧航空', 'SAS', 'SE', 'sky', 1.02, '320 32N CR9 333 359'],
  ['AY', '芬兰航空', 'Finnair', 'FI', 'one', 1, '320 321 E90 333 359'],
  ['LO', '波兰航空', 'LOT Polish Airlines', 'PL', 'star', 0.95, '738 7M8 E90 E95 788 789'],
  ['AZ', '意大利航空', 'ITA Airways', 'IT', '', 1, '320 32N 332 339 359'],
  ['IB', '伊比利亚航空', 'Iberia', 'ES', 'one', 1, '320 32N 32Q 332 359'],
  ['TP', '葡萄牙航空', 'TAP Air Portugal', 'PT', 'star', 0.95, '320 32N 32Q 339'],
  ['AA', '美国航空', 'American Airlines', 'US', 'one', 1.08, '738 7M8 321 32Q 788 789 77W'],
  ['UA', '美国联合航空', 'United Airlines', 'US', 'star', 1.08, '738 7M8 739 32Q 789 78X 77W'],
  ['DL', '达美航空', 'Delta Air Lines', 'US', 'sky', 1.1, '738 739 321 32Q 339 359'],
  ['AC', '加拿大航空', 'Air Canada', 'CA', 'star', 1.05, '320 321 7M8 333 788 789 77W'],
  ['QF', '澳洲航空', 'Qantas', 'AU', 'one', 1.12, '738 32Q 332 789 388'],
  ['JQ', '捷星航空', 'Jetstar', 'AU', 'budget', 0.7, '320 32Q 788'],
  ['NZ', '新西兰航空', 'Air New Zealand', 'NZ', 'star', 1.06, 'AT7 320 32Q 789 77W'],
]

const alliances = { star: 'star alliance', sky: 'skyteam', one: 'oneworld', budget: '', '': '' } as const

export const airlines: Airline[] = rows.map(([code, zh, en, country, group, price, fleet]) => ({
  code,
  name: { ZH: zh, EN: en },
  country,
  alliance: alliances[group],
  isBudget: group === 'budget',
  price,
  fleet: fleet.split(' '),
}))

export const airlineByCode = new Map(airlines.map((airline) => [airline.code, airline]))

/** Airlines of one owner sell each other's seats and carry bags through. */
const families = [
  'CA ZH SC TV KY NX',
  'MU FM KN',
  'CZ MF 3U',
  'HU JD GS 8L PN HX',
  'CX UO',
  'SQ TR',
  'MH',
  'KE LJ',
  'OZ BX',
  'JL ZG',
  'NH MM',
]

const familyOf = new Map(families.flatMap((codes, family) => codes.split(' ').map((code) => [code, family])))

export const isFamily = (one: Airline, other: Airline) =>
  one === other || (familyOf.has(one.code) && familyOf.get(one.code) === familyOf.get(other.code))

export const arePartners = (one: Airline, other: Airline) =>
  isFamily(one, other) || (one.alliance !== '' && one.alliance === other.alliance)

const hasAgreement = (one: Airline, other: Airline) =>
  !one.isBudget && !other.isBudget && chance('agreement', ...[one.code, other.code].sort()) < 0.25

const sellers = new Map(
  airlines.map((one) => [
    one,
    new Set(airlines.filter((other) => arePartners(one, other) || hasAgreement(one, other))),
  ]),
)

/** Whether one ticket covers flights of both; beside partners some others have agreed on that. */
export const sellTogether = (one: Airline, other: Airline) => sellers.get(one)!.has(other)
