// @vitest-environment happy-dom
import { Credential, SelectedPassenger } from '@flight/utils/class'
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { computed } from 'vue'
import { useStore, type Traveller } from '.'

type Category = Credential['category']

/** A traveller with a document of each category, who flies with the first. */
function traveller(guid: string, categories: Category[] = ['PP'], more: Partial<SelectedPassenger> = {}) {
  // A number such as "a-PP" names both the traveller and the category, so an assertion can tell
  // which document it got.
  const credentials = categories.map(
    (category) => new Credential({ category, number: `${guid}-${category}` }),
  )
  // `more` comes last: a `credential` in it replaces the first document but does not join
  // `credentials`, which is how a traveller looks after an edit.
  return new SelectedPassenger({ guid, credential: credentials[0], credentials, ...more })
}

/** A page of its own. All that it can know of others lies in the storage. */
function openPage() {
  // A new Pinia makes `useStore` build an empty state, while `localStorage` keeps its content, as
  // it does between two pages.
  setActivePinia(createPinia())
  return useStore()
}

/**
 * A field that was never stored reads as null, which sets it apart from a stored empty list.
 */
const stored = (field: string) => JSON.parse(localStorage.getItem(`zyvra_store_${field}`) ?? 'null')
const guids = (travellers: Traveller[]) => travellers.map(({ guid }) => guid).join()
const ticked = (travellers: Traveller[]) => guids(travellers.filter(({ selected }) => selected))
const selectedDocuments = ({ credentials }: Traveller) =>
  credentials.filter(({ selected }) => selected).map(({ category }) => category)

const log = vi.spyOn(console, 'log').mockImplementation(() => {})

beforeEach(() => {
  // The storage and the recorded calls both outlive a test and would leak into the next one.
  localStorage.clear()
  log.mockClear()
})

describe('the travellers of the booking', () => {
  it('go from page to page', async () => {
    const form = openPage()
    form.ADD_SELECTEDPASSENGERS({ value: traveller('a') })
    form.ADD_SELECTEDPASSENGERS({ value: traveller('b'), isPrimary: true })
    // An empty flag counts as not primary, so "c" goes to the end. The list runs from "a" to "b,a"
    // to "b,a,c", and to "b,c" once "a" is deleted.
    form.ADD_SELECTEDPASSENGERS({ value: traveller('c'), isPrimary: '' })
    form.DELETE_SELECTEDPASSENGERS({ guid: 'a' })

    const picker = openPage()
    // Nothing arrives by itself; a page has to sync first.
    expect(picker.selectedPassengers).toEqual([])
    await picker.syncSelectedPassengers()
    expect(guids(picker.selectedPassengers)).toBe('b,c')
    // This stores an empty list. An empty array is truthy, so the sync of the form takes it over
    // in place of "b,c".
    picker.initSelectedPassengers()

    await form.syncSelectedPassengers()
    expect(form.selectedPassengers).toEqual([])
    expect(stored('selectedPassengers')).toEqual([])
  })

  it('are not stored when the caller does not want it', () => {
    const form = openPage()
    form.ADD_SELECTEDPASSENGERS({ value: traveller('a'), save: false })
    expect(guids(form.selectedPassengers)).toBe('a')
    expect(stored('selectedPassengers')).toBeNull()
  })

  it('keep a change that is made while the storage is being read', async () => {
    openPage().ADD_SELECTEDPASSENGERS({ value: traveller('a') })
    const form = openPage()
    // Not awaited on purpose: the list is emptied while the read is under way. `load` then sees
    // that the count of writes has moved and reads again, so "a" does not return.
    const synced = form.syncSelectedPassengers()
    form.initSelectedPassengers()
    await synced
    expect(form.selectedPassengers).toEqual([])
    expect(stored('selectedPassengers')).toEqual([])
  })

  it('take in travellers of this page only', async () => {
    const form = openPage()
    // The spread copies the fields but loses the class, so the traveller is refused before the
    // state or the storage changes.
    form.ADD_SELECTEDPASSENGERS({ value: { ...traveller('a') } })
    expect(form.selectedPassengers).toEqual([])
    expect(stored('selectedPassengers')).toBeNull()
    expect(log).toHaveBeenCalledWith('ADD_SELECTEDPASSENGERS结构不对')
  })

  it('come back from the editor with one document of each category', async () => {
    const form = openPage()
    form.ADD_SELECTEDPASSENGERS({ value: traveller('a', ['PP', 'ID']) })

    // Differs from the "a-ID" document inside `credentials` and has to take its place, not stand
    // beside it.
    const credential = new Credential({ category: 'ID', number: 'new' })
    await form.addSelectedPassengers({
      passenger: traveller('a', ['PP', 'ID'], { credential }),
      isNew: false,
    })
    // "b" is neither in the list nor new, so this edit leaves no trace.
    await form.addSelectedPassengers({ passenger: traveller('b', ['PP'], { credential }), isNew: false })
    // "c" has no identity card yet, so the document is appended to its passport.
    await form.addSelectedPassengers({ passenger: traveller('c', ['PP'], { credential }), isNew: true })

    const [edited, added] = stored('selectedPassengers') as Traveller[]
    expect(guids(form.selectedPassengers)).toBe('a,c')
    expect(edited!.credentials.map(({ number }) => number)).toEqual(['a-PP', 'new'])
    expect(added!.credentials.map(({ number }) => number)).toEqual(['c-PP', 'new'])
  })
})

