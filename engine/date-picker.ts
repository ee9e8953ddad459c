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

const pad = (number: number) => String(number).padStart(2, '0')
const range = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, index) => from + index)

/** Three wheels for year, month and day. */
export function pickDate(options: DatePickerOptions, callback: (answer: DatePickerAnswer) => void) {
  const { min = '1900-01-01', max = '2099-12-31' } = options
  const { title = '', okTitle = '确定', cancelTitle = '取消' } = options
  const today = new Date()
  const shown = options.value || `${today.getFullYear()}-${pad(today.getMonth() + 1)}-${pad(today.getDate())}`
  let [year = 0, month = 0, day = 0] = (shown < min ? min : shown > max ? max : shown).split('-').map(Number)

  const layer = document.createElement('div')
  layer.className = 'engine-picker-layer'
  const sheet = document.createElement('div')
  sheet.className = 'engine-picker'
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
  const button = (text: string, tap: () => void) => {
    const created = document.createElement('button')
    created.type = 'button'
    created.textContent = text
    created.onclick = tap
    return created
  }

  const wheels = { year: select('年'), month: select('月'), day: select('日') }
  wheels.year.onchange = () => draw(Number(wheels.year.value), month, day)
  wheels.month.onchange = () => draw(year, Number(wheels.month.value), day)
  wheels.day.onchange = () => draw(year, month, Number(wheels.day.value))

  const head = document.createElement('header')
  const heading = document.createElement('span')
  heading.textContent = title
  head.append(
    button(cancelTitle, cancel),
    heading,
    button(okTitle, () => close({ result: 'success', data: `${year}-${pad(month)}-${pad(day)}` })),
  )
  const body = document.createElement('div')
  body.className = 'engine-picker-wheels'
  body.append(wheels.year, wheels.month, wheels.day)
  sheet.append(head, body)
  layer.append(sheet)
  layer.onclick = ({ target }) => target === layer && cancel()
  document.body.append(layer)
  sheet.focus({ preventScroll: true })
  draw(year, month, day)

  /** Browsers only scroll a chosen row just into view, at the edge of its wheel. */
  function centre() {
    for (const wheel of Object.values(wheels)) {
      const rowHeight = wheel.scrollHeight / wheel.length
      wheel.scrollTop = (wheel.selectedIndex + 0.5) * rowHeight - wheel.clientHeight / 2
    }
  }

  function select(label: string) {
    const created = document.createElement('select')
    created.size = 7
    created.setAttribute('aria-label', label)
    return created
  }

  /** Offers only what lies between the earliest and the latest day. */
  function draw(newYear: number, newMonth: number, newDay: number) {
    const [minYear = 0, minMonth = 1, minDay = 1] = min.split('-').map(Number)
    const [maxYear = 0, maxMonth = 12, maxDay = 31] = max.split('-').map(Number)
    year = fill(wheels.year, range(minYear, maxYear), newYear)
    const atMinYear = year === minYear
    const atMaxYear = year === maxYear
    month = fill(wheels.month, range(atMinYear ? minMonth : 1, atMaxYear ? maxMonth : 12), newMonth)
    const lastDay = new Date(year, month, 0).getDate()
    day = fill(
      wheels.day,
      range(
        atMinYear && month === minMonth ? minDay : 1,
        atMaxYear && month === maxMonth ? Math.min(maxDay, lastDay) : lastDay,
      ),
      newDay,
    )
    requestAnimationFrame(centre)
  }

  function fill(wheel: HTMLSelectElement, values: number[], wanted: number) {
    const value = Math.min(Math.max(wanted, values[0]!), values.at(-1)!)
    wheel.replaceChildren(
      ...values.map((number) => new Option(pad(number), String(number), false, number === value)),
    )
    return value
  }
}
