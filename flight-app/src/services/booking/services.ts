/*
 * Sends the requests of a booking and of the member's saved records, each as one call to a shared
 * sender whose promise is handed back. Price searches, price checks and the booking form go out
 * without the login flag, while orders, payment, parcels, coupons and receipts pass `true` and so
 * carry the member's token and guid. Contacts, passengers, travel documents, addresses and receipt
 * titles go through the senders that look up the guid first and build the address from it. Nothing
 * is kept between calls, so the order is up to the caller: a passenger needs an id before
 * documents can be saved under it.
 */
import { booking, otherApi } from '@flight/api'
import type { AreaCode } from '@flight/constants/countriesAreacode'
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
  OrderReceipts,
  Parcel,
  ParcelDetail,
  ParcelRequest,
  ParcelsRequest,
  Passenger,
  PaymentRequest,
  PostalAddress,
  ReceiptRequest,
  ReceiptTitle,
  Region,
  SinglePrice,
  SinglePriceRequest,
  TravelDocument,
  VerificationRequest,
  VerifiedPrice,
} from './records'

/**
 * What saving a passenger or a travel document answers. The guid identifies the stored record,
 * which a caller needs for later calls when it sent none itself.
 */
interface Saved {
  result: { guid: string }
}

/** How the booking services know the app; a booking may say it otherwise. */
const clientHeaders = { source: 'pelora', 'User-Agent': 'pelora' }

export const findSinglePrice = (req: SinglePriceRequest) => post<SinglePrice>(booking.findSinglePrice, req)

/**
 * The `false` is the login flag, spelled out only to reach the headers behind it. The two price
 * checks below do the same.
 */
export const generateForm = (req: BookingFormRequest, headerData?: ExtraHeaders) =>
  post<BookingForm>(booking.generateForm, req, false, headerData)

export const verifyPrice = (req: VerificationRequest, headerData?: ExtraHeaders) =>
  post<VerifiedPrice>(booking.verifyPrice, req, false, headerData)

export const priceVerificationExpress = (req: ExpressVerificationRequest, headerData?: ExtraHeaders) =>
  post<ExpressVerification>(booking.priceVerificationExpress, req, false, headerData)

/**
 * The spread order matters: `headerData` comes last, so `{ source: 'other' }` replaces that one
 * header and leaves `User-Agent` at `pelora`. Headers that the host sets are laid over both later.
 */
export const createOrder = (req: unknown, headerData?: ExtraHeaders) =>
  post<CreatedOrder>(booking.createOrder, req, true, { ...clientHeaders, ...headerData })

/**
 * Takes the same headers as `createOrder`, so a booking that named its own source there has to
 * pass it here again.
 */
export const abandonOrder = (req: { comboOrderId: string }, headerData?: ExtraHeaders) =>
  post(booking.abandonOrder, req, true, { ...clientHeaders, ...headerData })

/** The host's payment page takes the result as it is. */
export const topay = (req: PaymentRequest) =>
  post<{ result: Record<string, unknown> }>(booking.topay, req, true)

/**
 * This address is a function called for each request, as are those of the parcel detail and the
 * coupons, whereas `booking.topay` is passed on as a plain value.
 */
export const getListParcels = (req: ParcelsRequest) =>
  post<{ parcels: Parcel[] }>(booking.getListParcels(), req, true)

export const getParcelDetail = (req: ParcelRequest) =>
  post<ParcelDetail>(booking.getParcelDetail(), req, true)

/**
 * Unlike the order calls, this one lets the caller set only the version. Without a version the
 * header is still sent, with an empty value, because the sender turns undefined into an empty
 * text.
 */
export const getListCoupons = (req: CouponsRequest, version?: string) =>
  post<Coupons>(booking.getListCoupons(), req, true, { ...clientHeaders, 'Version-Name': version })

export const listAllCoupon = (req: unknown) => post(booking.listAllCoupon(), req, true)

/** One of the member's lists, which the answer can leave out while it is empty. */
async function getList<Item>(buildAddress: (guid: string) => string) {
  // The builder is passed uncalled, since the guid is known only once the sender has looked it up.
  // For a visitor without one the promise rejects and nothing is sent.
  const answer = await getNeedGuid<{ result: Item[] }>(buildAddress)
  // Only an answer with the code 200 gets the empty list. Other codes that the sender lets
  // through, such as 300, come back untouched, so callers must check the code before they rely on
  // `result` being an array.
  return answer.resultCode === 200 ? { ...answer, result: answer.result ?? [] } : answer
}

export const getContacts = () => getList<Contact>(booking.getContacts)
/**
 * The arguments after the builder are handed to it behind the guid, so the id ends up as its
 * second parameter.
 */
