/*
 * Checks that the date picker refuses dates that can't be flown and asks again until they can.
 * Every case answers the open panel twice, first with a wrong departure and then with a valid one.
 */
import { expect, it } from 'vitest'
import { pickDates } from './date-picker'
import { openPanel } from './panel'

const roundTrip = { tripType: 'RT', depDate: '2099-03-05', returnDate: '2099-03-09' }
const secondLeg = { tripType: 'CT', voyage: 1, segments: [{ date: '2099-03-05' }, { date: '2099-03-09' }] }

async function enter(go: string, back = '') {
  openPanel.value!.answer({ button: 'done', values: { go, back } })
  // Gives the picker its turn to check the answer and open the next panel.
  await Promise.resolve()
}

// A return on the departure day is accepted, as is a leg on the day of the one ahead.
it.each([
  ['a return before the departure', roundTrip, '2099-03-11', ['2099-03-09', '2099-03-09']],
  ['a day that has passed', roundTrip, '2020-03-05', ['2099-03-01', '2099-03-09']],
  ['a leg before the one ahead of it', secondLeg, '2099-03-04', ['2099-03-05']],
])('asks again after %s', async (_, search, wrong, [go, back]) => {
  const picked = pickDates(search)
  await enter(wrong, '2099-03-09')
  expect(openPanel.value?.text).toBeTruthy()
  await enter(go!, back)
  expect(await picked).toEqual(back ? [go, back] : [go])
})
