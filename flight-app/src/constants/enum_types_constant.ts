/**
 * Holds the fixed codes for trips, cabins, insurance, passengers and cards. With `as const` each
 * value keeps its literal type, from which others such as `CabinChoice` derive theirs.
 */
export const TripTypeEnum = {
  OneWay: 'OW',
  RoundTrip: 'RT',
  MultiCity: 'CT',
} as const

/**
 * The combined cabin has two spellings that are not equal: the mainland cabin choices carry
 * "BusinessAndFirst", never "Business/First".
 */
export const CabinTypeEnum = {
  Economy: 'Economy',
  PremiumEconomy: 'PremiumEconomy',
  Business: 'Business',
  First: 'First',
  BusinessAndFirst: 'BusinessAndFirst',
  BusinessAndFirstForSearch: 'Business/First',
} as const

/** The gateway's codes of insurance products. */
export const InsuranceEnum = {
  FLIGHT_DELAY: 'FLIGHT_DELAY',
  FLIGHT_ACCIDENT: 'FLIGHT_ACCIDENT',
  DOMESTIC_FLIGHT_DELAY: 'DOMESTIC_FLIGHT_DELAY',
  DOMESTIC_FLIGHT_ACCIDENT: 'DOMESTIC_FLIGHT_ACCIDENT',
  INTER_FLIGHT_DELAY: 'INTER_FLIGHT_DELAY',
  INTER_FLIGHT_ACCIDENT: 'INTER_FLIGHT_ACCIDENT',
  INTER_TRAVEL: 'INTER_TRAVEL',
  SCHENGEN_INTER_TRAVEL: 'SCHENGEN_INTER_TRAVEL',
} as const

/**
 * Adult is 0 and tests false, so a missing type must be told by comparing with undefined.
 */
export const PassengerTypeEnum = {
  Adult: 0,
  Child: 1,
  Infant: 2,
} as const

export const CardTypeEnum = {
  Passport: 'PP',
  Gangao: 'GA',
  Taiwan: 'TW',
  Taibao: 'TB',
  Huixiang: 'HX',
  Haiyuan: 'HY',
} as const

export const Gender = {} as const

export const analysisProvider = {
  YIYO: 'YIYO',
  Zampda: 'Zampda',
  FYR: 'FYR',
  FUYI: 'FUYI',
  BAIDU: 'BAIDU',
} as const
