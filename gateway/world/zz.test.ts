import { expect, it } from 'vitest'
it('x', async () => {
  const t = performance.now()
  const { departuresFrom } = await import('./schedule')
  console.log('load', performance.now() - t)
  const { airports, cities, findCity } = await import('./places')
  let n = 0, cs = 0
  for (const a of airports) for (const f of departuresFrom(a).values()) { n += f.length; cs += f.filter((x) => x.operator).length }
  console.log(n, cs)
  const to = (a: string, b: string) => findCity(a)!.airports.flatMap((x) => departuresFrom(x).get(findCity(b)!) ?? [])
  for (const [a, b] of [['BJS','SHA'],['BJS','SIN'],['SHA','LON'],['CAN','CTU'],['SIA','XMN'],['KHG','URC'],['BJS','LJG'],['OHE','HRB'],['TYO','SPK'],['LON','NYC'],['SHA','TYO']]) {
    const f = to(a!, b!)
    console.log(a, b, f.length, f.filter((x) => !x.operator).length, f.slice(0, 12).map((x) => `${x.no} ${x.from.code}${x.to.code} ${Math.floor(x.departs/60)}:${x.departs%60} ${x.takes} ${x.plane.code}${x.stop ? ' via ' + x.stop.airport.code : ''}`).join('; '))
  }
  console.log('none', cities.filter((c) => !c.airports.some((a) => departuresFrom(a).size)).map((c) => c.name.ZH).join())
  expect(1).toBe(1)
})
