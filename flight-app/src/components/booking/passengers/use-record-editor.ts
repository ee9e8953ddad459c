import { usePage } from '@flight/mixins'
import type { Answer, Outcome } from '@flight/services/common/services'
import { model } from '@flight/utils/modules/model'
import { endTyping } from '@toolkit/field-text'
import { useTimer } from '@toolkit/timers'
import { computed, shallowRef } from 'vue'
import { useEditedRecord } from './use-edited-record'
import { useEditor } from './use-editor'
import { useLoginCheck } from './use-login-check'

const NOT_FOUND_MILLISECONDS = 1000

/** `Item` is the saved record, `Entry` what its form holds. */
interface RecordKind<Item, Entry> {
  /** The key of the page's query that names the record. */
  idKey: string
  get(id: string): Promise<Answer<{ result: Item }>>
  add(body: Item): Promise<Outcome>
  remove(id: string): Promise<Outcome>
  entryOf(record?: Item): Entry
  bodyOf(entry: Entry): Item
  findFault(entry: Entry): string | null | undefined
  /** Catalogue keys. */
  titles: { add: string; edit: string }
  deleteQuestion: string
  existsText: string
}

/** Loads, edits, saves and deletes an address or a receipt title. `frame` holds all that `editor-frame` needs. */
export function useRecordEditor<Item extends { guid?: string }, Entry extends { primary: boolean }>(
  kind: RecordKind<Item, Entry>,
) {
  const { getQuery, platform, t } = usePage()
  const id = getQuery(kind.idKey) || ''
  const editor = useEditor()
  const isExpired = useLoginCheck()
  const timer = useTimer()
  const entry = shallowRef(kind.entryOf())
  const typedFields = new Set<string>()

  const { phase, headTitle } = useEditedRecord(id, {
    get: kind.get,
    titles: kind.titles,
    loaded: (record) => (entry.value = kind.entryOf(record)),
    failed() {
      void model.toast({ message: t('get_detail_err')! })
      timer.start(NOT_FOUND_MILLISECONDS, editor.leave)
    },
  })

  const frame = computed(() => ({
    editor,
    title: headTitle.value,
    deleteQuestion: id && kind.deleteQuestion,
    canLeaveEarly: true,
    onSave: save,
    onDelete: remove,
  }))

  function finish(answer: Outcome) {
    if (isExpired(answer)) return
    if (answer.resultCode === 200) editor.leave()
    else editor.showToast(t('operate_error'))
  }

  function explain({ resultCode, promptMessage }: Outcome) {
    if (resultCode !== 400) return 'operate_error'
    return promptMessage ? 'please_check_input' : kind.existsText
  }

  function save() {
    // A form that is saved before its record has come would make a second record.
    if (phase.value !== 'done') return
    const fault = kind.findFault(entry.value)
    if (fault) editor.showToast(fault)
    else void editor.operate(() => kind.add(kind.bodyOf(entry.value)).then(finish), explain)
  }

  function remove() {
    if (phase.value !== 'done') return
    void editor.operate(
      () => kind.remove(id).then(finish),
      () => 'operate_error',
    )
  }

  function change(fields: Partial<Entry>) {
    entry.value = { ...entry.value, ...fields }
    editor.touch()
  }

  /** Android's fields report an input when they are first filled, so the first one of each is no change. */
  function type(text: string, field: keyof Entry & string) {
    entry.value = { ...entry.value, [field]: text }
    if (platform !== 'android' || typedFields.has(field)) editor.touch()
    typedFields.add(field)
  }

  function setDefault() {
    endTyping()
    change({ ...entry.value, primary: !entry.value.primary })
  }

  return { entry: computed<Entry>(() => entry.value), frame, type, change, setDefault }
}
