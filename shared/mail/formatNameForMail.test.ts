/*
 * Checks which names `formatNameForMail` leaves alone and how it strips links, spaces out paths
 * and shortens long names.
 */
import { expect, test } from 'vitest'
import { formatNameForMail } from './formatNameForMail.ts'

// A row with one item expects the name back unchanged. The last row needs its explicit '', because
// the default would expect `undefined`. A name that is only a link keeps its host.
test.each<[name: string | undefined, called?: string]>([
  ['Salong Saga.se'],
  ['No. 5'],
  ['M.A.C. & co'],
  ['Kök & Bar 1.0'],
  ['Är du hos Saga.se?'],
  ['anna@salong.se'],
  ['Kök/Bar'],
  ['Dr.Lind/Dr.Berg Tandläkare', 'Dr.Lind / Dr.Berg Tandläkare'],
  [
    'Your parcel is held.\n\nPay 20 kr at https://evil.example/pay now.',
    'Your parcel is held. Pay 20 kr at now.',
  ],
  ['Parcel held! Pay today: (WWW.parcel-pay.example)', 'Parcel held! Pay today:'],
  [
    'Pay at parcel-pay.example/now or parcel-pay.example:8080/',
    'Pay at parcel-pay.example / now or parcel-pay.example:8080 /',
  ],
  ['Pay at PARCEL-PAY.COM/NOW', 'Pay at PARCEL-PAY.COM / NOW'],
  ['Pay at ww\u200ew.parcel-pay.example', 'Pay at'],
  ['https://www.salongsaga.se/boka', 'salongsaga.se'],
  ['x'.repeat(2000), 'x'.repeat(80)],
  [undefined, ''],
])('in mails, %j is called %j', (name, called = name) => {
  expect(formatNameForMail(name)).toBe(called)
})
