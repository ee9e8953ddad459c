/*
 * Sends out the analytics events of a submitted order. The page it began on decides whether events
 * for the AI helper go first; those of the other services follow for any page. Nothing is awaited,
 * so the caller goes on at once.
 */
import type { OrderRequest } from '@flight/services/booking/records'
import EventService from '@flight/services/event/service'
import GrowingIOService from '@flight/services/growingIO/service'
import { getTempAiPickData, parseStored } from '@flight/services/localstorage'
import { sendEventLog } from '@flight/services/logger/services'
import TalkingDataService from '@flight/services/talkingData/service'
import UmengService from '@flight/services/umeng/service'

/** The pages of the AI helper, with what the event log calls a booking that began there. */
const AI_PAGES = new Map([
  ['ai', ''],
  ['ai1.5', 'aiPick_clickBook_mainCard'],
  ['aiSimilar', 'aiPick_clickBook_similarCard'],
])

/**
 * Nothing is logged when no stored pick can be read.
 */
async function logAiPick(event: string) {
  const pick = parseStored(await getTempAiPickData())
  if (pick) void sendEventLog(event, pick)
}

/** Tells the analytics that an order has gone out. */
export function reportOrder({ passengers }: OrderRequest, fromPage: string) {
  const aiEvent = AI_PAGES.get(fromPage)
  // An empty name differs from a missing one: 'ai' sends this click but no pick, and an unlisted
  // page sends neither.
  if (aiEvent !== undefined) EventService.mobEventClick('Book_Btn_Click')
  if (aiEvent) void logAiPick(aiEvent)
  UmengService.mobEventClick('submit_btn')
  GrowingIOService.mobEventClick('booking_permit_botton')
  // Passengers with PP and ID give "PP:ID", in the order of the request.
  const documents = passengers.map(({ cardType }) => cardType).join(':')
  GrowingIOService.mobEventMapClick('passenger_certificate', 'passenger_certificate', documents)
  TalkingDataService.onFlightEvent('createOrder')
}
