import type { Routes } from '../service'
import type { Name } from '../world/places'
import { languageOf } from '../world/request'
import { forMember } from '../world/sessions'
import {
  friendPassenger,
  newGuid,
  travellersOf,
  type Contact,
  type Kept,
  type Passenger,
  type Travellers,
} from '../world/travellers'

type Body = Record<string, unknown>

interface Kind {
  /** Its name in the path. */
  path: string
  list: keyof Travellers
  empty: Body
  /** What is wrong with a record that somebody wants to save. */
  fault: (body: Body, saved: Travellers) => Name | undefined
}

const MEMBER = '/api-member-service-auth-v2/api/v1/member/{guid}'

const success = { resultCode: 200 }
const refusal = (promptMessage: string) => ({ resultCode: 400, promptMessage })
const unknownRecord = { resultCode: 404, promptMessage: '记录不存在' }

const found = (result: unknown) => (result ? { ...success, result } : unknownRecord)

const find = <Item extends { guid: string }>(items: Item[] = [], guid: unknown) =>
  items.find((item) => item.guid === guid)

function remove(items: { guid: string }[] = [], guid: unknown) {
  const index = items.findIndex((item) => item.guid === guid)
  if (index < 0) return unknownRecord
  items.splice(index, 1)
  return success
}

/** At most one record of a kind is the member's choice. */
function choose(items: Kept[], guid: unknown) {
  const chosen = find(items, guid)
  if (!chosen) return unknownRecord
  for (const item of items) item.primary = item === chosen
  return success
}

function unchoose(items: Kept[], guid: unknown) {
  const item = find(items, guid)
  if (!item) return unknownRecord
  item.primary = false
  return success
}

/** Changes the record that the body names, or adds one. Only known fields of the right type are taken over. */
function save<Item extends { guid: string }>(items: Item[], empty: Body, body: Body): Item | undefined {
  let item = find(items, body.guid)
  if (body.guid && !item) return undefined
  if (!item) items.push((item = { ...structuredClone(empty), guid: newGuid() } as unknown as Item))
  for (const [field, value] of Object.entries(empty))
    if (body[field] != null && typeof body[field] === typeof value && !Array.isArray(value))
      Object.assign(item, { [field]: body[field] })
  return item
}

/** The calls that are the same for passengers, contacts, addresses and receipt titles. */
function routesOf({ path, list, empty, fault }: Kind): Routes {
  const itemsOf = (guid: string): Kept[] => travellersOf(guid)[list]
  return {
    [`GET ${MEMBER}/${list}`]: forMember(({ guid }) => ({ ...success, result: itemsOf(guid) })),

    [`GET ${MEMBER}/${list}/primary`]: forMember(({ guid }) =>
      found(itemsOf(guid).find(({ primary }) => primary)),
    ),

    [`GET ${MEMBER}/${path}/{id}`]: forMember(({ guid }, { params }) =>
      found(find(itemsOf(guid), params.id)),
    ),

    [`POST ${MEMBER}/${path}`]: forMember(({ guid }, request) => {
      const { primary, ...body } = request.body
      const message = fault(body, travellersOf(guid))
      if (message) return refusal(message[languageOf(request)])
      const items = itemsOf(guid)
      const item = save(items, empty, body)
      if (String(primary) === 'true') choose(items, item?.guid)
      if (String(primary) === 'false') unchoose(items, item?.guid)
      return found(item)
    }),

    [`DELETE ${MEMBER}/${path}/{id}`]: forMember(({ guid }, { params }) => remove(itemsOf(guid), params.id)),

    [`POST ${MEMBER}/${path}/{id}/primary`]: forMember(({ guid }, { params }) =>
      choose(itemsOf(guid), params.id),
    ),

    [`POST ${MEMBER}/${path}/{id}/cancel`]: forMember(({ guid }, { params }) =>
      unchoose(itemsOf(guid), params.id),
    ),
  }
}

const incomplete: Name = { ZH: '请填写完整信息', EN: 'Please fill in all fields' }
const wrongMobile: Name = { ZH: '手机号有误', EN: 'The mobile number is not valid' }
const wrongPostcode: Name = { ZH: '邮编有误', EN: 'The postcode is not valid' }
const alreadySaved: Name = { ZH: '该联系人已存在', EN: 'This contact exists already' }

const lacks = (body: Body, ...fields: string[]) => fields.some((field) => !body[field])

const isMobile = (mobile: unknown, areaCode: unknown = '86') =>
  (String(areaCode) === '86' ? /^1[3-9]\d{9}$/ : /^\d{5,15}$/).test(String(mobile))

