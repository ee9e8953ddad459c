import type { HostEntry } from '../more-pages'

export const entries: HostEntry[] = [
  { label: '国家与区号 · Area codes', open: (phone) => phone.open('areaCode', { code: 'CN' }) },
]
