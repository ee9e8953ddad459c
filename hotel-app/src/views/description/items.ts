/*
 * Turns the raw hotel facts into titled paragraphs, one list for the introduction and one for the
 * policies. Each policy is assigned to a topic and joined to the others there, then the topics get
 * their titles in a fixed order. Paragraphs left without text are dropped at the end, so the steps
 * before may produce empty ones.
 */
import { t } from '@hotel/plugins/i18n'
import type { HotelDetail, HotelPolicy } from '@hotel/services/hotel-data'
import { checkTimes } from '@hotel/utils/hotel-facts'
import { introParagraphs, policyParagraphs, withoutTags, type TitledText } from '@hotel/utils/hotel-markup'

type Topic = 'payment' | 'times' | 'children' | 'meals' | 'pets' | 'notes'

const PAYMENTS =
  /jin sui|greatwall|card|visa|master|diners|jcb|unionpay|express|discover|alipay|cash|carte bleue|union pay/i
const TIMES = /check-in time starts|check-out time/i
/**
 * Tested only after the name has failed to match, so such a policy is dropped instead of landing
 * among the notes.
 */
const TYPES_WITHOUT_NOTE = /CheckInTo|CheckOutFrom|CheckOutTo|CheckInFrom|Payment/i
const TOPICS_BY_TYPE: [RegExp, Topic][] = [
  [/child/i, 'children'],
  [/meal/i, 'meals'],
  [/pet/i, 'pets'],
]
const TRAVEL_ADVICE = '出行提示'

const item = (key: string, text = ''): TitledText => ({ title: t(key), text })

export function introItems({ intro = '', detail = {} }: Partial<HotelDetail>): TitledText[] {
  const longTexts = [
    item('entertainment', detail.recreationCn),
    item('Nearby', detail.areaAttractionsCn),
    item('hotel_facility', detail.amenitiesCn),
  ]
  return [
    ...introParagraphs(intro),
    ...longTexts.filter(({ text }) => text).map(({ title, text }) => ({ title, text: withoutTags(text) })),
  ]
}

/** Where a policy belongs, and what it adds there. */
function sorted({ nameEng = '', nameChn = '', type = '' }: HotelPolicy): [Topic, string] | undefined {
  // A Chinese name with a run of blanks has lost its characters on the way.
  if (PAYMENTS.test(nameEng)) return ['payment', `${nameChn.includes('   ') ? nameEng : nameChn}  `]
  if (TIMES.test(nameEng)) return ['times', `${nameChn}  `]
  // The trailing blank separates this text from the next policy of the same topic, as
  // `policyItems` joins them without a separator.
  const text = `${nameChn.replace(/&nbsp;|<br\/>/g, '')} `
  // The first match wins. A type with `child` and the name `免费<br/>` gives `children` with `免费 `.
  const topic = nameChn && TOPICS_BY_TYPE.find(([pattern]) => pattern.test(type))?.[1]
  if (topic) return [topic, text]
  // Without a type a policy that matched nothing is left out.
  return type && !TYPES_WITHOUT_NOTE.test(type) ? ['notes', text] : undefined
}

export function policyItems(hotel: Partial<HotelDetail>): TitledText[] {
  const texts: Record<Topic, string> = {
    payment: '',
    times: '',
    children: '',
    meals: '',
    pets: '',
    notes: '',
  }
  for (const policy of hotel.policies ?? []) {
    const entry = sorted(policy)
    if (entry) texts[entry[0]] += entry[1]
  }
  const { checkIn, checkOut } = checkTimes(hotel)
  // Times from the policies replace the computed ones. Without a check-out time the blank before
  // it goes too.
  return [
    item('detail_check', texts.times || checkIn + (checkOut && ` ${checkOut}`)),
    item('hotel_cancel', t('cancel_text')),
    item('card_accept', texts.payment),
    item('detail_child', texts.children),
    item('detail_meal', texts.meals),
    item('detail_pet', texts.pets),
    item('detail_note', texts.notes.replaceAll('离', ' 离')),
    item('fee_policy', hotel.feePolicyCn || hotel.feePolicy),
    item('detail_dining', hotel.detail?.dining),
    ...policyParagraphs(hotel.detail?.policyCn ?? ''),
  ].filter(({ title, text }) => text && title !== TRAVEL_ADVICE)
}
