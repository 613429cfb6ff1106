/**
 * Swedish text for the mail editor: field labels, block limits, results from the AI writer,
 * keyboard help for dragging, and messages for when an edit can't be saved to the mail. With no
 * type annotation, the key set is inferred from this literal, so a forgotten or misspelt key isn't
 * reported here. The lost.* messages separate four situations (mail deleted, no longer a draft,
 * changed by someone else, user now read-only), and each tells what became of the user's words, so
 * they aren't interchangeable. dragHelp names space, the arrow keys and Escape, and has to match
 * the real key handling. The limits use {n}, while the one-minute delay in goesOut is fixed in the
 * text.
 */
export const newMail = {
  'newMail.goesOut':
    'Det här mejlet skickas av sig självt. Det du ändrar gäller en minut efter ditt sista ord.',
  'newMail.toAutomation': 'Tillbaka till mejlflödet',
  'newMail.ready': 'Utkastet är skapat.',
  'newMail.templateName': 'Ge mallen ett namn först.',
  'newMail.textFull': 'Det är mer än ett block rymmer. Lägg resten i ett eget textblock.',
  'newMail.linkRefused':
    'Det där är ingen adress till en sida eller e-post. Skriv till exempel https://exempel.se.',
  'newMail.ai.room': 'Ett mejl har plats för {n} block. Det som kom efter det fick inte plats.',
  'newMail.ai.noDraft': 'Det kom ingen text tillbaka. Försök igen.',
  'newMail.ai.blockGone': 'Den texten finns inte längre i mejlet.',
  'newMail.ai.blockChanged': 'Texten har ändrats under tiden. Skriv om den en gång till.',
  'newMail.ai.missed': 'Det du själv har ändrat i mejlet under tiden får stå kvar.',
  'newMail.caption': 'Bildtext',
  'newMail.linkLong': 'Adressen är för lång för ett mejl. Använd en kortare.',
  'newMail.dragHelp':
    'Tryck på mellanslag för att ta upp blocket, på piltangenterna för att flytta det och på mellanslag igen för att släppa det. Escape låter det stanna där det var.',
  'newMail.subject': 'Ämnesrad',
  'newMail.subjectHint': 'Det första man ser i inkorgen',
  'newMail.preheader': 'Förhandstext',
  'newMail.preheaderHint': 'Raden som visas efter ämnesraden',
  'newMail.lost.gone': 'Någon tog bort det här mejlet medan du hade det öppet. Dina ord finns kvar här.',
  'newMail.lost.locked':
    'Det här mejlet är inte längre ett utkast. Dina senaste ändringar finns inte med i det.',
  'newMail.lost.contested':
    'Någon annan har ändrat det här mejlet sedan dess. Det du skrev finns bara på den här enheten.',
  'newMail.keepAsNew': 'Behåll mitt som ett nytt mejl',
  'newMail.discard': 'Släng mitt',
  'newMail.lost.role':
    'Du kan bara titta i den här arbetsytan nu. Det du skrev finns kvar på den här enheten tills du får skriva igen.',
  'newMail.mailFull': 'Ett mejl rymmer {n} block. Ta bort ett först.',
  'newMail.columnFull': 'En kolumn rymmer {n} block. Ta bort ett först.',
  'newMail.name': 'Mejlets namn',
  'newMail.ai.applied': 'Det står i mejlet nu.',
}
