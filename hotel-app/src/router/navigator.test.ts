import { expect, it } from 'vitest'
import { servedBaseUrl } from './navigator'

it.each([
  ['https://m.example.com/a/b.html', 'Zyvra', 'http://m.example.com/HYBRIDAPP/bundlejs/pages/'],
  ['http://192.168.0.7:8081/b.html', 'zyvra', 'http://192.168.0.7:8081/dist/pages/'],
  ['', 'vumi', 'http://localhost:8081/dist/pages/'],
])('finds the bundles of a page at "%s" in %s', (address, appName, base) => {
  expect(servedBaseUrl(address, appName)).toBe(base)
})
