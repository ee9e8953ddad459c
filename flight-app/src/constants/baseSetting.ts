import { environmentName } from './constants'
import { CabinTypeEnum } from './enum_types_constant'
import { settings } from './settings'

export { beijing, beijingEN, singapore, singaporeEN } from './default-cities'
export { commonEventIdList, growingIOIdList, umengEventIdList } from './event-ids'
export { insuranceIntroduce } from './insurance-introduce'

/** By how much a list of results grows each time the user reaches its end. */
export const loadMoreSize = 15

export const stepOne = 1
export const stepTwo = 2

/** The city slots of the three legs. */
export const cityType = { dep: 'dep', arr: 'arr' } as const
export const cityTypeTwo = { dep: 'sdep', arr: 'sarr' } as const
export const cityTypeThree = { dep: 'tdep', arr: 'tarr' } as const

export interface CabinChoice {
  content: (typeof CabinTypeEnum)[keyof typeof CabinTypeEnum]
  /** Another name of it. The screens look its label up by `content`. */
  text: string
  selected: boolean
}

export const mainLandCabinTypeData: readonly Readonly<CabinChoice>[] = [
  { content: CabinTypeEnum.Economy, text: 'economy', selected: false },
  { content: CabinTypeEnum.BusinessAndFirst, text: 'business_and_first', selected: false },
]

export const intelCabinTypeData: readonly Readonly<CabinChoice>[] = [
  { content: CabinTypeEnum.Economy, text: 'economy', selected: false },
  { content: CabinTypeEnum.PremiumEconomy, text: 'premium_economy', selected: false },
  { content: CabinTypeEnum.Business, text: 'business', selected: false },
  { content: CabinTypeEnum.First, text: 'first', selected: false },
]

const { test, public: article } = settings.fareGuarantee

/** The article about the fare guarantee, by language. */
export const dazedIvorUrl = ['uat', 'prod', 'prod_blue'].includes(environmentName)
  ? { zh: article, en: article }
  : test
