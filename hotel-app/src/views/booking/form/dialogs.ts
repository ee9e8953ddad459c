/*
 * Describes the dialogs of the booking form as data, one function per type, built mostly from two
 * helpers for one or two buttons. The functions run when called, so the texts are translated at
 * that moment and not when the module loads.
 */
import type { PopData } from '@hotel/components/common/pop-data'
import { t } from '@hotel/plugins/i18n'

const oneButton = (popText: string, key: string): PopData => ({
  popText,
  showOnlyBtn: true,
  popBtnText_only: t(key),
})

const twoButtons = (popText: string, leftKey: string, rightKey: string): PopData => ({
  popText,
  showDoubleBtn: true,
  popBtnText_left: t(leftKey),
  popBtnText_right: t(rightKey),
})

/** What the form's one dialog looks like, by type. Some take their text from whoever opens them. */
export const DIALOGS = {
  giveUp: (text) => twoButtons(text, 'cancel', 'sure'),
  // The confirming button is on the left here, the other way round from `giveUp`.
  cancelCrossSell: () => twoButtons(t('cancel_crossPop'), 'sure', 'cancel'),
  confirm_term: () => oneButton(t('confirm_term'), 'ok'),
  // The text is empty because `isSelfPopText` is set, as it is for the order check below.
  cashback_rule: () => ({ ...oneButton('', 'cashback_sure'), isSelfPopText: true }),
  cancellation_term: (text) => ({ ...oneButton(text, 'i_see'), popBtnType_only: 'primary' }),
  pop_error: (text) => oneButton(text, 'pop_error_no'),
  pop_wrong_flight: (text) => twoButtons(text, 'try_later', 'btn_continue'),
  pop_wrong_passenger: (text) => twoButtons(text, 'pop_wrong_yes', 'pop_wrong_no'),
  timeOut_booking: () => oneButton(t('timeOut_booking'), 'back_previous'),
  createOrderInfo_confirm: () => ({
    showTitle: true,
    popTitle: '预订前请花5秒核对订单信息噢~',
    isSelfPopText: true,
    showDoubleBtn: true,
    popBtnText_left: '去修改',
    popBtnType_left: 'primary',
    popBtnText_right: '确认',
    popBtnType_right: 'blue',
  }),
} satisfies Record<string, (text: string) => PopData>

/**
 * Follows the keys of `DIALOGS`, which `satisfies` keeps as literal names, so a new dialog extends
 * this type by itself.
 */
export type DialogType = keyof typeof DIALOGS
