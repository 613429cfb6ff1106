export const newMail = {
  'newMail.ready': 'Ditt nya mejl är klart.',
  'newMail.templateName': 'Ge mallen ett namn först.',
}
