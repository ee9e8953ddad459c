/*
 * Checks the addresses as finished texts: which host they start with, and how ids are written into
 * them.
 */
import { expect, it, vi } from 'vitest'
import * as api from './api'

// Two different hosts make the base visible in the result. Vitest lifts this mock above the
// imports, which it must precede because fixed addresses are built at import.
vi.mock('./constants/constants', () => ({
  apiGatewayHost: 'https://gateway',
  cdn_apiGatewayHost: 'https://front',
}))

/**
 * Functions get three sample ids; those that take fewer ignore the rest.
 */
const addresses = Object.values(api).flatMap((group) =>
  Object.entries<string | ((...ids: string[]) => string)>(group).map(([name, address]) => ({
    name,
    address: typeof address === 'string' ? address : address('g', 'a', 'b'),
  })),
)

it('sends all but three calls to the front of the gateway', () => {
  const direct = addresses.filter(({ address }) => address.startsWith('https://gateway/api-'))
  expect(direct.map(({ name }) => name)).toEqual(['createOrder', 'verifyPrice', 'priceVerificationExpress'])
  expect(addresses.filter(({ address }) => address.startsWith('https://front/api-'))).toHaveLength(
    addresses.length - direct.length,
  )
})

// Unencoded, the second id would climb out of `contact` and address a passenger.
it('keeps an id within its piece of the path', () => {
  const root = 'https://front/api-member-service-auth-v2/api/v1/member'
  expect(api.booking.getContact('G-1', 'c1')).toBe(`${root}/G-1/contact/c1`)
  expect(api.booking.deleteContact('G-1', '../passenger/p1?x')).toBe(
    `${root}/G-1/contact/..%2Fpassenger%2Fp1%3Fx`,
  )
})
