import type { Lounge } from '@flight/services/booking/records'
import { textOf } from '@toolkit/shapes'

export const LOUNGE_STEPS = ['购买成功收到验票二维码', '在机场找到贵宾休息室', '验证二维码后享受舒适候机']

/** What is told about a lounge, before and after it is bought: the lines below each heading. */
export function loungeFacts(lounge: Partial<Lounge>, refundRules: string[]) {
  const { businessHour, serviceTime, childrenNote, terminal, positionGuide } = lounge
  const service = [`1. 营业时间：${textOf(businessHour)}`, `2. 标准服务时间：${textOf(serviceTime)}小时`]
  return {
    服务说明: childrenNote ? [...service, `3.${childrenNote}`] : service,
    出发类型: [textOf(lounge.departType)],
    位置信息: [[terminal, positionGuide].filter(Boolean).join(',')],
    有效日期: [textOf(lounge.effectiveDesc)],
    退改说明: refundRules,
  }
}
