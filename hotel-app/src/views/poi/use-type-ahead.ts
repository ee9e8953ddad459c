/*
 * Runs the search field: holds its text, the phase of the screen and the suggestions. Input goes
 * through `onInput`, which waits for a pause in typing before `suggest` asks the service.
 * `stopTyping` drops both the pause and the request, and returns to browsing.
 */
import { LANGUAGE } from '@hotel/plugins/i18n'
import { hotelData, readRecord } from '@hotel/services/hotel-data'
import { useNewest } from '@toolkit/newest'
import { useTimer } from '@toolkit/timers'
import { computed, readonly, ref, shallowRef } from 'vue'
import type { KeywordEvents } from './keyword-events'
import { stripscript, suggestionRow, type SuggestionRow } from './suggestions'

const TYPING_PAUSE = 500

/** The text of the search field, and the suggestions for it. */
export function useTypeAhead(cityCode: () => string, { report, reportValue }: KeywordEvents) {
  const pause = useTimer()
  const requests = useNewest()

  const poi = ref('')
  const phase = ref<'browsing' | 'focused' | 'suggesting'>('browsing')
  /** Of the last answer. While the next one is on its way, "found" stays. */
  const outcome = ref<'found' | 'nothing'>()
  const rows = shallowRef<SuggestionRow[]>([])
  /** The name of the stored keyword may hold signs that can't be typed. */
  let poiSure = ''

  return {
    poi: readonly(poi),
    phase: readonly(phase),
    outcome: readonly(outcome),
    rows: computed(() => rows.value),
    clean,
    showKeyword,
    onFocus,
    onBlur,
    onInput,
    stopTyping,
  }

  // The stored name passes unchanged. Otherwise a mere focus would strip its signs, since
  // `onFocus` sends the text through `onInput` again.
  function clean(text: string) {
    return text === poiSure ? text : stripscript(text)
  }

  function showKeyword(name: string) {
    poi.value = poiSure = name
  }

  function onFocus() {
    if (phase.value === 'browsing') phase.value = 'focused'
    report('click')
    if (poi.value) onInput(poi.value)
  }

  function onBlur() {
    // The phase `suggesting` outlasts the focus, so the suggestions do not go when the field is
    // left.
    if (phase.value === 'focused') phase.value = 'browsing'
  }

  function onInput(text: string) {
    poi.value = clean(text)
    if (!poi.value) return stopTyping()
    if (outcome.value === 'nothing') outcome.value = undefined
    rows.value = []
    phase.value = 'suggesting'
    report('index_imp')
    // Begun at the keystroke and not after the pause, so an answer still on its way is out of date
    // as soon as the text changes.
    const isNewest = requests.begin()
    pause.start(TYPING_PAUSE, () => suggest(poi.value, isNewest))
  }

  function stopTyping() {
    pause.stop()
    requests.drop()
    phase.value = 'browsing'
    outcome.value = undefined
    rows.value = []
  }

  async function suggest(text: string, isNewest: () => boolean) {
    const answer = await hotelData.getTypeHead(cityCode(), encodeURIComponent(text), LANGUAGE)
    // Without an answer the outcome stays as it was; `nothing` is kept for an answer with another
    // code than 200.
    if (!answer || !isNewest()) return
    if (answer.code !== 200) return void (outcome.value = 'nothing')
    if (!Array.isArray(answer.data)) return
    outcome.value = 'found'
    // Marks are made with the plain text; only the request gets the encoded one.
    rows.value = answer.data.filter(readRecord).map((suggestion) => suggestionRow(suggestion, text))
    reportValue('import_wd', 'keywd', text)
  }
}
