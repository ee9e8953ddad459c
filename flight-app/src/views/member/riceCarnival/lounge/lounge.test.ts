/*
 * Checks the limits of greatestQuantity and the order in which usePassHolder reports problems,
 * using plain values and no mounted component.
 */
import { expect, it } from 'vitest'
import { greatestQuantity } from './offer-rules'
import { usePassHolder } from './use-pass-holder'

it.each([
  [500, 100, 3, 3],
  [250, 100, 3, 2],
  [99, 100, 3, 0],
  [0, 0, 3, 3],
  [undefined, undefined, undefined, 0],
])('%s points at %s each with a stock of %s allow %s', (memberFlyRiceRemain, cost, remain, expected) => {
  expect(greatestQuantity({ memberFlyRiceRemain, cost, remain })).toBe(expected)
})

const onFile = { lastName: 'DE LA', firstName: 'WEI', phoneNum: '81234567', countryCode: '65' }

it.each([
  [null, 'glimo_user_lastname_need'],
  [{ ...onFile, firstName: null as never }, 'glimo_user_firstname_need'],
  [{ ...onFile, phoneNum: undefined }, 'glimo_user_phone_need'],
  [onFile, undefined],
])('the holder %o has the problem %s', (contact, problem) => {
  expect(usePassHolder(contact).firstProblem()).toBe(problem)
})

it('checks what is edited, and the phone again with another area code', () => {
  const { edit, setAreaCode, firstProblem } = usePassHolder(onFile)
  // The eight digits on file fail the mainland check that 86 selects, though nobody has typed a
  // new number.
  setAreaCode('86')
  expect(firstProblem()).toBe('glimo_user_phone_invalid')
  // Both fields are now wrong, and the last name is reported because it comes first in the order
  // of fields.
  edit('lastName', 'DE L')
  expect(firstProblem()).toBe('glimo_user_lastname_invalid')
  edit('lastName', 'DEL')
  setAreaCode('852')
  expect(firstProblem()).toBeUndefined()
})
