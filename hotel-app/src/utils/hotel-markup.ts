/**
 * Suppliers write their texts in loose markup. These functions cut it into titles and texts, which are only ever
 * shown as text.
 */
import { t } from '@hotel/plugins/i18n'

export interface TitledText {
  title: string
  text: string
}

export interface NoteSection {
  title: string
  lines: string[]
}

const PARAGRAPH_TITLE = /<p><b>.*?<\/b>/g
const PARAGRAPH_TEXT = /<br \/>.*?<\/p>/g
const POLICY_TEXT = new RegExp(
  [
    '<br />.*?</p><p><b>',
    '<br /><p>.*?</p> <ul>.*?</ul> <p>.*?</p></p>',
    '<br /><ul>.*?</ul></p>',
    '<br /><p>.*?</p> <ul>.*?</ul> <p>.*?</p>.*?</p>',
    '<br />.*?<ul>.*?</ul>.*?</p>',
  ].join('|'),
  'g',
)
const PLAIN_POLICY_TEXT = /<p><b>\S+<\/b> <br \/>.*?<\/p>|nbsp;/g

/** Every match of `pattern`, less what `unwanted` finds in it. */
const cut = (markup: string, pattern: RegExp, unwanted: RegExp) =>
  (markup.match(pattern) ?? []).map((piece) => piece.replace(unwanted, ''))

const paired = (titles: string[], texts: string[]): TitledText[] =>
  titles.slice(0, texts.length).map((title, index) => ({ title, text: texts[index]! }))

export const withoutTags = (markup: string) => markup.replace(/<[^>]+>/g, '')

/** The first paragraph of an introduction. */
export function adaptDetail(intro: string) {
  const [first] = cut(intro, PARAGRAPH_TEXT, /<br \/>|<\/p>|<\/?b>/g)
  return first !== undefined && intro.match(PARAGRAPH_TITLE) ? first : intro.replaceAll('<br>', '')
}

export function introParagraphs(intro: string): TitledText[] {
  const paragraphs = paired(
    cut(intro, PARAGRAPH_TITLE, /<p><b>|<\/br>|<\/b>/g),
    cut(intro, PARAGRAPH_TEXT, /<br \/>|<\/br>|<\/p>|<\/?b>/g),
  )
  if (paragraphs.length) return paragraphs
  return [{ title: t('hotel_intro'), text: intro.replace(/<br>|<br \/>|<\/br>/g, '') }]
}

export function policyParagraphs(policy: string): TitledText[] {
  const pattern = policy.match(POLICY_TEXT) ? POLICY_TEXT : PLAIN_POLICY_TEXT
  return paired(
    cut(policy, /<b>.*?<\/b>/g, /<\/?\w+>|<br \/>/g),
    cut(policy, pattern, /<\/?\w+>|<br \/>|&nbsp; /g),
  )
}

/** The lines of a room's description. */
export function adaptDescStr(description: string): TitledText[] {
  const textPattern = description.includes('<p>') ? /<\/b>.*?<\/p>/gs : /<\/b>.*?<br \/>/gs
  const lines = paired(
    cut(description, /<b>.*?<\/b>/gs, /<\/?b>/g),
    cut(description, textPattern, /<br \/>|<\/p>|<\/?b>| - /g),
  )
  const parts = description.split('<br />')
  const [smoking, size] = [parts.at(-2), parts[1]]
  if (smoking?.includes('烟')) lines.push({ title: t('smoking_policy'), text: smoking })
  if (size?.includes('面积')) lines.push({ title: t('room_size'), text: size })
  return lines
}

/** The sections of the check-in notes. What stands before the first title, or in no tag at all, has no title. */
export function setCheckInInstructions(notes: string): NoteSection[] {
  const sections: NoteSection[] = []
  for (const [, tag, text] of notes.replace(/\s/g, '').matchAll(/([a-z/|]+)>([^<>()]+)/gi)) {
    if (tag!.endsWith('b')) sections.push({ title: text!, lines: [] })
    else if (sections.length) sections.at(-1)!.lines.push(text!)
    else sections.push({ title: '', lines: [text!] })
  }
  const plain = withoutTags(notes).trim()
  return sections.length || !plain ? sections : [{ title: '', lines: [plain] }]
}
