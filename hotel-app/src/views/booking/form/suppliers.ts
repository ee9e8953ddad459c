/**
 * Matches supplier codes exactly; an undefined code belongs to neither group.
 */
type Supplier = string | undefined

export const hasOwnTerms = (otaCode: Supplier) => otaCode === 'ean' || otaCode === 'eanx'

export const isCtrip = (otaCode: Supplier) =>
  otaCode === 'ctrip-domestic' || otaCode === 'ctrip-international'
