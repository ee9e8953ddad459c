import { t } from '@flight/plugins/i18n'
import type { AgeOffset, Insurance, Passenger, TravelDocument } from '@flight/services/booking/records'
import { checkID } from '../tools/validationTool'

type Terms = Partial<Pick<Insurance, 'insured' | 'nationalities' | 'cards'>>
type Traveller = Pick<Passenger, 'birthday' | 'nationality'> & { credential?: Partial<TravelDocument> }

/** A number by which calendar days compare; not a number without a date, and then neither early nor late. */
function dayOf(date: string, offset?: Partial<AgeOffset>) {
  const [year = NaN, month = NaN, day = NaN] = String(date).split('-').map(parseFloat)
  const shift = (unit: keyof AgeOffset) => Number(offset?.[unit] ?? 0)
  return Date.UTC(year + shift('year'), month - 1 + shift('month'), day + shift('day'))
}

const admits = (list: string[] | undefined, value = '') => !list?.length || list.includes(value)

/** Why the passenger can't have this insurance on a trip that ends on `limitDate`, or the empty text. */
export function insurancesIsLimited(
  limitDate: string,
  { insured, nationalities, cards }: Terms,
  passenger: Traveller,
  component: { t: typeof t } = { t },
): string {
  if (!insured) return ''
  const { credential } = passenger
  const resident = credential?.category === 'ID' && checkID(credential.number)
  const { birthday, nationality } = resident ? { birthday: resident.birthday, nationality: 'CN' } : passenger

  const day = dayOf(limitDate)
  const isTooYoung = day < dayOf(birthday, insured.start)
  const isTooOld = Boolean(insured.end) && day > dayOf(birthday, insured.end)
  const isAdmitted =
    !isTooYoung && !isTooOld && admits(nationalities, nationality) && admits(cards, credential?.category)
  return isAdmitted ? '' : (component.t('insurances_ineligible') ?? '')
}
