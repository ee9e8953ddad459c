/*
 * Two entries: saved travellers go through forMembers, while the area codes open directly with CN.
 */
import type { HostEntry } from '../more-pages'
import { forMembers } from './orders'

export const entries: HostEntry[] = [
  forMembers('常用信息 · Saved travellers', (phone) => phone.open('memberPassengers')),
  { label: '国家与区号 · Area codes', open: (phone) => phone.open('areaCode', { code: 'CN' }) },
]
