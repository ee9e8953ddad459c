/*
 * Builds the line of terms the member agrees to, and finds the article behind a tapped airline
 * link. Both read one table: termsLine picks the entries that apply to the carriers and puts each
 * entry's event on its link, and airlineArticle looks the entry up again by that event.
 */
import type { TextRun } from '@flight/components/common/rich-text-lines'
import { settings } from '@flight/constants/settings'
import { t } from '@flight/plugins/i18n'

/** Who sells the fare, and whose planes fly it. */
export interface Carriers {
  icons: string[]
  airlines: string[]
}

interface AirlineTerms {
  event: string
  applies: (carriers: Carriers, lang: string) => boolean
  /** Catalogue keys: the word before the link, the link, and the page's title where that differs. */
  joint: string
  name: string
  title?: string
  address: string | { zh: string; en: string }
}

const articles = settings.bookingArticles

/**
 * The order here is the order in the line. Events must differ, since the lookup takes the first
 * match. Entries apply independently, so a fare with MU among both icons and airlines gets two
 * links outside English.
 */
const AIRLINE_TERMS: AirlineTerms[] = [
  {
    event: 'mu',
    applies: ({ icons }) => icons.includes('muapi'),
    joint: 'zyvra_comma',
    name: 'zyvra_mu_notice_new',
    title: 'zyvra_mu_notice',
    address: articles.muRefunds,
  },
  {
    event: '9c',
    applies: ({ icons }) => icons.includes('9C'),
    joint: 'zyvra_comma',
    name: 'zyvra_9c_name',
    address: articles.springCarriage,
  },
  {
    event: 'mu_notice',
    applies: ({ icons }) => icons.includes('MU'),
    joint: 'zyvra_and',
    name: 'zyvra_mu_name',
    address: articles.muCarriage,
  },
  {
    event: 'mu_seg',
    applies: ({ airlines }, lang) => lang !== 'EN' && airlines.includes('MU'),
    joint: 'zyvra_comma',
    name: 'zyvra_mu_segment_notice',
    address: articles.muSpecialPassengers,
  },
  {
    event: '9c_seg',
    applies: ({ airlines }) => airlines.includes('9C'),
    joint: 'zyvra_comma',
    name: 'zyvra_9c_segment_name',
    address: articles.springRisks,
  },
]

const plain = (key: string): TextRun => ({ value: t(key) ?? '', style: { color: 'var(--text)' } })

const link = (key: string, event: string): TextRun => ({
  value: t(key) ?? '',
  style: { color: 'var(--primary)' },
  event,
})

/**
 * The agreement and the general information link are there for any carrier; each airline link
 * brings its own joining word.
 */
export const termsLine = (carriers: Carriers, lang: string) => [
  plain('i_agree'),
  link('zyvra_information', 'info'),
  ...AIRLINE_TERMS.filter(({ applies }) => applies(carriers, lang)).flatMap(({ joint, name, event }) => [
    plain(joint),
    link(name, event),
  ]),
]

/** The page behind an airline's link. */
export function airlineArticle(event: unknown, lang: string) {
  const terms = AIRLINE_TERMS.find((entry) => entry.event === event)
  // The 'info' link has no entry in the table, so it ends here too.
  if (!terms) return undefined
  const { address, name, title = name } = terms
  // Where an address has two versions, any language but ZH gets the English one.
  const url = typeof address === 'string' ? address : address[lang === 'ZH' ? 'zh' : 'en']
  return { url, title: t(title) ?? '' }
}
