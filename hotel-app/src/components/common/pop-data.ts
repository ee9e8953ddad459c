/** What `pop-confirm` shows. */
export interface PopData {
  /** Comes back with each button's event. */
  popType?: string
  showTitle?: boolean
  popTitle?: string
  /** The slot `popContent` stands in place of `popText`. */
  isSelfPopText?: boolean | number
  popText?: string
  showDoubleBtn?: boolean
  showOnlyBtn?: boolean
  /** The slot `popBottom` stands in place of the buttons. */
  isSelfPopBtn?: boolean
  popBtnText_left?: string
  popBtnText_right?: string
  popBtnText_only?: string
  /** "blue" is the filled button; any other type is the bordered one. */
  popBtnType_left?: string
  popBtnType_right?: string
  popBtnType_only?: string
}

/** What `pop-alert` shows. */
export interface PopAlertData {
  hasTitle?: boolean
  title?: string
  isSelfPopText?: boolean
  popText?: string
}

export const POP_VEIL = 'rgb(70 70 70 / 50%)'

/** Settles, in the record itself, which buttons there are and how they look. */
export function normalisePopData(popData: PopData) {
  popData.isSelfPopText = Boolean(popData.isSelfPopText)
  if (popData.showOnlyBtn) {
    popData.showDoubleBtn = false
    popData.popBtnType_only ||= 'blue'
  } else if (popData.showDoubleBtn) {
    popData.showOnlyBtn = false
    popData.popBtnType_left ||= 'blue'
    popData.popBtnType_right ||= 'primary'
  }
}
