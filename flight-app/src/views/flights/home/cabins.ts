import { intelCabinTypeData, mainLandCabinTypeData, type CabinChoice } from '@flight/constants/baseSetting'
import { CabinTypeEnum } from '@flight/constants/enum_types_constant'
import { MULTI_CITY, type EditedSearch } from './edited-search'

const onMainland: Record<string, string | undefined> = {
  [CabinTypeEnum.PremiumEconomy]: CabinTypeEnum.Economy,
  [CabinTypeEnum.Business]: CabinTypeEnum.BusinessAndFirst,
  [CabinTypeEnum.First]: CabinTypeEnum.BusinessAndFirst,
  [CabinTypeEnum.BusinessAndFirstForSearch]: CabinTypeEnum.BusinessAndFirst,
}

/** The cabin that takes the place of an international one on the mainland. */
export const cabinOnMainland = (cabinType: string) => onMainland[cabinType] ?? cabinType

/** Only between two cities of the mainland, and never on a trip to several cities. */
export const hasMainlandCabins = ({ index, segments: [{ depCity, arrCity }] }: EditedSearch) =>
  index !== MULTI_CITY && !depCity.i && !arrCity.i

export const cabinOf = ({ index, cabinType, multipleCabinType }: EditedSearch) =>
  index === MULTI_CITY ? multipleCabinType : cabinType

/** The cabins on offer, with a mark on the chosen one, or on the first where that is not on offer. */
export function cabinsOf(search: EditedSearch): CabinChoice[] {
  const cabins = hasMainlandCabins(search) ? mainLandCabinTypeData : intelCabinTypeData
  const chosen = cabins.find(({ content }) => content === cabinOf(search)) ?? cabins[0]
  return cabins.map((cabin) => ({ ...cabin, selected: cabin === chosen }))
}

/** Takes the cabin at a position of the list, if there is one. */
export function chooseCabin(search: EditedSearch, position: number) {
  const cabin = cabinsOf(search)[position]
  if (cabin) search[search.index === MULTI_CITY ? 'multipleCabinType' : 'cabinType'] = cabin.content
}

/** A new route may not offer the chosen cabin any more. */
export const keepCabinOnOffer = (search: EditedSearch) =>
  chooseCabin(
    search,
    cabinsOf(search).findIndex(({ selected }) => selected),
  )
