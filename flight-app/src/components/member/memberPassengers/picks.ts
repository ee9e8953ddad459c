import { storage } from '@flight/utils/modules/storage'

/** Leaves a record for the page that asked for it, and goes there only when it is stored. */
export const handOver = (key: string, record: object, goBack: () => void) =>
  storage.setItem(key, JSON.stringify(record)).then(goBack, () => undefined)

export function cut(text: string | undefined, length: number) {
  const characters = [...(text ?? '')]
  return characters.length > length ? `${characters.slice(0, length).join('')}...` : (text ?? '')
}

export const isVoucherPage = (
  page: unknown,
): page is 'reimbursementVoucher' | 'reimbursementVoucherForHotel' =>
  page === 'reimbursementVoucher' || page === 'reimbursementVoucherForHotel'
