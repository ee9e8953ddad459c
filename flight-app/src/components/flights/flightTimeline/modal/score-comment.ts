/** What a score says about one side of a flight. */
export interface ScoreReason {
  headline: string
  comment: string
}

/** "飞行时间短，比平均少1小时；价格低" holds a reason for the time and one for the price, either with a comment or not. */
export function scoreReasons(scoreComment: string | undefined, lang: string): ScoreReason[] {
  const [semicolon, comma] = lang === 'ZH' ? (['；', '，'] as const) : ([';', ','] as const)
  return (scoreComment ?? '').split(semicolon).map((reason) => {
    const [headline = '', comment = ''] = reason.split(comma)
    return { headline: headline.trim(), comment: comment.trim() }
  })
}