export const getContact = (id: string) => getNeedGuid<{ result: Contact }>(booking.getContact, id)
export const addContact = (req: Contact) => postNeedGuid<{ result: Contact }>(booking.addContact, req)
/** Refused when the member has an equal contact already. */
export const verifyContact = (req: Contact) => postNeedGuid(booking.verifyContact, req)
/**
 * The body comes before the id in the posting senders. The empty object is needed to keep the id
 * in its place, and it goes out as `{}`.
 */
export const setPrimaryContact = (id: string) => postNeedGuid(booking.setPrimaryContact, {}, id)
export const cancelPrimaryContact = (id: string) => postNeedGuid(booking.cancelPrimaryContact, {}, id)
export const deleteContact = (id: string) => deletNeedGuid(booking.deleteContact, id)

export const getAllPassenger = () => getList<Passenger>(booking.getAllPassenger)
export const getPrimaryPassengerInAll = () =>
  getNeedGuid<{ result: Passenger }>(booking.getPrimaryPassengerInAll)
export const getPassenger = (id: string) => getNeedGuid<{ result: Passenger }>(booking.getPassenger, id)
/** A record without a guid makes a new passenger. The documents are saved one by one. */
export const savePassenger = (req: Omit<Passenger, 'credentials'>) =>
  postNeedGuid<Saved>(booking.savePassenger, req)
export const setPrimaryPassenger = (id: string) => postNeedGuid(booking.setPrimaryPassenger, {}, id)
/**
 * Withdrawn with a deletion, while contacts, addresses and receipt titles post to an address of
 * their own for this.
 */
export const cancelPrimaryPassenger = (id: string) => deletNeedGuid(booking.cancelPrimaryPassenger, id)
export const deletePassenger = (id: string) => deletNeedGuid(booking.deletePassenger, id)

export const getAllCredential = (passenger: string) =>
  getNeedGuid<{ result: TravelDocument[] }>(booking.getAllCredential, passenger)
export const getCredential = (passenger: string, id: string) =>
  getNeedGuid<{ result: TravelDocument }>(booking.getCredential, passenger, id)
/**
 * The guid may be left out for a document that has none yet. The passenger is not part of the
 * record but goes into the address.
 */
export const saveCredential = (req: Omit<TravelDocument, 'guid'> & { guid?: string }, passenger: string) =>
  postNeedGuid<Saved>(booking.saveCredential, req, passenger)
/**
 * The passenger comes first and the document second, the order in which the address builder
 * receives them.
 */
export const deleteCredential = (passenger: string, id: string) =>
  deletNeedGuid(booking.deleteCredential, passenger, id)

export const getAddresses = () => getList<PostalAddress>(booking.getAddresses)
export const getAddress = (id: string) => getNeedGuid<{ result: PostalAddress }>(booking.getAddress, id)
export const addAddress = (req: PostalAddress) => postNeedGuid(booking.addAddress, req)
export const setPrimaryAddress = (id: string) => postNeedGuid(booking.setPrimaryAddress, {}, id)
export const cancelPrimaryAddress = (id: string) => postNeedGuid(booking.cancelPrimaryAddress, {}, id)
export const deleteAddress = (id: string) => deletNeedGuid(booking.deleteAddress, id)

export const getInvoices = () => getList<ReceiptTitle>(booking.getInvoices)
export const getInvoice = (id: string) => getNeedGuid<{ result: ReceiptTitle }>(booking.getInvoice, id)
export const addInvoice = (req: ReceiptTitle) => postNeedGuid(booking.addInvoice, req)
export const setPrimaryInvoice = (id: string) => postNeedGuid(booking.setPrimaryInvoice, {}, id)
export const cancelPrimaryInvoice = (id: string) => postNeedGuid(booking.cancelPrimaryInvoice, {}, id)
export const deleteInvoice = (id: string) => deletNeedGuid(booking.deleteInvoice, id)

/** Friends fill in their own data under this key. */
export const getPassengerShareKey = () =>
  get<{ data: { sessionKey: string } }>(booking.getPassengerShareKey, true)
/**
 * These answers carry their list in `data`, not in `result`, so they bypass `getList` and a
 * missing list is not filled in.
 */
export const getPassengerShareList = () => get<{ data: Passenger[] }>(booking.getPassengerShareList, true)

/** By the first letter of the country code, and "HOT". */
export const getAreaCode = () => get<{ results: Record<string, AreaCode[]> }>(otherApi.getAreaCode)
export const getProvince = () => get<{ data: Region[] }>(booking.getProvince)
/**
 * The region builders need no guid and are called right here with the id of the level above,
 * province for cities and city for counties.
 */
export const getCity = (province: number | string) => get<{ data: Region[] }>(booking.getCity(province))
export const getCounty = (city: number | string) => get<{ data: Region[] }>(booking.getCounty(city))

/** Which receipts an order can still have. */
export const queryInvoice = (req: Record<string, unknown>) =>
  post<OrderReceipts>(booking.queryInvoice, req, true)
export const reopenInvoice = (req: ReceiptRequest) => post(booking.reopenInvoice, req, true)