const isSavedContact = (body: Body, contacts: Contact[]) =>
  contacts.some(
    (contact) =>
      contact.guid !== body.guid &&
      (['lastName', 'firstName', 'middleName', 'mobile', 'email'] as const).every(
        (field) => contact[field] === (body[field] ?? ''),
      ),
  )

const texts = (...fields: string[]) => Object.fromEntries(fields.map((field) => [field, '']))

const kinds: Kind[] = [
  {
    path: 'passenger',
    list: 'passengers',
    empty: {
      ...texts('familyNameZh', 'givenNameZh', 'familyName', 'givenName', 'middleName'),
      ...texts('gender', 'birthday', 'nationality'),
      primary: false,
      credentials: [],
    },
    fault: (body) => {
      const isNameless = lacks(body, 'familyName', 'givenName') && lacks(body, 'familyNameZh', 'givenNameZh')
      return isNameless || lacks(body, 'birthday') ? incomplete : undefined
    },
  },
  {
    path: 'contact',
    list: 'contacts',
    empty: {
      ...texts('lastName', 'firstName', 'middleName', 'mobile', 'email'),
      areaCode: '86',
      address: {},
      primary: false,
    },
    fault: (body, { contacts }) => {
      if (!isMobile(body.mobile, body.areaCode)) return wrongMobile
      return isSavedContact(body, contacts) ? alreadySaved : undefined
    },
  },
  {
    path: 'address',
    list: 'addresses',
    empty: {
      ...texts('name', 'mobile', 'postcode', 'province', 'city', 'district', 'address'),
      primary: false,
    },
    fault: (body) => {
      if (lacks(body, 'name', 'province', 'address')) return incomplete
      if (!isMobile(body.mobile)) return wrongMobile
      return /^\d{6}$/.test(String(body.postcode)) ? undefined : wrongPostcode
    },
  },
  {
    path: 'invoice',
    list: 'invoices',
    empty: {
      ...texts('title', 'tin', 'companyAddress', 'companyTel', 'bankName', 'bankAccount'),
      invoiceType: 'PERSONS',
      primary: false,
    },
    fault: (body) =>
      lacks(body, 'title') || (body.invoiceType === 'ENTERPRISE' && lacks(body, 'tin'))
        ? incomplete
        : undefined,
  },
]

const emptyDocument = { ...texts('number', 'issueAt', 'issueDate', 'expiredAt'), category: 'PP' }

const documentsOf = (guid: string, passenger: unknown) =>
  find(travellersOf(guid).passengers, passenger)?.credentials

/** Friends whom a member has asked for their data, by the member's guid. */
const invited = new Map<string, Passenger[]>()

export const routes: Routes = {
  ...Object.assign({}, ...kinds.map(routesOf)),

  [`POST ${MEMBER}/verifyContact`]: forMember(({ guid }, { body }) =>
    isSavedContact(body, travellersOf(guid).contacts) ? { resultCode: 400 } : success,
  ),

  [`DELETE ${MEMBER}/passenger/{id}/cancel`]: forMember(({ guid }, { params }) =>
    unchoose(travellersOf(guid).passengers, params.id),
  ),

  [`GET ${MEMBER}/passenger/{id}/credentials`]: forMember(({ guid }, { params }) =>
    found(documentsOf(guid, params.id)),
  ),

  [`GET ${MEMBER}/passenger/{id}/credential/{document}`]: forMember(({ guid }, { params }) =>
    found(find(documentsOf(guid, params.id), params.document)),
  ),

  [`POST ${MEMBER}/passenger/{id}/credential`]: forMember(({ guid }, request) => {
    const documents = documentsOf(guid, request.params.id)
    if (lacks(request.body, 'category', 'number')) return refusal(incomplete[languageOf(request)])
    return found(documents && save(documents, emptyDocument, request.body))
  }),

  [`DELETE ${MEMBER}/passenger/{id}/credential/{document}`]: forMember(({ guid }, { params }) =>
    remove(documentsOf(guid, params.id), params.document),
  ),

  'GET /api-appapi-new-auth/V4/passenger/share': forMember(({ guid }) => {
    const friends = invited.get(guid) ?? []
    const friend = friendPassenger(friends.length)
    invited.set(guid, [...friends, friend])
    travellersOf(guid).passengers.push(friend)
    return { ...success, data: { sessionKey: friend.guid } }
  }),

  'GET /api-appapi-new-auth/V4/passenger/share/list': forMember(({ guid }) => ({
    ...success,
    data: invited.get(guid) ?? [],
  })),
}
