import { booking, otherApi } from '../../api'
import type { AreaCode } from '../../constants/countriesAreacode'
import { deletNeedGuid, get, getNeedGuid, post, postNeedGuid, type ExtraHeaders } from '../common/services'
import type {
  BookingForm,
  BookingFormRequest,
  Contact,
  Coupons,
  CouponsRequest,
  CreatedOrder,
  ExpressVerification,
  ExpressVerificationRequest,
  Parcel,
  ParcelDetail,
  Passenger,
  PostalAddress,
  ReceiptOffer,
  ReceiptTitle,
  Region,
  SinglePrice,
  SinglePriceRequest,
  TravelDocument,
  VerificationRequest,
  VerifiedPrice,
} from './records'

interface Saved {
  result: { guid: string }
}

/** How the booking services know the app; a booking may say it otherwise. */
const clientHeaders = { source: 'pelora', 'User-Agent': 'pelora' }

export const findSinglePrice = (req: SinglePriceRequest) => post<SinglePrice>(booking.findSinglePrice, req)

export const generateForm = (req: BookingFormRequest, headerData?: ExtraHeaders) =>
  post<BookingForm>(booking.generateForm, req, false, headerData)

export const verifyPrice = (req: VerificationRequest, headerData?: ExtraHeaders) =>
  post<VerifiedPrice>(booking.verifyPrice, req, false, headerData)

export const priceVerificationExpress = (req: ExpressVerificationRequest, headerData?: ExtraHeaders) =>
  post<ExpressVerification>(booking.priceVerificationExpress, req, false, headerData)

export const createOrder = (req: unknown, headerData?: ExtraHeaders) =>
  post<CreatedOrder>(booking.createOrder, req, true, { ...clientHeaders, ...headerData })

export const abandonOrder = (req: { comboOrderId: string }, headerData?: ExtraHeaders) =>
  post<unknown>(booking.abandonOrder, req, true, { ...clientHeaders, ...headerData })

/** The host's payment page takes the result as it is. */
export const topay = (req: { comboOrderId: string; lang: string; currency: string; clientIp: string }) =>
  post<{ result: Record<string, unknown> }>(booking.topay, req, true)

export const getListParcels = (req: {
  comboCode: string
  lang: string
  currency: string
  sessionId: string
}) => post<{ parcels: Parcel[] }>(booking.getListParcels(), req, true)

/** `query` is the id of a coupon package, or the airport of a lounge. */
export const getParcelDetail = (req: {
  type: Parcel['type']
  query: string
  sessionId: string
  fuk?: string
}) => post<ParcelDetail>(booking.getParcelDetail(), req, true)

export const getListCoupons = (req: CouponsRequest, version?: string) =>
  post<Coupons>(booking.getListCoupons(), req, true, { ...clientHeaders, 'Version-Name': version })

export const listAllCoupon = (req: unknown) => post<unknown>(booking.listAllCoupon(), req, true)

export const getContacts = () => getNeedGuid<{ result: Contact[] }>(booking.getContacts)
export const getContact = (id: string) =>
  getNeedGuid<{ result: Contact }, [string]>(booking.getContact, id)
export const addContact = (req: Contact) => postNeedGuid<{ result: Contact }>(booking.addContact, req)
/** Refused when the member has an equal contact already. */
export const verifyContact = (req: Contact) => postNeedGuid<unknown>(booking.verifyContact, req)
export const setPrimaryContact = (id: string) =>
  postNeedGuid<unknown, [string]>(booking.setPrimaryContact, {}, id)
export const cancelPrimaryContact = (id: string) =>
  postNeedGuid<unknown, [string]>(booking.cancelPrimaryContact, {}, id)
export const deleteContact = (id: string) => deletNeedGuid<unknown, [string]>(booking.deleteContact, id)
