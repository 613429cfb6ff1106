import { expect, test } from 'vitest'
import { findNextTime } from './findNextTime.ts'

const everyDay = () => true

test.each([
  // Stockholm's clocks go forward from 2:00 to 3:00 on 28 March, and back from 3:00 to 2:00 on 31 October.
  ['Europe/Stockholm', '07:00', '2027-03-27T06:00Z', '2027-03-28T05:00Z'],
  ['Europe/Stockholm', '02:30', '2027-03-27T12:00Z', '2027-03-28T01:00Z'],
  ['Europe/Stockholm', '02:30', '2027-03-28T01:00Z', '2027-03-29T00:30Z'],
  ['Europe/Stockholm', '02:30', '2027-10-30T12:00Z', '2027-10-31T00:30Z'],
  ['Europe/Stockholm', '02:30', '2027-10-31T00:30Z', '2027-11-01T01:30Z'],
  ['Europe/Stockholm', '07:00', '2027-10-30T12:00Z', '2027-10-31T06:00Z'],
  // In Nuuk, the hour that is skipped in spring is the last of the day.
  ['America/Nuuk', '23:30', '2027-03-27T12:00Z', '2027-03-28T01:00Z'],
  ['Pacific/Kiritimati', '00:00', '2027-01-01T10:00Z', '2027-01-02T10:00Z'],
  ['Pacific/Pago_Pago', '23:45', '2027-01-01T10:00Z', '2027-01-01T10:45Z'],
  ['Asia/Kathmandu', '08:15', '2027-01-01T00:00Z', '2027-01-01T02:30Z'],
])('in %s, finds the next %s after %s', (zone, time, now, next) => {
  const [hour = 0, minute = 0] = time.split(':').map(Number)
  expect(findNextTime(Date.parse(now), zone, { hour, minute }, everyDay)).toEqual(new Date(next))
})
