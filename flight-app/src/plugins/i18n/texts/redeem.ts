const ZH = {
  redeem_lounge: '航粒兑换休息室',
  redeem_lounge_desc:
    '点击“立即兑换”，即可用航粒兑换机场休息室使用券。使用券为虚拟卡，可在全球1000多家机场休息室使用。',
  redeem_lounge_domestic: '查询境内休息室网点',
  redeem_lounge_international: '查询境外休息室网点',
  redeem_lounge_notice_title: '兑换说明：',
  redeem_lounge_notice_1: '1. 每200航粒可兑换1个龙腾出行贵宾休息室点数，首次兑换赠送龙腾出行会籍。',
  redeem_lounge_notice_2: '2. 每人每次使用休息室，扣除1个休息室点数。',
  redeem_lounge_notice_3: '3. 可携带同伴一同使用，同伴的点数将一并扣除。',
  redeem_lounge_notice_4: '4. 兑换后一年内有效。',
  redeem_lounge_notice_5: '5. 航粒一经兑换，不予退还。',
  redeem_lounge_now: '立即兑换',
}

const EN = {
  redeem_lounge: 'Redeem Airport Lounge',
  redeem_lounge_desc:
    'Tap "Redeem now" to exchange Glimo for an airport lounge voucher. It is a virtual card, accepted at over 1,000 lounges worldwide.',
  redeem_lounge_domestic: 'Domestic Lounge',
  redeem_lounge_international: 'International Lounge',
  redeem_lounge_notice_title: 'Notice:',
  redeem_lounge_notice_1: '1. 200 Glimo can redeem 1 single lounge service pass.',
  redeem_lounge_notice_2: '2. Each person uses one lounge point per visit.',
  redeem_lounge_notice_3: '3. Companions are welcome. Their visits are deducted as well.',
  redeem_lounge_notice_4: '4. Each redemption is valid for one year.',
  redeem_lounge_notice_5: '5. Redeemed Glimo cannot be refunded.',
  redeem_lounge_now: 'Redeem now',
}

export default { ZH, EN }
