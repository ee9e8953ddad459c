import { randomUUID } from 'node:crypto'
import type { Routes } from '../service'
import type { Language } from '../world/places'
import { languageOf } from '../world/request'
import { forMember } from '../world/sessions'
import {
  friendPassenger,
  travellersOf,
  type Kept,
  type Passenger,
  type TravelDocument,
  type Travellers,
} from '../world/travellers'

type Body = Record<string, unknown>

interface Kind<Item extends Kept> {
  /** Its name in the path; the name of the list is that of the member's records. */
  path: string
  list: keyof Travellers
  empty: Omit<Item, 'guid'>
  /** What is wrong with a record that somebody wants to save. */
  fault: (body: Body, language: Language, saved: Item[]) => string | undefined
}

const MEMBER = '/api-member-service-auth-v2/api/v1/member/{guid}'

const success = { resultCode: 200 }
const refusal = (promptMessage: string) => ({ resultCode: 400, promptMessage })
const unknownRecord = { resultCode: 404, promptMessage: '记录不存在' }

const find = <Item extends { guid: string }>(items: Item[], guid: unknown) =>
  items.find((item) => item.guid === guid)

function remove<Item extends { guid: string }>(items: Item[], guid: unknown) {
  const index = items.findIndex((item) => item.guid === guid)
  if (index < 0) return unknownRecord
  items.splice(index, 1)
  return success
}

function choose(items: Kept[], chosen: Kept | undefined) {
  if (!chosen) return unknownRecord
  for (const item of items) item.primary = item === chosen
  return success
}

function unchoose(item: Kept | undefined) {
  if (!item) return unknownRecord
  item.primary = false
  return success
}

/** Changes the record that the body names, or adds one. Only texts and records of known fields are taken over. */
function save<Item extends { guid: string }>(items: Item[], empty: Omit<Item, 'guid'>, body: Body) {
  const known = body.guid ? find(items, body.guid) : undefined
  if (body.guid && !known) return undefined
  const item = known ?? ({ ...structuredClone(empty), guid: randomUUID() } as Item)
  if (!known) items.push(item)
  for (const [field, value] of Object.entries(empty))
    if (typeof body[field] === typeof value && !Array.isArray(value))
      Object.assign(item, { [field]: body[field] })
  return item
}

/** The calls that are the same for passengers, contacts, addresses and receipt titles. */
function routesOf<Item extends Kept>({ path, list, empty, fault }: Kind<Item>): Routes {
  const itemsOf = (guid: string) => travellersOf(guid)[list] as unknown as Item[]
  return {
    [`GET ${MEMBER}/${list}`]: forMember(({ guid }) => ({ ...success, result: itemsOf(guid) })),

    [`GET ${MEMBER}/${list}/primary`]: forMember(({ guid }) => ({
      ...success,
      result: itemsOf(guid).find(({ primary }) => primary) ?? null,
    })),

    [`GET ${MEMBER}/${path}/{id}`]: forMember(({ guid }, { params }) => {
      const result = find(itemsOf(guid), params.id)
      return result ? { ...success, result } : unknownRecord
    }),

    [`POST ${MEMBER}/${path}`]: forMember<Body>(({ guid }, request) => {
      const items = itemsOf(guid)
      const { primary, ...body } = request.body
      const message = fault(body, languageOf(request), items)
      if (message) return refusal(message)
      const item = save(items, empty, body)
      if (!item) return unknownRecord
      if (String(primary) === 'true') choose(items, item)
      if (String(primary) === 'false') item.primary = false
      return { ...success, result: item }
    }),

    [`DELETE ${MEMBER}/${path}/{id}`]: forMember(({ guid }, { params }) => remove(itemsOf(guid), params.id)),

    [`POST ${MEMBER}/${path}/{id}/primary`]: forMember(({ guid }, { params }) =>
      choose(itemsOf(guid), find(itemsOf(guid), params.id)),
    ),

    [`POST ${MEMBER}/${path}/{id}/cancel`]: forMember(({ guid }, { params }) =>
      unchoose(find(itemsOf(guid), params.id)),
    ),
  }
}

const textOf =
  (chinese: string, english: string) =>
  (language: Language): string =>
    language === 'ZH' ? chinese : english

const incomplete = textOf('请填写完整信息', 'Please fill in all fields')
const wrongMobile = textOf('手机号有误', 'The mobile number is not valid')
const wrongPostcode = textOf('邮编有误', 'The postcode is not valid')
const alreadyThere = textOf('该联系人已存在', 'This contact exists already')

const lacks = (body: Body, ...fields: string[]) => fields.some((field) => !body[field])
const isMobile = (mobile: unknown, areaCode: unknown = '86') =>
  (String(areaCode) === '86' ? /^1[3-9]\d{9}$/ : /^\d{5,15}$/).test(String(mobile))