describe('the travellers of the picker', () => {
  it('begin with those of the booking and become them in the end', async () => {
    const form = openPage()
    form.ADD_SELECTEDPASSENGERS({ value: traveller('a', ['ID', 'PP']) })
    form.ADD_SELECTEDPASSENGERS({ value: traveller('b') })

    const picker = openPage()
    await picker.initSelectedTravellers()
    expect(picker.selectedTravellers).toMatchObject([{ canSelected: true }, { canSelected: true }])
    // "a" flies with its identity card, the first of its two documents, and only that one may be
    // marked.
    expect(picker.selectedTravellers.map(selectedDocuments)).toEqual([['ID'], ['PP']])

    // Only unticks "a", who therefore still leads the list "a,b,c" but is missing from the count
    // of 2 and from the booking.
    picker.DELETE_SELECTEDTRAVELLERS({ guid: 'a' })
    picker.ADD_SELECTEDTRAVELLERS({ value: traveller('c') })
    expect(guids(picker.selectedTravellers)).toBe('a,b,c')
    expect(picker.selectedTravellersCount).toBe(2)
    picker.updateSelectedPassengers()
    await form.syncSelectedPassengers()
    expect(guids(form.selectedPassengers)).toBe('b,c')
  })

  it('are listed once', () => {
    const picker = openPage()
    picker.ADD_SELECTEDTRAVELLERS({ value: traveller('a', ['PP'], { familyName: 'LI' }), selected: false })
    // Ticks the entry that is there; the new family name is not taken over.
    picker.ADD_SELECTEDTRAVELLERS({ value: traveller('a', ['PP'], { familyName: 'WANG' }) })
    expect(picker.selectedTravellers).toMatchObject([{ familyName: 'LI', selected: true }])
  })

  it('fly with the document that was picked for them', async () => {
    const picker = openPage()
    const [passport, permit] = traveller('a', ['PP', 'GA']).credentials
    // The permit is chosen first and the passport second, so the second call has to remove the
    // mark of the permit.
    for (const credential of [permit, passport])
      await picker.addSelectedTraveller(traveller('a', ['PP', 'GA'], { credential }))
    // The picker's choice of a document does not tick the traveller: the entry was added unticked
    // and the second call leaves that alone.
    expect(stored('selectedTravellers')).toMatchObject([{ credential: { category: 'PP' }, selected: false }])
    expect(picker.selectedTravellers.map(selectedDocuments)).toEqual([['PP']])
  })

  it('keep two documents of one kind apart', async () => {
    // Neither names a category, so the two can be told apart by `guid` alone.
    const credentials = ['old', 'new'].map((guid) => new Credential({ guid, number: guid }))
    const passenger = (credential: Credential) =>
      new SelectedPassenger({ guid: 'a', credentials, credential, selected: true })
    const picker = openPage()
    await picker.addSelectedTraveller(passenger(credentials[1]!))
    // A new object under the `guid` of the second document. It must replace that one and leave
    // "old" as it is.
    const edited = new Credential({ guid: 'new', number: 'renewed' })
    await picker.addSelectedTravellers({ passenger: passenger(edited), isNew: true })
    // The way through the booking and back marks the documents anew from what was stored, where
    // object identity is lost.
    picker.updateSelectedPassengers()
    await picker.initSelectedTravellers()
    const [{ credential, credentials: all }] = stored('selectedTravellers') as [Traveller]
    expect(credential.number).toBe('renewed')
    expect(all.map(({ number, selected }) => [number, selected])).toEqual([
      ['old', false],
      ['renewed', true],
    ])
  })

  it('come back from the editor ticked or not', async () => {
    const picker = openPage()
    // "a" is not in the list yet, so `isNew` decides on the tick.
    await picker.addSelectedTravellers({ passenger: traveller('a'), isNew: true })
    await picker.addSelectedTravellers({ passenger: traveller('b'), isNew: false })
    // Now "a" is in the list and gets replaced. The tick comes from the traveller handed in, and
    // `isNew` has no say.
    await picker.addSelectedTravellers({
      passenger: traveller('a', ['PP'], { familyName: 'LI', selected: true }),
      isNew: false,
    })
    expect(stored('selectedTravellers')).toMatchObject([{ familyName: 'LI' }, { guid: 'b' }])
    expect(ticked(picker.selectedTravellers)).toBe('a')
  })

  it('keep a document that was changed in the editor', async () => {
    const picker = openPage()
    picker.ADD_SELECTEDTRAVELLERS({ value: traveller('a') })
    // Has the category of the document "a-PP" but is not part of `credentials` until the action
    // merges it.
    const credential = new Credential({ category: 'PP', number: 'new' })
    await picker.addSelectedTravellers({
      passenger: traveller('a', ['PP'], { credential, selected: true }),
      isNew: false,
    })
    picker.updateSelectedPassengers()

    const passenger = stored('selectedPassengers')[0] as Traveller
    // Moves away from the passport and back. The way back searches `credentials`, so the new
    // number survives only if the edit was merged there.
    for (const category of ['ID', 'PP'] as const) picker.modifyPassengerCredential({ passenger, category })
    expect(passenger.credential.number).toBe('new')
  })
})

