/*
 * Tests how free text and column headers are read for refusals of e-mails. Notes give a plain yes
 * or no, while a header can also be a doubtful case. A third check covers headers that merely
 * concern consent to e-mails.
 */
import { expect, test } from 'vitest'
import { findOptOutInHeader, hasOptOut, mayBeAboutEmailConsent } from './hasOptOut.ts'

test('recognises notes that refuse e-mails, but not those that refuse something else', () => {
  const noes = [
    ...["doesn't want the newsletter", 'newsletter: no', 'stop emailing', 'asked to be taken off the list'],
    ...['Mejla inte', 'Mejla henne inte mer', 'Nyhetsbrev: nej', 'inga erbjudanden på mejl', 'Mail: nein'],
    ...['refuse la newsletter', 'correo: no', 'pediu pra sair da lista', 'Eva (vill ej ha mejl)'],
    ...['Newsletter? No', 'Newsletter, no', 'Nyhetsbrev? Nej tack', 'Nyhetsbrev?? (nej)', 'Newsletter?\nNo'],
  ]
  // Many of these have both a refusal and a word for e-mails, but the refusal belongs to something
  // else. "Newsletter, allergies: no" stands against "Newsletter, no" above.
  const others = [
    ...['ingen färg, vill ha mejl', 'mejl går bra, ring inte', 'Ej svarat på mejl', 'Has no email yet'],
    ...[
      'No contact lenses',
      'no calls but email is fine',
      'Avanmäld från kursen',
      'Found us in the newsletter',
      'Newsletter, allergies: no',
      'Vill ha nyhetsbrev, nej tack till sms',
    ],
    ...['Keine Parfüms, möchte Newsletter', 'On the waiting list no more', 'No-show,Newsletter'],
  ]
  // Comparing the misjudged notes with an empty list makes a failure show exactly which notes they
  // are.
  expect(noes.filter((note) => !hasOptOut(note))).toEqual([])
  expect(others.filter(hasOptOut)).toEqual([])
})

test('a header refuses e-mails surely only if it is about nothing else', () => {
  const headers = [
    'emailOptOut',
    'SMS unsubscribed',
    'Cancelled on',
    'Cancelled bookings',
    'Newsletter yes/no',
  ]
  // In the order of `headers`: only the first names e-mails and a refusal together. A refusal of
  // SMS or a bare "Cancelled on" leaves doubt.
  expect(headers.map(findOptOutInHeader)).toEqual(['surely', 'perhaps', 'perhaps', undefined, undefined])
  expect(
    ['Newsletter yes/no', 'May we email you?', 'Last email sent', 'SMS marketing'].map(
      mayBeAboutEmailConsent,
    ),
  ).toEqual([true, true, false, false])
})
