/** What a screen reader says for the glyphs that stand alone as buttons, in Chinese and in English. */
const labels: Readonly<Record<string, readonly [string, string]>> = {
  'alert-close': ['关闭', 'Close'],
  'angle-circle-left': ['返回', 'Back'],
  'angle-left': ['返回', 'Back'],
  'angle-right': ['前往', 'Go'],
  'arrow-left': ['返回', 'Back'],
  'btn-off': ['已关闭', 'Off'],
  'btn-on': ['已开启', 'On'],
  camera: ['拍照', 'Camera'],
  'cancel-circle': ['删除', 'Delete'],
  'circle-note': ['说明', 'Information'],
  close: ['关闭', 'Close'],
  edit: ['编辑', 'Edit'],
  'exclamation-circle': ['重试', 'Try again'],
  eye: ['隐藏', 'Hide'],
  'eye-close': ['显示', 'Show'],
  filter: ['筛选', 'Filter'],
  home: ['首页', 'Home'],
  'info-circle-o': ['说明', 'Information'],
  list: ['更多', 'More'],
  minus: ['减少', 'Less'],
  'minus-circle-o': ['减少', 'Less'],
  phone: ['电话', 'Phone'],
  plus: ['增加', 'More'],
  'plus-circle-o': ['增加', 'More'],
  'question-circle': ['说明', 'Information'],
  qq: ['QQ', 'QQ'],
  remove: ['关闭', 'Close'],
  search: ['搜索', 'Search'],
  service: ['客服', 'Customer service'],
  share: ['分享', 'Share'],
  'single-transform': ['交换', 'Swap'],
  'star-block': ['已收藏', 'Collected'],
  'star-empty': ['收藏', 'Collect'],
  'switch-off': ['已关闭', 'Off'],
  'switch-on': ['已开启', 'On'],
  'toggle-off': ['已关闭', 'Off'],
  'toggle-on': ['已开启', 'On'],
  transform: ['交换', 'Swap'],
  'trash-o': ['删除', 'Delete'],
  wechat: ['微信', 'WeChat'],
}

/**
 * Takes the name with or without the `icon-flights-` prefix. `icon-flights-btn-on` gives "On" for
 * the language `EN` and the Chinese label for every other value, since only that exact spelling
 * selects English.
 */
export function iconLabel(name: string, language: string) {
  const suffix = name.replace('icon-flights-', '')
  // A plain lookup would also find what objects inherit, so a name such as `constructor` would
  // yield a function instead of no label.
  const label = Object.hasOwn(labels, suffix) ? labels[suffix] : undefined
  // A glyph without an entry is read out by its own name: `icon-flights-arrow-up` becomes "arrow
  // up". New icons therefore work without a label, but speak English in both languages.
  return label ? label[language === 'EN' ? 1 : 0] : suffix.replaceAll('-', ' ')
}
