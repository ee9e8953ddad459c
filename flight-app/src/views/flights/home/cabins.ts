import { intelCabinTypeData, mainLandCabinTypeData, type CabinChoice } from '../../../constants/baseSetting'
import { CabinTypeEnum } from '../../../constants/enum_types_constant'

/** The cabins on offer, with a mark on the present one. The first stands in for one that is not on offer. */
export function cabinChoices(isOnMainland: boolean, cabinType: string): CabinChoice[] {
  const cabins = isOnMainland ? mainLandCabinTypeData : intelCabinTypeData
  const position = cabins.findIndex(({ content }) => content === cabinType)
  return cabins.map((cabin, index) => ({ ...cabin, selected: index === Math.max(position, 0) }))
}

const onMainland: Record<string, string | undefined> = {
  [CabinTypeEnum.PremiumEconomy]: CabinTypeEnum.Economy,
  [CabinTypeEnum.Business]: CabinTypeEnum.BusinessAndFirst,
  [CabinTypeEnum.First]: CabinTypeEnum.BusinessAndFirst,
}

/** Whoever changes between mainland and international routes starts again with the first cabin, unless both have theirs. */
export const cabinOnOffer = (isOnMainland: boolean, cabinType: string) =>
  cabinChoices(isOnMainland, cabinType).find(({ selected }) => selected)!.content

/** The cabin that takes the place of an international one on the mainland. */
export const cabinOnMainland = (cabinType: string) => onMainland[cabinType] ?? cabinType
