/*
 * Pins how a record class fills itself from partial input: a field left out or undefined keeps its
 * default, and a field the class doesn't declare is dropped.
 */
import { expect, it } from 'vitest'
import { Credential, SelectedPassenger } from './class'

it('makes a traveller of an empty record', () => {
  // Comparing the JSON text also fixes the order of the fields.
  expect(JSON.stringify(new SelectedPassenger({}))).toBe(
    '{"birthday":"","familyName":"","familyNameZh":"","gender":"","givenName":"","givenNameZh":"","guid":"",' +
      '"middleName":"","nationality":"","primary":"","credential":{"category":"PP","expiredAt":"","guid":"",' +
      '"issueAt":"","issueDate":"","number":"","selected":false},"credentials":[],"selected":false}',
  )
})

it('takes over the fields that it knows, as they are', () => {
  const credential = { ...new Credential({ category: 'ID' }), isShown: true }
  // Only undefined keeps a default, so this null replaces the empty text.
  const answer = { guid: 'a', familyName: null as unknown as string, credential, message: 'no seat' }
  const traveller = new SelectedPassenger(answer)
  expect(traveller).toMatchObject({ guid: 'a', familyName: null, credentials: [] })
  // The very same object, so its extra isShown survives.
  expect(traveller.credential).toBe(credential)
  expect(traveller).not.toHaveProperty('message')
})
