import builtInCountries, { type Country } from '@flight/constants/countries'
import { i18n } from '@flight/plugins/i18n'
import { getAllCountries } from '@flight/services/flight/services'
import { shallowRef } from 'vue'

/** In the page's language; empty for a code that the list lacks. */
export const nameOfCountry = (countries: readonly Country[], code: string | undefined) =>
  (code && countries.find(({ id }) => id === code)?.[i18n.locale === 'ZH' ? 'ZH' : 'EN']) || ''

/** The nationalities: the built-in table, until the gateway has sent its own. */
export function useCountries() {
  const countries = shallowRef(builtInCountries)

  getAllCountries().then(
    (answer) => Array.isArray(answer) && (countries.value = answer.filter(Boolean)),
    () => undefined,
  )

  return { countries, countryName: (code: string | undefined) => nameOfCountry(countries.value, code) }
}
