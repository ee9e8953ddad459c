import type { City } from '@flight/services/flight/records'

/** The airports of a city in one text, by their names or by their codes. */
export function airports(city: City, option: 'airport' | 'code') {
  const texts = (city.s ?? []).map((airport) => (option === 'airport' ? airport.d : airport.c)).join('/')
  return texts || (option === 'airport' ? '' : city.c)
}
