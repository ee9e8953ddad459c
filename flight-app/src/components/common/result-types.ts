export interface ResultType {
  /** The address of its picture. */
  pic: string
  content: string
  desc?: string
  button: string
  title?: string
}

/** What stands in for an empty or a failed list. */
export const TYPES: Readonly<Record<string, ResultType>> = {
  noRice: { pic: '/images/icon_blank@2x.gif', content: '暂无奖品记录', button: '', title: '' },
}
