export default {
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
