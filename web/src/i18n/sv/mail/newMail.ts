export const newMail = {
  'newMail.ready': 'Utkastet är skapat.',
  'newMail.templateName': 'Ge mallen ett namn först.',
  'newMail.textFull': 'Det är mer än ett block rymmer. Lägg resten i ett eget textblock.',
  'newMail.linkRefused': 'Det är ingen adress till en sida eller e-post. Den ser ut som https://exempel.se.',
  'newMail.ai.room': 'Ett mejl har plats för {n} block. Det som kom efter det fick inte plats.',
  'newMail.ai.noDraft': 'Det kom ingen text tillbaka. Försök igen.',
  'newMail.ai.blockGone': 'Den texten finns inte längre i mejlet.',
  'newMail.ai.blockChanged': 'Texten har ändrats under tiden. Skriv om den en gång till.',
  'newMail.ai.missed': 'Det du själv har ändrat i mejlet under tiden får stå kvar.',
  'newMail.textFull': 'Det är mer än ett block rymmer. Lägg resten i ett eget textblock.',
  'newMail.linkRefused': 'Det är ingen adress till en sida eller e-post. Den ser ut som https://exempel.se.',
}
