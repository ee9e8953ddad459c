/** An order of either kind, as coupons and cashback know it. */
export interface Purchase {
  orderId: string
  source: 'flights' | 'hotel'
  /** Asked anew each time, since orders expire by themselves. */
  state: () => 'unpaid' | 'paid' | 'void'
}
