import { usePage } from '@flight/mixins'
import type { Answer, Outcome } from '@flight/services/common/services'
import { model } from '@flight/utils/modules/model'
import { endTyping } from '@toolkit/field-text'
import { useTimer } from '@toolkit/timers'
import type { Ref } from 'vue'
import { useEditedRecord } from './use-edited-record'
import type { Editor } from './use-editor'
import { useLoginCheck } from './use-login-check'

const NOT_FOUND_MILLISECONDS = 1000

interface RecordKind<Item, Entry> {
  /** What the form holds. */
  entry: Ref<Entry>
  get(id: string): Promise<Answer<{ result: Item }>>
  add(body: Item): Promise<Outcome>
  remove(id: string): Promise<Outcome>
  loaded(record: Item): void
  /** Catalogue keys. */
  titles: { add: string; edit: string }
  existsText: string
}

/** Loads, edits, saves and deletes an address or a receipt title. */
export function useRecordEditor<Item extends { guid?: string }, Entry extends { primary: boolean }>(
  editor: Editor,
  id: string,
  kind: RecordKind<Item, Entry>,
) {
  const { platform, t } = usePage()
  const isExpired = useLoginCheck()
  const timer = useTimer()
  const typedFields = new Set<string>()

  const { isReady, headTitle } = useEditedRecord(id, {
    ...kind,
    failed() {
      void model.toast({ message: t('get_detail_err')! })
      timer.start(NOT_FOUND_MILLISECONDS, editor.leave)
    },
  })

  function finish(answer: Outcome) {
    if (isExpired(answer)) return
    if (answer.resultCode === 200) editor.leave()
    else editor.showToast(t('operate_error'))
  }

  function explain({ resultCode, promptMessage }: Outcome) {
    if (resultCode !== 400) return 'operate_error'
    return promptMessage ? 'please_check_input' : kind.existsText
  }

  /** `fault` is what the checks of the form have found. */
  function save(body: Item, fault: string | null | undefined) {
    if (!isReady.value) return
    if (fault) editor.showToast(fault)
    else void editor.operate(() => kind.add(body).then(finish), explain)
  }

  function remove() {
    if (!isReady.value) return
    void editor.operate(
      () => kind.remove(id).then(finish),
      () => 'operate_error',
    )
  }

  /** Android's fields report an input when they are first filled, so the first one of each is no change. */
  function type(text: string, field: keyof Entry & string) {
    Object.assign(kind.entry.value, { [field]: text })
    if (platform !== 'android' || typedFields.has(field)) editor.touch()
    typedFields.add(field)
  }

  function setDefault() {
    endTyping()
    kind.entry.value.primary = !kind.entry.value.primary
    editor.touch()
  }

  return { headTitle, type, setDefault, save, remove }
}
