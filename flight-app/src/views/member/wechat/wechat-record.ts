/** What the WeChat pages know of the member. Further fields of the host's travel along. */
export interface WechatRecord {
  fromPage?: string
  isOpenWechatService?: 0 | 1
  phone?: string
  isBindWechat?: boolean
  /** Of the guide: 0 for the QR code, 1 for the instructions. */
  currentStep?: number
}