describe('the edited traveller', () => {
  async function edit(edited: SelectedPassenger) {
    // One page stores the traveller and another reads it, so the editor works on a plain record
    // without the class.
    openPage().SET_PASSENGER({ value: edited })
    const editor = openPage()
    await editor.syncPassenger()
    return editor
  }

  const typeNumber = (editor: ReturnType<typeof openPage>) =>
    editor.modifyPassenger({
      passenger: editor.passenger!,
      proprity: 'credential',
      subProprity: 'number',
      value: '11010519491231002X',
    })

  it('is nobody when the storage holds a text that is no record', async () => {
    // The text breaks off and cannot be parsed. `load` must yield undefined, which leaves the
    // passenger at null.
    localStorage.setItem('zyvra_store_passenger', '{"guid":')
    const editor = openPage()
    await editor.syncPassenger()
    expect(editor.passenger).toBeNull()
  })

  it('is drawn again after a change that names the plain record', () => {
    const [editor, passenger] = [openPage(), traveller('a')]
    editor.SET_PASSENGER({ value: passenger })
    // Reads through the reactive state and keeps its result until a tracked change. The first read
    // below sets up that tracking.
    const shown = computed(() => editor.passenger!.credential.number)
    expect(shown.value).toBe('a-PP')
    // Hands in the plain object and not the state's proxy. The action wraps it, and Vue returns
    // the same proxy for the same object, so the computed value learns of the change.
    editor.modifyPassenger({ passenger, proprity: 'credential', subProprity: 'number', value: 'E123' })
    expect(shown.value).toBe('E123')
  })

  it('is filled in from the identity card when new', async () => {
    const editor = await edit(traveller('', ['ID']))
    typeNumber(editor)
    // The birthday stands in the number as 19491231, and the even digit 2 before the final X means
    // female.
    expect(stored('passenger')).toMatchObject({
      birthday: '1949-12-31',
      gender: 'FEMALE',
      nationality: 'CN',
      credential: { number: '11010519491231002X' },
    })
  })

  // Each row fails one condition of the filling in: the first traveller is not new, the second
  // does not hold an identity card.
  it.each([
    ['known', traveller('a', ['ID'])],
    ['with a passport', traveller('', ['PP'])],
  ])('changes by the number alone when %s', async (_, edited) => {
    const editor = await edit(edited)
    typeNumber(editor)
    expect(editor.passenger).toMatchObject({ birthday: '', credential: { number: '11010519491231002X' } })
  })

  it('changes to a document of another category', async () => {
    const editor = await edit(traveller('a', ['PP', 'ID']))
    const change = (category: Category) =>
      editor.modifyPassengerCredential({ passenger: editor.passenger!, category })

    change('ID')
    expect(editor.passenger!.credential.number).toBe('a-ID')
    expect(selectedDocuments(editor.passenger!)).toEqual(['ID'])
    // There is no such document, so an empty one is made for the trip. It is marked itself but
    // does not join `credentials`, where the search has already removed every mark.
    change('TW')
    expect(stored('passenger').credential).toMatchObject({ category: 'TW', number: '', selected: true })
    expect(selectedDocuments(editor.passenger!)).toEqual([])
  })
})

