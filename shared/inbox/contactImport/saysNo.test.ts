/*
 * Tests the reading of free notes in several languages: `saysNo` finds a plain refusal, and
 * `wishIn` also tells a yes from a note that doesn't speak of mails.
 */
import { expect, test } from 'vitest'
import { saysNo, wishIn } from './saysNo.ts'

test.each([
  ["doesn't want the newsletter", 'newsletter: no', 'stop emailing', 'please remove', 'phone only'],
  ['asked to be taken off the list', 'Call instead. No more mails!', 'hates emails - call instead'],
  ['Mejla inte', 'maila ej', 'Mejla henne inte mer', 'Nyhetsbrev: nej', 'vill inte bli kontaktad'],
  ['inga erbjudanden', 'Har bett att få slippa nyhetsbrevet', 'Eva (vill ej ha mejl)', 'STOPP'],
  ['Mail: nein', 'möchte nicht angeschrieben werden', 'keine Angebote', 'Newsletter nein danke'],
  ['pas de pub', 'mail : non', 'ne pas écrire', 'refuse la newsletter'],
  ['correo: no', 'no enviar nada', 'se dio de baja'],
  ['não quer promoções', 'nada de propaganda', 'pediu pra sair da lista'],
  ['please leave me alone', 'do not disturb', 'vill ej ha info', 'reklamspärr', 'ne pas déranger'],
])('a no to e-mails: %s, and others of its language', (...notes) => {
  // Collects the misread notes, so that a failure shows which ones they are.
  expect(notes.filter((note) => !saysNo(note))).toEqual([])
})

test('a no to something else is none', () => {
  // A refusal counts only within its own clause. "vill ha" starts a new clause even without a
  // comma, so "ingen färg vill ha mejl" is no refusal.
  const notes = [
    ...['ingen färg, vill ha mejl', 'ingen färg vill ha mejl', 'mejl går bra, ring inte', 'mejl inte sms'],
    ...['no allergies', 'No contact lenses', 'no calls but email is fine', 'Never late', 'Remove gel polish'],
    ...['Keine Parfüms, möchte Newsletter', 'sin gluten', 'pas de lavande', 'No-show,Newsletter'],
  ]
  expect(notes.filter(saysNo)).toEqual([])
})

test('whoever speaks of mails without a plain yes has said no', () => {
  const wishes = (...notes: string[]) => notes.map((note) => wishIn(note) ?? '')
  expect(wishes('Beschwerde über den Newsletter', 'cancelou a newsletter', 'Ej svarat på mejl')).toEqual(
    Array(3).fill('no'),
  )
  // A clause that only names ways to write or call, such as "Mejl och sms", is a yes without any
  // agreeing word.
  expect(wishes('Mejl och sms', 'Newsletter', 'email is fine', 'ja, gärna nyhetsbrev')).toEqual(
    Array(4).fill('yes'),
  )
  // Addresses are removed before the search, so the "mail" in one says nothing.
  expect(wishes('ringde 12/3', 'betalar med kort', 'sitter brevid fönstret', 'anna.post@mail.se')).toEqual(
    Array(4).fill(''),
  )
})
