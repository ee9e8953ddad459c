/*
 * Lists the numbers to call: the hotel's own, if it has one, then customer service.
 */
import { settings } from '@hotel/constants/settings'
import { t } from '@hotel/plugins/i18n'

export const phoneLines = (hotelPhone: string | undefined) => [
  ...(hotelPhone ? [{ label: t('hotel_tel'), number: hotelPhone }] : []),
  { label: t('hotel_hotline'), number: settings.customerService.phone },
]
