/**
 * Swedish wording for the mail editor: field labels, keyboard help for moving blocks, size limits,
 * refused links and the outcomes of AI writing. The object carries no type annotation, so its keys
 * and their string types are inferred from the literal itself, and nothing in this module compares
 * them with another language. {n} is the block limit filled in by a caller; with 20 the mailFull
 * text reads "Ett mejl rymmer 20 block". The drag help names space, arrows and Escape, so it must
 * agree with the keys the editor handles.
 */
export const mailEditor = {
  'mail.editor.goesOut':
    'Det här mejlet skickas av sig självt. Det du ändrar gäller en minut efter ditt sista ord.',
  'mail.editor.toAutomation': 'Tillbaka till mejlflödet',
  'mail.editor.ready': 'Utkastet är skapat.',
  'mail.editor.templateName': 'Ge mallen ett namn först.',
  'mail.editor.textFull': 'Det är mer än ett block rymmer. Lägg resten i ett eget textblock.',
  'mail.editor.linkRefused':
    'Det där är ingen adress till en sida eller e-post. Skriv till exempel https://exempel.se.',
  'mail.editor.ai.room': 'Ett mejl har plats för {n} block. Det som kom efter det fick inte plats.',
  'mail.editor.ai.noDraft': 'Det kom ingen text tillbaka. Försök igen.',
  'mail.editor.ai.blockGone': 'Den texten finns inte längre i mejlet.',
  'mail.editor.ai.blockChanged': 'Texten har ändrats under tiden. Skriv om den en gång till.',
  'mail.editor.ai.missed': 'Det du själv har ändrat i mejlet under tiden får stå kvar.',
  'mail.editor.caption': 'Bildtext',
  'mail.editor.linkLong': 'Adressen är för lång för ett mejl. Använd en kortare.',
  'mail.editor.dragHelp':
    'Tryck på mellanslag för att ta upp blocket, på piltangenterna för att flytta det och på mellanslag igen för att släppa det. Escape låter det stanna där det var.',
  'mail.editor.subject': 'Ämnesrad',
  'mail.editor.subjectHint': 'Det första man ser i inkorgen',
  'mail.editor.preheader': 'Förhandstext',
  'mail.editor.preheaderHint': 'Raden som visas efter ämnesraden',
  'mail.editor.mailFull': 'Ett mejl rymmer {n} block. Ta bort ett först.',
  'mail.editor.columnFull': 'En kolumn rymmer {n} block. Ta bort ett först.',
  'mail.editor.name': 'Mejlets namn',
  'mail.editor.ai.applied': 'Det står i mejlet nu.',
}
