/*
 * Keeps one list of saved passengers with their ticks, and a sheet in which they are chosen for
 * guest lines. Opening the sheet notes the ticks, selecting changes them at once, and then either
 * completing writes the names into the lines or closing puts the old ticks back. The list is
 * shared by the rooms, so each ticked passenger also carries the room they were ticked for.
 */
import { nameTypeOf, type GuestList, type LinePlace } from '@hotel/components/booking-page/guests'
import { guestNameFilter, type Traveller } from '@hotel/components/booking-page/travellers'
import { hotelData, type SearchForm } from '@hotel/services/hotel-data'
import { isAccepted } from '@hotel/services/hotel-data/booking-readers'
import { useSheet } from '@toolkit/sheet'
import { computed, reactive, ref } from 'vue'

/** Fills guest lines from the member's saved passengers: abroad those of one room, at home the first of each. */
export function useTravellerPicker(
  formData: () => SearchForm | undefined,
  checkLine: (place: LinePlace) => unknown,
) {
  const sheet = useSheet<{ editRoom: number; guestsList: GuestList; ticksBefore: boolean[] }>()

  const travellers = ref<Traveller[]>([])

  const isAbroad = computed(() => Boolean(formData()?.city.international))
  // Also the number of lines to fill: for 3 rooms with 2 adults it is 2 abroad, the lines of one
  // room, and 3 at home, one line for each room.
  const adultNum = computed(() => formData()?.[isAbroad.value ? 'adult' : 'room'] ?? 0)
  const picked = computed(() => travellers.value.filter(({ isChecked, disabled }) => isChecked && !disabled))

  async function getHotelGuests(guid: string, token: string) {
    const answer = await hotelData.getTravelers(guid, token).catch(() => undefined)
    const form = formData()
    if (form && isAccepted(answer))
      travellers.value = guestNameFilter(answer?.result, nameTypeOf(form, form.otaCode))
  }

  function openGuestList(editRoom: number, guestsList: GuestList) {
    // Someone ticked for room 0 can't be chosen while room 1 is edited, and is free again when
    // room 0 is opened.
    for (const traveller of travellers.value)
      traveller.disabled = traveller.isChecked && traveller.roomType !== editRoom
    sheet.open({ editRoom, guestsList, ticksBefore: travellers.value.map(({ isChecked }) => isChecked) })
  }

  function guestSelect(traveller: Traveller) {
    if (traveller.disabled) return
    if (traveller.isChecked) traveller.isChecked = false
    else if (picked.value.length < adultNum.value)
      Object.assign(traveller, { isChecked: true, roomType: sheet.content!.editRoom })
  }

  function close() {
    // Ticks are matched by position in the list; a passenger without a noted tick ends up
    // unticked.
    travellers.value.forEach(
      (traveller, place) => (traveller.isChecked = !!sheet.content?.ticksBefore[place]),
    )
    sheet.close()
  }

  function completeGuestSelect() {
    const { editRoom, guestsList } = sheet.content!
    for (let index = 0; index < adultNum.value; index++) {
      // Abroad, index 1 for room 2 is the line [2, 1]; at home, index 1 is [1, 0].
      const place: LinePlace = isAbroad.value ? [editRoom, index] : [index, 0]
      const [lastName, firstName] = guestsList[place[0]]![place[1]]!
      // With fewer passengers ticked than lines, the remaining lines are emptied, including names
      // typed by hand.
      lastName.value = picked.value[index]?.lastName ?? ''
      firstName.value = picked.value[index]?.firstName ?? ''
      checkLine(place)
    }
    // The sheet is closed directly, because this composable's own close would undo the new ticks.
    sheet.close()
  }

  return reactive({
    travellers,
    adultNum,
    isOpen: computed(() => sheet.isOpen),
    getHotelGuests,
    openGuestList,
    guestSelect,
    completeGuestSelect,
    close,
  })
}
