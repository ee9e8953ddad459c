import { pageAddress } from '@engine/environment'
import { withoutQuery } from '@toolkit/addresses'
import { parseStored, storedRecord } from '@toolkit/stored-record'
import { routerPage, type RoutePage } from './page'

/** The host's promotions open a detail screen of their own, which has no row in the page table. */
const PROMOTION_DETAIL = { ...routerPage.hotelResultDetail, jsPath: 'views/HotelResultDetail2' }

const isFromPromotion = storedRecord<boolean>('bookingFromPromotion')

/** For a detail screen that opens the booking form. */
export function noteOpenDetail() {
  if (withoutQuery(pageAddress()).includes(PROMOTION_DETAIL.jsPath)) isFromPromotion.set(true)
  else isFromPromotion.remove()
}

/** The detail screen that lies below the booking's pages. */
export const openDetailPage = async (): Promise<RoutePage> =>
  parseStored(await isFromPromotion.get()) === true ? PROMOTION_DETAIL : routerPage.hotelResultDetail
