/** Parts of the product that can be switched off. */
export const featureConfig = {
  cashback: true,
}
