/*
 * Runs the same dates in three time zones, because a coupon's days must not depend on the phone's
 * own.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { couponValidity } from './coupon-days'

afterEach(() => void vi.unstubAllEnvs())

it.each(['Asia/Shanghai', 'America/New_York', 'Pacific/Kiritimati'])(
  'names the days of a coupon in %s',
  (zone) => {
    vi.stubEnv('TZ', zone)
    const validity = (effectiveDate: string, effectiveEnd?: string) =>
      couponValidity({ effectiveDate, effectiveEnd })
    expect(validity('2031-03-01 00:00:00', '2031-03-31T23:59:59')).toBe('2031.3.1-2031.3.31')
    // Midnight on 5 January at +08:00 is 16:00 UTC on the 4th, hence 2030.1.4.
    expect(validity('2030-01-05T00:00:00+08:00', '2030-03-31T23:59:59Z')).toBe('2030.1.4-2030.3.31')
    expect(validity('2031-03-01')).toBe('2031.3.1-')
  },
)
