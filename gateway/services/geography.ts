/*
 * Serves lists of countries and of the divisions within one. The lists of calling codes are built
 * once, when the module loads, while provinces, cities and districts are looked up for each
 * request.
 */
import type { Routes } from '../service'
import { commonCountries, countries } from '../world/countries'
import { cityList, districtList, provinceList } from '../world/divisions'

const areaCodes = countries.map(({ code, callingCode, name }) => ({
  code,
  cnName: name.ZH,
  enName: name.EN,
  countryCode: callingCode,
}))

/**
 * Every common code must occur among the countries, or HOT would hold undefined.
 */
const common = commonCountries.map((code) => areaCodes.find((country) => country.code === code)!)
const areaCodesByLetter: Record<string, typeof areaCodes> = { HOT: common }
// Filed by the first letter of the code and not of the name, in the order of the source list.
for (const country of areaCodes) (areaCodesByLetter[country.code[0]!] ??= []).push(country)

const answer = (data: unknown) => ({ resultCode: 200, data })

export const routes: Routes = {
  'GET /api-data-service/simple/countries': () => countries.map(({ code, name }) => ({ id: code, ...name })),
  'GET /api-data-service/byAlphabet/countries': () => ({ results: areaCodesByLetter }),
  'GET /api-data-service/administration/province': () => answer(provinceList()),
  'GET /api-data-service/administration/city': ({ query }) =>
    answer(cityList(Number(query.get('provinceId')))),
  'GET /api-data-service/administration/county': ({ query }) =>
    answer(districtList(Number(query.get('cityId')))),
}
