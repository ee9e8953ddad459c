/*
 * Checks that choosing another platform in the control panel, which loads the phone again, leaves
 * the other settings as they were.
 */
import { expect, it } from 'vitest'
import { openPhone } from './support/phone'

it('keeps the language, the currency and the member when the phone starts anew for another platform', async () => {
  const { page } = await openPhone({}, { width: 1200, height: 900 })
  const control = (name: string) => page.getByLabel(name)
  await control('Language').selectOption('EN')
  await control('Currency').selectOption('USD')
  await control('Member logged in').check()
  await control('Platform').selectOption('ios')
  // Without this wait the controls could be read from the page before it reloads, where the values
  // are trivially unchanged.
  await page.waitForURL(/platform=ios/)
  await page.getByRole('heading', { name: 'Where to next?' }).waitFor()
  expect(await control('Language').inputValue()).toBe('EN')
  expect(await control('Currency').inputValue()).toBe('USD')
  expect(await control('Member logged in').isChecked()).toBe(true)
})
