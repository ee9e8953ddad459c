/*
 * Reports each wish to buy a recommended flight, together with the data of the recommendation.
 * That data is looked up once, when the following starts, and the wishes wait for the same
 * promise; without data nothing is sent.
 */
import EventService from '@flight/services/event/service'
import {
  getTempAiPickData,
  parseStored,
  removeTempAiPickData,
  setTempAiPickData,
  type AiPick,
} from '@flight/services/localstorage'
import { sendEventLog } from '@flight/services/logger/services'

async function getAiPickData(fromPage: string, handed: string) {
  if (fromPage === 'aiSimilar') {
    EventService.mobEventClick('ai15_summary')
    return parseStored(await getTempAiPickData())
  }
  if (fromPage !== 'ai1.5') return null
  // Removing first keeps an older pick from staying behind when the handed text yields none.
  removeTempAiPickData()
  const pick = parseStored<AiPick>(handed)
  if (pick) setTempAiPickData(pick)
  return pick
}

/** Follows a recommended flight. Returns what tells the gateway of each wish to buy it. */
export function followAiPick(fromPage: string, handed: string) {
  const aiPickData = getAiPickData(fromPage, handed)
  const card = fromPage === 'aiSimilar' ? 'similarCard' : 'mainCard'
  return () => void aiPickData.then((pick) => pick && void sendEventLog(`aiPick_clickBuyForMe_${card}`, pick))
}
