/*
 * Shows the change requests of orders and cancels them. The detail route takes a list of order
 * ids, looks up the changes of each and has changeOf turn them into records, joined with cabin and
 * passengers from the order. Cancelling passes the ticket number and the member to cancelChange,
 * whose result decides between success and a refusal.
 */
import type { Routes } from '../service'
import { cancelChange, changesOf, type Change } from '../world/changes'
import { amount, dateOf } from '../world/order-records'
import { findOrder } from '../world/orders'
import { findAirport, type Language } from '../world/places'
import { languageOf, soundList } from '../world/request'

const success = { resultCode: 200 }

function changeOf(change: Change, language: Language) {
  const { number, status, changeFee, upgradeFee, updatedAt, isPaid, leg, flight } = change
  const fees = { changeFeeStr: amount(changeFee), upgradeFeeStr: amount(upgradeFee) }
  // A change must belong to an order that can still be found; the cabin and the passengers below
  // are read from it without a check.
  const order = findOrder(change.comboOrderId)!
  // The ticket number doubles as the id, and as the stem of the payment's id. A paid change has
  // one payment record over both fees together, an unpaid one an empty list. The clock times are
  // cut out from the twelfth character on, past a date of ten characters and a blank.
  return {
    id: number,
    changeSupportTicketNo: number,
    workingStatus: status,
    changeFee: fees.changeFeeStr,
    upgradeFee: fees.upgradeFeeStr,
    updateAt: updatedAt,
    remainTime: '29:30',
    volunteer: !change.rejectReasonDesc,
    rejectReason: change.rejectReason ?? '',
    rejectReasonDesc: change.rejectReasonDesc ?? '',
    paymentRecords: isPaid
      ? [
          {
            id: `${number}-1`,
            chargeType: 'CHANGE_SUPPORT_TICKET',
            payAmount: amount(changeFee + upgradeFee),
            payTime: updatedAt,
            ...fees,
          },
        ]
      : [],
    changedSegments: [
      {
        serialNumber: leg,
        depDate: dateOf(flight.departTime),
        arrDate: dateOf(flight.reachTime),
        depTime: flight.departTime.slice(11),
        arrTime: flight.reachTime.slice(11),
        orgCityName: findAirport(flight.from)!.city.name[language],
        dstCityName: findAirport(flight.to)!.city.name[language],
        flightNo: flight.flightNo,
        cabinClass: order.cabin,
      },
    ],
    passengers: order.passengers.map(({ familyName, givenName }) => `${familyName}/${givenName}`),
  }
}

export const routes: Routes = {
  'POST /api-flight-change-service/change/orderChangeDetail': (request) => ({
    ...success,
    orderItems: soundList<string>(request.body.orderIdList).map((id) => ({
      changeSupportTickets: changesOf(id).map((change) => changeOf(change, languageOf(request))),
    })),
  }),

  'POST /api-flight-change-service/change/cancel': ({ body }) =>
    cancelChange(body.changeSupportTicketNo, body.memberId)
      ? success
      : { resultCode: 400, promptMessage: '该改签申请无法取消' },
}
