import { own } from '@toolkit/messages'

/** What a screen reader says for the glyphs that stand alone as buttons. */
const labels = {
  'icon-add': '增加',
  'icon-angle-left': '返回',
  'icon-arrow-left': '返回',
  'icon-attention': '说明',
  'icon-bigDelete': '关闭',
  'icon-close': '关闭',
  'icon-contact-select': '选择联系人',
  'icon-delete': '清除',
  'icon-delete-2': '清除',
  'icon-guest-select': '选择入住人',
  'icon-lajitong': '删除',
  'icon-list': '列表',
  'icon-map': '地图',
  'icon-minus': '减少',
  'icon-phone': '电话',
  'icon-question': '说明',
  'icon-question-mark': '说明',
  'icon-search': '搜索',
  'icon-share': '分享',
}

export const iconLabel = (name: string) => own(labels, name) ?? name.replace('icon-', '').replaceAll('-', ' ')