const CONTACT_FIELDS = ['lastName', 'firstName', 'middleName', 'mobile', 'email'] as const

const isSavedContact = (body: Body, saved: Kept[]) =>
  saved.some(
    (contact) =>
      contact.guid !== body.guid &&
      CONTACT_FIELDS.every((field) => (contact as unknown as Body)[field] === (body[field] ?? '')),
  )

const kinds: Kind<Kept>[] = [
  {
    path: 'passenger',
    list: 'passengers',
    empty: {
      familyNameZh: '',
      givenNameZh: '',
      familyName: '',
      givenName: '',
      middleName: '',
      gender: '',
      birthday: '',
      nationality: '',
      primary: false,
      credentials: [],
    } as Omit<Passenger, 'guid'>,
    fault: (body, language) =>
      (lacks(body, 'familyName', 'givenName') && lacks(body, 'familyNameZh', 'givenNameZh')) ||
      lacks(body, 'birthday')
        ? incomplete(language)
        : undefined,
  },
  {
    path: 'contact',
    list: 'contacts',
    empty: {
      lastName: '',
      firstName: '',
      middleName: '',
      mobile: '',
      areaCode: '86',
      email: '',
      address: {},
      primary: false,
    } as Omit<Kept, 'guid'>,
    fault: (body, language, saved) => {
      if (!isMobile(body.mobile, body.areaCode)) return wrongMobile(language)
      return isSavedContact(body, saved) ? alreadyThere(language) : undefined
    },
  },
  {
    path: 'address',
    list: 'addresses',
    empty: {
      name: '',
      mobile: '',
      postcode: '',
      province: '',
      city: '',
      district: '',
      address: '',
      primary: false,
    } as Omit<Kept, 'guid'>,
    fault: (body, language) => {
      if (lacks(body, 'name', 'province', 'address')) return incomplete(language)
      if (!isMobile(body.mobile)) return wrongMobile(language)
      return /^\d{6}$/.test(String(body.postcode)) ? undefined : wrongPostcode(language)
    },
  },
  {
    path: 'invoice',
    list: 'invoices',
    empty: {
      invoiceType: 'PERSONS',
      title: '',
      tin: '',
      companyAddress: '',
      companyTel: '',
      bankName: '',
      bankAccount: '',
      primary: false,
    } as Omit<Kept, 'guid'>,
    fault: (body, language) =>
      lacks(body, 'title') || (body.invoiceType === 'ENTERPRISE' && lacks(body, 'tin'))
        ? incomplete(language)
        : undefined,
  },
]

const emptyDocument: Omit<TravelDocument, 'guid'> = {
  category: 'PP',
  number: '',
  issueAt: '',
  issueDate: '',
  expiredAt: '',
}

const documentsOf = (guid: string, passenger: unknown) =>
  find(travellersOf(guid).passengers, passenger)?.credentials

/** Friends whom a member has asked for their data, by the member's guid. */
const invited = new Map<string, Passenger[]>()

export const routes: Routes = {
  ...Object.assign({}, ...kinds.map(routesOf)),

  [`POST ${MEMBER}/verifyContact`]: forMember<Body>(({ guid }, { body }) =>
    isSavedContact(body, travellersOf(guid).contacts) ? { resultCode: 400 } : success,
  ),

  [`DELETE ${MEMBER}/passenger/{id}/cancel`]: forMember(({ guid }, { params }) =>
    unchoose(find(travellersOf(guid).passengers, params.id)),
  ),

  [`GET ${MEMBER}/passenger/{id}/credentials`]: forMember(({ guid }, { params }) => {
    const result = documentsOf(guid, params.id)
    return result ? { ...success, result } : unknownRecord
  }),

  [`GET ${MEMBER}/passenger/{id}/credential/{document}`]: forMember(({ guid }, { params }) => {
    const result = find(documentsOf(guid, params.id) ?? [], params.document)
    return result ? { ...success, result } : unknownRecord
  }),

  [`POST ${MEMBER}/passenger/{id}/credential`]: forMember<Body>(({ guid }, request) => {
    const documents = documentsOf(guid, request.params.id)
    if (!documents) return unknownRecord
    if (lacks(request.body, 'category', 'number')) return refusal(incomplete(languageOf(request)))
    const result = save(documents, emptyDocument, request.body)
    return result ? { ...success, result } : unknownRecord
  }),

  [`DELETE ${MEMBER}/passenger/{id}/credential/{document}`]: forMember(({ guid }, { params }) =>
    remove(documentsOf(guid, params.id) ?? [], params.document),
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
