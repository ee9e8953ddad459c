/*
 * Opens the city picker to choose a place of departure.
 */
import type { HostEntry } from '../more-pages'

export const entries: HostEntry[] = [
  {
    label: '选择城市 · City picker',
    open: (phone) => phone.open('city', { depOrArr: 'dep', isFromNative: '1' }),
  },
]
