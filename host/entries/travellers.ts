import type { HostEntry } from '../more-pages'

export const entries: HostEntry[] = [
  { label: '常用信息 · Saved travellers', open: (phone) => phone.open('memberPassengers') },
  { label: '国家与区号 · Area codes', open: (phone) => phone.open('areaCode', { code: 'CN' }) },
]
