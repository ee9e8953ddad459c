const ICONS = new Map([
  ['OW', 'icon-flights-ow'],
  ['RT', 'icon-flights-rt'],
  ['CT', 'icon-flights-ct'],
])

/** The sign between the two cities of a trip. */
export const tripIcon = (tripType: string, otherwise = 'icon-flights-ow') => ICONS.get(tripType) ?? otherwise
