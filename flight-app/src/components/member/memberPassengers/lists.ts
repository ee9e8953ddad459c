import type { Component } from 'vue'
import AddressesComp from './addressesComp.vue'
import ContactsComp from './contactsComp.vue'
import PassengersComp from './passengersComp.vue'
import ReceiptsComp from './receiptsComp.vue'

/** What every list offers to its screen. */
export interface TravellerList {
  onappear(): unknown
}

/** In the order of their tabs. `title` is a catalogue key. */
export const LISTS: readonly { type: string; title: string; comp: Component; canPick?: boolean }[] = [
  { type: 'passenger', title: 'member_passengers', comp: PassengersComp },
  { type: 'contact', title: 'member_contacts', comp: ContactsComp },
  { type: 'invoice', title: 'member_receipt_title', comp: ReceiptsComp, canPick: true },
  { type: 'address', title: 'member_addresses', comp: AddressesComp, canPick: true },
]
