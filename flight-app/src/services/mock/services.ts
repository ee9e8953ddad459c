/*
 * Sends GET requests for sample flight data through `rapApiProxy`, at addresses built on the mock
 * service's base from the settings, and hands the caller's `req` on as it is.
 */
import { settings } from '@flight/constants/settings'
import { rapApiProxy } from '../common/services'

const RESULTS = `${settings.mockService}/app/mock/85537/domestic`

/** International searches have no results of their own yet. */
const fixtures = {
  'domestic-OW-ZH': `${RESULTS}/OW/ZH`,
  'domestic-RT-ZH': `${RESULTS}/RT/ZH`,
  'domestic-CT-ZH': `${RESULTS}/CT/ZH`,
  'international-OW-ZH': `${RESULTS}/OW/ZH`,
  'international-RT-ZH': `${RESULTS}/RT/ZH`,
  'international-CT-ZH': `${RESULTS}/CT/ZH`,
}

/**
 * The address ends in `/domestic/OW/ZH`, whatever `req` holds.
 */
export default function getStepListMockData(req?: unknown) {
  return rapApiProxy({ type: 'GET', req, url: fixtures['international-OW-ZH'] })
}

export const getSimilarSmart = (req?: unknown) =>
  rapApiProxy({
    type: 'GET',
    req,
    url: `${settings.mockService}/app/mock/115840/public-open/flights-recommend/get-recommend-cards`,
  })
