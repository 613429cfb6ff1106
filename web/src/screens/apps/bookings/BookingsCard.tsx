/** Where the bookings come from, and the latest of them. */
export function BookingsCard() {
  return null
}
