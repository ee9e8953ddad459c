/**
 * Gives the cashback pages their wording in Chinese or English, as one whole set picked by
 * `cashbackTexts`. `EN` is typed after `ZH`, so a key added to one must be added to the other
 * before the code compiles.
 */
const ZH = {
  wallet: '我的返现',
  balance: '可用返现（元）',
  promotion: '购买国际机票拿返现',
  titleRule: '返现宣传',
  titleDetail: '返现明细',
  titleQA: '常见问题',
  noEntries: ['咦，你的返现空空如也~', '去购买国际机票拿返现吧。'],
  cashbackType: {
    CONSUME: '返现支出',
    CANCEL: '返现退还',
    REFUND: '返现退还',
    CASHBACK: '返现收入',
    HUMAN_INTERVENTION: '人工干预',
  },
  // A balance of 0 is falsy and gets the general invitation, while 25 gives a title with 25元 in
  // it.
  share: (balance: number): [title: string, description: string] =>
    balance
      ? [`我在Zyvra获得返现共${balance}元！`, '在Zyvra买国际机票，返现多多']
      : ['Zyvra买国际机票返现金，多买多返！', '史上最大一波返现活动，快来剁手吧！'],
}

const EN: typeof ZH = {
  wallet: 'Wallet of Cashback',
  balance: 'Available Balance（RMB）',
  promotion: 'How to get more Cashback?',
  titleRule: 'How to get more Cashback?',
  titleDetail: 'Bill',
  titleQA: 'Cashback Q&A',
  noEntries: ['Ooh，so Sad！No CashBack~', 'Go and Join in the Cashback Campaign!'],
  cashbackType: {
    CONSUME: 'Balance Spending',
    CANCEL: 'Balance Return',
    REFUND: 'Balance Return',
    CASHBACK: 'Balance income',
    HUMAN_INTERVENTION: 'human intervention',
  },
  share: (balance) =>
    balance
      ? [`I have got ￥${balance} in Zyvra！`, 'You can get more discount if you buy a ticket in Zyvra！']
      : ['Buy more international airfare，Get more money！', 'Come on，Let‘s join in！'],
}

/**
 * The match is exact, so 'zh' or an unknown language gets English.
 */
export const cashbackTexts = (lang: string) => (lang === 'ZH' ? ZH : EN)
