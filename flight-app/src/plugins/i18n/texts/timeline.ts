const ZH = {
  timeline_show_more: '显示更多航班',
  timeline_show_all: '显示全部航班',
  timeline_lowest_price_ota: '最低价来自',
  timeline_timeout_tips1: '航班价格可能发生变化，',
  timeline_timeout_tips2: '将为你刷新以获取最新价格。',
  timeline_date_pre: '前一天',
  timeline_date_next: '后一天',
  timeline_change_date_limit: '目前仅支持前后三天切换，查看更多日期请进入日历选择',
  timeline_score_tip1: '航班评分帮你在飞行时间和价格中找到最佳平衡点。',
  timeline_score_tip2: '此为当前航班可组合的最高分数。',
  timeline_timeout: '您搜索的航班结果已过期，价格可能发生变化，请刷新以获取最新结果',
}

const EN = {
  timeline_show_more: 'Show more',
  timeline_show_all: 'Show all',
  timeline_lowest_price_ota: '',
  timeline_timeout_tips1: 'Your flight request has expired,',
  timeline_timeout_tips2: 'please refresh to get the latest results.',
  timeline_date_pre: 'Before',
  timeline_date_next: 'After',
  timeline_change_date_limit: 'Please enter calendar to select more dates.',
  timeline_score_tip1: 'This rating means the balance between flying time and ticket price(tax included).',
  timeline_score_tip2: 'This is the highest rating that can be combined for the current flight.',
  timeline_timeout:
    'The result of the flight that you searched has expired, the price may change, please refresh to get the latest result',
}

export default { ZH, EN }
