/**
 * Swedish texts for landing pages that are suspended, closed, removed, full or left with an
 * unsettled change. The dots belong to flat string keys, so nothing is nested, and no type on this
 * object compares its keys with another language. `{email}` and `{n}` are placeholders whose names
 * must survive a rewording. The `unsure` and `notDone` groups cover the same three actions but
 * promise different things: `unsure` says that nobody knows the outcome yet, while `notDone`
 * states that the page is unchanged and asks for another try. The three `lost` texts tell the
 * reader where their own words are still kept, so that part must stay true.
 */
export const newPages = {
  'newPages.suspended':
    'Arbetsytan är avstängd. Tills den öppnas igen ser besökare att dina sidor inte är tillgängliga.',
  'newPages.closed': 'Dina landningssidor är avslagna',
  'newPages.closedText':
    'Besökare ser att de inte längre är tillgängliga. Inget har försvunnit. Skriv till {email} om du vill veta mer.',
  'newPages.look': 'Förhandsgranska',
  'newPages.write': 'Ändra',
  'newPages.removed': 'Borttaget.',
  'newPages.undo': 'Ångra',
  'newPages.blocksFull': 'En sida rymmer {n} block. Ta bort ett först.',
  'newPages.printed': 'Det gör även sidans tryckta QR-koder.',
  'newPages.full': 'Det finns ingen plats för det längre. Ta bort något annat först.',
  'newPages.noPosts': 'Besökare ser ingenting här förrän du har publicerat ett inlägg med foto.',
  'newPages.answer': 'Svar',
  'newPages.noSender': 'Ingen kan anmäla sig här än, eftersom dina mejl saknar en godkänd avsändare.',
  'newPages.toSender': 'Öppna inställningarna för e-post',
  'newPages.noQr': 'QR-koden gick inte att rita. Prova SVG i stället.',

  'newPages.lost.gone': 'Någon tog bort den här sidan medan du hade den öppen. Dina ord finns kvar här.',
  'newPages.lost.contested':
    'Någon annan har ändrat samma ord sedan du skrev dina. Dina finns bara på den här enheten.',
  'newPages.lost.role':
    'Du kan bara titta i den här arbetsytan nu. Det du skrev finns kvar på den här enheten tills du får skriva igen.',
  'newPages.keepAsNew': 'Behåll mitt som en ny sida',
  'newPages.discard': 'Släng mitt',

  'newPages.unsure.publish':
    'Servern svarade inte, och ingen vet än om sidan blev publicerad. Det ser du här så snart det är klart.',
  'newPages.unsure.unpublish':
    'Servern svarade inte, och ingen vet än om sidan avpublicerades. Det ser du här så snart det är klart.',
  'newPages.unsure.delete':
    'Servern svarade inte, och ingen vet än om sidan togs bort. Det ser du här så snart det är klart.',
  'newPages.notDone.publish': 'Servern svarade inte. Sidan publicerades inte. Försök igen.',
  'newPages.notDone.unpublish': 'Servern svarade inte. Sidan är fortfarande publicerad. Försök igen.',
  'newPages.notDone.delete': 'Servern svarade inte. Sidan togs inte bort. Försök igen.',
}
