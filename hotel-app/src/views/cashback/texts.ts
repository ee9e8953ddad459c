/*
 * Keeps the cashback wording in two languages and hands it out as a computed table that changes
 * when the host has answered. Screens must therefore read through `texts` and not keep a copy of
 * its entries.
 */
import { modal } from '@engine/modal'
import { t } from '@hotel/plugins/i18n'
import { askHost } from '@toolkit/ask-host'
import { computed, ref } from 'vue'

const TEXTS = {
  ZH: {
    wallet: '我的返现',
    balance: '可用返现（元）',
    bindReason: '为了保证资金安全，请 ',
    bindPhone: '绑定手机',
    statement: '返现明细',
    questions: '常见问题',
    failure: t('pop_error'),
    noEntries: ['咦，你的返现空空如也~', '去购买国际机票拿返现吧。'],
    cashbackType: {
      CONSUME: '返现支出',
      CANCEL: '返现退还',
      REFUND: '返现退还',
      CASHBACK: '返现收入',
      HUMAN_INTERVENTION: '人工干预',
    },
  },
  EN: {
    wallet: 'Wallet of Cashback',
    balance: 'Available Balance（RMB）',
    bindReason: 'Bind phone number  to enjoy Cashback',
    bindPhone: '',
    statement: 'Bill',
    questions: 'Cashback Q&A',
    failure: 'Something went wrong, please try again',
    noEntries: ['Ooh，so Sad！No CashBack~', 'Go and Join in the Cashback Campaign!'],
    cashbackType: {
      CONSUME: 'Balance Spending',
      CANCEL: 'Balance Return',
      REFUND: 'Balance Return',
      CASHBACK: 'Balance income',
      HUMAN_INTERVENTION: 'human intervention',
    },
  },
}

/** Unlike the other hotel screens, those for cashback speak the host's language. */
export function useCashbackTexts() {
  const localLanguage = ref<keyof typeof TEXTS>('ZH')
  // Nobody waits for the answer, so the wording is Chinese until it comes. An answer other than
  // `EN`, or none, leaves it so.
  void askHost('langModule', 'getLang').then(
    (answer) => (localLanguage.value = answer?.lang === 'EN' ? 'EN' : 'ZH'),
  )
  const texts = computed(() => TEXTS[localLanguage.value])
  // Looks the message up when called, so it follows a language that arrived after setup.
  return { localLanguage, texts, tellFailure: () => modal.toast({ message: texts.value.failure }) }
}
