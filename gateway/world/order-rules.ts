/*
 * Builds fixed refund, change and baggage terms in Chinese or English, in three separate layouts:
 * one entry per leg for mainland flights, a list by subject with the legs inside, and an object
 * keyed by subject. Each builder binds the language once and picks its bilingual texts through the
 * resulting function. No state is kept, so the result depends on the arguments alone. The amounts
 * stand in each builder by themselves: the 800 yuan for a refund and 500 for a change occur in
 * both layouts for the whole trip and must be kept equal by hand.
 */
import type { Language } from './places'

type Words = (chinese: string, english: string) => string

/**
 * Any language other than 'ZH' gets the English text.
 */
export const inLanguage =
  (language: Language): Words =>
  (chinese, english) =>
    language === 'ZH' ? chinese : english

/** For flights within the mainland, by leg. */
export function domesticRules(language: Language, legs: number) {
  const say = inLanguage(language)
  // Only the refund fee of 7 days or more ahead and the change fee vary; the later refund fee and
  // the ban on endorsement are the same for adults and children.
  const rulesFor = (refund: string, change: string) => ({
    refund: {
      details: [
        { name: say('起飞前7天（含）以上', '7 days or more before departure'), desc: refund },
        {
          name: say('起飞前7天内', 'Less than 7 days before departure'),
          desc: say('票面价的40%', '40% of the fare'),
        },
      ],
    },
    change: { details: [{ name: say('起飞前', 'Before departure'), desc: change }] },
    endorsement: { desc: say('不得签转', 'Not transferable to other airlines') },
  })
  const segment = {
    baggage: {
      adultBaggage: {
        detailInfoList: [
          { baggageType: 'CARRYON', desc: say('1件，5公斤', '1 piece, 5 kg') },
          { baggageType: 'CHECKED', desc: say('1件，20公斤', '1 piece, 20 kg') },
        ],
      },
      childBaggage: { desc: say('与成人相同', 'As for adults') },
    },
    adultRuleInfo: rulesFor(say('票面价的10%', '10% of the fare'), say('票面价的10%', '10% of the fare')),
    childRuleInfo: rulesFor(say('票面价的10%', '10% of the fare'), say('免费', 'Free of charge')),
  }
  // Each leg gets its own wrapper, but all share the one `segment` object, so altering it for one
  // leg would alter it for the others.
  return { domestic: true, rules: Array.from({ length: legs }, () => ({ segmentRuleList: [segment] })) }
}

/** For all other flights; `trips` names the legs. */
export function internationalRules(language: Language, trips: string[]) {
  const say = inLanguage(language)
  const before = say('起飞前', 'Before departure')
  const after = say('起飞后', 'After departure')
  // Every trip repeats all the periods: two trips with two periods give four entries.
  const rule = (name: string, ...periods: [name: string, desc: string][]) => ({
    name,
    desc: '',
    trips: trips.map((trip) => ({
      name: trip,
      desc: '',
      periods: periods.map(([name, desc]) => ({ name, desc })),
    })),
  })
  return [
    rule(
      say('退票', 'Refund'),
      [before, say('每人800元', '¥800 per person')],
      [after, say('不可退', 'Not refundable')],
    ),
    rule(
      say('改签', 'Change'),
      [before, say('每人500元', '¥500 per person')],
      [after, say('不可改', 'Not possible')],
    ),
    rule(say('行李', 'Baggage'), [say('每位旅客', 'Each passenger'), say('1件，23公斤', '1 piece, 23 kg')]),
  ]
}

/** The same rules as some suppliers tell them: by subject, for the whole trip. */
export function keyedRules(language: Language, trips: string[]) {
  const say = inLanguage(language)
  // The two entries differ in shape: amounts for adult and child before departure, a single text
  // after it.
  const fees = (name: string, yuan: number, afterDeparture: string) => ({
    name,
    details: [
      { title: say('起飞前', 'Before departure'), adult: `¥${yuan}`, child: `¥${yuan}` },
      { title: say('起飞后', 'After departure'), desc: afterDeparture },
    ],
  })
  // Baggage is a list with one entry per trip, while the other subjects are single objects with a
  // name and details.
  return {
    rules: {
      baggage: trips.map((title) => ({
        title,
        adult: { carryOn: say('1件，7公斤', '1 piece, 7 kg'), checked: say('1件，23公斤', '1 piece, 23 kg') },
        child: { desc: say('与成人相同', 'As for adults') },
      })),
      refund: fees(say('退票', 'Refund'), 800, say('不可退', 'Not refundable')),
      change: fees(say('改签', 'Change'), 500, say('不可改', 'Not possible')),
      trans: {
        name: say('签转', 'Endorsement'),
        details: [say('不得签转', 'Not transferable to other airlines')],
      },
      noShow: {
        name: say('误机', 'No-show'),
        details: [
          {
            title: say('起飞前4小时内未取消座位', 'Seat not cancelled 4 hours before departure'),
            desc: say('另收误机费每人600元', 'A further ¥600 per person'),
          },
        ],
      },
      note: {
        name: say('备注', 'Note'),
        details: [
          say('航段须按顺序使用。', 'Flights must be taken in their order.'),
          say('改签后的票价差额需另行补齐。', 'After a change, a higher fare has to be paid as well.'),
        ],
      },
    },
  }
}
