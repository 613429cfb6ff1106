/** What the payment links sell. */
export function StripeSalesCard() {
  return null
}