it('hands the subjects to the next page', async () => {
  const subject = { id: 'S1', name: 'Comfort', bgUrl: '', active: false }
  const sheet = openPage()
  sheet.SET_SUBJECTS({ value: [subject, { ...subject, id: 'S2' }] })
  // The `id` is enough to find the subject. Its flag is flipped, not set, so a second call would
  // switch it off again.
  sheet.upDateSubjects({ subject: { id: 'S2' } })
  const list = openPage()
  await list.syncSubjects()
  expect(list.subjects.map(({ active }) => active)).toEqual([false, true])
  expect(list.activeSubjectsCount).toBe(1)
})

it('writes no traveller to the console', async () => {
  const page = openPage()
  // The word is put into the `guid`, the document number, the family name and the birthday, so a
  // log of any of these would show.
  const passenger = traveller('secret', ['ID'], { familyName: 'secret', birthday: 'secret' })
  await page.addSelectedPassengers({ passenger, isNew: true })
  await page.addSelectedPassengers({ passenger, isNew: false })
  await page.addSelectedTravellers({ passenger, isNew: true })
  await page.addSelectedTravellers({ passenger, isNew: false })
  // A copy without the class takes the path that refuses and logs.
  page.ADD_SELECTEDTRAVELLERS({ value: { ...passenger } })
  page.modifyPassengerCredential({ passenger, category: 'PP' })
  // The list comes back as plain records, which makes the replacing of the list log as well.
  await openPage().syncSelectedPassengers()
  // Without this check the next one would also pass if nothing had been logged at all.
  expect(log).toHaveBeenCalled()
  expect(JSON.stringify(log.mock.calls)).not.toContain('secret')
})
