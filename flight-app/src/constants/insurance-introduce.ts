export interface InsuranceIntroduction {
  title: string
  /** Who may be insured. */
  syfw: readonly string[]
  /** What is paid. */
  bxfa: readonly string[]
  /** The price. */
  bxjg: string
  /** The period of cover. */
  bzqx: string
  /** Further explanation. */
  qtsm: string
  /** The label of the link to the detailed rules. */
  rule: string
}

export const insuranceIntroduce: Readonly<Record<'yanwuxian' | 'hangyixian', InsuranceIntroduction>> = {
  yanwuxian: {
    title: '安翎保险航班延误险',
    syfw: ['被保险人年龄：出生满60天至80周岁'],
    bxfa: ['所投保航班到达延误3小时（含）以上，赔付300元', '所投保航班在原定起飞时间之后取消，赔付100元'],
    bxjg: '20元 / 航段 / 人',
    bzqx: '约定航班',
    qtsm: '延误时间为约定航班原定到达时间至实际到达时间，以独立第三方数据为准。',
    rule: '延误险详细规则',
  },
  hangyixian: {
    title: '安翎保险航空意外险',
    syfw: ['1. 被保险人年龄：出生满30天至80周岁', '2. 非中国大陆旅客仅可为中国境内航段投保'],
    bxfa: ['因航空意外导致身故或伤残，最高赔付200万元（详见规则）'],
    bxjg: '30元 / 航段 / 人',
    bzqx: '约定航班',
    qtsm: '保障自被保险人在约定航班的出发机场通过安检时起，至在目的地离开飞机时止。',
    rule: '航意险详细规则',
  },
}
