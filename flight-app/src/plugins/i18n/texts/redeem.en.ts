export default {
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
