export const newMail = {
  'newMail.ready': 'Utkastet är skapat.',
  'newMail.templateName': 'Ge mallen ett namn först.',
  'newMail.textFull': 'Det är mer än ett block rymmer. Lägg resten i ett eget textblock.',
  'newMail.linkRefused': 'Det är ingen adress till en sida eller e-post. Den ser ut som https://exempel.se.',
}
