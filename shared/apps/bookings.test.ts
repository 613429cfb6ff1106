/*
 * Pins down how `bookingStatusOf` sorts free-text statuses: negated cancellations such as
 * `not_cancelled` count as booked, and blank or null ones give undefined.
 */
import { expect, test } from 'vitest'
import { bookingStatusOf } from './bookings.ts'

test.each([
  [
    'cancelled',
    ['cancelled', 'Canceled', 'cancelled_by_client', 'client-cancelled', 'Avbokad', 'storniert', 'annulée'],
  ],
  ['booked', ['booked', 'confirmed', 'not_cancelled', 'uncancelled', 'no_show', 'bokad']],
  [undefined, ['', ' ', null]],
])('the status %s is recognised from %j', (status, spellings) => {
  expect(spellings.map(bookingStatusOf)).toEqual(spellings.map(() => status))
})
