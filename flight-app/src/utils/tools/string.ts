export { getQueryStringByName } from '@toolkit/addresses'
