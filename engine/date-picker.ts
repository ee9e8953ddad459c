/*
 * Builds a sheet around a native date input and answers through the callback. Confirming submits
 * the form; the cancel button, a click beside the sheet and the handler given to `holdKeys`
 * cancel. Both ways end in `close`, which frees the keys and removes the layer before it calls
 * back.
 */
import './date-picker.css'
import { holdKeys } from './page'

interface DatePickerOptions {
  /** The date shown first, YYYY-MM-DD, as the other two. */
  value?: string
  min?: string
  max?: string
  title?: string
  okTitle?: string
  cancelTitle?: string
}

interface DatePickerAnswer {
  result: 'success' | 'cancel'
  data?: string
}

/** The platform's own date field. */
export function pickDate(options: DatePickerOptions, callback: (answer: DatePickerAnswer) => void) {
  const { min = '1900-01-01', max = '2099-12-31' } = options
  const { title = '', okTitle = '确定', cancelTitle = '取消' } = options

  const layer = document.createElement('div')
  layer.className = 'engine-picker-layer'
  const sheet = document.createElement('form')
  sheet.className = 'engine-picker'
  // A form can't take focus by itself; -1 lets the `focus` call below reach it without adding a
  // tab stop.
  sheet.tabIndex = -1
  sheet.setAttribute('role', 'dialog')
  sheet.setAttribute('aria-label', title || okTitle)

  const cancel = () => close({ result: 'cancel' })
  const freeKeys = holdKeys(cancel)
  function close(answer: DatePickerAnswer) {
    freeKeys()
    layer.remove()
    callback(answer)
  }

  const field = document.createElement('input')
  const shown = options.value || dateOf(new Date())
  Object.assign(field, { type: 'date', required: true, min, max })
  // YYYY-MM-DD sorts as text in calendar order, so comparing strings is enough: with a `min` of
  // 2024-05-10, the value 2024-05-09 becomes 2024-05-10.
  field.value = shown < min ? min : shown > max ? max : shown
  field.setAttribute('aria-label', title || '日期')
  // The browser itself holds back an unfinished date, or one outside the limits, and says why.
  sheet.onsubmit = (event) => {
    event.preventDefault()
    close({ result: 'success', data: field.value })
  }

  const head = document.createElement('header')
  const heading = document.createElement('span')
  heading.textContent = title
  const cancelButton = document.createElement('button')
  // Without the type `button` it would submit the form, and so confirm.
  Object.assign(cancelButton, { type: 'button', textContent: cancelTitle, onclick: cancel })
  const okButton = document.createElement('button')
  okButton.textContent = okTitle
  head.append(cancelButton, heading, okButton)
  sheet.append(head, field)
  layer.append(sheet)
  layer.addEventListener('click', ({ target }) => target === layer && cancel())
  document.body.append(layer)
  sheet.focus({ preventScroll: true })
}

function dateOf(day: Date) {
  const pad = (number: number) => String(number).padStart(2, '0')
  // Built from local parts, since `toISOString` gives the UTC day, which can be another one near
  // midnight.
  return `${day.getFullYear()}-${pad(day.getMonth() + 1)}-${pad(day.getDate())}`
}
