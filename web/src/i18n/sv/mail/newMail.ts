export const newMail = {
  'newMail.ready': 'Utkastet är skapat.',
  'newMail.templateName': 'Ge mallen ett namn först.',
}
