/*
 * Tables of cases for the refund rules: who may stay on the booking, which fault of an application
 * is named first, and when the airline's notice applies. The catalogue prefix is cut off to keep
 * the expected keys short.
 */
import type { RefundableOrder, RefundPassenger, RefundReason } from '@flight/services/refund/records'
import { expect, it } from 'vitest'
import { groundsFault, isSickAndMUApi, passengerFault, type Grounds } from './application-rules'

const withoutPrefix = (key?: string) => key?.replace('refund_tickets_', '')

// "A" is an adult, "C" a child, and "x" an adult who can't be refunded.
it.each([
  ['AAC', '', 'select_passenger_first'],
  ['AAC', '01', 'select_adult'],
  ['AAC', '0', undefined],
  ['AAC', '012', undefined],
  ['ACCC', '1', undefined],
  ['AACCCCC', '0', 'select_adult_more'],
  ['AxC', '0', 'select_adult'],
])('of %s, refunding those at "%s" meets %s', (party, places, fault) => {
  // Ids are places in the string, so "01" of "AAC" refunds both adults and leaves the child alone.
  // "ACCC" without place 1 leaves one adult with two children, which is just allowed; "AACCCCC"
  // without place 0 leaves one with five. In "AxC" the "x" doesn't count as company for the child.
  const passengers = [...party].map((kind, place) => ({
    passengerId: String(place),
    type: kind === 'C' ? 'Child' : 'Adult',
    canRefund: kind !== 'x',
  }))
  expect(withoutPrefix(passengerFault(passengers as RefundPassenger[], [...places]))).toBe(fault)
})

const reason: RefundReason = { key: 'SICK', des: '病退', mustRefundReason: true, mustAttachments: true }

// Rows with two faults at once fix the order of the checks. Digits, "#" and half a surrogate pair
// must pass as ordinary text.
it.each<[Partial<Grounds>, string | undefined]>([
  [{}, undefined],
  [{ reason: undefined, description: '©' }, 'select_reason'],
  [{ description: 'a © b', isUploading: true }, 'fill_des_error'],
  [{ description: '\u{1f9c0}' }, 'fill_des_error'],
  [{ description: '#1 - \u{1f9c1} \ud83d' }, undefined],
  [{ description: '', isUploading: true }, 'fill_des'],
  [{ isUploading: true, attachments: {} }, 'uploading'],
  [{ attachments: {} }, 'upload'],
])('an application with %j meets %s', (fields, fault) => {
  // `fields` is spread last, so a row can also replace a default with undefined.
  const grounds = {
    reason,
    description: '发烧',
    isUploading: false,
    attachments: { key: 'address' },
    ...fields,
  }
  expect(withoutPrefix(groundsFault(grounds))).toBe(fault)
})

// Letter case is ignored for the supplier's code and type but counts for the reason, as "Sick
// refund" shows.
it.each([
  ['MU', 'API', 'sick refund', true],
  ['mu', 'al', '病退', true],
  ['MU', 'ota', '病退', false],
  ['MU', 'api', 'Sick refund', false],
  [undefined, 'api', '病退', false],
])(
  'supplier %s of type %s and the reason "%s" have a notice: %s',
  (supplierCode, supplierType, des, expected) => {
    expect(isSickAndMUApi({ supplierCode, supplierType } as RefundableOrder, { ...reason, des })).toBe(
      expected,
    )
  },
)
