/*
 * Opens the invoice and baggage pages with sample data, as a booking would hand it to them.
 * Records travel as JSON text.
 */
import type { HostEntry } from '../more-pages'

/**
 * One entry for each direction: CA975 out and CA976 back, both with no baggage selected at first.
 */
const baggages = ['北京-新加坡', '新加坡-北京'].map((route, place) => ({
  flightNo: `CA${975 + place}`,
  langCities: [route],
  baggageOptions: [
    { code: 'NONE', pieces: 0, weight: 0, fee: 0, selected: true },
    { code: 'B20', pieces: 1, weight: 20, fee: 150 },
    { code: 'B40', pieces: 2, weight: 40, fee: 280 },
  ],
}))

export const entries: HostEntry[] = [
  {
    label: '电子发票 · Electronic invoice',
    open: (phone) =>
      phone.open('bookingInvoice', { invoiceInfo: JSON.stringify({ email: 'traveller@example.com' }) }),
  },
  {
    label: '托运行李 · Checked baggage',
    open: (phone) =>
      phone.open('baggage', {
        passenger: JSON.stringify({ familyName: 'ZHANG', givenName: 'WEI', baggageOptions: baggages }),
        baggages: JSON.stringify(baggages),
      }),
  },
]
